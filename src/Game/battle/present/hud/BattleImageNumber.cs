/*
 * Two separate ways to spell a value with one sprite per character. BattleImageNumber keeps its
 * images and hides the surplus, while BattleImageText rents images from a pool and gives them back
 * in destroy.
 */
using System.Globalization;

namespace Banners;

/// <summary>A number drawn with digit sprites. Nothing uses it.</summary>
public sealed class BattleImageNumber : UiComponent
{
    public SpriteSet Spritedatabase_BattleText = null!;
    public Image img = null!;

    readonly List<Image> imgs_ = [];
    long number_;

    protected override void Created() => img.Object.IsActive = false;

    /// <param name="isLeft">The last digit stands first, for rows that are laid out from the right.</param>
    public void init(long number, bool isLeft)
    {
        number_ = number;
        Refresh(isLeft);
    }

    /// <summary>
    /// Redraws the number last given to init, so the direction can change without a new value.
    /// </summary>
    public void Refresh(bool isLeft)
    {
        string digits = number_.ToString(CultureInfo.InvariantCulture);
        while (imgs_.Count < digits.Length) imgs_.Add(img.Copy(Object));
        // Going from 1234 to 305 leaves four images: three show 3, 0 and 5, the fourth is hidden.
        // With isLeft they show 5, 0, 3.
        for (int i = 0; i < imgs_.Count; i++)
        {
            imgs_[i].Object.IsActive = i < digits.Length;
            if (i < digits.Length) imgs_[i].Show(Spritedatabase_BattleText, digits[isLeft ? digits.Length - 1 - i : i].ToString());
        }
    }
}

/// <summary>A short text drawn with character sprites. Nothing uses it.</summary>
public sealed class BattleImageText : UiComponent
{
    public SpriteSet m_TextDB = null!;
    public Image img = null!;

    readonly List<Image> cimg_ = [];
    ObjectPool<Image> imgs_ = null!;

    protected override void Created()
    {
        img.Object.IsActive = false;
        imgs_ = new(img, Object);
    }

    public void init(int num) => init(num.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Adds to the characters already shown; call destroy first to replace them.
    /// </summary>
    public void init(string num)
    {
        foreach (char c in num)
        {
            var image = imgs_.Rent(Object);
            image.Show(m_TextDB, c.ToString());
            // A reused image keeps its old place among the children, so it is moved last to keep
            // the characters in reading order.
            image.Object.MoveLast();
            cimg_.Add(image);
        }
    }

    public void destroy()
    {
        foreach (var image in cimg_) imgs_.Return(image);
        cimg_.Clear();
    }
}
