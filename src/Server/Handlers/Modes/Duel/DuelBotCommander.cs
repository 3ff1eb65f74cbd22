namespace Banners.Server;

/// <summary>
/// Casts a bot's skills in a real-time duel. It runs the battle beside the human player's client, only to see when a skill is ready. It never declines the
/// human player's orders: when one comes for a frame that has passed here, it simulates the battle again from the start.
/// </summary>
sealed class DuelBotCommander(GameServer server, cs_battle_rtspvp_info setup, List<cs_battle_input_log> ownOrders, List<cs_battle_input_log> rivalOrders)
{
    /// <summary>How many frames ahead an order is planned, as clients do.</summary>
    const uint Lead = 4;

    /// <summary>The least number of frames between two of its orders, so that it is no quicker than a human player.</summary>
    const uint Pause = 8;

    BattleField battle_ = Begin(server, setup, ownOrders, rivalOrders);

    static BattleField Begin(GameServer server, cs_battle_rtspvp_info setup, List<cs_battle_input_log> own, List<cs_battle_input_log> rivals)
    {
        var battle = server.Tables.NewBattle();
        battle.Initialize(setup);
        battle.netWork!.getInputs(isLocal: true).AddRange(own);
        battle.netWork.getInputs(isLocal: false).AddRange(rivals);
        return battle;
    }

    /// <summary>Follows the clock, and returns the order that it wants to give now.</summary>
    public cs_battle_input_log? Step()
    {
        uint before = battle_.frameId;
        battle_.update(server.Client.Clock.Delta);
        if (battle_.frameId == before || ownOrders is [.., var last] && battle_.frameId < last.frame + Pause) return null;
        var ready = battle_.rnPool.peek(() => battle_.getLocalPlayer(true).legions.Find(legion => legion.canCastActiveSkill(null)));
        return ready is null ? null : new() { frame = battle_.frameId + Lead, input = new() { legionGuid = ready.guid } };
    }

    /// <summary>The order is in its side's list already.</summary>
    public void Accepted(cs_battle_input_log order, bool isOwn)
    {
        if (order.frame > battle_.frameId) battle_.netWork!.getInputs(isOwn).Add(order);
        else battle_ = Begin(server, setup, ownOrders, rivalOrders);
        if (!isOwn) SkipTo(order.frame - Math.Min(Lead, order.frame));
    }

    /// <summary>The player's simulation is ahead of this one.</summary>
    public void Declined() => SkipTo(battle_.frameId + 2 * Lead);

    void SkipTo(uint frame)
    {
        while (battle_.frameId < frame && battle_.result is null) battle_.update((float)battle_.deltaTime);
    }
}
