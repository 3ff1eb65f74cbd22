/*
 * Registers the functions through which battle scripts drive a legion's icons, texts, effects and
 * push animations. Each one reads its arguments from the script stack by position, the legion's
 * handle first, and passes them on to the legion, its HUD layer or its show layer. Texts go
 * through show as an action with a cache kind. The cluster functions loop over clustersOf, which
 * turns a missing show layer into an empty list. Apart from bl_getAxis, these functions hand no
 * value back to the script.
 */
using System.Globalization;
using System.Numerics;
using Banners.FPLua;

namespace Banners;

/// <summary>Script functions for a legion's visuals. They do nothing once its army and its HUD are gone.</summary>
public sealed partial class BattleField
{
    void regLegionShows()
    {
        regLegionAPI("bl_addIcon", (L, bl) =>
        {
            if (L.ToString(2) is { } icon) bl.addIcon(icon);
            else BattleDebug.error("BattleError bl_addIcon icon is null, Legion template_id:" + bl.info.template_id);
            return 0;
        });
        regLegionAPI("bl_removeIcon", (L, bl) =>
        {
            if (L.ToString(2) is { } icon) bl.removeIcon(icon);
            else BattleDebug.error("BattleError bl_removeIcon icon is null, Legion template_id:" + bl.info.template_id);
            return 0;
        });
        regLegionAPI("bl_showShieldText", (L, bl) =>
        {
            // Formatted and read before show is called, so the action holds a finished string and
            // doesn't depend on the script stack when it runs. The invariant culture keeps the
            // text the same on every device.
            string amount = L.ToInteger(2).ToString(CultureInfo.InvariantCulture);
            show(CacheKind.showShieldText, () => display.hud.CreateShieldText(bl, amount));
            return 0;
        });
        regLegionAPI("bl_showText", (L, bl) =>
        {
            string key = get_text(L, 2), color = get_text(L, 3);
            show(CacheKind.showText, () => bl.hudLayer?.showText(key, color));
            return 0;
        });
        regLegionAPI("bl_showSkillName", (L, bl) =>
        {
            uint id = (uint)L.ToInteger(2);
            if (tables.g_hero_skill_k.TryGetValue(id, out var skill)) show(CacheKind.showSkillName, () => bl.hudLayer?.showSkillName(skill));
            else BattleDebug.error($"BattleError bl_showSkillName : g_hero_skill not find key {id}  BattleLegion template_id:{bl.info.template_id}");
            return 0;
        });
        regLegionAPI("bl_setDisplaySettings", (L, bl) => { bl.setDisplaySettings(L.ToString(2), L.ToBoolean(3)); return 0; });
        // The axis is the first cluster's direction; without a show layer or clusters it is the
        // zero vector.
        regLegionAPI("bl_getAxis", (L, bl) => retAxis(L, bl.showLayer?.clusters is [var hero, ..] ? hero.dir : Vector3.Zero), 0, 0, 0);

        regLegionAPI("BattleError bl_clustersaddVFX", "bl_clustersAddVFX", bl_clustersAddVFX);
        seRegAPI("bl_clustersVFXMoveToBl", bl_clustersVFXMoveToBl);
        regLegionAPI("bl_clustersRemoveVFX", (L, bl) =>
        {
            foreach (var cluster in clustersOf(bl)) cluster.removeVfx(get_text(L, 2));
            return 0;
        });
        regLegionAPI("bl_clustersForeach", bl_clustersForeach);
        regLegionAPI("bl_clustersCreateVFXPeriodically_start", (L, bl) =>
        {
            bl.showLayer?.clustersCreateVFXPeriodically_start(get_text(L, 2), get_float(L, 3), get_float(L, 4));
            return 0;
        });
        regLegionAPI("BattleError bl_clustersCreateVFXPeriodically_start", "bl_clustersCreateVFXPeriodically_stop", (_, bl) =>
        {
            bl.showLayer?.clustersCreateVFXPeriodically_stop();
            return 0;
        });

        regPairAPI("BattleError bl_push", "bl_push", (source, target) => target.showLayer?.pushed(source));
        // The second legion only has to exist: it isn't used here, but a call without it fails.
        regPairAPI("bl_push_riderRushLancer", "bl_push_riderRushLancer", (rider, _) => rider.showLayer?.pushed_riderRushLancer(rider.dir2D));
        regPairAPI("bl_riderRush", "bl_riderRush", (rider, target) => rider.showLayer?.riderRush(rider.dir2D, target));
    }

