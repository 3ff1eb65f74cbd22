namespace Banners;

/// <summary>The state of one battlefield, and the button that starts a battle on it.</summary>
public sealed class UI_JueZhan_BattleFieldInfo : UI_HalfScreenWindow
{
    public UIText m_Title = null!, m_NeedTimes = null!, m_NeedDoubleTimes = null!, m_FullyNote = null!;
    public TextureLoader m_Picture = null!;
    public UI_JueZhan_OwnInfo ownInfo = null!;
    public UI_JueZhan_ScorePercent m_Score = null!;
    public UI_JueZhan_BattleFieldInfo_Camp m_Camp1 = null!, m_Camp2 = null!;

    BattlefieldParam param_ = null!;

    static JuezhanPlayerState JZPlayerSta => GameMgr.inst.playerState.jueZhanPlayer;
    JueZhanBattleField JZBFSta => param_.battleFieldSta;

    void OnOpen(BattlefieldParam openParam)
    {
        param_ = openParam;
        m_Picture.SetPath("UI/JueZhan/Battlefield_Bg/" + JZBFSta.icon);
        m_NeedTimes.Number = JuezhanPlayerState.NeedEnergy(isFully: false);
        m_NeedDoubleTimes.Number = JuezhanPlayerState.NeedEnergy(isFully: true);
        m_FullyNote.format("ui_juezhan_fully_button", true, TableUtil.GetGlobalVarInt(E_g_global_var.jueZhan_fully_battle_multiple));
        ShowState();
        Follow(JZBFSta, f => ref f.eventUpdate, _ => ShowState());
    }

    void ShowState()
    {
        m_Title.PlainText = $"{Localization.findLocText(JZBFSta.name)} · {CampWarWindows.DayName(GameMgr.inst.playerState.jueZhanMgrState.curDay)}";
        ownInfo.Refresh(JZPlayerSta.battlefieldScore.GetValueOrDefault(JZBFSta.id));
        m_Score.Init(JZBFSta.camp1.score, JZBFSta.camp2.score);
        m_Camp1.Init(JZBFSta.camp1, JZBFSta.lastFailCampId);
        m_Camp2.Init(JZBFSta.camp2, JZBFSta.lastFailCampId);
    }

    public void OnButtonBattleReport() => UIWindowMgr.open("UI_JueZhan_Rank", param_);

    public void OnButtonBattle(bool isFully)
    {
        string? refusal = CampWarWindows.ClosedReason
            ?? (!JZPlayerSta.isJoinedCamp ? "ui_juezhan_message_noteJoinCamp"
                : JZBFSta.state is cs_jueZhan_state.close ? "ui_juezhan_message_battleFieldIsColse" : null);
        if (refusal is not null) UIDlgMgr.showMessage(refusal);
        else if (JZPlayerSta.canParticipate(isFully) is JuezhanPlayerState.EnergyError.NotEnoughTimes)
            UIWindowMgr.open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.jueZhan));
        else
            this.Request<cs_jueZhan_rival_info>((Action<bool, cs_jueZhan_rival_info?> answer) =>
                JZPlayerSta.ParticipateBattle(answer, JZBFSta.id, isFully), rival =>
            {
                close();
                if (GetRivalInfo(rival, isFully) is { } battle) GameMgr.inst.initBattle(battle);
            });
    }

    static EmbattleInfo? GetRivalInfo(cs_jueZhan_rival_info rivalInfo, bool isFully)
    {
        var battle = new EmbattleInfo
        {
            type = E_g_battle_type.juezhan, jzps = JZPlayerSta, isFully = isFully, map = RivalWindows.MapOf(E_g_global_var.jueZhan_battle_id),
        };
        if (rivalInfo.type is not cs_juezhan_rival_type.npc)
        {
            battle.defensive = EmbattleInfo.cs_battle_player_info_to_heroState(rivalInfo.player_info);
            battle.remotePower = rivalInfo.power;
            battle.remoteTipsInfo = UITools.embattleTips(rivalInfo.player_info);
            return battle;
        }
        if (!GameMgr.inst.g_battle_k.TryGetValue(rivalInfo.battle_id, out var garrison))
        {
            Log.Error("g_battle not find rivalInfo.battle_id:" + rivalInfo.battle_id);
            return null;
        }
        battle.battleId = garrison.id;
        battle.remoteTipsInfo = UITools.embattleTips(garrison.hero_legions_id);
        return battle;
    }
}

/// <summary>One camp's side of a battlefield.</summary>
public sealed class UI_JueZhan_BattleFieldInfo_Camp : UiComponent
{
    public UIText m_Name = null!, m_Counts = null!;
    public List<TextureLoader> m_WinFlags = [];
    public SceneObject m_LostLast = null!;

    public void Init(JueZhanBattleFieldCampState camp, byte lastFailCampId)
    {
        m_Name.TranslateText = camp.name;
        m_Counts.format("ui_juezhan_counts", true, camp.joinNum, camp.provokedNum);
        m_LostLast.IsActive = lastFailCampId == camp.camp_id;
        foreach (var flag in m_WinFlags.Skip(camp.winTimes)) flag.Object.IsActive = false;
        CampWarWindows.ShowWins(m_WinFlags, camp);
    }
}
