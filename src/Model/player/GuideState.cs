namespace Banners;

/// <summary>One step of the main quest: a battle, a dialogue or a lesson.</summary>
public sealed partial class GuideState(PlayerState ps, GuideStageState stageState, g_guide g)
{
    public enum E_CanTalkComplete { OK, NotHaveGuide, TypeError, NotEnoughPlayerLevel, Full }

    public g_guide guide => g;
    public E_g_guide_type type => (E_g_guide_type)g.type;
    public g_guide_type? guide_type => GameMgr.inst.g_guide_type_k.GetValueOrDefault(g.type); // Nothing reads it.
    public byte stage => g.stage;
    public ushort index => g.index;
    public g_guide_stage stageStat => stageState.stage;

    public byte needPlayerLevel => g.need_player_level;
    public bool isNeedPlayerLevel => needPlayerLevel != 0; // Nothing reads it.
    public bool isEnoughPlayerLevel => ps.playerInfo.level >= needPlayerLevel;

    public GuideState? next => stageState.guides.GetValueOrDefault((ushort)(index + 1)) ?? stageState.next?.firstGuide;
    public GuideState? previous => stageState.guides.GetValueOrDefault((ushort)(index - 1)) ?? stageState.previous?.LastGuide;
    public bool isLastOneInThisStage => !stageState.guides.ContainsKey((ushort)(index + 1)); // Nothing reads it.
    public bool isFirstOneInThisStage => stageState.firstGuide == this;

    public E_CanTalkComplete canTalkComplete =>
        !isEnoughPlayerLevel ? E_CanTalkComplete.NotEnoughPlayerLevel
        : type is E_g_guide_type.npc ? E_CanTalkComplete.OK
        : E_CanTalkComplete.TypeError;

    /// <summary>Completes a dialogue step; calls back with its rewards, or with null if it is refused.</summary>
    public void talkComplete(Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(canTalkComplete is E_CanTalkComplete.OK, cs_request_type.guide_talk_complete, null, cb);
}
