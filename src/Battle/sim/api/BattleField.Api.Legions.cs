/*
 * Registers the script functions that read a legion's record, stats and current condition, and
 * those that deal damage, heal, add fury and control the active skill. Most go through
 * regLegionAPI, which resolves argument 1 and, if there is no such legion, logs and returns the
 * listed defaults. Functions that involve two parties register directly and resolve both
 * themselves. Dead legions are not filtered out here, so their values can still be read.
 */
using static Banners.BattleLegion;

namespace Banners;

/// <summary>Script functions that ask about a legion, and those for hit points, fury and the active skill.</summary>
public sealed partial class BattleField
{
    void regLegions()
    {
        // The defaults match the normal results in number, so a script that unpacks line and row
        // gets two values even for a missing legion.
        regLegionAPI("bl_getStartGrid", (L, bl) => ret(L, (int)bl.info.line, (int)bl.info.line_row), -1, -1);
        regLegionAPI("bl_getTemplateId", (L, bl) => ret(L, (int)bl.info.template_id), 0);
        regLegionAPI("bl_getAtkType", (L, bl) => ret(L, (int)bl.info.atk_type), 0);
        regLegionAPI("bl_getGender", (L, bl) => ret(L, (int)bl.info.gender), 0);
        regLegionAPI("bl_getFaction", (L, bl) => ret(L, (int)bl.info.faction), 0);
        regLegionAPI("bl_getProf", (L, bl) => ret(L, (int)bl.info.prof), 0);
        regLegionAPI("bl_isMelee", (L, bl) => ret(L, bl.isMelee()), false);
        regLegionAPI("bl_isReinforcement", (L, bl) => ret(L, bl.isReinforcement), false);
        regLegionAPI("bl_isAlive", (L, bl) => ret(L, !bl.isDead), false);
        regLegionAPI("bl_isStun", (L, bl) => ret(L, bl.isStuning()), false);
        regLegionAPI("bl_getPlayer", (L, bl) => ret(L, bl.player), true);
        // The typed default makes a one-element list, so the script still gets one result. A bare
        // default would become a null array and push none.
        regLegionAPI("bl_getLine", (L, bl) => ret(L, bl.line), default(ScriptArg));
        regLegionAPI("bl_getHp", (L, bl) => ret(L, bl.hp), 0);
        regLegionAPI("bl_getCurrentFury", (L, bl) => ret(L, bl.currentFury), 0);
        regLegionAPI("bl_getStat", (L, bl) => ret(L, bl.getStat((StatID)L.ToInteger(2))), 0);
        regLegionAPI("bl_getStatBase", (L, bl) => ret(L, bl.getStatBase((StatID)L.ToInteger(2))), 0);
        regLegionAPI("bl_isActiveSkillClose", (L, bl) => ret(L, bl.activeSkillClosedTimer > FP.Number.N0), false);
        // A medic reports the legion it heals, any other legion the one it attacks.
        regLegionAPI("bl_getTarget", (L, bl) => ret(L, bl.p_isMedic ? bl.healTarget : bl.attackTarget), 0);
        regLegionAPI("bl_getProvoker", "bl_getProvoker", (L, bl) => ret(L, bl.provoker), 0);
        regLegionAPI("bl_getTag", (L, bl) => ret(L, bl.getBattleStateTag(L.ToString(2))), false);

        seRegAPI("bl_takeDamage", L =>
        {
            // Argument 1 deals the damage and argument 2 receives it; if either is missing,
            // nothing happens.
            if (get_legion(L, 1) is not { } attacker || get_legion(L, 2) is not { } victim) return fail(L, "BattleError bl_takeDamage");
            victim.takeDamage(attacker, L.ToNumber(3), L.ToBoolean(4), L.ToInteger(5));
            return 0;
        });
        seRegAPI("bl_takeHeal", L =>
        {
            if (get_legion(L, 1) is not { } source || get_legion(L, 2) is not { } target) return fail(L, "BattleError bl_takeHeal");
            // The trailing arguments are ordered differently from bl_takeDamage: here the integer
            // is argument 4 and the flag argument 5, there it is the reverse.
            target.takeHeal(source, L.ToNumber(3), L.ToInteger(4), L.ToBoolean(5));
            return 0;
        });
        seRegAPI("bl_evadeDamage", L =>
        {
            // Only the victim must be a legion. Argument 1 may name any object, and null is passed
            // on if none is found.
            if (get_legion(L, 2) is not { } victim) return fail(L, "BattleError bl_evadeDamage");
            victim.evadeDamage(get_object(L, 1));
            return 0;
        });
        regLegionAPI("bl_setNormalAttackDamageFunc", (L, bl) => { bl.setNormalAttackDamageFunc(get_func(L, 2)); return 0; });
        regLegionAPI("bl_addFury", (L, bl) => { bl.addFury(L.ToNumber(2)); return 0; });
        regLegionAPI("bl_normalAttackAddFury", (L, bl) => { bl.normalAttackAddFury(); return 0; });
        // The legion takes over the callback and releases the one it held before. It is called
        // when the show part of a cast begins.
        regLegionAPI("bl_setActiveSkillShowLayerFunc", (L, bl) => { bl.setActiveSkillShowLayerFunc(get_func(L, 2)); return 0; });
        // The lock can be lengthened but not shortened: with 3 seconds left, a request for 2 is
        // ignored, while 5 sets the timer to 5.
        regLegionAPI("bl_setActiveSkillClosedTimer", (L, bl) => { bl.setActiveSkillClosedTimer(L.ToNumber(2)); return 0; });
    }
}
