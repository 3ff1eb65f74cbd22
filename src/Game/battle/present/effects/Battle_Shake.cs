namespace Banners;

/// <summary>Shakes another object whenever this one is activated, then deactivates this one.</summary>
public sealed class Battle_Shake : Component
{
    public SceneObject target = null!;
    public float mag, dur;

    protected override void Enabled()
    {
        target.Shake(new(mag, mag, 0), dur);
        Run(hide());
    }

    IEnumerator<Wait> hide()
    {
        yield return Wait.Game(dur);
        Object.IsActive = false;
    }
}
