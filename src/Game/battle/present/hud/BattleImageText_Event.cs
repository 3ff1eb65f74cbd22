/*
 * Plays one pooled text: play attaches it to the nameplate and starts the clip, and the clip's end
 * detaches it and hands it back to its owner.
 */
namespace Banners;

/// <summary>One floating text on a nameplate; its animation signals the end.</summary>
public sealed class BattleImageText_Event : UiComponent, IBattleHUDAttachment
{
    public const string amim1 = "NormalDmg-1", amim2 = "NormalDmg-2", amim3 = "NormalDmg-4";

    public Animator anim = null!;
    public ColorfulText text = null!;

    BattleHUD_Text? owner_;
    BattleHUDLegion? plate_;

    public void play(BattleHUD_Text owner, BattleHUDLegion plate, string value, List<Color> colors, string clip)
    {
        owner_ = owner;
        plate_ = plate;
        plate.saveInfo(this);
        text.Value = value;
        // Only the first and last colours count; an empty list throws.
        text.StartColor = colors[0];
        text.EndColor = colors[^1];
        anim.Play(clip);
    }

    [AtAnimationEnd]
    public void End() => collocation();

    /// <summary>Returns to the pool; repeated calls do nothing.</summary>
    public void collocation()
    {
        plate_.Live()?.removeInfo(this);
        var owner = owner_;
        // Cleared before the release, so a repeated call finds no owner and can't release twice.
        owner_ = null;
        plate_ = null;
        if (owner is { IsDestroyed: false }) owner.release(this);
    }
}
