namespace Banners;

/// <summary>The boxes that come with a number of card draws.</summary>
public sealed class ActivityCardSetBoxState(cs_activity_card_set_box s, PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public Action eventUpdate = delegate { };

    public void update(cs_activity_card_set_box record)
    {
        s = record;
        eventUpdate();
    }
}
