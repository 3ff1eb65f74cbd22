/*
 * Exposes level and score from the latest match record; a push swaps the record first and then
 * tells listeners, if any.
 */
namespace Banners;

/// <summary>The player's standing in real-time matches.</summary>
public sealed class PVPStateNew(cs_pvp s, PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public Action? eventUpdate;

    public byte level => s.level;
    public uint score => s.score;

    public void serverPush_update(cs_pvp record)
    {
        s = record;
        eventUpdate?.Invoke();
    }
}
