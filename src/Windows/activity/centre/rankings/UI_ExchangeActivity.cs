namespace Banners;

/// <summary>The ranking by payments. Its pages are fetched as the player scrolls.</summary>
public sealed class UI_ExchangeActivity : RankingPanel
{
    byte currentPage_;
    bool isLoad;

    /// <summary>Counts the reloads, so that a page that was asked for before one is dropped.</summary>
    int reloads_;

    static ActivityExchange Activity => ps.ActivityExchange;

    protected override string Description => StringUtil.ToLocal(Activity.Desc, ActivityExchange.MinExchange, ActivityExchange.RankCount);

    protected override IEnumerable<(ushort First, ushort Last, uint RewardId)> Bands =>
        GameMgr.inst.g_exchange_activity_reward_k.Values.Select(band => (band.min_rank, band.max_rank, band.reward_id));

    protected override void Fill()
    {
        FollowWhileEnabled(Activity, a => ref a.RankUpdateEvent, reloadRank);
        reloadRank();
    }

    protected override void Created()
    {
        base.Created();
        scroller.Object.Get<ScrollView>()!.Scroll.Add(position =>
        {
            if (position.Y <= 0 && !isLoad) LoadPage();
        });
    }

    public void reloadRank()
    {
        reloads_++;
        currentPage_ = 1;
        LoadPage();
    }

    /// <summary>After an empty page nothing more is asked for until the next reload.</summary>
    void LoadPage()
    {
        isLoad = true;
        int reloads = reloads_;
        this.Await<cs_exchange_rank_list?>(answer => Activity.GetExchangeRanks(answer, currentPage_), page =>
        {
            if (reloads != reloads_) return;
            ShowOwn(Activity.Rank, StringUtil.ToLocal("ui_exchange_activity_currency_num", Activity.Currency));
            if (page is not null)
            {
                var lines = page.ranks.Select(r => new RankingLine(r.rank, r.player_id.name, r.player_id.level, r.exchange_number, r.player_id.id));
                if (currentPage_++ == 1) ShowLines(lines);
                else AddLines(lines);
            }
            isLoad = page is { ranks: [] };
        });
    }

    public void OpenPay()
    {
        if (Activity.IsEnd) UIDlgMgr.showMessage("ui_failTips_common_activite_end");
        else UIWindowMgr.open("UI_Pay");
    }
}
