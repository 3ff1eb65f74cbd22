namespace Banners;

/// <summary>One entry of the source list, with a go-to button or the reason why it is locked.</summary>
public sealed class UI_SourceCell : UiComponent
{
    public Image FunctionIcon = null!;
    public UIText Desc1 = null!, Desc2 = null!, UnlockTips = null!;
    public SceneObject LockPanel = null!, NormalPanel = null!;
    public UITextStyle? Style_Desc1, Style_Desc2, Style_DescGray;
    public SpriteSet DBButtons = null!;

    TraceData data_ = null!;

    public void Initialize(TraceData data)
    {
        data_ = data;
        FunctionIcon.Show(DBButtons, FuncUtil.GetIcon(data.Target.function));
        bool isClosed = !GameMgr.inst.playerState.FuncIsOpen(data.Target.function);
        SetLockState(!data.IsOpen);
        Desc1.PlainText = data.Battle is { } b ? StringUtil.ToLocal("ui_trace_storyBattle_desc1", b.stage_id, b.index) : StringUtil.ToLocal(data.Trace.desc);
        UnlockTips.Write(isClosed ? FuncUtil.GetFunctionUnlockTips(data.Function) : data.Absence is { } reason ? StringUtil.ToLocal(reason) : null);
        Desc2.Write(!isClosed && data.Battle is { } battle ? Describe(battle) : null);
    }

    void SetLockState(bool isLocked)
    {
        (LockPanel.IsActive, NormalPanel.IsActive) = (isLocked, !isLocked);
        SpriteGray.SetGray(FunctionIcon, isLocked);
        Desc1.style = isLocked ? Style_DescGray : Style_Desc1;
        Desc2.style = isLocked ? Style_DescGray : Style_Desc2;
    }

    static string Describe(StoryBattleState b) =>
        !b.isLock ? StringUtil.ToLocal(b.battleInfo.name) + (b.isElite ? StringUtil.ToLocal("ui_trace_storyBattle_desc_elite") : "")
        : string.Join("[N]", (b.isElite ? EliteLockReason(b) : LockReason(b)));

    static IEnumerable<string> EliteLockReason(StoryBattleState b)
    {
        var player = GameMgr.inst.playerState;
        if (!player.FuncIsOpen(E_g_function.elite_battle)) yield return FuncUtil.GetFunctionUnlockTips(E_g_function.elite_battle);
        if (player.storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(b.stage_id, b.before_battle_id)) is { isElite: true, isPassFirst: false })
            yield return StringUtil.ToLocal("ui_trace_storyBattle_unlock");
    }

    static IEnumerable<string> LockReason(StoryBattleState b)
    {
        if (GameMgr.inst.g_guide_k.Values.FirstOrDefault(g => g.value0 == b.stage_id && g.value1 == b.index) is { } guide)
            yield return StringUtil.ToLocal("ui_failTips_function_needGuide", StringUtil.ParseCN_Num(guide.stage),
                StringUtil.ToLocal(StringUtil.GetGuideName(guide)), "#999966");
        if (GameMgr.inst.playerState.playerInfo.level < b.stage.need_player_level)
            yield return StringUtil.ToLocal("ui_failTips_function_needLevel", b.stage.need_player_level, "#ff3333");
    }

    public void OnClick()
    {
        if (!data_.IsOpen)
        {
            // The merchant may have left since the list was opened.
            Initialize(data_);
            return;
        }
        if (BattleMgr.inst != null)
        {
            UIDlgMgr.showMessage("ui_failTips_cannotusewhenbattle");
            return;
        }
        this.closeWindow();
        Open(data_);
    }

    static void Open(TraceData source)
    {
        var (window, data) = (E_g_trace_target)source.Target.id switch
        {
            _ when source.Battle is { } battle => ("UI_Story_Battle_Info", (OpenData?)new UI_Story_Battle_Info_OpenParam(battle)),
            E_g_trace_target.trial_money => ("UI_Trial", new UI_Trial_trialdata(E_g_trial_type.money)),
            E_g_trace_target.trial_treasure => ("UI_Trial", new UI_Trial_trialdata(E_g_trial_type.hero)),
            E_g_trace_target.trial_exp => ("UI_Trial", new UI_Trial_trialdata(E_g_trial_type.exp)),
            E_g_trace_target.activity_salary => ("UI_Activity", new UI_Activity_ActivityData(E_g_activity_type.salary)),
            E_g_trace_target.activity_routine => ("UI_Routine", null),
            E_g_trace_target.generals_piece => ("UI_Generals", new UI_Generals_Data(Generals_Tab.HeroPieces)),
            E_g_trace_target.drawCard_diamond_search => ("UI_DrawCard", new UI_DrawCard_OpenParam(false)),
            E_g_trace_target.drawCard_diamondReal_search => ("UI_DrawCard", new UI_DrawCard_OpenParam(true)),
            _ => ("", null),
        };
        if (window == "") FuncUtil.OpenWindowByFunctionType(source.Function);
        else UIWindowMgr.open(window, data);
    }
}
