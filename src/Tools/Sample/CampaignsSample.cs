using Banners.Server;

namespace Banners.Tools;

/// <summary>The sample player has passed the first trials, and is two floors below a tower chest.</summary>
static class CampaignsSample
{
    [SampleSetup]
    static void Campaigns(Player player)
    {
        player.State.climb_num = 8;
        foreach (var type in Enum.GetValues<E_g_trial_type>())
            player.State.trials.AddRange([new() { type = (byte)type, index = 1 }, new() { type = (byte)type, index = 2 }]);
    }
}
