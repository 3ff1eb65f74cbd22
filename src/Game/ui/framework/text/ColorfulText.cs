namespace Banners;

/// <summary>Draws the text of its object from one colour at the top of the letters to another at their foot.</summary>
[Needs(typeof(Text))]
public sealed class ColorfulText : UiComponent, IQuadEffect
{
    public Color StartColor { get; set { if (field != value) { field = value; Refresh(); } } } = Color.White;
    public Color EndColor { get; set { if (field != value) { field = value; Refresh(); } } } = Color.White;

    public string text { set => Object.Get<Text>()!.Value = value; }

    void IQuadEffect.Apply(Quads quads)
    {
        var corners = quads.Vertices;
        for (int i = 0; i < corners.Length; i++) corners[i].Color = (i % 4 < 2 ? StartColor : EndColor).Packed;
    }

    void Refresh() => Object.Get<Text>()!.Change();
}
