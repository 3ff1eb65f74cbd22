namespace Banners.Content;

/// <summary>Each level's chest holds coins, a pass or city also destiny stones; twice as much on the hard expedition.</summary>
sealed class ExpeditionBoxes : Curve<g_rewards>
{
    const uint DestinyStone = 303;

    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        foreach (var level in sources.Rows<g_expedition_battle>())
        {
            yield return Story.Reward(level.rewards_id, 1, E_g_reward_type.resource, (uint)E_g_res_type.money, (1000 + 200 * level.index) * level.type);
            if (level.is_big == 1) yield return Story.Reward(level.rewards_id, 2, E_g_reward_type.item, DestinyStone, (1 + level.index / 6) * level.type);
        }
    }
}
