/*
 * Checks that ids in one table lead to rows in another. ReferenceRule finds the columns to check
 * through References.Table, ItemUseRule goes by a fixed list of item types, and RewardRule looks
 * at whatever RewardRule.All recognizes as a reward by its column names. All three read columns
 * through RowFormat and widen the values to long, so that number types of any size can be
 * compared.
 */
using System.Globalization;

namespace Banners.Content;

/// <summary>Foreign keys: a column that refers to another table names an existing row; 0 means none.</summary>
sealed class ReferenceRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        // The ids of a target are read once and then shared by all columns that refer to it.
        var keys = new Dictionary<string, HashSet<long>>();
        foreach (string table in content.Sources.Tables)
        {
            var format = content.Sources.Format(table);
            foreach (var column in format.Columns.Where(c => c.FieldType != typeof(string)))
            {
                // Columns without a target are skipped, and so are those whose target is their own
                // table.
                if (References.Table(table, column.Name) is not { } target || target == table) continue;
                if (!keys.TryGetValue(target, out var known)) keys[target] = known = [.. content.Ids(target)];
                foreach (var row in content.Sources.Rows(table))
                {
                    long value = Convert.ToInt64(column.GetValue(row.Row), CultureInfo.InvariantCulture);
                    // Besides 0, the largest uint, 4,294,967,295, also stands for no reference.
                    if (value != 0 && value != uint.MaxValue && !known.Contains(value))
                        content.ReportError(row.Location, $"{table}.{column.Name}: there is no {target} {value}");
                }
            }
        }
    }
}

/// <summary>Items that do nothing without a row of another table have one.</summary>
sealed class ItemUseRule : IContentRule
{
    /// <summary>
    /// An item of the type needs its id in the given column of the table. Several types can share a
    /// table, as the energy items do, and then a row for any of them satisfies the check.
    /// </summary>
    static readonly (E_g_item_type Type, string Table, string Column)[] uses_ =
    [
        (E_g_item_type.itembox, "g_itembox", "item_id"), (E_g_item_type.vip_exp, "g_item_vip", "item_id"),
        (E_g_item_type.rob_anti, "g_rob_anti", "item_id"), (E_g_item_type.riding_upgrade, "g_riding_levelup_consume_item", "item_id"),
        (E_g_item_type.player_energy_pve, "g_energy_type", "item_id"), (E_g_item_type.player_energy_pvp, "g_energy_type", "item_id"),
        (E_g_item_type.juezhan_flag, "g_energy_type", "item_id"), (E_g_item_type.alliance_task_item, "g_alliance_task_item", "item_id"),
        (E_g_item_type.hero_piece, "g_hero", "id"), (E_g_item_type.hero_equip_piece, "g_hero_equip", "piece_item_id"),
        (E_g_item_type.hero_magic_weapon_piece, "g_hero_magic_weapon_piece", "piece_item_id"), (E_g_item_type.mount_piece, "g_mount", "piece_item_id"),
    ];

    public void Check(ContentCheck content)
    {
        foreach (var (type, table, column) in uses_)
        {
            // The column is looked up by name at run time, so an entry in uses_ must match the
            // table's column exactly.
            var field = content.Sources.Format(table).Column(column);
            var usable = content.Sources.Rows(table).Select(row => Convert.ToInt64(field.GetValue(row.Row), CultureInfo.InvariantCulture)).ToHashSet();
            foreach (var (item, location) in content.Rows<g_item>().Where(i => i.Row.type == (byte)type))
                content.Require(usable.Contains(item.id), location, $"g_item: {item.id} needs a row in {table}");
        }
    }
}

/// <summary>Every reward's type, id and amount are valid.</summary>
sealed class RewardRule : IContentRule
{
    /// <summary>
    /// Ids are checked only for the types listed here; a reward of another type is checked for its
    /// amount alone. A new type with a table of its own needs an entry.
    /// </summary>
    static readonly Dictionary<E_g_reward_type, string> things_ = new()
    {
        [E_g_reward_type.item] = "g_item", [E_g_reward_type.hero] = "g_hero", [E_g_reward_type.resource] = "g_res_type",
        [E_g_reward_type.player_equipment] = "g_player_equipment", [E_g_reward_type.hero_equip] = "g_hero_equip",
        [E_g_reward_type.hero_magic_weapon] = "g_hero_magic_weapon", [E_g_reward_type.title] = "g_title", [E_g_reward_type.mount] = "g_mount",
    };

    public void Check(ContentCheck content)
    {
        var known = things_.ToDictionary(t => t.Key, t => content.Ids(t.Value).ToHashSet());
        foreach (var (table, row, type, id, amount) in All(content))
        {
            // things_[type] can't fail here, because known has the same keys.
            if (known.TryGetValue(type, out var ids) && !ids.Contains(id))
                content.ReportError(row.Location, $"{table}: there is no {things_[type]} {id} to give");
            content.Require(amount > 0, row.Location, $"{table}: gives nothing");
        }
    }

    /// <summary>Everything that a row of any table gives or sells.</summary>
    public static IEnumerable<(string Table, SourceRow Row, E_g_reward_type Type, long Id, long Amount)> All(ContentCheck content)
    {
        foreach (string table in content.Sources.Tables)
        {
            var format = content.Sources.Format(table);
            // A table can have several rewards per row, each with its own prefix. Cutting "type"
            // off the name leaves the stem for its companions: "reward_type" leads to "reward_id"
            // and "reward_num".
            foreach (string kind in format.Columns.Select(c => c.Name).Where(c => c.EndsWith("reward_type", StringComparison.Ordinal)))
            {
                // Tables such as g_mall have no such companions and use "template_id" and "num"
                // instead. Id and amount fall back separately.
                string thing = format.Has(kind[..^4] + "id") ? kind[..^4] + "id" : "template_id";
                string amount = format.Has(kind[..^4] + "num") ? kind[..^4] + "num" : "num";
                foreach (var row in content.Sources.Rows(table))
                {
                    long Value(string column) => Convert.ToInt64(format.Column(column).GetValue(row.Row), CultureInfo.InvariantCulture);
                    // A type of 0 marks an unused reward, so its id and amount are not looked at.
                    if (Value(kind) != 0) yield return (table, row, (E_g_reward_type)Value(kind), Value(thing), Value(amount));
                }
            }
        }
    }
}
