namespace Banners;

public sealed partial class EmbattleInfo
{
    /// <summary>The rival of an arena attack; null in a revenge.</summary>
    public ArenaRival? ar;
}

/// <summary>An attack on an arena rival, or the revenge for one.</summary>
[BattleModeFor(E_g_battle_type.arena, E_g_battle_type.arena_revenge)]
sealed class ArenaMode : BattleMode
{
    public override void Start(bool isFully)
    {
        if (Info.ar is { } rival) Player.arenaState.start(ShowError, Info.battleArray, rival.rivalPlayerId.id, rival.rank, Info.resultCB, ShowRefusal);
        else Player.arenaState.Revenge(ShowError, Info.battleArray, Info.arenaRevengeGuid, Info.resultCB, ShowRefusal);
    }

    void ShowRefusal(ArenaState.E_CanBattle reason) => Info.showTips("ui_failTips_arena_", reason);

    void ShowError(ArenaState.ServerError error)
    {
        if (error is not ArenaState.ServerError.arena_rank_changed)
        {
            Info.showMessageBox("ui_arena_rival_under_attack");
            return;
        }
        UIDlgMgr.hideWaiting();
        UIDlgMgr.messageBox(static () => GameMgr.inst.scenes.enterHomeTown(new(EnterSceneCB.Type.refreshArenaList, null)), "ui_arena_rank_changed");
    }

    /// <summary>Also for a revenge: both players stay locked against attacks until the server is told of the end.</summary>
    public override void Quit(Action leave) => Requests.Await(null, ArenaRival.quit, leave);
}
