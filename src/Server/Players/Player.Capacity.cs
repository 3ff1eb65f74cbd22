namespace Banners.Server;

/// <summary>Rewards that do not fit go to the temporary backpack.</summary>
public sealed partial class Player
{
    const int SecondsPerWeek = 7 * 24 * 3600, DefaultCapacity = 100;

    bool HasRoomFor(E_g_reward_type type) => type switch
    {
        E_g_reward_type.hero => State.heros.Count < Setting(E_g_global_var.max_card_num, int.MaxValue),
        E_g_reward_type.hero_equip => State.hero_equip_l.Count < Setting(E_g_global_var.max_hero_equip_cnt, int.MaxValue),
        E_g_reward_type.hero_magic_weapon => State.hero_magic_weapon_l.Count < Setting(E_g_global_var.max_hero_magic_weapon_cnt, int.MaxValue),
        _ => true,
    };

    int TempCapacity => Setting(E_g_global_var.temp_item_cnt_max, DefaultCapacity);

    /// <summary>Whether one more of this type fits into its bag or the temporary backpack.</summary>
    public bool CanStore(E_g_reward_type type) => HasRoomFor(type) || IsOver(State.temp.timer) || State.temp.items.Count < TempCapacity;

    /// <summary>The whole record of each entry, by the entry's guid: the client is told only type and id.</summary>
    sealed class SetAsideRecords
    {
        public Dictionary<uint, byte[]> Records = [];
    }

    /// <summary>Refuses the request when the temporary backpack is full too, so that nothing is paid for what can't be kept.</summary>
    T PutInTempBackpack<T>(E_g_reward_type type, ushort id, T item) where T : IRecord
    {
        var entries = State.temp.items;
        var records = Data.Feature<SetAsideRecords>().Records;
        if (IsOver(State.temp.timer)) entries.Clear();
        Refusal.If(entries.Count >= TempCapacity);
        foreach (uint gone in records.Keys.Except(entries.Select(e => e.guid)).ToList()) records.Remove(gone);
        entries.Add(new() { guid = ++Data.LastGuid, type = (byte)type, id = id });
        records[Data.LastGuid] = [.. StateChanges.Bytes(item)];
        State.temp.timer = TimerFor(Setting(E_g_global_var.temp_dur, SecondsPerWeek));
        return item;
    }

    /// <summary>Moves an entry into its bag as it was set aside; false when there is no room.</summary>
    public bool TakeFromTempBackpack(cs_temp_item entry)
    {
        if (!HasRoomFor((E_g_reward_type)entry.type)) return false;
        var rewards = RwdUtil.RwdInfo2CSRwds(entry.type, entry.id, 1);
        var item = rewards.heros.Concat<IRecord>(rewards.hero_equips).Concat(rewards.hero_magic_weapons).FirstOrDefault();
        if (Data.Feature<SetAsideRecords>().Records.Remove(entry.guid, out byte[]? record)) item?.deserialize(new RecordReader(record, 0, record.Length));
        State.temp.items.Remove(entry);
        Grant(rewards);
        return true;
    }
}
