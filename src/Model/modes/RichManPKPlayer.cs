/*
 * Describes one contestant and decides whether the player may bet on him. BetStatus looks at the
 * player and the round, canBet adds the stake item, and bet sends its request only on OK. The
 * stake is read through ps.richManPKCircleDict, so the round must be in there first.
 */
namespace Banners;

/// <summary>A contestant in one round of the Overlord contest, and betting on him.</summary>
public sealed class RichManPKPlayer(PlayerState ps, cs_rich_man_pk_player player, byte circle)
{
    public enum E_CanBet
    {
        OK, AlreadyBet, NotEnoughTimes, FunctionIsNotOpen, CanNotBet, NotHaveHero, HeroCanNotBet, ErrorStage, AlreadyMaxStage, NotEnoughItem,
    }

    public cs_player_id playerInfo => player.player_id;
    public uint playerId => playerInfo.id;
    public uint power => playerInfo.power;
    public byte circle { get; } = circle;
    public uint betCnt { get; private set; } = player.bet_cnt;

    /// <summary>His line-up; null until <see cref="getBA"/> has fetched it.</summary>
    public cs_rich_man_pk_ba? ba { get; private set; }

    public bool canGetBA => ba is not null;
    public ushort betNeedItemId => ps.richManPKCircleDict[circle].stat.bet_item_id;
    public uint betNeedItemCnt => ps.richManPKCircleDict[circle].stat.bet_item_cnt;

    /// <summary>
    /// The first obstacle wins. One bet in this round that has not timed out blocks both
    /// contestants, and round 1 takes no bets at all.
    /// </summary>
    public E_CanBet BetStatus =>
        ps.richManPKBetInfoL.Exists(b => b.circle == circle && !ps.isBetTimeout(b)) ? E_CanBet.AlreadyBet
        : !ps.isEnoughBetTimes ? E_CanBet.NotEnoughTimes
        : !ps.FuncIsOpen(E_g_function.overlord) ? E_CanBet.FunctionIsNotOpen
        : circle == 1 ? E_CanBet.CanNotBet
        : E_CanBet.OK;

    /// <summary>
    /// The item is checked last, so NotEnoughItem never hides another reason.
    /// </summary>
    public E_CanBet canBet => BetStatus is E_CanBet.OK && !new ItemNeed(ps, betNeedItemId, betNeedItemCnt).meet ? E_CanBet.NotEnoughItem : BetStatus;

    public void updateBetCount(uint count) => betCnt = count;

    public void bet(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canBet is E_CanBet.OK, cs_request_type.rich_man_pk_bet, new cs_rich_man_pk_bet { circle = circle, bet_player_id = playerId },
            (bool isOk) =>
            {
                // Counted here at once; updateBetCount later overwrites it with the server's
                // figure.
                if (isOk) betCnt++;
                cb(isOk);
            });

    /// <summary>Asks the server only once.</summary>
    public void getBA(Action<bool> cb)
    {
        // True means that the line-up is already here. After a reply without one, ba stays null
        // and the next call asks again.
        if (canGetBA) cb(true);
        else
            GameMgr.inst.netRequest<cs_rich_man_pk_ba>(cs_request_type.rich_man_pk_get_ba, new cs_uint32 { value = playerId }, lineUp =>
            {
                ba = lineUp;
                cb(canGetBA);
            });
    }
}
