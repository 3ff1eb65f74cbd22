/*
 * Collects what the battle may give, for display only. The table rows that share its
 * separateRandom_id form the usual rewards, and the first-win rewards are added while star is 0.
 */
namespace Banners;

/// <summary>The battle's possible rewards, for preview.</summary>
public sealed partial class StoryBattleState
{
    const byte HeroIsLocked = 1;

    public uint separateRandomId => battle.separateRandom_id;

    /// <summary>
    /// Several rows may share the id; the whole table is searched on each read.
    /// </summary>
    public List<g_rewards_separateRandom> separateRandomInfo => [.. GameMgr.inst.g_rewards_separateRandom_k.Values.Where(r => r.id == separateRandomId)];

    public cs_rewards rewardsWithoutFirst
    {
        get
        {
            var rewards = new cs_rewards();
            // Each row is listed with its full reward_num.
            foreach (var drop in separateRandomInfo) RwdUtil.AddReward(rewards, drop.reward_type, drop.reward_id, drop.reward_num, HeroIsLocked);
            return rewards;
        }
    }

    /// <summary>Includes the first-win rewards until the battle has been won.</summary>
    public cs_rewards rewardsInfo =>
        star != 0 ? rewardsWithoutFirst : RwdUtil.CombineCSRewards(rewardsWithoutFirst, RwdUtil.RwdId2CSRwds(battle.rewards_id_first));
}
