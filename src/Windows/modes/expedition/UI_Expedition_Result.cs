/*
 * Shows the outcome of an expedition battle with one card per hero and the total damage. Each of
 * the player's legions is matched to its hero by its place in the formation. A tap on a card and
 * the back key both end in OnBackKeyEvent, which closes the window and then runs the callback
 * given on opening.
 */
namespace Banners;

/// <summary>The end of an expedition's battle: what each hero has left and has dealt. A tap or the back key leaves the battle.</summary>
public sealed class UI_Expedition_Result : BackKeyEvent
{
    public SceneObject m_Win = null!, m_Lose = null!, m_Cards = null!;
    public UI_PlayerIconWrapper m_Icon = null!;
    public UIText m_Time = null!, m_Damage = null!;
    public UI_HeroSmallCard_Expedition m_Card = null!;

    Action? event_cb;

    void OnOpen(UI_Expedition_Result_Data data)
    {
        event_cb = data.event_CloseCb;
        m_Win.IsActive = data.result.type is cs_battle_result_type.off_win;
        m_Lose.IsActive = !m_Win.IsActive;
        m_Icon.initializeSelf();
        m_Time.PlainText = data.expendTimer;

        // The dead are asked for too, since fallen heroes also get a card.
        var placed = GameMgr.inst.playerState.expeditionState.GetLocalLegionsHeroSta(isGetDeath: true);
        long total = 0;
        foreach (var (legion, record) in BattleField.inst!.getPlayerBS(true))
        {
            uint damage = (uint)(float)record.dmg;
            // Added before the hero is looked up, so a legion without one still counts towards the
            // total.
            total += damage;
            if (placed.ElementAtOrDefault(legion.info.line + BattleField.LINE_NUM * legion.info.line_row) is not { } hero)
            {
                Log.Message($"HeroSta = null       {legion.info.line}        {legion.info.line_row}");
                continue;
            }
            var card = m_Card.Copy(m_Cards, isActive: true);
            card.Initialize(hero, legion.isDead ? 0 : legion.hp.raw, legion.currentFury.raw, _ => OnBackKeyEvent());
            World.Tweens.Sequence(card).Append(card.DoShow(damage));
        }

        m_Damage.PlainText = FormattableString.Invariant($"{total:N0}");
    }

    public override void OnBackKeyEvent()
    {
        var leave = event_cb;
        // Cleared before closing, so a second tap or key press cannot leave the battle twice.
        event_cb = null;
        this.closeWindow();
        leave?.Invoke();
    }
}
