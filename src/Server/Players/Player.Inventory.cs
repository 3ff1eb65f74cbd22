namespace Banners.Server;

/// <summary>Charging and granting: the only way for handlers to change balances, items and heroes.</summary>
public sealed partial class Player
{
    /// <summary>The balance of a currency; null for a type that players do not hold.</summary>
    public static uint? Balance(cs_player_state s, E_g_res_type type) => type switch
    {
        E_g_res_type.money => s.money,
        E_g_res_type.diamond => s.diamond,
        E_g_res_type.piece_coin => s.piece_coin,
        E_g_res_type.hero_skill_coin => s.hero_skill_coin,
        E_g_res_type.recruit_coin => s.recruit_coin,
        E_g_res_type.jueZhan_coin => s.jueZhan_coin,
        E_g_res_type.diamond_real => s.diamond_real,
        E_g_res_type.alliance_coin => s.alliance_coin,
        E_g_res_type.climb_coin => s.climb_coin,
        E_g_res_type.permanent_draw_coin => s.permanent_draw_coin,
        E_g_res_type.diamondReal_draw_coin => s.diamondReal_draw_coin,
        _ => null,
    };

    static void SetBalance(cs_player_state s, E_g_res_type type, uint value) => _ = type switch
    {
        E_g_res_type.money => s.money = value,
        E_g_res_type.diamond => s.diamond = value,
        E_g_res_type.piece_coin => s.piece_coin = value,
        E_g_res_type.hero_skill_coin => s.hero_skill_coin = value,
        E_g_res_type.recruit_coin => s.recruit_coin = value,
        E_g_res_type.jueZhan_coin => s.jueZhan_coin = value,
        E_g_res_type.diamond_real => s.diamond_real = value,
        E_g_res_type.alliance_coin => s.alliance_coin = value,
        E_g_res_type.climb_coin => s.climb_coin = value,
        E_g_res_type.permanent_draw_coin => s.permanent_draw_coin = value,
        E_g_res_type.diamondReal_draw_coin => s.diamondReal_draw_coin = value,
        _ => throw new Refusal(cs_error.invalid_xxx),
    };

    public uint Balance(E_g_res_type type) => Balance(State, type) ?? 0;

    /// <summary>Refuses the request when the balance is too small.</summary>
    public void Pay(E_g_res_type type, long price)
    {
        Deposit(type, price);
        if (type is E_g_res_type.diamond or E_g_res_type.diamond_real) Track(TrackedAction.DiamondsSpent, price);
    }

    /// <summary>Takes what may be given back, such as a bid. The caller tracks diamonds as spent once they are.</summary>
    public void Deposit(E_g_res_type type, long price)
    {
        Refusal.If(price < 0 || Balance(type) < price, type is E_g_res_type.diamond ? cs_error.diamond_not_enough : cs_error.invalid_xxx);
        if (price > 0) SetBalance(State, type, (uint)(Balance(type) - price));
    }

    public void Receive(E_g_res_type type, long amount)
    {
        uint max = server.Tables.g_res_type_k.TryGetValue((byte)type, out var row) && row.max_value > 0 ? row.max_value : uint.MaxValue;
        SetBalance(State, type, (uint)Math.Clamp(Balance(type) + amount, 0, max));
    }

    /// <summary>Pays in this currency, or in paid diamonds where diamonds are short.</summary>
    public void PayWithFallback(E_g_res_type type, long price) =>
        Pay(type is E_g_res_type.diamond && Balance(type) < price ? E_g_res_type.diamond_real : type, price);

    public uint CountOf(ushort item) => State.items.Find(i => i.id == item)?.count ?? 0;

    /// <summary>Refuses the request when there are too few.</summary>
    public void PayItem(ushort item, long count)
    {
        Refusal.If(count < 0 || CountOf(item) < count);
        if (count == 0) return;
        var held = State.items.Find(i => i.id == item)!;
        held.count -= (uint)count;
        if (held.count == 0) State.items.Remove(held);
    }

    public void ReceiveItem(ushort item, uint count)
    {
        if (count == 0) return;
        if (State.items.Find(i => i.id == item) is { } held) held.count = (uint)Math.Min((ulong)held.count + count, uint.MaxValue);
        else State.items.Add(new() { id = item, count = count });
    }

    /// <summary>Grants a new hero with default values.</summary>
    public cs_hero ReceiveHero(ushort id) => Receive(new cs_hero { id = id });

    public cs_hero_equip ReceiveEquip(ushort id) => Receive(new cs_hero_equip { id = id });

    public cs_hero_magic_weapon ReceiveTreasure(ushort id) => Receive(new cs_hero_magic_weapon { id = id });

    /// <summary>A copy with its lock and all its training, but without gear. What a table's reward leaves empty is filled in.</summary>
    public cs_hero NewHero(cs_hero given)
    {
        var hero = StateChanges.Copy(given);
        var row = server.Tables.g_hero_k[given.id];
        hero.guid = NewGuid();
        hero.level = Math.Max(hero.level, (byte)1);
        hero.equip_l.Clear();
        hero.weapon_l.Clear();
        int slots = server.Tables.g_hero_rarity_k.TryGetValue(row.init_rarity, out var rarity) ? rarity.passively_skill_cnt : 0;
        for (int slot = hero.passively_skill_l.Count; slot < slots; slot++)
            hero.passively_skill_l.Add(slot == 0 && row.passively_skill != 0 ? new() { skill_id = row.passively_skill, skill_level = 1 } : new());
        return hero;
    }

    cs_hero Receive(cs_hero given)
    {
        var hero = NewHero(given);
        State.heros.Add(hero);
        if (!State.hero_gather_record.Contains(hero.id)) State.hero_gather_record.Add(hero.id);
        return hero;
    }

    cs_hero_equip Receive(cs_hero_equip given)
    {
        var equip = StateChanges.Copy(given);
        equip.guid = NewGuid();
        equip.inlay_level = Math.Max(equip.inlay_level, (byte)1);
        State.hero_equip_l.Add(equip);
        return equip;
    }

    cs_hero_magic_weapon Receive(cs_hero_magic_weapon given)
    {
        var treasure = StateChanges.Copy(given);
        treasure.guid = NewGuid();
        treasure.level = Math.Max(treasure.level, (byte)1);
        State.hero_magic_weapon_l.Add(treasure);
        return treasure;
    }

    /// <summary>An id that is unique on this server.</summary>
    public ulong NewGuid() => (ulong)id << 32 | ++Data.LastGuid;
}
