/*
 * Chains the opening cutscene, the request for a recorded battle and the move to role creation.
 * Show starts the cutscene and subscribes to both of its events, which lead to startFirstBattle,
 * so watching and skipping continue in the same way. A good reply goes to Watch, whose result
 * callback enters role creation; a failed one shows a message box that gets startFirstBattle as
 * its callback.
 */
namespace Banners;

/// <summary>Runs a new player's first scene: a cutscene and a non-interactive battle, replayed from a server recording.</summary>
public sealed class UI_FirstBattle : Component
{
    UI_GameCG? player_;

    protected override void Started() => Show();

    public void Show()
    {
        player_ = UI_GameCG.Inst!;
        player_.Show("CG_OPCG1", isCreateRole: true);
        // Even a missing cutscene raises its event a frame later, so subscribing after Show is in
        // time.
        player_.EventAnimEnd += startFirstBattle;
        player_.EventAnimSkip += OnAnimSkip;
    }

    protected override void Destroyed()
    {
        if (player_ is not { } player) return;
        player.EventAnimEnd -= startFirstBattle;
        player.EventAnimSkip -= OnAnimSkip;
    }

    void OnAnimSkip() => startFirstBattle();

    public void startFirstBattle() =>
        this.Await<cs_error, cs_battle_replay_info?>(answer => GameMgr.inst.netRequest(cs_request_type.firstBattle_replayInfo, null, answer), (error, replay) =>
        {
            if (error is cs_error.ok && replay is { }) Watch(replay);
            else
            {
                // An ok reply without a recording ends up here too.
                Log.Error("Request FirstBattle failed!!! Error is:" + error);
                UIDlgMgr.MessageBoxImportant(startFirstBattle, "ui_failTips_disconnect");
            }
        });

    static void Watch(cs_battle_replay_info replay)
    {
        // The display treats these as player names, but both sides are NPCs.
        foreach (var side in (cs_battle_player_info[])[replay.bf_info.off_player, replay.bf_info.def_player]) side.name = Localization.findLocText(side.name);
        GameMgr.inst.initBattle(new EmbattleInfo
        {
            type = E_g_battle_type.first_battle,
            cs_battle_replay_info = replay,
            map = replay.bf_info.map,
            resultCB = _ =>
            {
                Log.Message("FirstBattle finish!");
                GameMgr.inst.enterCreateRole();
            },
        });
    }
}
