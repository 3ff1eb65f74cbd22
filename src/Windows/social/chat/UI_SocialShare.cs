/*
 * Lets the player pick something to put into a chat message and hands it to the callback given at
 * opening. OnOpen makes a toggle for each share type; a toggle that goes on calls ShowPage, which
 * shows the emoji page or fills the shared item page for that type. A choice comes back through
 * OnChoose, which reports it and closes the window.
 */
namespace Banners;

/// <summary>
/// The member names are also keys: heroPiece looks up the sprite "heroPiece" and the caption
/// "ui_socialShareToggleName_heroPiece". Renaming a member needs both renamed with it.
/// </summary>
public enum ChatShareType { emoji = 1, hero = 2, heroPiece = 3, prop = 4, piece = 5, equip = 6, treasure = 7 }

/// <summary>Picks an emoji, or one of the player's items, for a chat message.</summary>
public sealed class UI_SocialShare : UI_HalfScreenWindow
{
    /// <param name="onChoose">Gets the type, the item (null for an emoji) and its name.</param>
    public sealed class Data(Action<ChatShareType, IComItemInfo?, string> onChoose) : OpenData
    {
        public readonly Action<ChatShareType, IComItemInfo?, string> OnChooseCallback = onChoose;
    }

    public UI_SocialShareToggle ToggleTemplate = null!;
    public ToggleGroup ToggleContainer = null!;
    public UI_SocialSharePage_Emoji EmojiPage = null!;
    public UI_SocialSharePage_Item ItemPage = null!;

    Data? _data;

    void OnOpen(Data data)
    {
        _data = data;
        foreach (var type in Enum.GetValues<ChatShareType>())
        {
            var toggle = ToggleTemplate.Copy(ToggleContainer.Object, isActive: true);
            toggle.Initialize(type, ToggleContainer, () => ShowPage(type));
            // Set after Initialize, so that the handler is already attached when the emoji toggle
            // goes on and opens its page.
            toggle.ComToggle.IsOn = type is ChatShareType.emoji;
        }
    }

    void ShowPage(ChatShareType type)
    {
        EmojiPage.Object.IsActive = type is ChatShareType.emoji;
        ItemPage.Object.IsActive = type is not ChatShareType.emoji;
        if (type is ChatShareType.emoji) EmojiPage.OnSwitch();
        else ItemPage.OnSwitch(type);
    }

    public void OnChoose(ChatShareType type, IComItemInfo? state, string name)
    {
        _data?.OnChooseCallback(type, state, name);
        // Cleared so that a second choice before the window is gone doesn't call back again.
        _data = null;
        close();
    }
}

public sealed class UI_SocialShareToggle : UiComponent
{
    public SpriteSet DBIcon = null!;
    public Image Icon = null!;
    public UIText Caption = null!;

    public Toggle ComToggle => Object.Get<Toggle>()!;

    public void Initialize(ChatShareType type, ToggleGroup group, Action chosen)
    {
        Object.Name = type.ToString();
        Icon.Show(DBIcon, type.ToString());
        Caption.text = "ui_socialShareToggleName_" + type;
        ComToggle.Group = group;
        // Runs for the toggle going off as well, which only changes its caption style.
        ComToggle.Change.Add(isOn =>
        {
            Caption.SetStyle(isOn ? "share-tab-on" : "share-tab-off");
            if (isOn) chosen();
        });
    }
}
