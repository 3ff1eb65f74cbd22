/*
 * Derives trace rows that lead from goods to the stores selling them. Rows collects reward type,
 * id and store from the mall, the climb shop and the rotating stock, and Traces turns each good
 * into zero, one or two trace entries. Entries that repeat, or that the written rows already hold,
 * are dropped before the rest are numbered.
 */
namespace Banners.Content;

/// <summary>"Where to get it" names each store for every item and currency that it sells.</summary>
sealed class StoreSources : Curve<g_trace>
{
    const int FirstId = 1000;

    protected override IEnumerable<g_trace> Rows(TableSources sources, IReadOnlyList<g_trace> written)
    {
        // First throws when the setting's row is missing, so the mystic shop's system id must
        // exist in g_global_var.
        int mystic = sources.Rows<g_global_var>().First(s => s.id == (ushort)E_g_global_var.rewards_system_id_mystic_shop).val_int;
        // Rotating stock has no system id of its own in this query; its group_id has to be matched
        // to the groups of the mystic shop's system.
        var mysticGroups = sources.Rows<g_rewards_groupedRandom>().Where(g => g.system_id == mystic).Select(g => g.group_id).ToHashSet();
        var goods = sources.Rows<g_mall>().Select(g => (Type: g.reward_type, Id: g.template_id, Target: E_g_trace_target.mall))
            .Concat(sources.Rows<g_climb_shop>().Select(g => (g.reward_type, g.reward_id, E_g_trace_target.store_equip)))
            .Concat(Rotating(E_g_trace_target.store_mystic, g => mysticGroups.Contains(g.group_id)))
            .Concat(Rotating(E_g_trace_target.juezhan_shop, g => g.need_res_type == (byte)E_g_res_type.jueZhan_coin))
            .Concat(Rotating(E_g_trace_target.alliance_shop, g => g.need_res_type == (byte)E_g_res_type.alliance_coin));
        // Keyed by fragment item, so two pieces of equipment sharing one piece_item_id would make
        // ToDictionary throw.
        var shards = sources.Rows<g_hero_equip>().ToDictionary(e => (uint)e.piece_item_id, e => e.id);
        var itemTypes = sources.Rows<g_item>().ToDictionary(i => (uint)i.id, i => i.type);

        // A fragment sold in the mall yields two rows, one for the item and one for its equipment.
        // Distinct merges goods that a store lists several times, and a written row wins over a
        // derived one with the same type, argument and target.
        var rows = goods.SelectMany(g => Traces((E_g_reward_type)g.Item1, g.Item2).Select(t => (t.Type, t.Id, Target: g.Item3))).Distinct()
            .Where(r => !written.Any(w => w.trace_type == (byte)r.Type && w.argument == r.Id && w.target == (byte)r.Target));
        // Ids follow the position after filtering, so a new good or written row can shift the ids
        // behind it.
        return rows.Select((r, index) => new g_trace
        {
            id = (ushort)(FirstId + index), trace_type = (byte)r.Type, argument = (ushort)r.Id, target = (byte)r.Target, desc = $"ui_trace_soldIn_{r.Target}",
        });

        IEnumerable<(byte, uint, E_g_trace_target)> Rotating(E_g_trace_target store, Func<g_rewards_groupedRandom_items, bool> isSoldThere) =>
            sources.Rows<g_rewards_groupedRandom_items>().Where(isSoldThere).Select(g => (g.reward_type, g.reward_id, store));

        // The sources of a piece of equipment include the stores that sell its fragments.
        IEnumerable<(E_g_trace_type Type, uint Id)> Traces(E_g_reward_type type, uint id) => type switch
        {
            E_g_reward_type.item when shards.TryGetValue(id, out ushort equip) => [(E_g_trace_type.item, id), (E_g_trace_type.hero_equip_special, equip)],
            E_g_reward_type.item when itemTypes.GetValueOrDefault(id) == (byte)E_g_item_type.hero_piece => [(E_g_trace_type.hero_piece, id)],
            E_g_reward_type.item => [(E_g_trace_type.item, id), (E_g_trace_type.item_type, itemTypes.GetValueOrDefault(id))],
            E_g_reward_type.resource => [(E_g_trace_type.resource, id)],
            E_g_reward_type.hero_equip => [(E_g_trace_type.hero_equip_special, id)],
            _ => [],
        };
    }
}
