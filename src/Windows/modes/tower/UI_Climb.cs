namespace Banners;

/// <summary>The climbing tower: the floor to fight, the guardians around it, the best climbers, surprises and war supplies.</summary>
public sealed partial class UI_Climb : UI_FullScreenWindow
{
    const int StripLength = 5, TopRanks = 3;

    /// <summary>The preference that is set once an offer has opened its window by itself.</summary>
    const string OfferShownKey = "m_warsuperise";

    public TextureLoader m_Portrait = null!;
    public UIText m_Floor = null!, m_Guardian = null!, m_Highest = null!, m_OfferTime = null!;
    public UI_PowerShow m_Power = null!;
    public UI_RwdItems m_Rewards = null!;
    public UI_PlayerState m_Resources = null!;
    public UI_Climb_ChallengerList m_Challengers = null!;
    public Image m_Bar = null!;
    public UI_Climb_SmallRankPlayer m_RankRow = null!;
    public SceneObject m_RankRows = null!, m_Surprise = null!, m_Offer = null!, m_Fight = null!;

    bool isCovered_;
    Coroutine? refresh_;

    static PlayerState Player => GameMgr.inst.playerState;
    static ClimbState sta => Player.climbState;
    static bool HasOffer => Player.climbRecommendEquip is { Timer.isTimeout: false };

    void OnOpen()
    {
        Follow(sta, s => ref s.eventClimbEventAdd, (ClimbEvent _) => UpdateSuperiseState());
        Follow(sta, s => ref s.eventClimbEventDelete, UpdateSuperiseState);
        m_Resources.Add(E_g_res_type.money, true);
        m_Resources.Add(E_g_res_type.diamond, false);
        m_Resources.Add(E_g_res_type.diamond_real, true);
        m_Resources.Show();
    }

    void OnBackground() => isCovered_ = true;

    void OnForeground()
    {
        isCovered_ = false;
        if (Object.IsActiveInHierarchy) Refresh();
    }

    /// <summary>A battle deactivates the window, so this also runs on returning from one.</summary>
    protected override void Enabled() => Refresh();

    /// <summary>Waits a frame, in which the parts get ready and several calls become one.</summary>
    void Refresh()
    {
        Stop(refresh_);
        refresh_ = Run(RefreshSoon());
    }

    IEnumerator<Wait> RefreshSoon()
    {
        yield return Wait.Frame;
        var floor = sta.climbInfo;
        var floors = GameMgr.inst.g_climb_k.Values.ToList();
        m_Highest.format("ui_climb_progress", true, sta.climbId, floors.Count);
        m_Bar.Fill = (float)sta.climbId / floors.Count;
        m_Fight.IsActive = !sta.isHeighest;
        m_Floor.format("ui_climb_curInfo_index", true, floor.id);
        m_Guardian.TranslateText = floor.name;
        m_Power.Initialize(HeroUtil.calcEnemyPower(GameMgr.inst.g_battle_k[floor.battle_id]), UI_PowerShow.DescType.None);
        m_Portrait.SetPath("UI/HeroPortrait_337424/" + floor.icon);
        m_Rewards.Initialize(RwdUtil.RwdId2CSRwds(floor.rewards_id));

        // The strip begins one floor below; near the top it begins lower, to stay full.
        int first = Math.Clamp(floors.IndexOf(floor) - 1, 0, Math.Max(floors.Count - StripLength, 0));
        m_Challengers.Init(floor, [.. floors.Skip(first).Take(StripLength)]);
        UpdateSuperiseState();
        this.Await<bool, cs_rank_list?>(answer => Player.show_rank_req(answer, E_g_ranks_type.climb, 1), (_, list) => ShowTopThree(list));
    }

    void ShowTopThree(cs_rank_list? list)
    {
        if (list is null) Log.Message("获取排行列表失败        类型: " + E_g_ranks_type.climb);
        m_RankRows.DestroyChildren();
        foreach (var entry in (list?.ranks ?? []).OrderBy(r => r.rank).Take(TopRanks)) m_RankRow.Copy(m_RankRows, isActive: true).Init(entry);
    }

    void UpdateSuperiseState() => m_Surprise.IsActive = sta.events.Count > 0;

    protected override void Update()
    {
        UpdateSweepPanel();
        m_Offer.IsActive = HasOffer;
        if (HasOffer) m_OfferTime.PlainText = Player.climbRecommendEquip!.Timer.remainStr;

        var preferences = World.Storage.Preferences;
        if (HasOffer == preferences.Has(OfferShownKey)) return;
        if (!HasOffer) preferences.Delete(OfferShownKey);
        else if (!isCovered_ && !UIDlgMgr.isLoading && GameMgr.inst.task is EnterSceneTask.none)
        {
            preferences.Set(OfferShownKey, 1);
            OnButtonWarSuperise();
        }
    }

    public void OnButtonChallenge()
    {
        if (sta.canClimbBattleStart() is not ClimbState.E_CanClimbBattleStart.OK and var reason)
        {
            UIDlgMgr.showMessage("ui_failTips_climb_" + reason);
            return;
        }

        var battle = GameMgr.inst.g_battle_k[sta.climbInfo.battle_id];
        GameMgr.inst.initBattle(new EmbattleInfo
        {
            type = E_g_battle_type.climb, battleId = battle.id, map = battle.map, remoteTipsInfo = UITools.embattleTips(battle.hero_legions_id),
        });
    }

    public void OnButtonSuperise()
    {
        if (sta.events.Values.FirstOrDefault() is { } encounter)
            UIWindowMgr.open("UI_Surprise_SelectionDialog", new UI_Surprise_SelectionDialog_SelectionDialog(encounter));
    }

    public void OnButtonRank() => UIWindowMgr.open("UI_SmallRank", new UI_SmallRank_smallrank(E_g_ranks_type.climb));

    public void OnButtonStore() => FuncUtil.OpenWindowByFunctionType(E_g_function.store_equip);

    public void OnButtonWarSuperise() => UIWindowMgr.open("UI_ClimbPush");
}

/// <summary>One of the three best climbers.</summary>
public sealed class UI_Climb_SmallRankPlayer : UiComponent
{
    public UI_ComTopRank m_Medal = null!;
    public UIText m_Name = null!, m_Floor = null!, m_Guardian = null!;

    public void Init(cs_rank entry)
    {
        m_Medal.Init(entry.rank);
        m_Name.PlainText = entry.player_id.name;
        m_Floor.format("ui_smallRank_climb_count", true, entry.climb_num);
        m_Guardian.PlainText = GuardianOf(entry);
    }

    public static string GuardianOf(cs_rank entry) => GameMgr.inst.g_climb_k.TryGetValue(entry.climb_num, out var floor) ? StringUtil.ToLocal(floor.name) : "";
}
