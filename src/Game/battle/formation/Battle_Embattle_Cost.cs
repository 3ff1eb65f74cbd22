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

    void Show(string text)
    {
        while (images_.Count < text.Length) images_.Add(m_Image.Copy(m_Grid));
        for (int i = 0; i < images_.Count; i++)
        {
            images_[i].Object.IsActive = i < text.Length;
            if (i < text.Length) images_[i].Show(m_SpriteNumberDB, text[i] == '/' ? "xie" : text[i].ToString());
        }
    }
}
