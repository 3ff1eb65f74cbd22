/*
 * Shows the current guide step as an icon, a name and a description, and sends the player to it on
 * click. Started takes the player state, on which Step depends, and follows two events: a guide
 * update only shows or hides the button, while new experience redraws it through ChangeSprite. A
 * new step can also be drawn by playAnimator, which blocks input for a frame and then reports the
 * scene event as finished. Update replays the shine while a step exists.
 */
namespace Banners;

/// <summary>The quest tracker button: shows the next main quest step and navigates to it.</summary>
public sealed class UI_MainGuide : UiComponent
{
    /// <summary>Seconds between two shine effects.</summary>
    const uint SweepInterval = 10;

    public Image Icon = null!;
    public UIText GuideName = null!, GuideContent = null!;

    /// <summary>Shown while the player's level is too low.</summary>
    public SceneObject Lock = null!;
    public SpriteSet databaseGuide = null!, DBButtons = null!;
    public Animator SaoGuang = null!;

    PlayerState? ps;
    /// <summary>
    /// Server time of the last shine or accepted click, from which the next interval is counted.
    /// </summary>
    uint curTS;
    Coroutine? announcement_;

    GuideState? Step => ps?.curGuideState;

    protected override void Started()
    {
        ps = GameMgr.inst.playerState;
        Object.Name = UIForceGuide.getName_MainGuide();
        initGuide(Step);
        ChangeSprite();
        Follow(ps, p => ref p.eventUpdateGuide, initGuide);
        Follow(ps, p => ref p.eventPlayerExpUpdate, _ => ChangeSprite());
    }

    public void initGuide(GuideState? guide) => Object.IsActive = guide is not null;

    public void ChangeSprite()
    {
        if (Step is not { guide: { } row }) return;
        bool isStudy = row.type == (byte)E_g_guide_type.study;
        // A battle step takes the icon of its story battle, found by a key combined from value0
        // and value1. The icon is null if there is no such battle.
        string? icon = row.type switch
        {
            (byte)E_g_guide_type.battle =>
                GameMgr.inst.g_story_battle_k.GetValueOrDefault(GameMgr.combineIndex((uint)row.value0, (uint)row.value1))?.rhomb_icon,
            (byte)E_g_guide_type.study => FuncUtil.GetIcon((byte)E_g_function.study),
            _ => row.icon,
        };
        // If the chosen set lacks the sprite, a general button picture stands in: worldMap for a
        // battle, social for other types.
        Icon.Sprite = (isStudy ? DBButtons : databaseGuide).Find(icon ?? "") ?? DBButtons.Find(row.type == (byte)E_g_guide_type.battle ? "worldMap" : "social");
        if (Icon.Sprite is not null) Icon.Rect.Size = Icon.NaturalSize;
        Icon.Object.LocalScale = new(0.9f, 0.9f, 1);
        CheckPlayerLevel(null);
    }

    public void CheckPlayerLevel(cs_player_add_exp? _)
    {
        if (Step is not { } step) return;
        Lock.IsActive = !step.isEnoughPlayerLevel;
        if (step.isEnoughPlayerLevel)
        {
            GuideName.text = StringUtil.GetGuideName(step.guide);
            GuideContent.format(StringUtil.GetGuideDescMainUI(step.guide));
        }
        else GuideContent.format("ui_guide_step_need_player_level", step.needPlayerLevel);
        Object.Get<Button>()?.IsInteractable = step.isEnoughPlayerLevel;
        Object.Get<UIComButton>()?.ChangeState(step.isEnoughPlayerLevel, false);
    }

    protected override void Update()
    {
        // A shine at 1000 is followed by the next at 1010. Adding to the old time, not subtracting
        // it from the new, keeps the unsigned numbers from wrapping if server time is behind
        // curTS.
        if (Step is null || ps!.curServerTS < curTS + SweepInterval) return;
        SaoGuang.Play("task_guide_saoguang");
        curTS = ps.curServerTS;
    }

    public void OnClick()
    {
        if (Step is not { isEnoughPlayerLevel: true } step) return;
        // Restarts the interval, so that the shine does not play right after a click.
        curTS = ps!.curServerTS;
        GoTo(step);
    }

    /// <summary>Leads the player to where a step of the guide is done.</summary>
    public static void GoTo(GuideState step)
    {
        if (step.type is E_g_guide_type.battle) step.guideBattle();
        else if (step.type is E_g_guide_type.npc) Room.inst.Live()?.moveToNpc((ushort)step.guide.value0, false);
        else UIWindowMgr.open("UI_Battle_Study", new UI_Battle_Study_Data { isGuide = true });
    }

    /// <summary>Animates the new step while input is blocked; false if the button is not visible.</summary>
    public bool playAnimator()
    {
        if (!Object.IsActiveInHierarchy) return false;
        Stop(announcement_);
        announcement_ = Run(Announce());
        return true;
    }

    IEnumerator<Wait> Announce()
    {
        // The borrowed input block is given back when the coroutine is disposed at its end.
        using var input = UIWindowMgr.inst!.canvasRaycastFilter.Input.Borrow(true);
        yield return Wait.Frame;
        ChangeSprite();
        EndAnnouncement();
    }

    void EndAnnouncement()
    {
        // Cleared before reporting, so that Disabled does not report the same announcement a
        // second time.
        announcement_ = null;
        UIWindowMgr.UISceneEvent_setFinished(false);
    }

    /// <summary>The queue of events must not wait for an animation that was cut off.</summary>
    protected override void Disabled()
    {
        if (announcement_ is not null) EndAnnouncement();
    }
}
