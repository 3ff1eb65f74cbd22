/*
 * Keeps the state of card packs, the draw counter and the reward boxes, and applies the updates
 * for the last two.
 */
namespace Banners;

/// <summary>Card packs.</summary>
public sealed partial class PlayerState
{
    public CardSetState cardSetState { get; }

    /// <summary>Pity counter: draws toward the next guaranteed rare card.</summary>
    public int Ten_guarante { get; private set; }

    /// <summary>
    /// The value replaces the counter and is not added to it.
    /// </summary>
    public void update_ten_guarante(int value) => Ten_guarante = value;

    public OrderedDictionary<E_g_card_set_rewards_type, ActivityCardSetBoxState> ActivityCardSetBoxStates { get; } = [];

    /// <summary>
    /// A box type without an entry is ignored, so entries must exist beforehand.
    /// </summary>
    public void ActivityCardSetBoxUpdate(cs_activity_card_set_box s) =>
        ActivityCardSetBoxStates.GetValueOrDefault((E_g_card_set_rewards_type)s.type)?.Update(s);
}
