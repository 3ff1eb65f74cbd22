/*
 * Registers the script functions that work on any battle object, such as position, properties,
 * listeners, effects and timers, and those that create, move and destroy a BattleDynObj. Scripts
 * name an object by an integer that get_object looks up on each call. regObjectAPI handles a
 * missing object for the general functions, while the bdo_ functions check the type themselves.
 */
namespace Banners;

/// <summary>Script functions for any object, and for those that scripts make.</summary>
public sealed partial class BattleField
{
    void regObjects()
    {
        // Registered directly so that a missing object simply yields false; regObjectAPI would log
        // an error for what is a normal question.
        seRegAPI("bo_isValid", L => ret(L, get_object(L, 1) is { isDestroyed: false }));
        regObjectAPI("bo_getHeight", (L, bo) => ret(L, bo.height), 0);
        regObjectAPI("bo_getRadius", (L, bo) => ret(L, bo.radius), 0);
        // A vector is pushed as two results, x and y, hence the two zeros as defaults.
        regObjectAPI("bo_getPos", (L, bo) => ret(L, bo.pos2D), 0, 0);
        regObjectAPI("bo_getDir", (L, bo) => ret(L, bo.dir2D), 0, 0);
        regObjectAPI("bo_setDir", (L, bo) => { bo.dir2D = get_point(L, 2); return 0; });
        regObjectAPI("bo_getProp", (L, bo) => ret(L, bo.getProp(L.ToString(2))), 0);
        regObjectAPI("bo_setProp", (L, bo) => { bo_setProp(bo, L.ToString(2), L.ToNumber(3)); return 0; });
        regObjectAPI("bo_addEventListener", (L, bo) => { bo.addEventListener((EventType)L.ToInteger(2), L.ToString(3), get_func(L, 4)); return 0; });
        regObjectAPI("bo_removeEventListener", (L, bo) => { bo.removeEventListener((EventType)L.ToInteger(2), L.ToString(3)); return 0; });
        regObjectAPI("bo_addVFX", (L, bo) => { bo.addVFX(get_text(L, 2), get_float(L, 3), get_float(L, 4), L.ToBoolean(5)); return 0; });
        regObjectAPI("bo_playAudio", (L, bo) => { bo.playAudio(get_text(L, 2)); return 0; });
        regObjectAPI("bo_removeVFX", (L, bo) => { bo.removeVFX(get_text(L, 2)); return 0; });
        // The timer is started under the name in argument 2, and bo_cancelTimer passes that same
        // name to stop it.
        regObjectAPI("bo_startTimer", (L, bo) => { bo.startTimer(L.ToString(2), L.ToNumber(3), L.ToInteger(4), get_func(L, 5)); return 0; });
        regObjectAPI("bo_cancelTimer", (L, bo) => { bo.cancelTimer(L.ToString(2)); return 0; });
        // "Unknown" covers an object of another type and also a missing one, but only the missing
        // one is logged.
        regObjectAPI("bo_getType", (L, bo) => ret(L, bo is BattleLegion ? "BattleLegion" : bo is BattleDynObj ? "BattleDynObj" : "Unknown"), "Unknown");

        // Each point takes two arguments: the first is 1 and 2, the second 4 and 5, which leaves 3
        // and 6 for the single numbers.
        seRegAPI("bdo_create", L => ret(L, new BattleDynObj(this, get_point(L, 1), L.ToNumber(3), get_point(L, 4), L.ToNumber(6))));
        seRegAPI("bdo_destroy", L =>
        {
            // The type test rejects a missing object and a legion alike, so scripts cannot destroy
            // a legion this way.
            if (get_object(L, 1) is not BattleDynObj bdo) return fail(L, "BattleError bdo_destroy");
            bdo.destroy();
            return 0;
        });
        seRegAPI("bdo_moveTo", L =>
        {
            if (get_object(L, 1) is not BattleDynObj bdo) return fail(L, "BattleError bdo_moveTo");
            bdo.moveTo(get_point(L, 2), L.ToNumber(4), L.ToNumber(5), L.ToNumber(6));
            return 0;
        });
    }

    /// <summary>
    /// A null name sets nothing and is logged, with the template id and value for a legion or the
    /// guid for another object. An empty name is not null and is passed on.
    /// </summary>
    static void bo_setProp(BattleObject bo, string? name, FP.Number value)
    {
        if (name is not null) bo.setProp(name, value);
        else if (bo is BattleLegion bl) BattleDebug.error($"BattleError bo_setProp name is null, bo = {bl.info.template_id}  value={value}");
        else BattleDebug.error($"BattleError bo_setProp {bo.guid}  name is null");
    }
}
