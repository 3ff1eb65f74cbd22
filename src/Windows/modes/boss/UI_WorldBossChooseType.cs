/*
 * Leads from a tapped boss to a fight or a sweep, and from a cooldown to its paid end. Both
 * attacks first have UI_WorldBoss fetch the state, and go on only if the round is open and the
 * same boss is still the current one. A fight then opens the formation screen, while a sweep asks
 * the server for a result and shows the loot. The cooldown dialog is separate: it shares only the
 * model and the player's timer with the rest.
 */
namespace Banners;

/// <summary>Fight or sweep? It lies over a boss whom the player has fought before.</summary>
public sealed class UI_WorldBossChooseType : UiComponent
{
    WorldBoss sta = null!;

    static WorldBossState Model => GameMgr.inst.playerState.worldBosses;

    public void Init(WorldBoss boss)
    {
        sta = boss;
        Object.IsActive = true;
    }

    public void OnClick() => Object.IsActive = false;

    /// <summary>The button "Fight".</summary>
    public void PK()
    {
        Fight(this, sta);
        OnClick();
    }

    /// <summary>The button "Sweep": the server fights with the last line-up.</summary>
    public void OnButtonFighting()
    {
        // The choice closes at once, without waiting for the state. The sweep itself runs later,
        // from the callback.
        IfStillAlive(this, sta, Sweep);
        OnClick();
    }

    /// <summary>
    /// Static, because UI_WorldBoss_Boss calls it directly for a boss that can't be swept. The
    /// asking component must lie below a UI_WorldBoss, through which the state is fetched.
    /// </summary>
    public static void Fight(Component asking, WorldBoss boss) => IfStillAlive(asking, boss, () => GameMgr.inst.initBattle(new EmbattleInfo
    {
        type = E_g_battle_type.worldBoss, battleId = boss.battle_id, map = boss.battleInfo.map, bossId = boss.id,
        remoteTipsInfo = UITools.embattleTips(boss.battleInfo.hero_legions_id),
    }));

    /// <summary>Others may have killed the boss, or the round may have ended, since he was drawn.</summary>
    static void IfStillAlive(Component asking, WorldBoss boss, Action attack) => asking.Object.GetInParents<UI_WorldBoss>()!.updateWorldBossState(() =>
    {
        // The round is checked before the boss, so that a finished round is reported as such and
        // not as a killed boss.
        if (!Model.state) UIDlgMgr.showMessage("ui_failTips_worldBoss_finished");
        else if (Model.curBossId != boss.id) UIDlgMgr.showMessage("ui_worldboss_boss_isKll_message");
        else attack();
    });

    /// <summary>
    /// The request expects one callback with an error and a result, but start takes two. The second
    /// is turned into an error with a null result, so that the request gets its answer on that way
    /// too.
    /// </summary>
    void Sweep() => this.Request<cs_worldBoss_battle_result>(
        (Action<cs_error, cs_worldBoss_battle_result?> answer) => Model.start(answer, sta.id, _ => answer(cs_error.invalid_xxx, null)), result =>
        {
            // Without a battle reward there is only a message. The kill reward is not looked at in
            // this case.
            if (RwdUtil.IsEmpty(result.battle_rwd))
            {
                UIDlgMgr.showMessage("ui_worldBoss_activity_killzero_message");
                return;
            }

            var loots = new Loots();
            loots.InitBy_Rewards(result.battle_rwd, true, false);
            // The kill reward joins the same loot, so that one window shows both.
            if (!RwdUtil.IsEmpty(result.kill_rwd)) loots.InitBy_WorldBoss(result.kill_rwd);
            UIWindowMgr.openWithoutFade("UI_Loot", loots);
        });
}

/// <summary>Asks whether to pay for the end of the cooldown. It hides itself when that has run out.</summary>
public sealed class UI_WorldBoss_ResetCD : UiComponent
{
    public UIText m_Seconds = null!;
    public UI_ComRes m_Price = null!;

    static PlayerState Player => GameMgr.inst.playerState;
    static g_world_boss_times Price => Player.worldBosses.removePrice;

    protected override void Enabled() => m_Price.InitByRes((E_g_res_type)Price.need_res_type, Price.need_res_num);

    protected override void Update()
    {
        m_Seconds.format("ui_worldBoss_reset_question", true, Player.worldBossCoolDownTimer.remain);
        // The timer is checked at every update, so the question closes by itself once there is
        // nothing left to pay for.
        if (Player.worldBossCoolDownTimer.isTimeout) OnButtonNo();
    }

    public void OnButtonNo() => Object.IsActive = false;

    public void OnButtonYes()
    {
        OnButtonNo();
        // If the model allows the removal, the request goes out directly. Otherwise it is passed
        // on as the action of the diamond payment, together with the price.
        if (Player.worldBosses.CanRemove(false)) RequestRemoveCD();
        else UITools.TryCostByDiamondReal(RequestRemoveCD, DlgTypeWithIgnore.ResetWorldBossCD_diamondReal,
            (E_g_res_type)Price.need_res_type, Price.need_res_num);
    }

    void RequestRemoveCD() => this.Request(Player.worldBosses.RemoveCollDown);
}
