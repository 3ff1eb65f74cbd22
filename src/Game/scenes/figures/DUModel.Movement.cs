/*
 * Every change of animation goes through playAnim_idle or playAnim_run, which record the state,
 * choose a clip and then bring the mount into step. resetAnim repeats the current state by force,
 * for use after a mount or weapon has changed the right clip. Idle townspeople also run a
 * coroutine that mixes in a second clip.
 */
namespace Banners;

/// <summary>Selects animation clips by whether the character walks, rides or holds a weapon.</summary>
public sealed partial class DUModel
{
    const float Fade = 0.25f;

    Coroutine? npcIdle_;

    public AnimState animState { get; private set; }

    ClipPlayer? Role => transform_role.Live()?.Get<ClipPlayer>();

    public bool playAnim_idle(bool isForce, bool isCrossFade)
    {
        if (animState is AnimState.idle && !isForce) return false;
        animState = AnimState.idle;
        // Only the RoomDu type picks its idle clip by mount and weapon.
        if (type_ is Type.Npc) playAnim_idle_npcRelax(isCrossFade);
        else if (type_ is Type.ForRendertexture) playAnim_idle_show();
        else Play(!isOnMount ? "idle" : isWithWeapon ? "mt_idle" : "mt_unidle", isCrossFade);
        playAnim_mount();
        return true;
    }

    public bool playAnim_run(bool isForce, bool isCrossFade)
    {
        if (animState is AnimState.run && !isForce) return false;
        animState = AnimState.run;
        // Otherwise the idle routine would break into the run with its next Relax.
        Stop(npcIdle_);
        Play((isOnMount ? "mt_" : "") + (isWithWeapon ? "move" : "unmove"), isCrossFade);
        playAnim_mount();
        return true;
    }

    public void resetAnim(bool isCrossFade)
    {
        // In state none nothing plays, so calls during createModel have no effect.
        if (animState is AnimState.run) playAnim_run(true, isCrossFade);
        else if (animState is AnimState.idle) playAnim_idle(true, isCrossFade);
    }

    void Play(string clip, bool isCrossFade) => Role.Live()?.Play(clip, isCrossFade ? Fade : 0, true);

    public void playAnim_idle_show() => Play("show", true);

    public void playAnim_mount()
    {
        if (isOnMount && animState is not AnimState.none) transform_mount_!.Get<ClipPlayer>()?.Play(animState is AnimState.run ? "move" : "idle", Fade, true);
    }

    public void playAnim_idle_npcRelax(bool isCrossFade)
    {
        Stop(npcIdle_);
        npcIdle_ = Run(doNpcIdle(isCrossFade));
    }

    /// <summary>Plays an idle animation now and then.</summary>
    IEnumerator<Wait> doNpcIdle(bool isCrossFade)
    {
        float fade = isCrossFade ? Fade : 0;
        Play("idle", isCrossFade);
        while (true)
        {
            // Waits 10 to 20 seconds, so that townspeople do not move in unison.
            yield return Wait.Game(10 + World.Client.Random.NextDouble() * 10);
            // The routine ends by itself once the model is gone.
            if (Role is not { } role) yield break;
            role.Play("Relax", fade, false);
            // Relax does not loop, so idle has to be queued behind it.
            role.Queue("idle", fade);
        }
    }
}
