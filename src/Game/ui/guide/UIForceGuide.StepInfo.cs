namespace Banners;

public partial class UIForceGuide
{
    /// <summary>The hero who speaks in all forced guides and most tutorials.</summary>
    public const ushort MainGuideHero = 14001;

    /// <summary>Below which object a step's target is searched.</summary>
    public enum ForceGuideRoot { None, MainBtn, PlayerInfo, TaskArea, TopWindow, WorldMapBtn, WorldMap, BattleEmbattle }

    /// <summary>What ends a step. Any higher value makes it a drag to <see cref="StepInfo.DragTargetRectName"/>.</summary>
    public enum OperateType { ClickFocus, ClickAnyWhere }

    /// <param name="FocusRectName">The target's name; empty for a step that only speaks.</param>
    /// <param name="ShieldDownUp">The target gets the click, but not the press and the release.</param>
    public sealed record StepInfo(ForceGuideRoot GuideRoot, string FocusRectName, OperateType OperateType = OperateType.ClickFocus,
        TipsInfo? TipsInfo = null, bool ShieldDownUp = false)
    {
        public string DragTargetRectName { get; init; } = "";
        public bool Focus => FocusRectName != "";
        public bool NeedAnim => FocusRectName != getName_Loot_OKBtn();
    }

    /// <summary>A guide's speech bubble: its text and position.</summary>
    public sealed record TipsInfo
    {
        public bool isShow { get; init; } = true;
        public string iconPath { get; init; } = "";
        public string name { get; init; } = "";
        public string dialogText { get; init; } = "";
        public Vector2 pos { get; init; }
        public bool ShowBG { get; init; }

        public static TipsInfo Of(ushort speaker, string locText, Vector2 pos = default) => new()
        {
            iconPath = "UI/HeroPortrait_337424/" + GameMgr.inst.g_hero_k.RowOrEmpty(speaker).icon,
            name = StringUtil.GetHeroFullName(speaker),
            dialogText = Localization.findLocText(locText),
            pos = pos,
        };
    }

    /// <summary>A speech bubble before a dark backdrop; a tap anywhere goes on.</summary>
    static StepInfo Tip(string locText) =>
        new(ForceGuideRoot.None, "", OperateType.ClickAnyWhere, TipsInfo.Of(MainGuideHero, locText) with { ShowBG = true });

    /// <summary>A speech bubble about a control of the top window; a tap anywhere goes on.</summary>
    static StepInfo TipOn(string focusRectName, string locText) =>
        new(ForceGuideRoot.TopWindow, focusRectName, OperateType.ClickAnyWhere, TipsInfo.Of(MainGuideHero, locText));

    static StepInfo InWindow(string name) => new(ForceGuideRoot.TopWindow, name);

    static StepInfo InTown(E_g_function func) => new(ForceGuideRoot.MainBtn, getName_MainButton_Button(func));

    static StepInfo OnMap(string name) => new(ForceGuideRoot.WorldMap, name);

    static StepInfo Confirm => InWindow(getName_Loot_OKBtn());
    static StepInfo Close => InWindow(getName_Window_CloseBtn());
    static PlayerState Player => GameMgr.inst.playerState;

    /// <summary>Skips a guide that doesn't fit the player's state.</summary>
    static List<StepInfo> Skip(string reason)
    {
        DebugMgr.LogWarning(reason, "");
        return [];
    }
}
