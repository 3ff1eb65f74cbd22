namespace Banners;

public static class ChallengeLaunch
{
    /// <summary>Opens the formation screen of a town duel; does nothing until the server has set one up. The result screen returns to town by itself.</summary>
    public static void Start(this Challenge challenge)
    {
        if (challenge.bfInfo is not { } duel) return;
        var battle = new EmbattleInfo
        {
            type = E_g_battle_type.pvp,
            map = duel.bf_info.map,
            isOffensive = duel.bf_info.isPlayerOff,
            resultCB = _ => challenge.Leave(),
        };
        battle.peerDisconnCb = () =>
            UIDlgMgr.messageBox(battle.leave, "ui_failTips_challenge_peer_offline", true, GameMgr.inst.playerState.pvpStateNew.outcome);
        GameMgr.inst.EnterDuel(battle);
    }

    /// <summary>
    /// The server has opened the duel's room. If the player is in another battle by now, he leaves it, so that the rival doesn't wait for him.
    /// </summary>
    public static void EnterDuel(this GameMgr game, EmbattleInfo duel)
    {
        if (game.canEnterBattle) game.initBattle(duel);
        else game.playerState.ChallengeState.Leave();
    }
}
