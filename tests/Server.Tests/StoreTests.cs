/*
 * Tests Store, which keeps named objects as JSON files with a checksum and a backup, on a
 * SimulatedDisk that can fail after a number of steps, crash, or have its files altered. Most of
 * the work follows one path: change objects through Of, commit, harm the disk, then open a second
 * Store on the same disk. The second one is needed because the first still holds its objects in
 * memory and would hide what the disk has lost.
 */
using System.Text.Json;

namespace Banners.Server;

public sealed class StoreTests
{
    public sealed class Purse
    {
        /// <summary>
        /// A field, which System.Text.Json leaves out by default, so Store.Json has to include
        /// fields.
        /// </summary>
        public int Coins;
    }

    /// <summary>
    /// Gives the live object, which Commit saves as it then stands; an unknown name gives a new one
    /// with 0 coins.
    /// </summary>
    static Purse Of(Store store, string name) => store.Get<Purse>(name);

    /// <summary>Money moves between two accounts; the disk fails after every possible number of steps, with every kind of partial write.</summary>
    [Fact]
    public void A_crash_at_any_moment_leaves_all_of_a_commit_or_nothing()
    {
        // Collects the outcomes, so that the end of the test can show that the sweep reached each
        // of them.
        var seen = new HashSet<string>();
        for (int seed = 0; seed < 50; seed++)
            for (int steps = 0; steps < 20; steps++)
            {
                var disk = new SimulatedDisk(new(seed));
                var store = new Store(disk);
                (Of(store, "a").Coins, Of(store, "b").Coins) = (100, 1);
                store.Commit();

                Of(store, "a").Coins -= 30;
                Of(store, "b").Coins += 30;
                // Set after the first commit, so only the transfer is interrupted.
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
                // The crash follows successful commits too: what was confirmed must not depend on
                // later writes.
                disk.Crash();

                var after = new Store(disk);
                string result = $"{Of(after, "a").Coins} {Of(after, "b").Coins}";
                // The new state is always allowed, the old one only if the commit was not
                // confirmed. A mixture such as 70 1 fails, as money would be lost.
                Assert.True(result == "70 31" || !isConfirmed && result == "100 1", $"{result} after {steps} steps with seed {seed}");
                seen.Add($"{isConfirmed} {result}");
            }
        // False 70 31 is a commit that failed after it could already be completed from the disk.
        // Without this check, a sweep of too few steps would pass unnoticed.
        Assert.Equal(["False 100 1", "False 70 31", "True 70 31"], seen.Order());
    }

    /// <summary>A confirmed commit, then a power cut at once.</summary>
    [Fact]
    public void What_a_commit_has_confirmed_survives_a_power_cut()
    {
        for (int seed = 0; seed < 50; seed++)
        {
            var disk = new SimulatedDisk(new(seed));
            for (int coins = 1; coins <= 6; coins++)
            {
                var store = new Store(disk);
                Of(store, "a").Coins = coins;
                // Commits of one file thus alternate with commits of two, and b keeps its older
                // value in between.
                if (coins % 3 == 0) Of(store, "b").Coins = coins;
                store.Commit();
                disk.Crash();
                var after = new Store(disk);
                // Integer division gives the last multiple of 3: after 5 coins, a holds 5 and b
                // holds 3.
                Assert.Equal((coins, coins / 3 * 3), (Of(after, "a").Coins, Of(after, "b").Coins));
                Assert.Empty(after.Damaged);
            }
        }
    }

    [Fact]
    public void A_flipped_bit_anywhere_is_repaired_from_the_backup()
    {
        var disk = new SimulatedDisk(new(1));
        var store = new Store(disk);
        Of(store, "a").Coins = 5;
        store.Commit();
        disk.FlushAll();
        byte[] good = disk.Files["a.json"];
        // Covers the whole file, the checksum line as well as the JSON.
        for (int bit = 0; bit < good.Length * 8; bit++)
        {
            disk.Files["a.json"] = Flip(good, bit);
            var after = new Store(disk);
            Assert.Equal(5, Of(after, "a").Coins);
            Assert.Equal([new("a.json", IsLost: false)], after.Damaged);
            // Reading has also put the good content back in place of the damaged file.
            Assert.Equal(good, disk.Read("a.json"));
            disk.FlushAll();
        }
    }

