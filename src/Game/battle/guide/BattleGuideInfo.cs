using StepInfo = Banners.BattleGuideMgr.StepInfo;
using StepType = Banners.BattleGuideMgr.StepType;
using Box = Banners.Battle_Embattle_BoxInfo;

namespace Banners;

/// <summary>
/// The tutorial scripts of the battle scene, found by name. It is on an object that stays active, so its coroutines go on while the overlay is hidden. Boxes
/// are numbered lane + 5 × row, with row 0 in front.
/// </summary>
public sealed partial class BattleGuideInfo : Component
{
    const ushort MainGuide = UIForceGuide.MainGuideHero, SecondGuide = 13002, ThirdGuide = 13048;

    static readonly (ushort Battle, string Script)[] formationScripts_ =
    [
        (10000, nameof(Battle_Guide_1_1)), (10003, nameof(Battle_Guide_1_4)), (10004, nameof(Battle_Guide_1_5)), (10007, nameof(Battle_Guide_2_3)),
        (10014, nameof(Battle_Guide_3_4)), (10030, nameof(Battle_Guide_5_4)), (10038, nameof(Battle_Guide_6_4)),
    ];

    /// <summary>The name of the last script that returned steps.</summary>
    public string scriptName { get; private set; } = "";

    static BattleGuideMgr Runner => BattleMgr.inst!.battleGuideMgr;
    static Battle_Embattle Screen => Battle_Embattle.inst!;
    static List<Box> OwnBoxes => Screen.local_BoxsInfo;

    /// <summary>The steps of a script; none for an unknown name, or where there is nothing to teach.</summary>
    public List<StepInfo> init(string methodName)
    {
        if (GetType().GetMethod(methodName, Type.EmptyTypes)?.Invoke(this, null) is not List<StepInfo> { Count: > 0 } steps) return [];
        scriptName = methodName;
        return steps;
    }

    /// <summary>The formation screen appears: starts the tutorial of its battle, if there is one.</summary>
    public static void checkGuideBattle(EmbattleInfo info)
    {
        if (GameMgr.inst.playerState is null) return;
        foreach (var (battle, script) in formationScripts_)
            if (battle == info.battleId || battle == info.cs_battle_field_info?.battle_id || battle == info.sbs?.battle_id)
            {
                Runner.startGuideBattle(script);
                return;
            }
    }

    static Box OwnBox(int index) => Screen.getBoxInfo(true, index)!;

    static UIForceGuide.TipsInfo SpeechTip(ushort speaker, string key, float x, float y) =>
        UIForceGuide.TipsInfo.Of(speaker, key, new(x, y)) with { name = Localization.findLocText("hero_name_" + speaker) };

    static StepInfo Click(SceneObject? control, UIForceGuide.TipsInfo? tip = null, Action? then = null) =>
        new(StepType.ClickOneButton, control) { needAnim = true, needAnimEffect = true, tipsInfo = tip, cb = then };

    static StepInfo Drag(Box from, Box to, UIForceGuide.TipsInfo? tip = null) => new(StepType.Drag, from.Object, to.Object) { tipsInfo = tip };

    static StepInfo Tip(UIForceGuide.TipsInfo tip) => new(StepType.ClickAnywhere) { tipsInfo = tip };

    static List<StepInfo> Skip(string reason)
    {
        DebugMgr.LogWarning(reason, "");
        return [];
    }
}
