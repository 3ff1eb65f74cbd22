/*
 * Overrides only the icon and count setters, so name, level and stage calls have no effect on this
 * view.
 */
namespace Banners;

/// <summary>Compact item view: icon and amount.</summary>
public sealed class UIItemLikeResDisplay : UIItemDisplay
{
    public SpriteSet? DBHeroPieceIcon, DBItemIcon, DBResIcon;
    public Image Icon = null!;
    public UIText Count = null!;

    public override void SetBaseInfo(E_g_reward_type type, string icon, byte rarity, bool isHeroPiece) =>
        _setIcon(Icon, DBResIcon, DBHeroPieceIcon, DBItemIcon, type, icon, isHeroPiece);

    /// <summary>
    /// The needed amount is dropped, and _isShowCount isn't consulted.
    /// </summary>
    public override void SetCount(uint count, uint need) => _setCount(Count, count);
}