    /// <summary>The process died between writing the journal and replacing the files.</summary>
    [Fact]
    public void A_flipped_bit_in_the_journal_destroys_no_file()
    {
        var disk = new SimulatedDisk(new(1));
        var store = new Store(disk);
        (Of(store, "a").Coins, Of(store, "b").Coins) = (100, 1);
        store.Commit();
        disk.FlushAll();
        var before = disk.Files.ToDictionary();
        (Of(store, "a").Coins, Of(store, "b").Coins) = (70, 31);
        // Four steps get the journal written but neither file replaced. The number depends on the
        // order of disk operations in Commit and has to change with it.
        disk.FailsAfter = 4;
        Assert.Throws<DiskFailure>(() => store.Commit());
        // Turns the failure off again, so that the stores below can work.
        disk.FailsAfter = -1;
        byte[] journal = disk.Files["commit.json"];
        for (int bit = 0; bit < journal.Length * 8; bit++)
        {
            // Each round starts from the same disk: the files of the first commit and a journal
            // with one wrong bit.
            disk.FlushAll();
            disk.Files.Clear();
            foreach (var (name, content) in before) disk.Files[name] = content;
            disk.Files["commit.json"] = Flip(journal, bit);
            var after = new Store(disk);
            // A damaged journal is dropped as a whole. It counts as lost, while the files keep
            // their old values.
            Assert.Equal((100, 1), (Of(after, "a").Coins, Of(after, "b").Coins));
            Assert.Equal([new("commit.json", IsLost: true)], after.Damaged);
        }
    }

    static byte[] Flip(byte[] content, int bit)
    {
        // Works on a copy, since the callers flip the same content again. Bit 10 is bit 2 of byte
        // 1, which is XORed with 4.
        byte[] flipped = [.. content];
        flipped[bit / 8] ^= (byte)(1 << bit % 8);
        return flipped;
    }

    [Fact]
    public void Files_without_a_checksum_are_read_and_get_one_when_they_are_written()
    {
        var disk = new SimulatedDisk(new(1));
        disk.Files["a.json"] = disk.Files["a.json.bak"] = """{"Coins":5}"""u8.ToArray();
        var store = new Store(disk);
        Assert.Equal(5, Of(store, "a").Coins);
        Assert.Empty(store.Damaged);
        Of(store, "a").Coins = 6;
        store.Commit();
        // The checksum follows on a line of its own, after the JSON.
        Assert.StartsWith("{\"Coins\":6}\nsha256 ", System.Text.Encoding.UTF8.GetString(disk.Read("a.json")!));
        Assert.Equal(disk.Read("a.json"), disk.Read("a.json.bak"));
    }

    [Fact]
    public void A_rollback_forgets_everything_since_the_last_commit()
    {
        var store = new Store(new SimulatedDisk(new(1)));
        Of(store, "a").Coins = 5;
        store.Commit();
        Of(store, "a").Coins = 6;
        Of(store, "new").Coins = 7;
        store.Rollback();
        // Asking for the missing object creates it anew in the store, hence the second rollback
        // before Exists is asked.
        Assert.Equal((5, 0), (Of(store, "a").Coins, Of(store, "new").Coins));
        store.Rollback();
        Assert.False(store.Exists("new"));
        // With everything rolled back, there is nothing left to commit.
        Assert.Empty(store.Commit());
    }

    [Fact]
    public void A_player_is_saved_with_all_feature_data()
    {
        // The largest ulong does not fit a double exactly, so a detour through one would show. The
        // nested list checks that inner records are saved too.
        var data = new PlayerData { State = { money = 9, heros = [new() { guid = ulong.MaxValue, id = 3, destiny_list = [new() { value = 2 }] }] } };
        data.Feature<Purse>().Coins = 4;
        var read = JsonSerializer.Deserialize<PlayerData>(JsonSerializer.Serialize(data, Store.Json), Store.Json)!;
        Assert.True(StateChanges.Same(data.State, read.State));
        Assert.Equal(4, read.Feature<Purse>().Coins);
    }
}
