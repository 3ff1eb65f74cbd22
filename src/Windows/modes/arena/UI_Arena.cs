namespace Banners;

/// <summary>The arena: the player's rank with its daily reward, and the rivals whom he may attack.</summary>
public sealed class UI_Arena : UI_FullScreenWindow, IArenaRivals
{
    /// <summary>For this many seconds the last list of rivals is reused instead of fetching a new one.</summary>
    const uint OfferLifetime = 11;

    public TextureLoader m_Picture = null!;
    public UIText m_CurRank = null!, m_RewardRank = null!, m_RewardTime = null!;
    public SceneObject m_Rewards = null!, m_RivalTemplate = null!;
    public UIItem m_ItemTemplate = null!;
    public UI_PlayerState m_Resources = null!;
    public RecycleScroller m_Scroller = null!;

    /// <summary>A copy: the model's list is refilled by every refresh, also while rows of the old one are on screen.</summary>
    List<ArenaRival> list_sta = [];

    static PlayerState Player => GameMgr.inst.playerState;
    static ArenaState Arena => Player.arenaState;

    void OnOpen()
    {
        Client.Current.Set<IArenaRivals>(this);
        m_Picture.SetPath("UI/HeroPortrait_337424/" + Player.playerInfo.icon);
        m_Resources.Add(E_g_energy_type.pvp, true);
        m_Resources.Add(E_g_res_type.money, true);
        m_Resources.Add(E_g_res_type.diamond, false);
        m_Resources.Add(E_g_res_type.diamond_real, true);
        m_Resources.Show();
        m_RewardTime.format("ui_arena_refreshTime", true, TableUtil.GetGlobalVarInt(E_g_global_var.arena_daily_rwd_time));
        m_Scroller.Initialize(OnTargetInit, m_RivalTemplate);

        updateCurRank();
        Follow(Arena, a => ref a.eventRankUpdate, OnRankUpdate);
        Follow(Player.playerInfo, i => ref i.eventUpdatePower, _ => ShowRows());
        if (Player.curServerTS - Arena.lastRefTS < OfferLifetime && ShowsOwnRank) UpdateChallengeList();
        else RefRivalList();
    }

    /// <summary>Otherwise the list stays as it is, because each fetch offers other rivals.</summary>
    void OnForeground()
    {
        if (Arena.lastRefTS == 0) RefRivalList();
    }

    static bool ShowsOwnRank => Arena.rivals.Exists(r => r.rivalPlayerId.id == Player.playerId && r.rank == Arena.rank);

    /// <summary>The player has been beaten while he looks at the list. After his own battles the list is renewed anyway.</summary>
    void OnRankUpdate()
    {
        updateCurRank();
        if (Object.IsActiveInHierarchy && !ShowsOwnRank) RefRivalList();
    }

    void updateCurRank()
    {
        var tier = ArenaState.rewardTier(Arena.rank);
        m_CurRank.Number = Arena.rank;
        m_RewardRank.format("ui_arena_reward_tier", true, tier.max_ranking);
        m_Rewards.ShowRewards(m_ItemTemplate, tier.ranking_rwd_id);
        InitHelpButton(true, helpTitle, StringUtil.ToLocal("ui_arena_rule_content", Arena.highest_rank), false, false);
    }

    void IArenaRivals.refresh()
    {
        if (!IsDestroyed) RefRivalList();
    }

    public void RefRivalList() => this.Await<bool>(Arena.refreshRivals, _ => UpdateChallengeList());

    /// <summary>Scrolls to two rows above the player's own.</summary>
    void UpdateChallengeList()
    {
        list_sta = [.. Arena.rivals.OrderBy(r => r.rank)];
        m_Scroller.Reload(list_sta.Count);
        int own = list_sta.FindLastIndex(r => r.rivalPlayerId.id == Player.playerId);
        m_Scroller.Location(Math.Max(own - 2, 0));
    }

    void ShowRows()
    {
        foreach (var cell in m_Scroller.Cells) OnTargetInit(cell.CellObject, cell.Index);
    }

    void OnTargetInit(SceneObject row, int index) => row.Get<UI_Arena_Rival>()!.init(list_sta[index], isForceGuide: index + 2 == list_sta.Count);

    public void OnClick_Layout() => UIWindowMgr.open("UI_Lineup");

    public void OnClick_Record() => UIWindowMgr.open("UI_ArenaRecord");

    public void OnClick_Rank() => UIWindowMgr.open("UI_Rank", new UI_Rank_OpenParam(E_g_ranks_type.arena));

    public void OnClick_DefensiveLegion() =>
        GameMgr.inst.initBattle(new EmbattleInfo { isArenaChangeBA = true, map = RivalWindows.MapOf(E_g_global_var.arena_battle_id) });
}

/// <summary>The steps that an attack and a revenge share on their way into the battle.</summary>
static class ArenaAttack
{
    /// <summary>Without the energy its purchase is offered.</summary>
    public static bool HasEnergy()
    {
        var player = GameMgr.inst.playerState;
        if (player.energyMgrState.pvpEnergy.energy >= player.arenaState.needEnergy) return true;
        player.energyMgrState.offerPvpEnergy();
        return false;
    }

    /// <summary>Enters the formation screen, or tells why the rival can't be attacked.</summary>
    public static void Enter(ArenaState.ServerError answer, cs_arena_desc? rival, EmbattleInfo battle)
    {
        var ui = GameMgr.inst.ui;
        if (answer is ArenaState.ServerError.arena_rank_changed) UIDlgMgr.messageBox(ui.refreshArenaList, "ui_arena_rank_changed");
        else if (answer is ArenaState.ServerError.rival_under_attack) UIDlgMgr.messageBox(null, "ui_arena_rival_under_attack");
        else if (answer is not ArenaState.ServerError.OK || rival is null) Requests.ShowFailure();
        else
        {
            battle.map = RivalWindows.MapOf(E_g_global_var.arena_battle_id);
            battle.defensive = ArenaRival.HerosOf(rival);
            battle.remoteTipsInfo = UITools.embattleTips(rival.tips);
            battle.resultCB = _ => ui.refreshArenaList();
            GameMgr.inst.initBattle(battle);
        }
    }
}
