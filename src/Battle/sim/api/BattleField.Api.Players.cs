using Banners.FPLua;

namespace Banners;

/// <summary>Script functions for players and lanes. A callback is released when its iteration has ended.</summary>
public sealed partial class BattleField
{
    void regPlayers()
    {
        seRegAPI("bp_startGridLegionForeach",
            L => foreachLegion(get_player(L, 1).legions, get_func(L, 2), (f, l) => f.call_n(l, (int)l.info.line, (int)l.info.line_row)));
        seRegAPI("bp_getGender", L => ret(L, (int)get_player(L, 1).info.gender));
        seRegAPI("bp_findLegionById", L => ret(L, get_player(L, 1).findLegion(L.ToInteger(2))));
        seRegAPI("bp_legionsForeach", L => foreachLegion(get_player(L, 1).legions, get_func(L, 2), (f, l) => f.call(l)));
        seRegAPI("bp_radiusForeach", bp_radiusForeach);
        seRegAPI("bp_sendReinforcement", L => ret(L, bp_sendReinforcement(get_player(L, 1), L.ToInteger(2), L, get_point(L, 4))));

        seRegAPI("bli_legionsForeach", L => foreachLegion(get_line(L, 1)?.getLegions(L.ToBoolean(2)) ?? [], get_func(L, 3), (f, l) => f.call(l)));
        seRegAPI("bli_getCenter", L => ret(L, get_line(L, 1)?.getCenter() ?? FP.Vector2.zero));
        seRegAPI("bli_getBrokethroughPos", L => ret(L, get_line(L, 1)?.getBrokethroughPos(L.ToBoolean(2)) ?? FP.Vector2.zero));
    }

    /// <summary>Iterates over a copy: the callback may remove a legion from the list.</summary>
    static int foreachLegion(List<BattleLegion> legions, ScriptFunc? func, Action<ScriptFunc, BattleLegion> call)
    {
        if (func is null) return 0;
        foreach (var legion in legions.ToArray())
            if (!legion.isDead) call(func, legion);
        func.unref();
        return 0;
    }

    int bp_radiusForeach(IScriptState L)
    {
        var center = get_point(L, 2);
        var range = L.ToNumber(4);
        return foreachLegion(get_player(L, 1).legions, get_func(L, 5), (f, l) =>
        {
            if (FP.Vector2.sqrDistance(l.pos2D, center) <= range * range + l.radius) f.call(l);
        });
    }

    /// <summary>The handle of the new legion, or 0 if the setup has no reinforcement with that template id.</summary>
    FP.Number bp_sendReinforcement(BattlePlayer player, int templateId, IScriptState L, FP.Vector2 pos)
    {
        if (findScriptLegion(templateId) is not { } data) return FP.Number.N0;
        var guid = player.sendScriptReinforcement(data, get_line(L, 3), pos);
        eventTrigger_.trigger_n(EventType.CreateReinforcement, guid);
        return guid;
    }
}
