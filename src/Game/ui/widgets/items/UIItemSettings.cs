namespace Banners;

/// <summary>A window's options for an item cell. They persist when the cell's item changes.</summary>
public sealed class UIItemSettings
{
    /// <summary>The code that fills the cell may also hide the count.</summary>
    public bool ApplyDefaultSetting = true;

    public bool HideCount, OneHideCount, ZeroHideCount = true;
    public bool ShowBottomName, EnableCustomNameColor, ShowEquipedText;
    public Color NameColor = Color.Black;

    /// <summary>The cell updates with the player's inventory.</summary>
    public bool Listen;

    /// <summary>Tooltips open on click and stay; otherwise they show only while the cell is pressed.</summary>
    public bool ShowTips = true, StayTips = true;
    public bool TipsShowTrace;
    public byte ShowNeedVip;

    /// <summary>A click shows the item's sources.</summary>
    public bool NeedTrace;
}
