namespace Banners;

/// <summary>The trials of one type and the difficulties passed.</summary>
public sealed class TrialState(PlayerState ps, g_trial_type row)
{
    readonly PlayerState ps_ = ps;

    public Action eventUpdate = delegate { };

    public g_trial_type stat => row;
    public List<byte> passed { get; } = [];

    public void newPassedTrial(byte i)
    {
        passed.Add(i);
        eventUpdate();
    }
}
