/*
 * Mirrors a toggle in the scale of the emblem and the visibility of the normal image, through a
 * listener added on start.
 */
namespace Banners;

/// <summary>Chooses a faction; the emblem of the chosen one is larger. Nothing uses it.</summary>
public sealed class UICountryToggle : UiComponent
{
    const float Chosen = 0.68f, Other = 0.48f;

    public Image? Faction;
    public Image Normal = null!;

    public Toggle ComToggle => Object.GetOrAdd<Toggle>();

    protected override void Started() => CombineEvent(OnToggleValChg);

    public void CombineEvent(Action<bool> e) => ComToggle.Change.Add(e);

    /// <summary>
    /// Applies the look directly, since an unchanged state need not raise a change. If the listener
    /// runs as well, it only sets the same values again.
    /// </summary>
    public void SetOn(bool select)
    {
        ComToggle.IsOn = select;
        OnToggleValChg(select);
    }

    public void OnToggleValChg(bool s)
    {
        Normal.Object.IsActive = !s;
        ChangeTheCountrySpriteScale(s ? Chosen : Other);
    }

    public void ChangeTheCountrySpriteScale(float scale)
    {
        if (Faction is { } emblem) emblem.Object.LocalScale = new(scale, scale, 1);
    }
}
