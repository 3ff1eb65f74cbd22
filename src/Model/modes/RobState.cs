namespace Banners;

/// <summary>Raids on other players' treasures, and the protection against theirs.</summary>
public sealed class RobState(PlayerState ps, cs_rob s)
{
    readonly PlayerState ps_ = ps;
    cs_rob s_ = s;

    public void update(cs_rob s) => s_ = s;
}
