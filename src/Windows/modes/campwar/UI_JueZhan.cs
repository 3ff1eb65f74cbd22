namespace Banners;

/// <summary>The map of a camp war: its three battlefields, the player's camp, and the news.</summary>
public sealed class UI_JueZhan : UI_FullScreenWindow
{
    const double RefreshSeconds = 30;

    public TextureLoader m_Background = null!, m_CampFlag = null!;
    public UI_PlayerState m_Resources = null!;
    public SceneObject m_JoinPanel = null!, m_DoubleEffect = null!, m_ProvokeEffect = null!, m_Tiles = null!;
    public UI_JueZhan_OwnInfo m_OwnInfo = null!;
    public UIText m_Name = null!, m_Phase = null!;
    public UI_JueZhan_BattleField m_TileTemplate = null!;
    public UI_JueZhan_MessageMgr m_Feed = null!;

    readonly Dictionary<byte, UI_JueZhan_BattleField> tiles_ = [];
    JueZhanState? JZSta;

    static JueZhanMgrState Wars => GameMgr.inst.playerState.jueZhanMgrState;
    static JuezhanPlayerState JZPlayerSta => GameMgr.inst.playerState.jueZhanPlayer;

    /// <summary>Shortcuts may name no war; they mean the first.</summary>
    void OnOpen(UI_JueZhan_OpenParam? openParam = null)
    {
        JZSta = openParam?.jueZhan ?? Wars.jueZhans.Values.FirstOrDefault();
        if (JZSta is null)
        {
            UIDlgMgr.showMessage("ui_juezhan_meesage_close");
            close();
            return;
        }
        m_Background.SetPath("UI/JueZhan/JueZhan_Bg/" + JZSta.icon);
        m_Name.TranslateText = JZSta.name;
        m_Feed.Init(JZSta);
        m_Resources.Add(E_g_energy_type.jueZhan, true);
        m_Resources.Add(E_g_res_type.jueZhan_coin, false);
        m_Resources.Add(E_g_res_type.diamond, false);
        m_Resources.Add(E_g_res_type.diamond_real, true);
        m_Resources.Show();
        RefreshUI();
        RequestJueZhanInfo();
        Follow(JZPlayerSta, p => ref p.eventUpdate, _ => RequestJueZhanInfo());
        Follow(Wars, w => ref w.eventUpdate, _ => RequestJueZhanInfo());
    }

    void OnForeground() => RequestJueZhanInfo();

    protected override void Enabled()
    {
        if (WorldMap.inst.Live() is { } map) Borrow(map.worldCamera.control, false);
        RequestJueZhanInfo();
        Run(CheckDataTime());
        Run(CheckDoubleTime());
    }

    IEnumerator<Wait> CheckDataTime()
    {
        while (true)
        {
            yield return Wait.Real(RefreshSeconds);
            RequestJueZhanInfo();
        }
    }

    IEnumerator<Wait> CheckDoubleTime()
    {
        while (true)
        {
            m_DoubleEffect.IsActive = Wars.IsDoubleTime;
            m_Phase.format("ui_juezhan_phase_" + Wars.state, true, StringUtil.ParseCN_Num(Wars.curDay), Wars.timer.remainStr);
            yield return Wait.Real(1);
        }
    }

    /// <summary>Without the waiting overlay, which would block a battle or another window above this one.</summary>
    void RequestJueZhanInfo()
    {
        if (JZSta is not null) JZPlayerSta.GetJueZhanInfo(_ => { if (!IsDestroyed) RefreshUI(); }, JZSta.id);
    }

    void RefreshUI()
    {
        m_JoinPanel.IsActive = !JZPlayerSta.isJoinedCamp;
        m_CampFlag.Object.IsActive = m_Feed.Object.IsActive = JZPlayerSta.isJoinedCamp;
        if (JZPlayerSta.isJoinedCamp) m_CampFlag.SetPath(CampWarWindows.FlagPath(JZPlayerSta.campId));
        m_OwnInfo.Refresh(JZPlayerSta.sumScore);
        m_ProvokeEffect.IsActive = JZPlayerSta.isProvoked;

        foreach (byte id in (byte[])[JZSta!.battleField1Id, JZSta.battleField2Id, JZSta.battleField3Id])
        {
            if (JZSta.findBattlefield(id) is not { } field) continue;
            if (tiles_.TryGetValue(id, out var tile)) tile.Redraw();
            else tiles_[id] = m_TileTemplate.Copy(m_Tiles, isActive: true).Init(field, JZSta);
        }
    }

    public void OnButtonProvoke()
    {
        string? refusal = CampWarWindows.ClosedReason
            ?? (!JZPlayerSta.isJoinedCamp ? "ui_juezhan_message_noteJoinCamp_Provoke" : JZPlayerSta.isJoinedBattleField ? "ui_jueZhan_isFighting" : null);
        if (refusal is not null) UIDlgMgr.showMessage(refusal);
        else if (JZPlayerSta.isProvoked)
            UIDlgMgr.Confirm("ui_juezhan_message_cancleProvoke", () => this.Request(JZPlayerSta.CancelProvoke, failureLog: "取消叫阵失败"));
        else UIDlgMgr.Confirm("ui_juezhan_isProvoke", () => this.Request(JZPlayerSta.Provoke, failureLog: "叫阵失败"));
    }

    public void OnButtonChooseCamp()
    {
        if (JZSta!.isOpen) UIWindowMgr.open("UI_JueZhan_ChooseCamp", new UI_JueZhan_OpenParam(JZSta));
        else UIDlgMgr.showMessage("ui_juezhan_meesage_close");
    }

    public void OnButtonRank() => UIWindowMgr.open("UI_Rank", new UI_Rank_OpenParam1(JZSta!));

    public void OnButtonReport() => UIWindowMgr.open("UI_JueZhan_Report");

    public void OnButtonWars() => UIWindowMgr.open("UI_JueZhan_WorldMap");

    public void OnButtonChat() => Client.Current.Find<IGroupChat>()?.Show(cs_groupchat_channel.world);

    public void OnButtonShop() => UIWindowMgr.open("UI_Store", new UI_Store_OpenParam(E_g_function.store_juezhan));
}
