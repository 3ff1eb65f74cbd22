namespace Banners;

/// <summary>Pages a scroll view with two buttons or a long enough drag. Nothing uses it.</summary>
public sealed class UIPage : UiComponent, IDragBegin, IDragEnd
{
    const double MoveTime = 0.3;

    public Button? btnPrior, btnNext;

    /// <summary>Entries per page; paging is disabled unless there are more.</summary>
    public int OnePageNum;
    public bool isLerp = true, AutoRelocate, IsButtonCanClick = true;

    /// <summary>From one cell to the next; that of the content's grid unless set.</summary>
    public Vector2 cellSize;

    /// <summary>The fraction of a cell that must be scrolled past for it to count.</summary>
    public float surpassScale = 0.7f;
    public float RelocatePassDis = 100;

    Axis axis_;
    Vector2 defaultPos, startPos;
    float startNormalizePos;

    public bool Scrolling { get; private set; }

    ScrollView Scroll => Object.Get<ScrollView>()!;
    Rect Content => Scroll.Content!;
    bool IsVertical => axis_ is Axis.Y;

    float Position
    {
        get => IsVertical ? Scroll.PositionY : Scroll.PositionX;
        set
        {
            if (IsVertical) Scroll.PositionY = value;
            else Scroll.PositionX = value;
        }
    }

    float Pitch => cellSize.Along(axis_);

    /// <summary>The normalized scroll distance of one cell.</summary>
    float Unit => Pitch / (Content.Size.Along(axis_) - Rect.Size.Along(axis_));

    protected override void Created()
    {
        axis_ = Scroll.ScrollsY ? Axis.Y : Axis.X;
        if (cellSize == default && Content.Object.Get<GridLayout>() is { } grid) cellSize = grid.CellSize + grid.Spacing;
        if (!IsButtonCanClick) return;
        if (btnPrior is { } prior) prior.Click.Add(() => OnButtonPress(!IsVertical));
        if (btnNext is { } next) next.Click.Add(() => OnButtonPress(IsVertical));
    }

    protected override void Started() => defaultPos = IsVertical ? Content.AnchoredPosition with { Y = 0 } : Content.AnchoredPosition with { X = 0 };

    public void OnButtonPress(bool isNext)
    {
        if (isNext) NextPage();
        else PriorPage();
    }

    public int getPageNum() => RoundToCell(Rect.Size.Along(axis_) / Pitch, 0.9f);

    static int RoundToCell(float cells, float passed) => (int)cells + (cells - (int)cells > passed ? 1 : 0);

    /// <summary>The normalized scroll distance to the cell boundary one page further on.</summary>
    float Step(float gone) => Unit * (getPageNum() + RoundToCell(gone / Unit, surpassScale)) - gone;

    /// <summary>Towards position 0.</summary>
    public void NextPage()
    {
        if (!Scrolling) Go(Math.Max(0, Position - Step(1 - Position)));
    }

    /// <summary>Towards position 1.</summary>
    public void PriorPage()
    {
        if (!Scrolling) Go(Math.Min(1, Position + Step(Position)));
    }

    void Go(float to)
    {
        if (isLerp) ScrollPage(to);
        else Position = to;
    }

    public void ScrollPage(float toPos)
    {
        Scrolling = true;
        Scroll.StopMotion();
        World.Tweens.Make(this, static p => p.Position, static (p, v) => p.Position = v, toPos, MoveTime).OnDone(() => Scrolling = false);
    }

    void IDragBegin.OnDragBegin(PointerEvent e)
    {
        startPos = e.Position;
        startNormalizePos = Position;
    }

    void IDragEnd.OnDragEnd(PointerEvent e)
    {
        if (!AutoRelocate || Scrolling || Position is < 0 or > 1) return;
        float distance = (e.Position - startPos).Along(axis_);
        if (Math.Abs(distance) <= RelocatePassDis) ScrollPage(startNormalizePos);
        else if (distance > 0) NextPage();
        else PriorPage();
    }

    protected override void LateUpdate()
    {
        bool isPaged = Content.Object.Children.Count(c => c.IsActive) > OnePageNum;
        if (!isPaged) Content.AnchoredPosition = defaultPos;
        float p = Position;
        if (btnPrior is { } prior) prior.Object.IsActive = isPaged && (IsVertical ? p < 0.99999f : p > 0.02f);
        if (btnNext is { } next) next.Object.IsActive = isPaged && (IsVertical ? p > 0.0001f : p < 0.999f);
    }
}
