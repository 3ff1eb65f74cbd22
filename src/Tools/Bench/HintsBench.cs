/*
 * Fills one player's bags, then measures each root of the hint tree in two passes and prints a
 * line for it. Run takes the garbage from the pass in which nothing changes, and the time from the
 * pass in which ChangeCount rises before each check. The benchmark passes only if both sums meet
 * their goals.
 */
using System.Diagnostics;
using Banners.Server;

namespace Banners.Tools;

/// <summary>Checks the whole red dot tree of a player with many heroes and full bags, as the game does once a second.</summary>
sealed class HintsBench : IBenchmark
{
    const int Heroes = 300, Rounds = 300, FramesPerLook = 30;
    const double Goal = 1;

    public string Name => "hints";
    public string Description => $"all red dots with {Heroes} heroes and full bags; goal: under {Goal} % of the frames' time, and no garbage";

    public bool Run()
    {
        using var game = Playtest.InTown(FillBags);
        game.Wait(3);
        (double Milliseconds, long Garbage) total = default;
        foreach (var root in HintMgr.Instance!.Roots)
        {
            long garbage = Measure(root, isChanged: false).Garbage;
            double milliseconds = Measure(root, isChanged: true).Milliseconds;
            Console.WriteLine($"  {root.GetType().Name,-24}{milliseconds,7:F3} ms{garbage,9} bytes");
            total.Milliseconds += milliseconds;
            total.Garbage += garbage;
        }
        // Spreads the sum over the frames between two looks and compares it with a frame of 33.3
        // ms: 10 ms / 30 = 0.33 ms, or 1 %, so the roots together must stay below 10 ms.
        double share = total.Milliseconds / FramesPerLook / (1000.0 / 30) * 100;
        Console.WriteLine($"  {total.Milliseconds:F2} ms a check after a push, {share:F3} % of the time; {total.Garbage} bytes an idle check");
        return share < Goal && total.Garbage == 0;
    }

    static (double Milliseconds, long Garbage) Measure(HintSystem root, bool isChanged)
    {
        var times = new List<double>(Rounds);
        long garbage = 0;
        for (int round = 0; round < Rounds; round++)
        {
            if (isChanged) GameMgr.inst.ChangeCount++;
            long allocated = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            root.TryCheck();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Overwritten each round, so only the last one counts and one-time allocations of
            // earlier rounds drop out. The list has its full capacity beforehand, so adding a time
            // needs no memory here.
            garbage = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        return (FrameComparison.Median(times), garbage);
    }

    static void FillBags(Player player)
    {
        var tables = player.Server.Tables;
        Fill(E_g_reward_type.hero, [.. player.State.heros.Select(h => h.id)], Heroes - player.State.heros.Count);
        Fill(E_g_reward_type.hero_equip, [.. tables.g_hero_equip_k.Keys], player.Model().remainCanGetHeroEquipCnt);
        Fill(E_g_reward_type.hero_magic_weapon, [.. tables.g_hero_magic_weapon_k.Keys], player.Model().remainCanGetHeroMagicWeaponCnt);
        foreach (ushort item in tables.g_item_k.Keys) player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.item, item, 5));

        // Repeats the ids in turn: three ids and a count of five grant 0, 1, 2, 0, 1. A count of
        // zero or less grants nothing; for a higher one, ids must not be empty.
        void Fill(E_g_reward_type type, ushort[] ids, int count)
        {
            for (int i = 0; i < count; i++) player.Grant(RwdUtil.RwdInfo2CSRwds((byte)type, ids[i % ids.Length], 1));
        }
    }
}
