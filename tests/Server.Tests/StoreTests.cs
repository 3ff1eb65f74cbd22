using System.Text.Json;

namespace Banners.Server;

public sealed class StoreTests
{
    public sealed class Purse
    {
        public int Coins;
    }

    static Purse Of(Store store, string name) => store.Get<Purse>(name);

    /// <summary>Money moves between two accounts; the disk fails after every possible number of steps, with every kind of partial write.</summary>
    [Fact]
    public void ACrashAtAnyMomentLeavesAllOfACommitOrNothing()
    {
        var seen = new HashSet<string>();
        for (int seed = 0; seed < 50; seed++)
            for (int steps = 0; steps < 16; steps++)
            {
                var disk = new SimulatedDisk(new(seed));
                var store = new Store(disk);
                (Of(store, "a").Coins, Of(store, "b").Coins) = (100, 1);
                store.Commit();

                Of(store, "a").Coins -= 30;
                Of(store, "b").Coins += 30;
                disk.FailsAfter = steps;
                bool isConfirmed = true;
                try
                {
                    store.Commit();
                }
                catch (DiskFailure)
                {
                    isConfirmed = false;
                }
                disk.Crash();

                var after = new Store(disk);
                string result = $"{Of(after, "a").Coins} {Of(after, "b").Coins}";
                Assert.True(result == "70 31" || !isConfirmed && result == "100 1", $"{result} after {steps} steps with seed {seed}");
                seen.Add($"{isConfirmed} {result}");
            }
        Assert.Equal(["False 100 1", "False 70 31", "True 70 31"], seen.Order());
    }

    [Fact]
    public void ARollbackForgetsEverythingSinceTheLastCommit()
    {
        var store = new Store(new SimulatedDisk(new(1)));
        Of(store, "a").Coins = 5;
        store.Commit();
        Of(store, "a").Coins = 6;
        Of(store, "new").Coins = 7;
        store.Rollback();
        Assert.Equal((5, 0), (Of(store, "a").Coins, Of(store, "new").Coins));
        store.Rollback();
        Assert.False(store.Exists("new"));
        Assert.Empty(store.Commit());
    }

    [Fact]
    public void APlayerIsSavedWithAllFeatureData()
    {
        var data = new PlayerData { State = { money = 9, heros = [new() { guid = ulong.MaxValue, id = 3, destiny_list = [new() { value = 2 }] }] } };
        data.Feature<Purse>().Coins = 4;
        var read = JsonSerializer.Deserialize<PlayerData>(JsonSerializer.Serialize(data, Store.Json), Store.Json)!;
        Assert.True(StateChanges.Same(data.State, read.State));
        Assert.Equal(4, read.Feature<Purse>().Coins);
    }
}
