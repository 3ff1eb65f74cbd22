/*
 * Pairs a kind of scene event with an optional payload; both properties are set only at
 * construction, so a waiting event keeps its kind and its payload reference.
 */
namespace Banners;

/// <summary>An event in the town's queue, shown once and in order.</summary>
public sealed class UISceneEvent(UISceneEventType eventType, object? param)
{
    public UISceneEventType eventType { get; } = eventType;
    /// <summary>
    /// Untyped, so a reader has to know from eventType what to cast it to.
    /// </summary>
    public object? param { get; } = param;
}

public enum UISceneEventType
{
    title_new = 0,
    guide_talk_when_finish = 1,
    guide_loot_by_npc_and_talk = 2,
    function_unlocked = 3,
    function_unlocked_guide = 4,
    guide_force = 5,
    guid_cg = 6,
    guide_new_stage_cg = 7,
    guide_new_stage = 8,
    guide_new_guide = 9,
    guide_talk_when_start = 10,
    guide_force_after_talk_start = 11,
    pay_push = 12,
    mount_first = 13,
    go_to_mysteryShop = 14,
}
