/*
 * Lists who can be raided for a fragment and carries out the raid or sweep. The caller gets the
 * first list through Fetch and passes it in with the open data; the refresh button fetches again
 * for the same fragment and redraws. In a row, raids and sweeps both go through Prepare, which
 * checks the conditions and asks about protection before anything is sent.
 */
namespace Banners;

/// <summary>The holders of a wanted fragment: players are raided, robots are swept.</summary>
public sealed class UI_Rob_Rivals : UI_HalfScreenWindow
{
    /// <summary>
    /// Counted from 0, so this is the third row; with fewer rivals no row is marked for the guide.
    /// </summary>
    const int GuidedRow = 2;

    public sealed class OpenParam(cs_rob_targetsList list, cs_rob_piece piece_sta) : OpenData
    {
        public readonly cs_rob_targetsList list = list;
        public readonly cs_rob_piece piece_sta = piece_sta;
    }

    public UI_Rob_Rivals_One m_RowTemplate = null!;
    public SceneObject m_Rows = null!;

    cs_rob_piece pieceSta = new();

    /// <summary>Asks for the rivals of a fragment; a refusal is shown instead.</summary>
    public static void Fetch(Component owner, cs_rob_piece piece, Action<cs_rob_targetsList> received)
    {
        var rob = GameMgr.inst.playerState.robState;
        owner.Await<RobState.E_CanRob, cs_rob_targetsList?>(answer => rob.requestPlayersList(piece.magicWeaponId, piece.pieceIndex, answer), (code, list) =>
        {
            // canRob turns the code into a yes or no. The list is taken as present only after a
            // yes, so received never runs on a refusal.
            if (rob.canRob(code)) received(list!);
        });
    }

    void OnOpen(OpenParam data)
    {
        pieceSta = data.piece_sta;
        Show(data.list);
    }

    void Show(cs_rob_targetsList list)
    {
        m_Rows.DestroyChildren();
        // False sorts before true, so players come before robots, and each group is ordered by id.
        // Index comes last, so that i is the place on screen.
        foreach (var (i, rival) in list.targets.OrderBy(RobState.isNpc).ThenBy(t => t.playerInfo.id).Index())
            m_RowTemplate.Copy(m_Rows, isActive: true).Init(rival, pieceSta, isForceGuide: i == GuidedRow);
    }

    public void OnButtonRefresh() => Fetch(this, pieceSta, Show);
}

public sealed class UI_Rob_Rivals_One : UiComponent
{
    public UI_PlayerIcon m_Icon = null!;
    public UIText m_Name = null!, m_Level = null!, m_SweepManyText = null!, m_RobCost = null!, m_SweepOneCost = null!, m_SweepManyCost = null!;
    public UI_PowerShow m_Power = null!;
    public SceneObject m_HighPercentObj = null!, m_LowPercentObj = null!, m_Rob = null!, m_SweepOne = null!, m_SweepMany = null!;

    cs_rob_target rivalSta = new();
    cs_rob_targetIndex target_ = new();

    static RobState RSta => GameMgr.inst.playerState.robState;
    static int sweepTimesCount => TableUtil.GetGlobalVarInt(E_g_global_var.rob_sweep_cnt);

    public void Init(cs_rob_target rival, cs_rob_piece piece, bool isForceGuide)
    {
        bool isNpc = RobState.isNpc(rival);
        rivalSta = rival;
        // Names the rival and the fragment in every raid and sweep request of this row, so it must
        // be filled before a button is tapped.
        target_ = new() { npc_hero_num = rival.npc_hero_num, npc_hero_index = rival.npc_hero_index, player_id = rival.playerInfo.id, piece = piece };
        m_Icon.initializeOther(rival.playerInfo);
        m_Name.PlainText = rival.playerInfo.name;
        m_Level.format("ui_arena_rival_level", true, rival.playerInfo.level);
        m_Power.Initialize(rival.playerInfo.power, UI_PowerShow.DescType.Power);
        m_SweepManyText.format("ui_rob_rivals_btn_robTimes", true, sweepTimesCount);
        m_RobCost.Number = m_SweepOneCost.Number = RSta.needEnergy;
        // The energy for one raid times the number of sweeps: 2 energy and 5 sweeps would show 10.
        m_SweepManyCost.Number = RSta.needEnergy * sweepTimesCount;
        m_HighPercentObj.IsActive = m_Rob.IsActive = !isNpc;
        m_LowPercentObj.IsActive = m_SweepOne.IsActive = m_SweepMany.IsActive = isNpc;
        // The guide finds its target by object name, so the name goes to the button that is
        // visible in this row: the single sweep for a robot, the raid for a player.
        if (isForceGuide) (isNpc ? m_SweepOne : m_Rob).Name = UIForceGuide.getName_RobChallenger();
    }

    /// <summary>A raid ends the player's own protection, so he is asked first.</summary>
    void Prepare(Action raid)
    {
        // The inner call works out the code for this fragment, the outer one decides from it
        // whether to go on.
        if (!RSta.canRob(RSta.canRob(target_.piece.magicWeaponId, target_.piece.pieceIndex))) return;
        if (RSta.isProtected) UIDlgMgr.Confirm("ui_rob_cacnleAnti", raid);
        else raid();
    }

    public void OnButtonRob() => Prepare(RequestRob);

    void RequestRob() => this.Await<RobState.E_CanRob, cs_rob_rewards?>(answer => RSta.startBattle(target_, answer), (code, rewards) =>
    {
        // A repeat goes straight to RequestRob, so the question about protection is not asked
        // again, but the code in the answer is checked each time.
        if (RSta.canRob(code)) UIWindowMgr.open("UI_RobResult", new UI_RobResult.OpenParam(rivalSta, rewards!, isAgain => { if (isAgain) RequestRob(); }));
    });

    public void OnButtonSweepMany() => OnButtonSweep(sweepTimesCount);

    public void OnButtonSweep(int times)
    {
        // One sweep and several are unlocked as separate functions, so the count decides which one
        // must be open.
        var function = times == 1 ? E_g_function.rob_sweep : E_g_function.rob_sweep_multi;
        if (GameMgr.inst.playerState.FuncIsOpen(function)) Prepare(() => RequestSweep(times));
        else FuncUtil.FunctionIsCloseTip(function, true);
    }

    void RequestSweep(int times) =>
        this.Await<cs_error, cs_rewards_sweep?>(answer => RSta.sweep(new() { target = target_, count = (byte)times }, answer), (_, sweep) =>
    {
        // The window closes whatever the answer is. A missing result is then reported as a
        // failure; otherwise the sweep window takes over.
        this.closeWindow();
        if (sweep is null) Requests.ShowFailure("请求战斗异常");
        else UIWindowMgr.open("UI_Sweep", new UI_Sweep_Sweepdata { sweepData = sweep, type = UI_Sweep_Sweepdata.SweepType.Rob });
    });
}
