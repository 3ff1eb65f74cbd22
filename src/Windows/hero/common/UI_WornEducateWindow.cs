namespace Banners;

/// <summary>
/// Trains what a hero wears in one slot, and follows changes: a replacement is shown instead of the old piece, an emptied slot switches to the first filled
/// one, and without any the window closes.
/// </summary>
public abstract class UI_WornEducateWindow<TSlot, TPiece> : UI_EducateWindow where TSlot : struct, Enum where TPiece : class
{
    public SceneObject BtnPreviosEquip = null!, BtnNextEquip = null!;
    public List<UI_WornEducateTab<TPiece>> Tabs = [];

    TPiece? shown_;

    protected TSlot Slot { get; set; }
    protected TPiece Piece => shown_!;
    protected abstract IReadOnlyDictionary<TSlot, TPiece?> Worn { get; }

    List<TSlot> FilledSlots => [.. Worn.Keys.Where(slot => Worn[slot] is not null)];

    /// <summary>Called when another piece is to be shown.</summary>
    protected abstract void ShowPiece();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var slots = FilledSlots;
        if (slots.Count == 0)
        {
            this.closeWindow();
            return;
        }
        if (!slots.Contains(Slot)) Slot = slots[0];
        BtnPreviosEquip.IsActive = slots.IndexOf(Slot) > 0;
        BtnNextEquip.IsActive = slots.IndexOf(Slot) < slots.Count - 1;
        if (Worn[Slot] == shown_) return;
        shown_ = Worn[Slot];
        foreach (var tab in Tabs) tab.Initialize(heroState, Piece);
        OnListenPrompt();
        ShowPiece();
    }

    public void SwitchEquip(int change)
    {
        var slots = FilledSlots;
        Slot = slots[Math.Clamp(slots.IndexOf(Slot) + change, 0, slots.Count - 1)];
        OnUpdate();
    }
}

/// <summary>A tab of such a window. It draws itself when it is first visible for a piece.</summary>
public abstract class UI_WornEducateTab<TPiece> : EventBehaviour where TPiece : class
{
    protected HeroState heroState { get; private set; } = null!;
    protected TPiece state { get; private set; } = null!;

    public void Initialize(HeroState hero, TPiece piece)
    {
        TryClear();
        heroState = hero;
        state = piece;
        MarkBeReady();
        TryListen();
    }

    protected abstract void OnUpdate();
}
