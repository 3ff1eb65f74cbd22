/*
 * Builds the comparison steps that turn two versions of a player's state into pushes. Single,
 * Keyed, Stock and Numbers take selectors and return a closure that fits Row, while Resources,
 * Mail and Experience have that signature themselves and serve as rows directly. Whether a record
 * has changed is decided by Same on its serialized bytes, so distinct objects with equal content
 * count as unchanged.
 */
namespace Banners.Server;

static partial class StateChanges
{
    /// <summary>A single record or value: pushed whole when anything in it is different.</summary>
    static Row Single<T>(cs_s_push_type push, Func<cs_player_state, T> part) where T : IRecord => (before, now, player) =>
    {
        if (!Same(part(before), part(now))) player.Push(push, part(now));
    };

    /// <summary>A keyed list. Added entries may have their own push; removals are not sent unless they have one.</summary>
    static Row Keyed<T, TKey>(cs_s_push_type push, Func<cs_player_state, List<T>> part, Func<T, TKey> key,
        cs_s_push_type? removed = null, Func<T, IRecord>? removal = null, cs_s_push_type? added = null, Func<T, IRecord>? change = null)
        where T : IRecord where TKey : notnull => (before, now, player) =>
    {
        // Filled through the indexer, so of several entries with the same key the last one is
        // compared.
        Dictionary<TKey, T> old = [];
        foreach (var entry in part(before)) old[key(entry)] = entry;
        foreach (var entry in part(now))
        {
            // Taking out what is matched leaves the removed entries in old. With keys 1 and 2
            // before and 2 and 3 now, 2 is compared, 3 is new and 1 stays behind for the removal
            // push.
            bool isKnown = old.Remove(key(entry), out var was);
            if (!isKnown || !Same(was!, entry)) player.Push(isKnown ? push : added ?? push, change?.Invoke(entry) ?? entry);
        }
        if (removed is not { } gone) return;
        foreach (var entry in old.Values) player.Push(gone, removal!(entry));
    };

    /// <summary>
    /// A list that is replaced as a whole, such as the goods of a shop: pushes changed entries one by one, or everything when others have taken their place.
    /// </summary>
    static Row Stock<T>(cs_s_push_type all, Func<cs_player_state, IRecord> shop, cs_s_push_type one, Func<cs_player_state, List<T>> goods, Func<T, ulong> guid)
        where T : IRecord => (before, now, player) =>
    {
        // The order counts too: the same guids in another sequence push the whole shop. Otherwise
        // the keys agree, so Keyed finds neither additions nor removals.
        if (!goods(before).Select(guid).SequenceEqual(goods(now).Select(guid))) player.Push(all, shop(now));
        else Keyed(one, goods, guid)(before, now, player);
    };

    /// <summary>An append-only list; each new number is pushed.</summary>
    static Row Numbers(cs_s_push_type push, Func<cs_player_state, List<byte>> part) => (before, now, player) =>
    {
        foreach (byte number in part(now).Except(part(before))) player.Push(push, new cs_uint8 { value = number });
    };

    static void Resources(cs_player_state before, cs_player_state now, Player player)
    {
        List<cs_resource> changed = [];
        // A type whose balance is null now is skipped, even if it had one before.
        foreach (var type in Enum.GetValues<E_g_res_type>())
            if (Player.Balance(now, type) is { } value && value != Player.Balance(before, type)) changed.Add(new() { type = (byte)type, value = value });
        if (changed.Count > 0) player.Push(cs_s_push_type.update_resource, new cs_resource_list { l = changed });
    }

    static void Mail(cs_player_state before, cs_player_state now, Player player)
    {
        row(false, cs_s_push_type.new_mail, cs_s_push_type.update_mail, cs_s_push_type.delete_mail);
        row(true, cs_s_push_type.new_global_mail, cs_s_push_type.global_mail_update, cs_s_push_type.global_mail_delete);

        // Global mails are keyed by global_mail_guid and the others by guid, so the two kinds are
        // diffed separately, with their own pushes.
        void row(bool isGlobal, cs_s_push_type added, cs_s_push_type changed, cs_s_push_type removed) =>
            Keyed(changed, s => s.mails.mails.FindAll(m => m.global_mail_guid != 0 == isGlobal), id,
                removed, m => new cs_ulong { ul = id(m) }, added)(before, now, player);

        static ulong id(cs_mail m) => m.global_mail_guid != 0 ? m.global_mail_guid : m.guid;
    }

    static void Experience(cs_player_state before, cs_player_state now, Player player)
    {
        var (from, to) = (before.player_info.level, now.player_info.level);
        if (from == to && before.player_exp == now.player_exp) return;
        long gained = (long)now.player_exp - before.player_exp;
        // Adds the cost of the levels passed. From level 3 with 50 to level 5 with 10, at costs of
        // 100 and 200, the gain is -40 + 100 + 200 = 260. A net loss is sent as 0.
        for (byte level = from; level < to; level++) gained += player.Server.Tables.g_player_level_k[level].need_exp;
        player.Push(cs_s_push_type.update_player_exp, new cs_player_add_exp
        {
            player_level_from = from, player_exp_from = before.player_exp, player_level_to = to,
            player_exp_to = now.player_exp, add_player_exp = (uint)Math.Max(gained, 0),
        });
    }

    public static bool Same(IRecord a, IRecord b) => a.ToBytes().AsSpan().SequenceEqual(b.ToBytes());

    /// <summary>
    /// The copy goes through bytes, so it shares no nested record with the source.
    /// </summary>
    public static T Copy<T>(T record) where T : class, IRecord, new()
    {
        var copy = new T();
        byte[] bytes = record.ToBytes();
        copy.deserialize(new RecordReader(bytes, 0, bytes.Length));
        return copy;
    }
}
