using System.Text.Json;

namespace Banners.Server;

/// <summary>Rewards that do not fit go to the temporary backpack, and from there on to the mail if they have been earned already.</summary>
public sealed partial class Player
{
    const int SecondsPerWeek = 7 * 24 * 3600, DefaultCapacity = 100;

    /// <summary>How many more of this type fit into its bag.</summary>
    int RoomFor(E_g_reward_type type) => type switch
    {
        E_g_reward_type.hero => Setting(E_g_global_var.max_card_num, int.MaxValue) - State.heros.Count,
        E_g_reward_type.hero_equip => Setting(E_g_global_var.max_hero_equip_cnt, int.MaxValue) - State.hero_equip_l.Count,
        E_g_reward_type.hero_magic_weapon => Setting(E_g_global_var.max_hero_magic_weapon_cnt, int.MaxValue) - State.hero_magic_weapon_l.Count,
        _ => int.MaxValue,
    };

    bool HasRoomFor(E_g_reward_type type) => RoomFor(type) > 0;

    int TempCapacity => Setting(E_g_global_var.temp_item_cnt_max, DefaultCapacity);

    int RoomInTempBackpack => TempCapacity - (IsOver(State.temp.timer) ? 0 : State.temp.items.Count);

    /// <summary>Whether one more of this type fits into its bag or the temporary backpack.</summary>
    public bool CanStore(E_g_reward_type type) => HasRoomFor(type) || RoomInTempBackpack > 0;

    /// <summary>Whether all of it fits into the bags and the temporary backpack.</summary>
    public bool CanStore(cs_rewards rewards)
    {
        return Excess(rewards.heros.Count, E_g_reward_type.hero) + Excess(rewards.hero_equips.Count, E_g_reward_type.hero_equip)
            + Excess(rewards.hero_magic_weapons.Count, E_g_reward_type.hero_magic_weapon) <= Math.Max(RoomInTempBackpack, 0);

        int Excess(int count, E_g_reward_type type) => Math.Max(count - Math.Max(RoomFor(type), 0), 0);
    }

    /// <summary>The whole record of each entry, by the entry's guid: the client is told only type and id.</summary>
    sealed class SetAsideRecords
    {
        /// <summary>As JSON, which can still be read when the records have got other fields. Older saves hold the record's bytes.</summary>
        public Dictionary<uint, JsonElement> Records = [];

        public void Restore(uint entry, IRecord item)
        {
            if (!Records.Remove(entry, out var saved)) return;
            byte[] record = saved.ValueKind is JsonValueKind.String
                ? saved.GetBytesFromBase64()
                : ((IRecord)saved.Deserialize(item.GetType(), Banners.Server.Store.Json)!).ToBytes();
            item.deserialize(new RecordReader(record, 0, record.Length));
        }
    }

    /// <summary>
    /// Grants what the player can't earn again, such as the loot of a battle that he has fought: what fits into neither backpack comes by mail.
    /// </summary>
    public cs_rewards GrantOrMail(cs_rewards rewards)
    {
        var mailed = new cs_rewards();
        var granted = Grant(rewards, mailed);
        if (!RwdUtil.IsEmpty(mailed)) Mailbox.Send(this, E_g_mail_type.gm, "mail_no_room_title", "mail_no_room_content", mailed);
        return granted;
    }

    /// <param name="overflow">Takes what fits into neither backpack. Without it the request is refused, so that nothing is paid for what can't be kept.</param>
    T Store<T>(E_g_reward_type type, ushort id, T item, Func<T, T> receive, List<T>? overflow) where T : IRecord
    {
        if (HasRoomFor(type)) return receive(item);
        if (overflow is null || CanStore(type)) return PutInTempBackpack(type, id, item);
        overflow.Add(item);
        return item;
    }

    T PutInTempBackpack<T>(E_g_reward_type type, ushort id, T item) where T : IRecord
    {
        var entries = State.temp.items;
        var records = Data.Feature<SetAsideRecords>().Records;
        if (IsOver(State.temp.timer))
        {
            entries.Clear();
            State.temp.timer = TimerFor(0);
        }
        Refusal.If(entries.Count >= TempCapacity, cs_error.bags_full);
        foreach (uint gone in records.Keys.Except(entries.Select(e => e.guid)).ToList()) records.Remove(gone);
        entries.Add(new() { guid = ++Data.LastGuid, type = (byte)type, id = id });
        records[Data.LastGuid] = JsonSerializer.SerializeToElement(item, Banners.Server.Store.Json);
        State.temp.timer.dur = server.Now - State.temp.timer.ts + (uint)Setting(E_g_global_var.temp_dur, SecondsPerWeek);
        return item;
    }

    /// <summary>Moves an entry into its bag as it was set aside; false when there is no room.</summary>
    public bool TakeFromTempBackpack(cs_temp_item entry)
    {
        if (!HasRoomFor((E_g_reward_type)entry.type)) return false;
        var rewards = RwdUtil.RwdInfo2CSRwds(entry.type, entry.id, 1);
        var item = rewards.heros.Concat<IRecord>(rewards.hero_equips).Concat(rewards.hero_magic_weapons).FirstOrDefault();
        if (item is { }) Data.Feature<SetAsideRecords>().Restore(entry.guid, item);
        State.temp.items.Remove(entry);
        Grant(rewards);
        return true;
    }
}
