namespace Banners;

/// <summary>One rank list with the player's own standing below it. Pulling or wheeling it past its end loads the next page.</summary>
public sealed class UI_Rank_RankArea : UiComponent
{
    public UI_Rank_ScrollDrag m_Drag = null!;
    public Rect m_Rows = null!;
    public UI_Rank_Row m_RowTemplate = null!;
    public SceneObject m_Empty = null!, m_Own = null!;
    public UIText m_OwnRank = null!, m_OwnValue = null!;

    RankSource source_ = null!;
    byte nextCachePage = 1;

    /// <summary>False while a page is on its way, so that it is not asked for twice.</summary>
    bool isHaveNextPagge;

    /// <summary>How far the list is scrolled beyond its last row.</summary>
    float Overshoot => m_Rows.AnchoredPosition.Y - Math.Max(m_Rows.Height - m_Drag.Rect.Height, 0);

    public UI_Rank_RankArea Init(RankSource source)
    {
        source_ = source;
        m_Drag.event_EndDrag = () => { if (isHaveNextPagge && Overshoot > m_RowTemplate.Rect.Height / 3) RequestPage(); };
        m_Drag.event_Wheel = () => { if (isHaveNextPagge && Overshoot > -1) RequestPage(); };
        RequestPage();
        return this;
    }

    void RequestPage()
    {
        isHaveNextPagge = false;
        this.Await<RankPage?>(answer => source_.Fetch(nextCachePage, answer), page =>
        {
            isHaveNextPagge = page?.HasNext ?? nextCachePage > 1;
            if (page is not null) Show(page);
        });
    }

    void Show(RankPage page)
    {
        nextCachePage++;
        foreach (var entry in page.Entries.OrderBy(e => e.Rank)) m_RowTemplate.Copy(m_Rows.Object, isActive: true).Init(entry);
        bool isNoPlayer = m_Rows.Object.Children.Count == 0;
        m_Empty.IsActive = isNoPlayer;
        m_Own.IsActive = !isNoPlayer && source_.ShowsOwnStanding;
        m_OwnRank.format("ui_rank_mine", true, page.OwnRank == 0 ? Localization.findLocText("ui_rank_message_player_not_on_rank") : page.OwnRank);
        m_OwnValue.PlainText = source_.OwnValue;
    }
}

/// <summary>Attached to a scroll view; reports when the player has moved it.</summary>
public sealed class UI_Rank_ScrollDrag : UiComponent, IDragEnd, IWheel
{
    public Action event_EndDrag { private get; set; } = delegate { };
    public Action event_Wheel { private get; set; } = delegate { };

    void IDragEnd.OnDragEnd(PointerEvent e) => event_EndDrag();

    void IWheel.OnWheel(PointerEvent e) => event_Wheel();
}
