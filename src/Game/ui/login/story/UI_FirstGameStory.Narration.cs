/*
 * Builds the narration as a single tween sequence and lets taps drive it. PlayNarration appends
 * captions, portraits, glows and waits to curSequence through small helpers; what is inside a Call
 * runs when playback reaches it, what is outside runs while the sequence is built. Stop pauses at
 * a tap point and clears isTweening, which OnClick reads to choose between speeding up and
 * continuing. The last step starts the battle request.
 */
namespace Banners;

/// <summary>The narration: images and lines that advance automatically, pausing at certain points for a tap.</summary>
public sealed partial class UI_FirstGameStory
{
    const double Pause = 0.3, FadeTime = 0.5;
    const float FastForward = 10;

    static readonly Vector2 portraitSize_ = new(303, 382);

    public SceneObject narration = null!;
    public TextureImage bg = null!, npc1 = null!, npc2 = null!, npc3 = null!, sharder1 = null!, sharder2 = null!;
    public List<Texture> bg_img = [], sharder_img = [];
    public SceneObject story = null!, story_arrow = null!;
    public UIText story_text = null!;
    public UI_FirstBattle? battle;

    Sequence curSequence = null!;
    bool isTweening = true;

    void PlayNarration()
    {
        narration.IsActive = true;
        bg.Texture = bg_img[0];
        SetGlow(sharder1, 0, Color.Hex("#FFDC00"), new(285.8f, 337.6f), new(262.5f, 81));
        SetGlow(sharder2, 1, Color.Hex("#00B4FF"), new(388, 293), new(-37.8f, 97.5f));
        curSequence = World.Tweens.Sequence(this);

        // Stop pauses before the wait, so the 0.3 passes after the tap that continues, not before
        // it.
        Caption(1).Call(Stop).Wait(Pause);
        Caption(2);
        setNpcIcon(npc1, "652", new(20, 32.67f));
        curSequence.Call(Stop).Wait(Pause);
        Caption(3);
        Blink(sharder1);
        curSequence.Call(Stop).Wait(Pause);
        // Caption 4 has no Stop of its own: npc1 slides aside, npc2 appears and sharder2 blinks
        // before the next pause.
        Caption(4).Append(npc1.Object.MoveLocalTo(new Vector3(414, 32, 0), 0.8)).Wait(Pause);
        setNpcIcon(npc2, "1331", new(-324, 32));
        curSequence.Wait(Pause);
        Blink(sharder2);
        curSequence.Call(Stop).Wait(Pause).Call(HideCaption);
        // Join runs a tween alongside the appended one, so the four fades take 0.5 together
        // instead of 2 in a row.
        curSequence.Append(npc1.FadeTo(0, FadeTime)).Join(npc2.FadeTo(0, FadeTime))
            .Join(sharder1.FadeTo(0, FadeTime)).Join(sharder2.FadeTo(0, FadeTime)).Wait(Pause);
        curSequence.Append(bg.ColorTo(Color.Hex("#F6C1BF"), 1)).Wait(Pause);
        Caption(5);
        setNpcIcon(npc1, "1359", new(-380, 34), isTurned: true);
        curSequence.Wait(Pause);
        setNpcIcon(npc2, "1025", new(11, 220));
        curSequence.Wait(Pause);
        setNpcIcon(npc3, "1655", new(380, 32));
        curSequence.Call(Stop).Wait(1.2 + Pause).Call(HideCaption).Wait(Pause);
        Caption(6).Call(Stop).Wait(Pause).Call(() => battle.Live()?.startFirstBattle());
    }

    static void HideGraphic(Graphic graphic)
    {
        // Activated at alpha 0, the graphic stays unseen until its fade begins.
        graphic.Color = graphic.Color.WithAlpha(0);
        graphic.Object.IsActive = true;
    }

    void SetGlow(TextureImage glow, int texture, Color tint, Vector2 size, Vector2 position)
    {
        glow.Texture = sharder_img[texture];
        glow.Color = tint;
        glow.Rect.Size = size;
        glow.Rect.AnchoredPosition = position;
        HideGraphic(glow);
    }

    Sequence Caption(int number) => curSequence.Call(() =>
    {
        story_text.TranslateText = $"ui_firstStory_{number}";
        story.IsActive = true;
    });

    void HideCaption()
    {
        story.IsActive = story_arrow.IsActive = false;
        story_text.PlainText = "";
    }

    void setNpcIcon(TextureImage icon, string portrait, Vector2 position, bool isTurned = false)
    {
        // Deferred because npc1 and npc2 each serve two portraits: if set while building, the
        // later one would replace the earlier before it was shown.
        curSequence.Call(() =>
        {
            icon.Texture = World.Assets.Get<Texture>("UI/HeroPortrait_337424/" + portrait);
            icon.Rect.Size = portraitSize_;
            icon.Rect.AnchoredPosition = position;
            icon.Object.LocalAngles = new(0, isTurned ? 180 : 0, 0);
            HideGraphic(icon);
        });
        curSequence.Append(icon.FadeTo(1, FadeTime));
    }

    void Blink(Graphic glow)
    {
        curSequence.Append(glow.FadeTo(1, 0.4).Loop(Loop.PingPong, 2));
        // Leaves the glow at full alpha wherever the ping-pong ended; it stays lit until the joint
        // fade-out.
        curSequence.Append(glow.FadeTo(1, 0.2));
    }

    void Stop()
    {
        curSequence.Pause();
        story_arrow.IsActive = true;
        isTweening = false;
    }

    /// <summary>Skips to the next pause, or continues from it.</summary>
    public void OnClick()
    {
        // Only the first story creates curSequence; for the other types it is still null here.
        if (type is not StoryType.first) return;
        // A tap in motion sets speed 10, which lasts until the tap at the next pause sets it back
        // to 1, so each passage starts at normal speed.
        curSequence.Speed = isTweening ? FastForward : 1;
        if (isTweening) return;
        story_arrow.IsActive = false;
        curSequence.Play();
        isTweening = true;
    }
}
