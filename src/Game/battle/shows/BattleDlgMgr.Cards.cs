/*
 * Shows who speaks and what is said during a cutscene, with one card for each side and one bubble
 * shared by both. card_show sets up the speaker and points the bubble, then text_show makes the
 * bubble visible; card_hide and text_hide undo each separately. Actions that return an iterator
 * hold the script up: wait for a time, wait_input for a tap reported by OnSceneClick, and play_CG
 * for an event of the cutscene player.
 */
namespace Banners;

/// <summary>Dialogue actions: speaker cards, speech text and interruptions.</summary>
public sealed partial class BattleDlgMgr
{
    /// <summary>
    /// In a script, stands for the player's own portrait or name.
    /// </summary>
    const string Player = "_player_";

    public Rect Arraw = null!, bg = null!;

    /// <summary>Hit animations of the cards.</summary>
    public Animator leftAnim = null!, rightAnim = null!;

    public TextureLoader leftCard = null!, rightCard = null!;
    public UIText leftNameText = null!, rightNameText = null!, dlgText = null!;
    public SceneObject leftTextObj = null!, rightTextObj = null!, dlgBackgroud = null!, ContentPanel = null!;
    public UI_BattleDlgCardActionMgr cardActionMgr = null!;

    /// <summary>Shown while the dialogue waits for a tap.</summary>
    public SceneObject continueArrow = null!;

    /// <summary>Where words and the bubble's pointer are for either speaker.</summary>
    public Vector2 LeftDlgTextPos, RightDlgTextPos, LeftArrowPos, RightArrowPos;

    /// <summary>
    /// Set by OnSceneClick, and cleared when wait_input begins so that an earlier tap doesn't
    /// count.
    /// </summary>
    bool isClicked_;

    protected override void Created()
    {
        foreach (var part in (SceneObject[])[dlgBackgroud, ContentPanel, leftTextObj, rightTextObj, leftCard.Object, rightCard.Object]) part.IsActive = false;
        // The animators stay off until hit_card_anim, so that no card plays its hit on appearing.
        leftAnim.IsEnabled = rightAnim.IsEnabled = false;
    }

    public Animator getAnimator(bool isLeft) => isLeft ? leftAnim : rightAnim;
    public TextureLoader getCard(bool isLeft) => isLeft ? leftCard : rightCard;
    public UIText getNameText(bool isLeft) => isLeft ? leftNameText : rightNameText;
    public SceneObject getTextObj(bool isLeft) => isLeft ? leftTextObj : rightTextObj;

    /// <summary>Shows a speaker's card and points the speech bubble at it.</summary>
    [ShowAction(needsStage = true)]
    public void card_show(bool isLeft, string? res, string? name)
    {
        var player = GameMgr.inst.playerState;
        // Without a player state a fixed portrait steps in, whereas the name below stays as it is.
        if (res == Player) res = player is null ? "female01" : player.playerInfo.icon;
        string text = Localization.findLocText(name ?? "");
        // Compared after the lookup, so a localized text may also stand for the player.
        if (text == Player && player is not null) text = player.playerInfo.name;

        // Half a turn about the vertical axis mirrors the bubble for the right speaker.
        bg.Object.LocalAngles = new(0, isLeft ? 0 : 180, 0);
        bg.AnchoredPosition = new(isLeft ? 65 : 18, 10);
        Arraw.AnchoredPosition = isLeft ? LeftArrowPos : RightArrowPos;
        dlgText.Rect.AnchoredPosition = isLeft ? LeftDlgTextPos : RightDlgTextPos;
        getNameText(isLeft).PlainText = text;
        getCard(isLeft).Object.IsActive = true;
        getCard(isLeft).SetPath(BattleUITools.Portraits + res);
        getTextObj(isLeft).IsActive = true;
        getTextObj(!isLeft).IsActive = false;
    }

    [ShowAction]
    public void card_hide(bool isLeft)
    {
        getCard(isLeft).Object.IsActive = getTextObj(isLeft).IsActive = false;
        getAnimator(isLeft).IsEnabled = false;
    }

    /// <summary>
    /// The first hit starts the animator by enabling it; while it is enabled, its state is played
    /// again instead. card_hide disables it, so the next hit counts as a first one.
    /// </summary>
    [ShowAction]
    public void hit_card_anim(bool isLeft)
    {
        var anim = getAnimator(isLeft);
        if (anim.IsEnabled) anim.Play(anim.State);
        else anim.IsEnabled = true;
    }

    /// <summary>
    /// Call it after card_show: whether the pointer appears is decided here, from the cards visible
    /// at this moment.
    /// </summary>
    [ShowAction(needsStage = true)]
    public void text_show(bool isLeft, string? t)
    {
        dlgText.Object.IsActive = dlgBackgroud.IsActive = ContentPanel.IsActive = true;
        // An announcement has no speaker.
        Arraw.Object.IsActive = leftCard.Object.IsActive || rightCard.Object.IsActive;
        dlgText.text = t ?? "";
    }

    [ShowAction]
    public void text_hide() => dlgText.Object.IsActive = dlgBackgroud.IsActive = ContentPanel.IsActive = false;

    /// <summary>A general falls, is wounded or withdraws. The show goes on meanwhile.</summary>
    [ShowAction]
    public void play_card_anim(string? anim, string? res)
    {
        // Each call plays on its own copy, so several can overlap; the copy gets its own Destroy
        // as the callback.
        var copy = cardActionMgr.Copy(Object, isActive: true);
        copy.OnOpen(new() { type = anim, texture = World.Assets.Find<Texture>(BattleUITools.Portraits + res), action = copy.Object.Destroy });
    }

    /// <summary>Plays a full-screen cutscene until it ends or is skipped.</summary>
    [ShowAction(isWaitedFor = true, needsStage = true)]
    public IEnumerator<Wait> play_CG(string? name)
    {
        if (UI_GameCG.Inst == null) World.Templates.New("GameCG", Object);
        var player = UI_GameCG.Inst!;
        bool isPlaying = true;
        // Subscribed before Show, so an end raised during that call isn't missed.
        player.EventAnimEnd += CGEventAnimEnd;
        player.EventAnimSkip += CGEventAnimEnd;
        player.Show(name ?? "");
        while (isPlaying && player != null) yield return Wait.Frame;

        void CGEventAnimEnd()
        {
            // Whichever event comes first ends the wait and removes both handlers.
            isPlaying = false;
            player.EventAnimEnd -= CGEventAnimEnd;
            player.EventAnimSkip -= CGEventAnimEnd;
        }
    }

    [ShowAction]
    public void play_audio2D(string? audName) => bf_.display.audio.play2D(audName ?? "");

    [ShowAction]
    public void hero_audio(int bl, string? audName)
    {
        if (findBattleLegion(bl) is { isDestroyed: false } legion) legion.playAudio(audName ?? "");
    }

    [ShowAction(isWaitedFor = true)]
    public IEnumerator<Wait> wait(float sec)
    {
        yield return Wait.Game(sec);
    }

    /// <summary>Until the player taps the field.</summary>
    [ShowAction(isWaitedFor = true)]
    public IEnumerator<Wait> wait_input()
    {
        // With no scene input there could be no tap, so the script goes on at once.
        if (BattleSceneInput.inst is not { } input) yield break;
        input.addListener(Object);
        isClicked_ = false;
        continueArrow.IsActive = true;
        while (!isClicked_) yield return Wait.Frame;
        continueArrow.IsActive = false;
        input.removeListener(Object);
    }

    /// <summary>A drag only moves the view.</summary>
    void OnSceneClick(PointerEvent e) => isClicked_ |= !e.IsDragging;
}
