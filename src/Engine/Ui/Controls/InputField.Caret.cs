namespace Banners.Engine;

public partial class InputField
{
    const double BlinkTime = 0.53;

    double shownAt_;
    float shift_;

    /// <summary>Draws the caret and the selection; made beside the label when it is first needed.</summary>
    public CaretGraphic? Caret { get; private set; }

    /// <summary>Updates label, placeholder and caret from the text.</summary>
    void Show()
    {
        if (Label is not { } label) return;
        label.IsRich = false;
        label.Value = composition_ == "" ? value_ : value_.Insert(caret_, composition_);
        if (Hint != null) Hint.IsActive = label.Value == "";
        if (!HasFocus)
        {
            Shift(label, 0);
            if (Caret is { } old) old.Object.IsActive = false;
            return;
        }
        shownAt_ = World.Clock.RealTime;
        if (Caret == null)
        {
            Caret = new SceneObject("Caret", label.Object.Parent).Add<CaretGraphic>();
            Caret.Rect.Stretch();
        }
        Caret.Object.IsActive = true;
        int end = caret_ + composition_.Length;
        Caret.Set(label, end, composition_ == "" ? Selection : (caret_, end), composition_ != "");
        ScrollToCaret(label, label.PointBefore(end));
    }

    /// <summary>Scrolls a line longer than the field to keep the caret visible.</summary>
    void ScrollToCaret(Text label, Vector2 caret)
    {
        if (!IsMultiline && label.Rect.Parent is { } window)
        {
            const float edge = 4;
            float x = window.Object.ToLocal(Vector3.Transform(new Vector3(caret, 0), label.Object.ToWorld)).X;
            float over = label.NaturalSize.X - label.Rect.Width + edge, shift = Math.Clamp(x, window.Area.X + edge, window.Area.Right - edge) - x;
            Shift(label, Math.Clamp(shift_ + shift, Math.Min(0, -over), 0));
        }
        var foot = Vector3.Transform(new Vector3(caret, 0), label.Object.ToWorld);
        World.Input.ImePosition = new(foot.X, foot.Y);
    }

    void Shift(Text label, float to)
    {
        label.Rect.AnchoredPosition += new Vector2(to - shift_, 0);
        shift_ = to;
    }

    protected internal override void Update()
    {
        if (HasFocus && Caret is { } caret) caret.IsCaretVisible = (World.Clock.RealTime - shownAt_) % (BlinkTime * 2) < BlinkTime;
    }

    protected internal override void Enabled()
    {
        base.Enabled();
        Show();
    }

    protected internal override void Disabled()
    {
        if (HasFocus) World.Pointers.Focus = null;
        base.Disabled();
    }
}

/// <summary>Draws a field's caret, its selection, or the underline of an IME composition.</summary>
public sealed class CaretGraphic : Graphic
{
    Text? label_;
    int caret_;
    (int From, int To) selection_;
    bool isComposing_;

    public Color SelectionColor { get; set; } = new(0.78f, 0.63f, 0.32f, 0.45f);

    internal bool IsCaretVisible { get; set { if (field != value) { field = value; MarkDirty(); } } }

    internal override bool IsHitTarget => false;

    internal void Set(Text label, int caret, (int From, int To) marked, bool isComposing)
    {
        label_ = label;
        caret_ = caret;
        selection_ = marked;
        isComposing_ = isComposing;
        Color = label.Color;
        IsCaretVisible = true;
        MarkDirty();
    }

    protected override void Build(Quads quads)
    {
        if (label_ is not { } label) return;
        float size = label.FontSize;
        var toHere = label.Object.ToWorld * (Matrix4x4.Invert(Object.ToWorld, out var back) ? back : Matrix4x4.Identity);
        for (int from = selection_.From; from < selection_.To;)
        {
            var start = label.PointBefore(from);
            int to = from + 1;
            while (to < selection_.To && label.PointBefore(to).Y == start.Y) to++;
            var end = label.PointBefore(to);
            float width = (end.Y == start.Y ? end.X : label.Rect.Area.Right) - start.X;
            if (isComposing_) Add(start.X, start.Y - size * 0.16f, width, 1, Color);
            else Add(start.X, start.Y - size * 0.2f, width, size * 1.15f, SelectionColor);
            from = to;
        }
        var at = label.PointBefore(caret_);
        if (IsCaretVisible) Add(at.X - 0.5f, at.Y - size * 0.18f, 1.5f, size * 1.1f, Color);

        void Add(float x, float y, float width, float height, Color color) =>
            quads.Add(null, new Area(x, y, width, height).Transform(toHere), default, color.Packed);
    }
}