    /// <summary>Registers a script function that takes two legions.</summary>
    void regPairAPI(string error, string name, Action<BattleLegion, BattleLegion> act) =>
        seRegAPI(name, L =>
        {
            // Both handles are resolved before the action runs, so a missing legion on either side
            // reports the error and moves nothing.
            if (get_legion(L, 1) is not { } first || get_legion(L, 2) is not { } second) return fail(L, error);
            act(first, second);
            return 0;
        });

    static IReadOnlyList<ICluster> clustersOf(BattleLegion bl) => bl.showLayer?.clusters ?? [];

    static int bl_clustersAddVFX(IScriptState L, BattleLegion bl)
    {
        string effect = get_text(L, 2), height = get_text(L, 4), target = get_text(L, 6);
        float time = get_float(L, 3), factor = BattleLegion.vfxHeight(height, $"BattleError bl_clustersaddVFX {bl.guid}  offect_y error:{height}");
        // An empty target means the same as "all". Any other word is rejected here, before a
        // cluster has received the effect.
        if (target is not ("hero" or "soldier" or "all" or "")) return fail(L, $"BattleError bl_clustersaddVFX {bl.guid}  type error:{target}");
        foreach (var cluster in clustersOf(bl))
        {
            if (target is "hero" && !cluster.isHero || target is "soldier" && cluster.isHero) continue;
            var unit = cluster.isHero ? bl.info.hero_info : bl.info.soldier_info;
            // fp_height is a raw fixed-point value with 4096 to the unit, as 512 is 0.125. A raw
            // 8192 is thus 2.0, and a factor of 0.5 puts the effect at 1.0.
            cluster.addVFX(effect, time, (float)new FP.Number(unit.fp_height) * factor, L.ToBoolean(5));
        }
        return 0;
    }

    /// <summary>Every cluster's effect flies to a cluster of the target, from its last to its first, and all arrive together.</summary>
    int bl_clustersVFXMoveToBl(IScriptState L)
    {
        if (get_legion(L, 1) is not { } bl || get_legion(L, 3) is not { } target) return fail(L, "BattleError bl_clustersVFXMoveToBl");
        var goals = clustersOf(target);
        float seconds = get_float(L, 4);
        // Starts one past the end, so the first step down lands on the last goal. With 3 goals and
        // 5 clusters the indices run 2, 1, 0, 2, 1.
        int i = goals.Count;
        foreach (var cluster in clustersOf(bl))
        {
            // Without this exit the wrap below would give index -1.
            if (goals.Count == 0) break;
            i = i == 0 ? goals.Count - 1 : i - 1;
            float distance = Vector3.Distance(cluster.pos3D, goals[i].pos3D);
            // Speed is distance over time, so that unequal paths end together: over 2 seconds, 30
            // units fly at 15 and 10 units at 5. A time of zero or less gives the largest speed
            // instead of a division by zero.
            cluster.vfxMoveTo(get_text(L, 2), goals[i].pos3D, seconds > 0 ? distance / seconds : float.MaxValue, get_float(L, 5), L.ToBoolean(6));
        }
        return 0;
    }

    int bl_clustersForeach(IScriptState L, BattleLegion bl)
    {
        if (get_func(L, 2) is not { } func) return 0;
        // Iterates over a copy: the function may remove clusters from the army.
        foreach (var cluster in clustersOf(bl).ToArray())
        {
            // Normalizing a zero vector would divide by zero and hand NaN to the script, so zero
            // is passed through.
            var dir = cluster.dir == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(cluster.dir);
            // The script receives ground coordinates only, X and Z. The direction was normalized
            // with its Y part included, so a tilted one arrives shorter than 1: (3, 4, 0) gives
            // 0.6 and 0.
            func.call_n(FP.Number.fromFloat(cluster.pos3D.X), FP.Number.fromFloat(cluster.pos3D.Z), FP.Number.fromFloat(dir.X), FP.Number.fromFloat(dir.Z));
        }
        // Gives back the reference taken by get_func; it has to follow the last call.
        func.unref();
        return 0;
    }
}
