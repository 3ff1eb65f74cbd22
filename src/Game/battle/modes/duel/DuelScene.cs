namespace Banners;

/// <summary>
/// The battle scene's side of a real-time duel: it follows the server's turns on the formation screen, then starts the battle and shows the result. A choice is
/// cleared when it is sent, so a late reply never affects the next turn's.
/// </summary>
public sealed partial class DuelScene : Component, IDuelScene
{
    Battle_Embattle_PvpInfo panel_ = null!;
    Coroutine? countdown_;

    /// <summary>The choices of the player's open turn; null outside it.</summary>
    cs_pvp_bp_selectedHeros? tempSelectHeros_;

    cs_pvp_bp_banedHeros? tempBanedHeros_;
    byte pickMaxNum_, banMaxNum_;

    /// <summary>The confirmed picks and the bans of both sides, by template id.</summary>
    public List<ushort> selecetdHeroList { get; } = [];

    public List<ushort> bannedHeroList { get; } = [];

    public bool hasRivalPicked => Info.remoteHeros.Exists(static hero => hero is not null);

    static BattleMgr Manager => BattleMgr.inst!;
    static Battle_Embattle Screen => Manager.battle_EmBattle;
    static EmbattleInfo Info => Manager.info;
    static PVPStateNew Duel => GameMgr.inst.playerState.pvpStateNew;

    public void Init(Battle_Embattle_PvpInfo panel)
    {
        panel_ = panel;
        panel.Init(Info.isOffensive);
        Client.Current.Set<IDuelScene>(this);
    }

    protected override void Destroyed()
    {
        if (ReferenceEquals(Client.Current.Find<IDuelScene>(), this)) Client.Current.Set<IDuelScene>(null);
    }

    public void push_pvp_bp_pick(cs_pvp_bp_pick turn)
    {
        EndTurn();
        pickMaxNum_ = turn.number;
        if (turn.isOff == Info.isOffensive) tempSelectHeros_ = new();
        BeginTurn(turn.endTs);
        if (tempSelectHeros_ is null) panel_.SetPvpStateInfo("battle_embattle_pvp_select_remote");
    }

    public void push_pvp_bp_ban(cs_pvp_bp_ban turn)
    {
        EndTurn();
        banMaxNum_ = turn.number;
        tempBanedHeros_ = new();
        BeginTurn(turn.endTs);
    }

    void BeginTurn(uint endTs)
    {
        ShowTurn();
        countdown_ = Run(doTimer_(endTs));
    }

    /// <summary>Shows whose turn it is, and lets the player act only in his own.</summary>
    void ShowTurn()
    {
        bool isMine = tempSelectHeros_ is not null || tempBanedHeros_ is not null;
        Screen.m_EvenPanel.IsActive = !isMine;
        Screen.m_Btn_Start.Object.IsActive = isMine;
        if (tempSelectHeros_ is { } picks) panel_.SetPvpStateInfo("battle_embattle_pvp_select_local", picks.heros.Count, pickMaxNum_);
        else if (tempBanedHeros_ is { } bans) panel_.SetPvpStateInfo("battle_embattle_pvp_ban_local", bans.indexes.Count, banMaxNum_);
        else panel_.SetPvpStateInfo("ui_duel_waiting");
    }

    /// <summary>If this clock is behind the server's, the turn still ends in time for the choice to arrive.</summary>
    IEnumerator<Wait> doTimer_(uint endTs)
    {
        endTs = Math.Min(endTs, GameMgr.inst.playerState.curServerTS + PVPStateNew.TurnSeconds);
        for (long left; (left = (long)endTs - GameMgr.inst.playerState.curServerTS) > 0;)
        {
            panel_.m_PvpTimer.Number = left;
            yield return Wait.Frame;
        }
        countdown_ = null;
        EndTurn();
    }

    /// <summary>Sends what the player has chosen so far, and cancels a drag: a pick that is sent must stay in its slot.</summary>
    void EndTurn()
    {
        Client.Current.Coroutines.Stop(countdown_);
        countdown_ = null;
        UIDlgMgr.hideMessageBox();
        UIWindowMgr.closeAll();
        Screen.CancelDrag();
        panel_.m_PvpTimer.PlainText = "";
        Send();
    }

    public void push_pvp_bp_heroSelecetd(cs_ba_rivalHero pick)
    {
        var hero = new HeroState(GameMgr.inst.g_hero_k[pick.hero.hero_id]);
        selecetdHeroList.Add(hero.hero_id);
        Info.remoteTipsInfo[pick.index.index] = UITools.embattleTips(new cs_ba_tips { tips = [pick.hero] })[0];
        Screen.SetHero(Screen.getBoxInfo(!Info.isOffensive, pick.index.index)!, hero);
        HeroUtil.HeroSound(hero, true);
    }

    public void push_pvp_bp_heroBaned(ushort heroId)
    {
        bannedHeroList.Add(heroId);
        if (Screen.local_BoxsInfo.Find(box => box.hero?.hero_id == heroId) is { } banned) deselectLegion(banned);
    }

    void deselectLegion(Battle_Embattle_BoxInfo box)
    {
        if (box.hero is { } hero) selecetdHeroList.Remove(hero.hero_id);
        if (!box.isLocal) Info.remoteTipsInfo[box.id] = null;
        Screen.SetHero(box, null);
    }

    public void startBattle(cs_battle_rtspvp_info setup)
    {
        DropTurn();
        Manager.bf.netPush = GameMgr.inst.netPush;
        Manager.InitializeRunTimeBattle(setup, Info.resultCB);
    }

    public void showResult(cs_pvp_finish verdict) => Manager.bf.stopping.Live()?.result(verdict);

    public bool abort()
    {
        if (!Info.isStart) DropTurn();
        Info.peerDisconnCb?.Invoke();
        return Info.peerDisconnCb is not null;
    }

    void DropTurn()
    {
        tempSelectHeros_ = null;
        tempBanedHeros_ = null;
        EndTurn();
    }
}
