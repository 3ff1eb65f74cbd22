/*
 * Keeps the contest's circles with their pairings, and the bets the player has placed.
 * richGetClashL asks for pairings once the reset timer has expired, rebuilds the circles from the
 * table and then raises eventRichClashUpdate. getRichPlayerL adds bet counts to the circles that
 * exist at that moment. A rebuild creates new circle objects, so look them up in
 * richManPKCircleDict again instead of holding on to one.
 */
namespace Banners;

/// <summary>The Overlord contest, and the player's bets on it.</summary>
public sealed partial class PlayerState
{
    public const byte betTimesMaxDaily = 1;

    public enum RichOpen { First, Second }
    public enum E_RichCanGetClash { OK, NotTimeout }
    public enum E_CanGetRichPlayerL { OK, NotTimeout, AlreadyClose, FunctionIsNotOpen, CanNotGet }

    public OrderedDictionary<byte, RichManPKCircle> richManPKCircleDict { get; private set; }

    /// <summary>Raised when new pairings have arrived.</summary>
    public Action eventRichClashUpdate = delegate { };

    public List<cs_rich_man_pk_bet_info> richManPKBetInfoL { get; }
    public ServerTimer? richManPKBetTimer { get; private set; }

    /// <summary>The cached pairings are valid until this timer expires.</summary>
    public ServerTimer richManPKResetTimer { get; private set; }

    /// <summary>
    /// Tells the compiler that the dictionary is set on return, so a constructor can call this
    /// method instead of assigning the property itself.
    /// </summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(richManPKCircleDict))]
    void BuildRichManCircles(List<cs_rich_man_pk_clash> clashes) =>
        richManPKCircleDict = mgr_.g_rich_man_pk_circle_k.Values.Select(row => new RichManPKCircle(this, row, clashes)).ByKey(c => c.stat.id);

    /// <summary>Which of the two weekly contests is next.</summary>
    public RichOpen richOpen
    {
        get
        {
            byte today = curDayOfWeek;
            var row = mgr_.g_rich_man_pk_circle_k.Values.FirstOrDefault(r => r.week1 == today || r.week2 == today);
            // Only a match on week1 gives First. For a single row with week1 = 1 and week2 = 4,
            // day 1 gives First, while day 4 and a day without a contest both give Second.
            return row is not null && row.week1 == today ? RichOpen.First : RichOpen.Second;
        }
    }

    public bool isBetTimeout(cs_rich_man_pk_bet_info bet) => new ServerTimer(this, bet.timer).isTimeout;

    public bool isBet(byte circle, uint playerId) =>
        richManPKBetInfoL.Exists(b => b.circle == circle && b.bet_player_id == playerId && !isBetTimeout(b));

    /// <summary>
    /// Expired bets may stay in the list and are left out by their timer. With a maximum of 1, one
    /// running bet uses up the allowance until its timer ends.
    /// </summary>
    public byte betTimeCurrentDaily => (byte)richManPKBetInfoL.Count(b => !isBetTimeout(b));
    public bool isEnoughBetTimes => betTimeCurrentDaily < betTimesMaxDaily;

    /// <summary>
    /// A bet is identified by circle and player together, so bets on one player in two circles are
    /// separate entries.
    /// </summary>
    public void updateBet(cs_rich_man_pk_bet_info s) => richManPKBetInfoL.Put(s, b => b.circle == s.circle && b.bet_player_id == s.bet_player_id);

    public void updateRichBetTimer(cs_timer s) => richManPKBetTimer = new ServerTimer(this, s);

    public void updateRichResetTimer(cs_timer s) => richManPKResetTimer = new ServerTimer(this, s);

    public E_RichCanGetClash richCanGetClash => richManPKResetTimer.isTimeout ? E_RichCanGetClash.OK : E_RichCanGetClash.NotTimeout;

    public void richGetClashL(Action<bool> cb) =>
        mgr_.netRequestIf<cs_rich_man_pk_clash_l>(richCanGetClash is E_RichCanGetClash.OK, cs_request_type.rich_man_pk_get_clash_list, null, (error, list) =>
        {
            // Without a list the existing circles stay in place and no event is raised; the
            // callback still runs, after any rebuild.
            if (list is not null)
            {
                BuildRichManCircles(list.clash_l);
                eventRichClashUpdate();
            }
            cb(error is cs_error.ok);
        });

    public E_CanGetRichPlayerL canGetRichPlayerL =>
        FuncIsOpen(E_g_function.overlord) ? E_CanGetRichPlayerL.OK : E_CanGetRichPlayerL.FunctionIsNotOpen;

    public void getRichPlayerL(Action<bool> cb) =>
        mgr_.netRequestIf<cs_rich_man_pk_bet_count_l>(canGetRichPlayerL is E_CanGetRichPlayerL.OK, cs_request_type.rich_man_pk_get_list, null, (error, bets) =>
        {
            // Only circles 2 to 4 receive counts, each with just its own bets, or an empty list if
            // there are none. An id without a circle is skipped.
            if (bets is not null)
                for (byte id = 2; id <= 4; id++) richManPKCircleDict.GetValueOrDefault(id)?.updateBetCnt(bets.l.FindAll(b => b.circle == id));
            cb(error is cs_error.ok);
        });
}
