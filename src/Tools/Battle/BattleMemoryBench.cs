namespace Banners.Tools;

/// <summary>Plays the first story battle again and again in a window, and watches the size of the process. It forces no collection itself.</summary>
sealed class BattleMemoryBench : IBenchmark
{
    const int Battles = 10, WarmUp = 3;
    const double MaxGrowth = 0.03;

    public string Name => "battle-memory";
    public string Description => $"process memory after {Battles} battles compared with that after {WarmUp}; goal at most {MaxGrowth:P0} more";

    public bool Run()
    {
        using var game = Playtest.InTown(options: new() { Mode = PlaytestMode.Window, HasBots = false, Timeout = 200 });
        // The chapter's window is still there after each battle.
        game.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(1, false, 0));
        List<long> sizes = [];
        for (int i = 1; i <= Battles; i++)
        {
            Fight(game);
            sizes.Add(Environment.WorkingSet);
            Console.WriteLine($"  after battle {i}: {sizes[^1] >> 20} MB, {GC.GetTotalMemory(false) >> 20} MB of them managed");
        }
        double growth = (double)sizes[^1] / sizes[WarmUp - 1] - 1;
        Console.WriteLine($"  {growth:P1}");
        return growth <= MaxGrowth;
    }

    static void Fight(Playtest game)
    {
        game.Tap("<ForceGuide>StoryStageIndex1", "<ForceGuide>StoryBattleStart", "<ForceGuide>UI_Battle_Start");
        if (game.Sees("Yes")) game.Tap("Yes");
        game.World.Clock.Scale = 4;
        game.Tap("Continue");
        game.DismissPopups();
    }
}
