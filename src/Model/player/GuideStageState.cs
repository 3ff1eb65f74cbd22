/*
 * Gathers the guide table's rows for one stage into steps keyed by index, and finds the
 * neighbouring stages by id in the player's guideStageStates.
 */
namespace Banners;

/// <summary>One stage of the main quest with its steps.</summary>
public sealed class GuideStageState
{
    readonly PlayerState ps_;

    public GuideStageState(PlayerState ps, byte s)
    {
        ps_ = ps;
        stageId = s;
        // Steps are added in table order. An index must be unique within its stage, because Add
        // throws on a repeated key.
        foreach (var row in GameMgr.inst.g_guide_k.Values)
            if (row.stage == s) guides.Add(row.index, new GuideState(ps, this, row));
    }

    public byte stageId { get; }
    public OrderedDictionary<ushort, GuideState> guides { get; } = [];
    public g_guide_stage stage => field ??= GameMgr.inst.g_guide_stage_k[stageId];

    public GuideState? firstGuide => guides.GetValueOrDefault((ushort)1);
    /// <summary>
    /// Searches for the highest index, as the order of insertion doesn't guarantee it.
    /// </summary>
    public GuideState? LastGuide => guides.Values.MaxBy(g => g.index);

    public GuideStageState? next => ps_.guideStageStates.GetValueOrDefault((byte)(stageId + 1));
    public GuideStageState? previous => ps_.guideStageStates.GetValueOrDefault((byte)(stageId - 1));
}
