namespace Banners;

/// <summary>A number or a fraction (a/b) in sprite digits.</summary>
public sealed class Battle_Embattle_Cost : UiComponent
{
    public SceneObject m_Grid = null!;
    public Image m_Image = null!;
    public SpriteSet m_SpriteNumberDB = null!;

    readonly List<Image> images_ = [];

    public int currentCost { get; private set; }
    public int maxCost { get; private set; }

    public void init(int cost) => Show(cost.ToString());

    public void init(int current, int max)
    {
        currentCost = current;
        maxCost = max;
        Show($"{current}/{max}");
    }

    void Show(string text) => images_.ShowDigits(text, m_Image, m_Grid, m_SpriteNumberDB);
}

static class SpriteDigits
{
    /// <summary>Shows one image for each character. Missing images are copied from the template into the grid; spare ones are hidden.</summary>
    public static void ShowDigits(this List<Image> images, string text, Image template, SceneObject grid, SpriteSet sprites)
    {
        while (images.Count < text.Length) images.Add(template.Copy(grid));
        for (int i = 0; i < images.Count; i++)
        {
            images[i].Object.IsActive = i < text.Length;
            if (i < text.Length) images[i].Show(sprites, text[i] == '/' ? "xie" : text[i].ToString());
        }
    }
}
