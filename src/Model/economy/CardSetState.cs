/*
 * Builds a CardSet for each row of the card set table, keyed by type.
 */
namespace Banners;

/// <summary>The card packs.</summary>
public sealed class CardSetState(PlayerState ps)
{
    public OrderedDictionary<E_g_card_set, CardSet> cardSetDict { get; } =
        GameMgr.inst.g_card_set_k.Values.Select(row => new CardSet(ps, row)).ByKey(set => set.Type);
}
