/*
 * Supplies the pages of the share panel: one lists emoji, the other what the player owns of a
 * chosen type. Switching to a page refills its list, for which the subclasses provide the states,
 * their wrapping and their order. Selecting an entry goes through SelectItem to the page's Choose,
 * which reports to the UI_SocialShare above it.
 */
namespace Banners;

/// <summary>A page of the share panel: a tap on an entry chooses it.</summary>
public abstract class UI_SocialSharePage<TData, TState> : UI_SeRSList<TData, TState> where TData : SeRSData<TState>, new() where TState : class
{
    protected override SeMode SeMode => SeMode.SingleSelect;

    /// <summary>
    /// Searched among the parents on each use, so a page has to sit below a UI_SocialShare before
    /// anything is chosen.
    /// </summary>
    protected UI_SocialShare ShareMgr => Object.GetInParents<UI_SocialShare>()!;

    public void OnSwitch()
    {
        Initialize();
        RefreshList();
    }

    /// <summary>
    /// An entry without a state is an empty place: it isn't counted, and SelectItem ignores a tap
    /// on it.
    /// </summary>
    protected override bool IsCountValid(TData data) => data.State is not null;

    public override void SelectItem(SeRSListItem<TData> item)
    {
        if (item.Data?.State is { } state) Choose(state);
    }

    protected abstract void Choose(TState state);
}

public sealed class UI_SocialSharePage_Emoji : UI_SocialSharePage<EmojiSeRSData, string>
{
    public SpriteSet DBEmoji = null!;

    protected override IEnumerable<string> GetSourceStates() => DBEmoji.Names;

    protected override EmojiSeRSData CreateItemData(string state) => new(state);

    /// <summary>
    /// Names are compared as numbers, so that 10 comes after 9; as text it would come before.
    /// </summary>
    protected override int SortComparison(EmojiSeRSData x, EmojiSeRSData y) => StringUtil.ToUint(x.State).CompareTo(StringUtil.ToUint(y.State));

    /// <summary>
    /// An emoji has no item behind it, so the state is null and the sprite's name alone identifies
    /// it.
    /// </summary>
    protected override void Choose(string state) => ShareMgr.OnChoose(ChatShareType.emoji, null, state);
}

public sealed class UI_SocialSharePage_EmojiCell : SeRSListItem<EmojiSeRSData>
{
    public SpriteSet DBIcon = null!;
    public Image Icon = null!;

    public override void Initialize(EmojiSeRSData data)
    {
        base.Initialize(data);
        Object.Name = "Emoji" + data.State;
        Icon.Show(DBIcon, data.State);
    }

    /// <summary>
    /// Raises the click in the cell's own events instead of calling Choose, so the cell needn't
    /// know its page.
    /// </summary>
    public void OnClick() => Events.Excute(PointerKind.Click);
}

/// <summary>The player's heroes, items, equipment or treasures.</summary>
public sealed class UI_SocialSharePage_Item : UI_SocialSharePage<ItemSeRSData, IComItemInfo>
{
    ChatShareType type_;

    protected override int RowNum => 3;
    protected override int ColNum => 8;
    protected override bool FillEmpty => true;

    public void OnSwitch(ChatShareType type)
    {
        // Set before the refill, because GetSourceStates picks its source by it.
        type_ = type;
        OnSwitch();
    }

    protected override IEnumerable<IComItemInfo> GetSourceStates()
    {
        var player = GameMgr.inst.playerState;
        // Evaluated lazily, so the filter runs only for the types below that use it. Heroes,
        // equipment and treasures come from their own collections and skip it.
        var items = player.itemStates.Values.Where(item => item.IsHave);
        return type_ switch
        {
            ChatShareType.hero => player.heroStates.Values,
            ChatShareType.heroPiece => items.Where(item => item.item.type == (byte)E_g_item_type.hero_piece),
            ChatShareType.prop => items.Where(item => item.PageStat?.id == (byte)E_g_backpack_page.prop),
            ChatShareType.piece => items.Where(item => item.PageStat?.id == (byte)E_g_backpack_page.piece),
            ChatShareType.equip => player.heroEquipStates.Values,
            _ => player.heroMagicWeaponStates.Values,
        };
    }

    protected override ItemSeRSData CreateItemData(IComItemInfo state) => new(state);

    protected override int SortComparison(ItemSeRSData x, ItemSeRSData y) => ItemSeRSData.SortComparison(x, y);

    /// <summary>
    /// UI_ChatInput puts the display name in brackets and, on sending, looks for the item's
    /// CommonInfoType.name to swap in its text key. Another name here would no longer be found.
    /// </summary>
    protected override void Choose(IComItemInfo state) => ShareMgr.OnChoose(type_, state, $"{state.GetCommonInfo(CommonInfoType.name)}");
}
