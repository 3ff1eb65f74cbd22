/*
 * Sets up the window for one of two modes, chosen by isDiamondReal: the title, the help, the
 * resources in the top bar and the card sets. The sets that match the mode get a cell each, in the
 * order of their type, and the cells do the drawing themselves.
 */
namespace Banners;

/// <summary>The card draw: the permanent set alone, or the paid set beside the activity's.</summary>
public sealed class UI_DrawCard : UI_FullScreenWindow
{
    public UI_CardBag_Cell m_Cell = null!;
    public SceneObject m_Grid_Bag = null!;
    public UI_PlayerState ResourceState = null!;

    void OnOpen(UI_DrawCard_OpenParam data)
    {
        var feature = data.isDiamondReal ? E_g_function.draw_diamondReal : E_g_function.draw_diamond;
        SetTitle(feature);
        // The enum name is part of the key: draw_diamondReal gives
        // "ui_draw_diamondReal_help_title".
        InitHelpButton(true, $"ui_{feature}_help_title", $"ui_{feature}_help_content", true, false);

        ResourceState.Add(data.isDiamondReal ? E_g_res_type.diamondReal_draw_coin : E_g_res_type.permanent_draw_coin, false);
        if (!data.isDiamondReal) ResourceState.Add(E_g_res_type.recruit_coin, true);
        ResourceState.Add(E_g_res_type.diamond_real, true);
        ResourceState.Show();

        var sets = GameMgr.inst.playerState.cardSetState.cardSetDict.Values.Where(s => s.isDiamondReal == data.isDiamondReal);
        foreach (var set in sets.OrderBy(s => s.Type)) m_Cell.Copy(m_Grid_Bag, isActive: true).Init(set);
    }
}
