namespace Banners;

/// <summary>One builder for each source of rewards. Several can fill one window: they add to each other's sections.</summary>
public sealed partial class Loots
{
    public void InitBy_Item(cs_item itemSta) => Section(LootType.rewards).items.Add(new ListingRwd(itemSta));

    public void InitBy_Hero(List<ushort> heros) => AddListed(E_g_reward_type.hero, heros);
    public void InitBy_Hero(ushort heroId) => AddListed(E_g_reward_type.hero, [heroId]);
    public void InitBy_PlayerEquip(List<ushort> ids) => AddListed(E_g_reward_type.player_equipment, ids);
    public void InitBy_PlayerEquip(ushort id) => AddListed(E_g_reward_type.player_equipment, [id]);
    public void InitBy_HeroEquip(List<ushort> ids) => AddListed(E_g_reward_type.hero_equip, ids);
    public void InitBy_HeroEquip(ushort id) => AddListed(E_g_reward_type.hero_equip, [id]);
    public void InitBy_HeroTreasure(List<ushort> ids) => AddListed(E_g_reward_type.hero_magic_weapon, ids);
    public void InitBy_HeroTreasure(ushort id) => AddListed(E_g_reward_type.hero_magic_weapon, [id]);

    public void InitBy_Resource(cs_resource resSta) => Section(LootType.rewards).AddShowType_Resources((E_g_res_type)resSta.type, resSta.value);

    public void InitBy_Energy(uint value_, E_g_energy_type type_) => Section(LootType.rewards).AddShowType_Energy(type_, value_);

    public void InitBy_Rewards(cs_rewards r, bool overlap, bool dontShowHeroAnim) => AddLootTypesByCSRewards(r, null, overlap, dontShowHeroAnim);

    /// <summary>The battle's result window lists the rewards itself.</summary>
    public void InitBy_BattleRewards(cs_rewards r)
    {
        ConvertCsRewardToLvUp(Section(LootType.playerLvUp), r);
        ConvertCsRewardToHeros(Section(LootType.heroCard), r);
    }

    public void InitBy_DrawCard(cs_rewards r) => AddLootTypesByCSRewards(r, new Rewards_Loot(LootType.drawCard), false, false);

    public void InitBy_RoutineCoin(cs_routine_reward r) =>
        AddLootTypesByCSRewards(r.rwds, new Rewards_Loot(LootType.rewards) { dailyCoin = r.routine_score }, true, false);

    public void InitBy_WorldBoss(cs_rewards rwdSta)
    {
        if (RwdUtil.IsEmpty(rwdSta)) Log.Error("cs_rewards is null");
        else AddLootTypesByCSRewards(rwdSta, new Rewards_Loot(LootType.killworldBoss), true, false);
    }

    /// <summary>The update tells by how much the best rank has risen.</summary>
    public void InitBy_Arena(cs_arena_rank_update r)
    {
        uint highest = GameMgr.inst.playerState.arenaState.highest_rank;
        var section = new Rewards_Loot(LootType.arenaRankNewHis);
        section.ArenaNewHeightest(highest, highest + r.highest_rank);
        AddLootTypesByCSRewards(r.rwds, section, true, false);
    }

    public void InitByVIPExp(uint addedExp, byte fromLevel)
    {
        var ps = GameMgr.inst.playerState;
        if (addedExp == 0 || fromLevel >= ps.maxVIPLevel) return;
        AddShowType(new Rewards_Loot(LootType.VIPEXP) { vipExp = addedExp, vipLevelFrom = fromLevel, vipLevelTo = ps.playerInfo.vip });
    }

    public void AddLootTypesByCSRewards(cs_rewards r, Rewards_Loot? aloneType, bool isOverlapExpCard, bool dontShowHeroAnim)
    {
        if (aloneType is not null) AddShowType(aloneType);
        var target = aloneType ?? Section(LootType.rewards);
        if (isOverlapExpCard) r = RwdUtil.Combine(r);
        ConvertCsRewardToRewards(target, r, isOverlapExpCard);
        ConvertCsRewardToLvUp(Section(LootType.playerLvUp), r);
        if (!dontShowHeroAnim) ConvertCsRewardToHeros(target.lootType is LootType.drawCard ? target : Section(LootType.heroCard), r);
    }

    public static void ConvertCsRewardToRewards(Rewards_Loot target, cs_rewards r, bool isOverlapExpCard)
    {
        target.exp += r.player_exp;
        foreach (var res in r.resources)
            if (res.type is (byte)E_g_res_type.money) target.money += res.value;
        foreach (var energy in r.energy) target.AddShowType_Energy((E_g_energy_type)energy.type, energy.value);
        target.items.AddRange(RwdUtil.ToListingRwd(r, false, isOverlapExpCard));
    }

    public static void ConvertCsRewardToLvUp(Rewards_Loot target, cs_rewards r)
    {
        target.exp += r.player_exp;
        target.playerLvUp.Clear();
        for (int level = RwdUtil.CalcChangeFromLevel(target.exp) + 1; level <= GameMgr.inst.playerState.playerInfo.level; level++)
            target.playerLvUp.Add((byte)level);
    }

    /// <summary>Rare heroes get a card reveal animation; experience heroes do not.</summary>
    public static void ConvertCsRewardToHeros(Rewards_Loot target, cs_rewards r)
    {
        foreach (var hero in r.heros)
            if (hero.id != 0 && GameMgr.inst.g_hero_k[hero.id] is { init_rarity: > 3, type: (byte)E_g_hero_type.normal })
                target.heros.Add(new HeroState(hero, GameMgr.inst.playerState));
    }

    void AddListed(E_g_reward_type type, IEnumerable<ushort> ids)
    {
        var rwds = new cs_rewards();
        foreach (ushort id in ids) RwdUtil.AddRwdToRwds((byte)type, id, 1, rwds, 1);
        foreach (var hero in rwds.heros) hero.level = 1;
        Section(LootType.rewards).items.AddRange(RwdUtil.ToListingRwd(rwds, false, rwds.heros.Count > 1));
        if (type is E_g_reward_type.hero) ConvertCsRewardToHeros(Section(LootType.heroCard), rwds);
    }

    Rewards_Loot Section(LootType type)
    {
        if (!dic_rewards.ContainsKey(type)) AddShowType(new Rewards_Loot(type));
        return dic_rewards[type];
    }
}
