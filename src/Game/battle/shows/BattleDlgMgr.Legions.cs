/*
 * Lets cutscene scripts act on the legions: play a hero's animation, turn soldiers, show a skill's
 * banner or cast a skill. DlgAction finds the ShowAction methods by their names and parses the
 * string parameters by type, so renaming a method or reordering its parameters breaks the scripts
 * that use it. What bl_hero_play_action overrides is kept in instancesActionInfo_ until
 * execDialogEnd calls restoreActions.
 */
using Banners.MassiveRender;

namespace Banners;

/// <summary>Cutscene actions for legions.</summary>
public sealed partial class BattleDlgMgr
{
    readonly record struct InstanceActionInfo(string? actionName, float animTime, float animSpeed, bool isLoop);

    /// <summary>Heroes' animations saved before a cutscene overrode them.</summary>
    readonly Dictionary<MeshInstance, InstanceActionInfo> instancesActionInfo_ = [];

    /// <summary>
    /// A legion without a show or a hero cluster gives null, which OfType drops.
    /// </summary>
    IEnumerable<MeshInstance> heroes() => bf_.legions.Select(l => showOf(l)?.heroCluster?.instances[0]).OfType<MeshInstance>();

    [ShowAction]
    public void bl_hero_play_action(int guid, string? actionName, bool isLoop)
    {
        if (showOf(findBattleLegion(guid))?.heroCluster?.instances[0] is not { } hero) return;
        // TryAdd keeps the first entry, so a hero who plays two actions in one cutscene returns to
        // what he did before the first.
        instancesActionInfo_.TryAdd(hero, new(hero.animName, hero.animTime, hero.animSpeed, hero.animLoop));
        // execDialog has paused the heroes, so without this he would stand still.
        hero.animPause = false;
        hero.playAnim(actionName ?? "", isLoop, false);
        hero.animTime = 0;
    }

    void restoreActions()
    {
        foreach (var (hero, before) in instancesActionInfo_)
        {
            // A hero who had no named animation has nothing to go back to and is skipped.
            if (before.actionName is not { } name) continue;
            hero.playAnim(name, before.isLoop, false);
            // Speed and time follow playAnim, so that nothing it sets can replace the saved
            // values.
            hero.animSpeed = before.animSpeed;
            hero.animTime = before.animTime;
        }
        instancesActionInfo_.Clear();
    }

    /// <summary>The banner of one of the legion's skills.</summary>
    [ShowAction]
    public void bl_show_ui_skill_tips(int guid, int index)
    {
        if (findBattleLegion(guid) is { } legion) (legion.hudLayer as BattleHUD)?.skillTipsEffect(legion.info.skills[index].script);
    }

    [ShowAction]
    public void bl_look_at_pos(int guid, float posX, float posZ, string? type)
    {
        foreach (var soldier in getBattleLegionClusters(guid, type).SelectMany(c => c.instances))
            soldier.dir = (new Vector3(posX, 0, posZ) - soldier.position).normalized().onPlane();
    }

    [ShowAction]
    public void bl_look_at_bl(int Self, int Target, string? type)
    {
        if (findBattleLegion(Target) is not { } target) return;
        // The plane's Y is the world's Z, hence at.Y is passed as posZ.
        Vector2 at = target.pos2D;
        bl_look_at_pos(Self, at.X, at.Y, type);
    }

    /// <summary>Plays the next cached section of the skill's results.</summary>
    [ShowAction]
    public void playOneCache() => bf_.playOneCache();

    [ShowAction]
    public void bl_try_cast_active_skill(int legion)
    {
        if (findBattleLegion(legion) is { } caster) caster.player.uiTryCastLegionActiveSkill(caster);
    }

    /// <summary>Soldiers thrown by this cutscene or an earlier one fall on. While the battle runs, it animates them itself.</summary>
    void updateMeshInstances(float dt)
    {
        if (!bf_.isPause) return;
        foreach (var soldier in dyingClusters_.SelectMany(c => c.instances)) soldier.animTime += dt * soldier.animSpeed;
    }
}
