namespace Banners;

/// <summary>The battle's possible rewards, for preview.</summary>
public sealed partial class StoryBattleState
{
    const byte HeroIsLocked = 1;

    public uint separateRandomId => battle.separateRandom_id;

    public List<g_rewards_separateRandom> separateRandomInfo => [.. GameMgr.inst.g_rewards_separateRandom_k.Values.Where(r => r.id == separateRandomId)];

    public cs_rewards rewardsWithoutFirst
    {
        get
        {
            var rewards = new cs_rewards();
            foreach (var drop in separateRandomInfo) RwdUtil.AddReward(rewards, drop.reward_type, drop.reward_id, drop.reward_num, HeroIsLocked);
            return rewards;
        }
    }

    /// <summary>Includes the first-win rewards until the battle has been won.</summary>
    public cs_rewards rewardsInfo =>
        CombineCSRewards(rewardsWithoutFirst, star == 0 && battle.rewards_id_first != 0 ? RwdUtil.RwdId2CSRwds(battle.rewards_id_first) : null);

    /// <summary>Sums stackable rewards; non-stackable ones are added only if missing.</summary>
    public static cs_rewards CombineCSRewards(cs_rewards rwds, cs_rewards? firstRwds)
    {
        if (firstRwds is null) return rwds;
        RwdUtil.AddStacks(rwds, firstRwds);
        foreach (var hero in firstRwds.heros)
            if (!rwds.heros.Exists(h => h.id == hero.id)) rwds.heros.Add(new() { id = hero.id, is_lock = hero.is_lock });
        foreach (var equipment in firstRwds.equipments)
            if (!rwds.equipments.Exists(e => e.equip_id == equipment.equip_id)) rwds.equipments.Add(new() { equip_id = equipment.equip_id });
        foreach (var treasure in firstRwds.hero_magic_weapons)
            if (!rwds.hero_magic_weapons.Exists(w => w.id == treasure.id)) rwds.hero_magic_weapons.Add(new() { id = treasure.id });
        return rwds;
    }
}
