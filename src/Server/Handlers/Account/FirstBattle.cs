namespace Banners.Server;

/// <summary>The intro battle shown before character creation. It is fully automatic and deterministic.</summary>
static class FirstBattle
{
    const ushort Battle = 9100, Attackers = 9101;

    [HandlesRequest(cs_request_type.firstBattle_replayInfo)]
    static cs_battle_replay_info GetReplay(Player player)
    {
        Refusal.If(player.State.player_info.name != "");
        Refusal.Unless(player.Server.Tables.g_battle_k.TryGetValue(Battle, out var battle));
        player.Model();
        var setup = BattleSetup.Make(battle, E_g_battle_type.first_battle, new Random(Battle));
        setup.off_player = BattleSetup.NpcSide(Attackers, "ui_firstBattle_lords", "han");
        return HeadlessBattle.replayOf(setup, new());
    }
}
