namespace Banners;

/// <summary>One kind of card pack.</summary>
public sealed class CardSet(PlayerState ps, g_card_set row)
{
    readonly PlayerState ps_ = ps;

    public g_card_set stat => row;
}
