/*
 * Pops up a copy of the template that belongs to a BodyType, at a fixed position for that type,
 * and reports to the caller when the show is over. The _Show overloads go through InstBody, which
 * creates the text and returns its length, and the coroutines turn that length into a wait. The
 * end callback lives in the one field Event_ShowEnd, which the coroutines read only after waiting,
 * so they call whichever callback was stored last.
 */
namespace Banners;

/// <summary>Text that pops up over a button after an upgrade.</summary>
public sealed class UIButtonTips : UiComponent
{
    public enum BodyType { EquipStrong, EquipStrong_5, EquipDouble_5, EquipAdvance, GlobalResert, HeroPromotion_LevelUp, HeroPromotion_StageUp }

    public SceneObject? EquipStrong, EquipStrong_5, EquipDouble_5, EquipAdvance, HeroPromotion_LevelUp, HeroPromotion_StageUp;

    public Action Event_ShowEnd = static () => { };

    public void _Show(BodyType type)
    {
        InstBody(type);
        Event_ShowEnd();
    }

    public void _Show(BodyType type, Action showEnd, bool isNeedWaitForEnd)
    {
        Event_ShowEnd = showEnd;
        float length = InstBody(type);
        if (isNeedWaitForEnd) Run(waitForEnd(length));
        else showEnd();
    }

    IEnumerator<Wait> waitForEnd(float length)
    {
        yield return Wait.Game(length);
        Event_ShowEnd();
    }

    /// <summary>Plays them in sequence, each starting halfway through the previous one.</summary>
    public void _Show(List<BodyType> types, Action showEnd)
    {
        Event_ShowEnd = showEnd;
        // The list is copied because the coroutine walks through it over many frames, during which
        // the caller may change his own.
        Run(ShowList([.. types]));
    }

    IEnumerator<Wait> ShowList(BodyType[] types)
    {
        // With lengths 1.0 and 0.8, the second text starts at 0.5 and the callback runs at 0.9,
        // when that text still has 0.4 to play. A type without a template adds no time.
        foreach (var type in types) yield return Wait.Game(InstBody(type) / 2);
        Event_ShowEnd();
    }

    /// <summary>Shows the self-destroying text and returns its duration.</summary>
    public float InstBody(BodyType type)
    {
        // GlobalResert has a position but no template, so it ends here with length 0.
        if (Template(type) is not { } template) return 0;
        // The copy stays inactive until its position and end handler are set, so that it neither
        // flashes up elsewhere nor starts playing without the handler.
        var body = template.Copy(Object, isActive: false);
        body.MakeRect().AnchoredPosition = GetTargetPos(type);
        body.GetOrAdd<UI_AnimatorEvent>().event_AnimationShowEnd_2 = static o => o.Destroy();
        body.IsActive = true;
        if (body.Get<Animator>() is { Length: > 0 } animator) return animator.Length;
        // With no animation to play, the end event that destroys the text can't be counted on, so
        // it goes now.
        body.Destroy();
        return 0;
    }

    SceneObject? Template(BodyType type) => type switch
    {
        BodyType.EquipStrong => EquipStrong,
        BodyType.EquipStrong_5 => EquipStrong_5,
        BodyType.EquipDouble_5 => EquipDouble_5,
        BodyType.EquipAdvance => EquipAdvance,
        BodyType.HeroPromotion_LevelUp => HeroPromotion_LevelUp,
        BodyType.HeroPromotion_StageUp => HeroPromotion_StageUp,
        _ => null,
    };

    public static Vector2 GetTargetPos(BodyType type) => type switch
    {
        BodyType.EquipStrong => new(-208, 300),
        BodyType.EquipStrong_5 => new(17, 295),
        BodyType.EquipDouble_5 => new(22.5f, 290),
        BodyType.EquipAdvance => new(-200, 306),
        BodyType.GlobalResert => new(-366.5f, 320),
        BodyType.HeroPromotion_LevelUp or BodyType.HeroPromotion_StageUp => new(0, 100),
        _ => default,
    };
}
