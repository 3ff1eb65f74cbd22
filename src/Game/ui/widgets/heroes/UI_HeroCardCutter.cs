using System.Globalization;

namespace Banners;

/// <summary>Crops a portrait for narrow cards, by the rectangle from the tables.</summary>
public sealed class UI_HeroCardCutter : UiComponent
{
    public TextureImage _heroIcon = null!;

    public void Cut(HeroState h) => Cut(h.heroStat);

    /// <summary>Without four crop values the portrait is shown whole.</summary>
    public void Cut(g_hero heroStat)
    {
        string[] parts = heroStat.icon_lineup_cutrect.Split('|');
        var n = new float[4];
        bool isRead = parts.Length == 4;
        for (int i = 0; isRead && i < 4; i++) isRead = float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out n[i]);
        _heroIcon.Part = isRead ? new(n[0], n[1], n[2], n[3]) : new(0, 0, 1, 1);
    }
}
