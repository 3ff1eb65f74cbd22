namespace Banners;

/// <summary>How a battle is set up. The order fixes the legions' handles and the random draws of the scripts.</summary>
public sealed partial class BattleField
{
    static readonly string[] sounds2D_ = ["battle_StartDrum", "battle_die_Mine", "battle_die_Enemy", "battle_ChongFeng_once", "battle_YingJi_once"];
    static readonly string[] effects_ = ["proj_arrow", "proj_yisheng", "proj_fangshi", "chenyan", "xiaobing_daoguang", "xiaobing_yanwu", "attacked"];

    bool isStarted_;

    /// <summary>Returned by the scene script; called once, when the opening has ended.</summary>
    ScriptFunc? startFunc_;

    /// <summary>Whether the simulation itself casts a side's active skills.</summary>
    bool autoCastActiveSkill_off_, autoCastActiveSkill_def_;

    public void Initialize(cs_battle_field_info info)
    {
        battleType = BattleType.pve;
        init(info);
        start();
    }

    public void Initialize(cs_battle_replay_info replayInfo)
    {
        battleType = BattleType.replay;
        init(replayInfo.bf_info);
        offensive.replayInputLogs = replayInfo.off_input_logs;
        defensive.replayInputLogs = replayInfo.def_input_logs;
        start();
    }

    public void Initialize(cs_battle_rtspvp_info info)
    {
        battleType = BattleType.pvp;
        netWork = new BattleNetwork(this);
        init(info.bf_info);
        start();
    }

    void init(cs_battle_field_info setup)
    {
        info = setup;
        Client.CurrentOrNull?.Set(this);
        display.init(this);
        display.audio.playMusic(setup.bgm, true);
        foreach (string sound in sounds2D_) display.audio.load2D(sound);
        foreach (string effect in effects_) display.effects.load(effect);
        duration = timeLeft = FP.Number.fromInt(setup.duration);
        rnPool = new RandomNumPool(setup.randoms);
        seInit();
        for (int id = 0; id < LINE_NUM; id++) lines_.Add(new BattleLine(this, id));
        offensive = new BattlePlayer(this, setup.off_player, true, setup.isPlayerOff, result_.off_input_logs);
        defensive = new BattlePlayer(this, setup.def_player, false, !setup.isPlayerOff, result_.def_input_logs);
        init_autoCastSkill();
        foreach (var legion in setup.script_legions) scriptLegions_.Add(legion.template_id == 0 ? null : new BattleLegionData(this, legion));
        if (!string.IsNullOrEmpty(setup.script)) startFunc_ = seDoScript("scene/" + setup.script, 1)?[0];
        display.initScreens();
    }

    void start()
    {
        isStarted_ = true;
        display.start();
        initScripts();
        stateUpdate_ = stateStarting;
    }

    /// <summary>Defenders first, though the attackers were created first.</summary>
    void initScripts()
    {
        for (int i = 0; i < defensive.legions.Count; i++) defensive.legions[i].initScripts();
        for (int i = 0; i < offensive.legions.Count; i++) offensive.legions[i].initScripts();
    }

    /// <summary>The remote side casts automatically; in a replay of a fully automatic battle both sides do.</summary>
    void init_autoCastSkill()
    {
        bool isPlayerOff = info.isPlayerOff;
        (autoCastActiveSkill_off_, autoCastActiveSkill_def_) = (battleType, (E_g_battle_type)info.battle_type) switch
        {
            (BattleType.pvp, _) or (BattleType.replay, E_g_battle_type.pvp) => (false, false),
            (BattleType.replay, E_g_battle_type.first_battle or E_g_battle_type.juezhan or E_g_battle_type.rob or E_g_battle_type.rich) => (true, true),
            _ => (!isPlayerOff, isPlayerOff),
        };
    }

    /// <summary>The setup's first reinforcement with that template id.</summary>
    public BattleLegionData? findScriptLegion(int templateId)
    {
        foreach (var data in scriptLegions_)
            if (data?.info.template_id == templateId) return data;
        return null;
    }
}
