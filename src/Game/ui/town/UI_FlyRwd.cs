/*
 * Shows either a new feature or a new title, depending on the data's kind. OnOpen fills the
 * matching pane; OnClickFly then takes the icon out of the window, fades the window and lets the
 * button group of the town fly the icon to its slot. The group calls close when the landing effect
 * is over, so the window stays open, but invisible, during the flight.
 */
namespace Banners;

/// <summary>Announces an unlocked feature or title; a tap flies it to its place on the town HUD.</summary>
public sealed class UI_FlyRwd : UIWindow
{
    const double FlySeconds = 0.6, FlyDelay = 0.4;

    public UI_FuncButton FuncButton = null!;
    public Image TitleIcon = null!;
    public UIText Headline = null!, TitleName = null!, TitleUse = null!;
    public SpriteSet DBTitleIcon = null!;
    public SceneObject FuncUnlockPne = null!, TitleRwdPne = null!, FuncFlyItem = null!, TitleFlyItem = null!;
    public Text ClickScreenToNext = null!;
    public OpacityGroup OpacityGroup = null!;

    UI_FlyRwd_Data _data = null!;

    public bool IsFlying { get; private set; }

    bool IsTitle => _data.FlyItemType is UI_FlyRwd_Data.Kind.Title;

    void OnOpen(UI_FlyRwd_Data data)
    {
        _data = data;
        Object.Parent.Live()?.Parent.Live()?.Child("UICanvasReferenceResolutionMask")?.IsActive = false; // keep the town visible
        (FuncUnlockPne.IsActive, TitleRwdPne.IsActive) = (!IsTitle, IsTitle);
        Headline.TranslateText = IsTitle ? "ui_town_newTitle" : "ui_town_newFeature";
        if (IsTitle)
        {
            // An unknown title does not stop the window: its texts stay empty.
            var title = GameMgr.inst.g_title_k.GetValueOrDefault(GameMgr.combineIndex(data.TitleId, data.TitleIndex));
            TitleIcon.Sprite = DBTitleIcon.Find(title?.icon ?? "");
            TitleName.TranslateText = title?.name ?? "";
            bool canWear = GameMgr.inst.playerState.FuncIsOpen(E_g_function.title);
            // The last part tells the player that he can wear the title, or how to unlock that
            // feature.
            TitleUse.PlainText = StringUtil.ToLocal("ui_town_titleUse", StringUtil.ToLocal(title?.prop_desc ?? ""),
                canWear ? StringUtil.ToLocal("ui_town_titleWear") : FuncUtil.GetFunctionUnlockTips(E_g_function.title));
        }
        else if (!GameMgr.inst.g_function_display_k.ContainsKey(data.FunctionId))
        {
            Log.Error($"解锁了一个没按钮的function  {data.FunctionId}");
            close();
            return;
        }
        else FuncButton.Initialize(data.FunctionId);
        ClickScreenToNext.ColorTo(Color.Hex("#C8C8C8").WithAlpha(0), 3).Loop(Loop.PingPong).RealTime();
    }

    public void OnClickFly()
    {
        // Further taps are ignored, since the icon has already left and a second flight would move
        // it again. Nothing resets the flag.
        if (IsFlying) return;
        IsFlying = true;
        // Titles have no button of their own, so they fly to the player info button.
        byte feature = IsTitle ? (byte)E_g_function.player_info : _data.FunctionId;
        if (UI_TownButtons.Inst.Live()?.GetFuncGroup(feature) is not { } group)
        {
            Log.Error($"{(E_g_function)feature} has no button in the town to fly to.");
            close();
            return;
        }
        var item = IsTitle ? TitleFlyItem : FuncFlyItem;
        // Has to happen before the fade, so that the icon does not vanish with the window.
        item.SetParent(UIWindowMgr.inst!.Object);
        item.Get<Animator>()?.Play("Effect_FlyItem");
        // The flight starts after the 0.1 second fade, then waits 0.4 and moves for 0.6 seconds.
        OpacityGroup.FadeTo(0, 0.1).RealTime().OnDone(() => group.FlyToFuncButton(item, feature, close, FlySeconds, FlyDelay, Ease.InQuart));
    }
}
