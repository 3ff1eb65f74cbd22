namespace Banners;

/// <summary>One circle of the contest of the rich: its pairings and the bets on its players.</summary>
public sealed class RichManPKCircle(PlayerState ps, g_rich_man_pk_circle row, List<cs_rich_man_pk_clash> clashes)
{
    readonly PlayerState ps_ = ps;
    [Transient("fetched on demand")]
    readonly List<cs_rich_man_pk_clash> clashes_ = clashes.FindAll(c => c.circle == row.id);
    [Transient("fetched on demand")]
    List<cs_rich_man_pk_bet_count> bets_ = [];

    public g_rich_man_pk_circle stat => row;

    public void updateBetCnt(List<cs_rich_man_pk_bet_count> bets) => bets_ = bets;
}
