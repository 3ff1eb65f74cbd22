/*
 * Checks that players can get through the main quest and reach each feature. GuideRule looks up
 * the targets of quest steps and requires each chapter to be opened by one. FunctionRule follows
 * each feature to its topmost parent and compares unlock conditions, button groups and quest
 * steps.
 */
namespace Banners.Content;

/// <summary>The main quest can be completed, and includes every chapter.</summary>
sealed class GuideRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        // Chapter and index form one key, because an index alone doesn't identify a battle.
        var battles = content.Rows<g_story_battle>().Select(b => ((int)b.Row.stage_id, (int)b.Row.index)).ToHashSet();
        var points = content.Rows<g_world_map>().Where(p => p.Row.type == (byte)E_g_world_map_type.guide).Select(p => p.Row.value0).ToHashSet();
        var people = content.Rows<g_npc>().Select(n => (int)n.Row.id).ToHashSet();
        var talks = content.Rows<g_talk>().Select(t => (int)t.Row.id).ToHashSet();
        // The step's type decides what its values mean: chapter and battle index for a battle,
        // person and talk for an NPC. Other types aren't checked here.
        foreach (var (step, location) in content.Rows<g_guide>())
            if (step.type == (byte)E_g_guide_type.battle)
            {
                content.Require(battles.Contains((step.value0, step.value1)), location, $"there is no story battle {step.value0}-{step.value1}");
                content.Require(points.Contains(step.value0), location, $"chapter {step.value0} has no point on the world map");
            }
            else if (step.type == (byte)E_g_guide_type.npc)
                content.Require(people.Contains(step.value0) && talks.Contains(step.value1), location,
                    $"there is no NPC {step.value0} or no talk {step.value1}");

        var opened = content.Rows<g_guide>().Select(g => g.Row.rwd_story_stage_id).ToHashSet();
        foreach (var (stage, location) in content.Rows<g_story_stage>())
            content.Require(opened.Contains(stage.id), location, $"no step of the main quest opens chapter {stage.id} (rwd_story_stage_id)");
    }
}

/// <summary>Every feature can be unlocked and has a place for its button.</summary>
sealed class FunctionRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        // Parent 0 marks a topmost function. Any other parent must have its own row, because the
        // walk below indexes this dictionary directly.
        var parents = content.Rows<g_function>().ToDictionary(f => f.Row.id, f => f.Row.parent);
        var unlocks = content.Rows<g_function_unlock>().ToDictionary(u => u.Row.id, u => u.Row);
        var groups = content.Rows<g_function_display>().ToDictionary(d => d.Row.id, d => (E_g_function_button_group)d.Row.group);
        var steps = content.Rows<g_guide>().Select(g => (g.Row.stage, g.Row.index)).ToHashSet();
        foreach (var (function, location) in content.Rows<g_function>())
        {
            byte root = function.id;
            // Climbs to the topmost parent. Without a cycle, n functions allow at most n - 1
            // steps, and the bound permits n + 1. If two functions name each other, the loop stops
            // after three steps with a nonzero parent, which proves the cycle.
            for (int depth = 0; parents[root] != 0 && depth <= parents.Count; depth++) root = parents[root];
            if (parents[root] != 0)
            {
                content.ReportError(location, $"the parents of {function.code_name} form a cycle");
                continue;
            }
            content.Require(unlocks.ContainsKey(function.id), location, $"{function.code_name} has no g_function_unlock row, so it never opens");
            content.Require(groups.ContainsKey(function.id), location, $"{function.code_name} has no g_function_display row");
            // A function without level, VIP or quest condition is open from the start, so the
            // rules for later opening don't apply to it.
            if (!unlocks.TryGetValue(function.id, out var unlock) || unlock is { unlock_player_level: 0, unlock_vip: 0, unlock_guide_stage: 0 }) continue;
            // The group is taken from the topmost parent, not from the function itself, whose own
            // group may be a different one.
            content.Require(groups.GetValueOrDefault(root) is E_g_function_button_group.town_bottom
                or E_g_function_button_group.town_right or E_g_function_button_group.town_top,
                location, $"{function.code_name} opens later, so its first parent must stand in one of the town's rows");
            // All four conditions are compared: if the parent needs only level 5, a child that
            // needs only level 5 is reported, and one that needs level 6 passes. A parent without
            // an unlock row, or no parent, passes.
            content.Require(!unlocks.TryGetValue(function.parent, out var parent) || Conditions(unlock) != Conditions(parent),
                location, $"{function.code_name} opens with its parent: without conditions of its own, the town announces only one of them");
        }
        // Stage 0 means no quest condition. Otherwise stage and index together must name an
        // existing step.
        foreach (var (unlock, location) in content.Rows<g_function_unlock>())
            content.Require(unlock.unlock_guide_stage == 0 || steps.Contains((unlock.unlock_guide_stage, unlock.unlock_guide_index)),
                location, $"there is no step {unlock.unlock_guide_stage}-{unlock.unlock_guide_index}");
    }

    static (byte, byte, byte, byte) Conditions(g_function_unlock row) =>
        (row.unlock_player_level, row.unlock_vip, row.unlock_guide_stage, row.unlock_guide_index);
}
