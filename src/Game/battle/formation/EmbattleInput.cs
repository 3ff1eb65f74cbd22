/*
 * Hands pointer events unchanged to the current Battle_Embattle, which is looked up anew for each
 * event, so that screen must exist whenever input arrives here.
 */
namespace Banners;

/// <summary>Receives field input behind the formation screen's buttons.</summary>
public sealed class EmbattleInput : UiComponent, IPointerDown, IPointerUp, IPointerClick, IDrag
{
    static Battle_Embattle Screen => Battle_Embattle.inst!;

    void IPointerDown.OnPointerDown(PointerEvent e) => Screen.OnPointerDown(e);
    void IPointerUp.OnPointerUp(PointerEvent e) => Screen.OnPointerUp(e);
    void IPointerClick.OnPointerClick(PointerEvent e) => Screen.OnPointerClick(e);
    void IDrag.OnDrag(PointerEvent e) => Screen.OnDrag(e);
}
