/*
 * Plays random openings and closings of windows and dialogs in the town and fails when objects,
 * tweens or memory remain. Run first warms up with each opener in turn, then plays two random
 * halves, with a Count before, between and after them. Count closes everything and collects
 * garbage, so that two counts are comparable. The openers are timed only after the last count, so
 * timing cannot change the verdict. One Random, seeded by the caller, drives the choices.
 */
using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Opens windows and dialogs on top of each other and closes them at any moment, in every way; afterwards nothing may be left.</summary>
sealed class WindowSoak : ISoak
{
    /// <summary>
    /// A quarter of this, 500 plays, is the warm-up; the two measured halves have 1000 plays each.
    /// </summary>
    const int Openings = 2000;

    /// <summary>Bytes by which memory may grow in half a run. A leaked window takes more.</summary>
    const long Slack = 3 << 20;

    static readonly Opener[] openers_ =
    [
        Window("UI_Rule", () => new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content")),
        Window("UI_Talk", () => new UI_Talk_TalkData(1101)),
        Window("UI_Battle_Study", () => new UI_Battle_Study_Data()),
        Window("UI_SourceTrace", () => new UI_SourceTrace_Data(E_g_trace_type.item_type, (ushort)E_g_item_type.hero_equip_inlay)),
        Window("UI_HeroSelect", () => new UI_HeroSelect.SelectOptions(SeMode.SingleSelect)),
        Window("UI_Reward_Box", RewardShots.Chest),
        Window("UI_Notice"), Window("UI_Currency"), Window("UI_LegionDescription"), Window("UI_BuffDescription"),
        new("UI_Loot", () => UIWindowMgr.openWithoutFade("UI_Loot", SomeLoot())),
        new("UI_GroupMemberButtons", () => FuncUtil.OpenWindowByFunctionType(E_g_function.all_store)),
        new("question", () => UIDlgMgr.messageBoxWithIgnore(null, DlgTypeWithIgnore.danMu_diamondReal, "ui_tips_isQuitGame")),
        new("message", () => UIDlgMgr.showMessage("ui_failTips_heroWillFull")),
        new("loading", () => Client.Current.Coroutines.Start(UIDlgMgr.showLoading())),
        new("waiting", () => UIDlgMgr.showWaiting()),
    ];

    sealed record Opener(string Name, Action Open);

    /// <summary>
    /// The factory runs at each opening, so that no two openings share a data object; without a
    /// factory the window gets null.
    /// </summary>
    static Opener Window(string name, Func<OpenData>? data = null) => new(name, () => UIWindowMgr.open(name, data?.Invoke()));

    static Loots SomeLoot()
    {
        var loots = new Loots();
        loots.InitBy_Rewards(RwdUtil.RwdId2CSRwds(2103), true, true);
        return loots;
    }

    public string Name => "windows";
    public string Description => $"opens and closes windows {Openings} times; object count and memory must not grow";
    public int Runs => 1;

    public string? Run(int seed)
    {
        // Bots would come and go in the town, and change the number of objects.
        using var game = Playtest.InTown(options: new() { Seed = seed, HasBots = false });
        game.ExpectError(UIDlgMgr_Waiting.TimedOut);
        var world = game.World;
        var random = new Random(seed);

        // Runs through the list about 31 times, so that what a window loads at its first opening
        // is already there in the first count.
        for (int i = 0; i < Openings / 4; i++) Play(openers_[i % openers_.Length]);
        var before = Count();
        PlayAtRandom(Openings / 2);
        var halfway = Count();
        PlayAtRandom(Openings / 2);
        var after = Count();
        Console.WriteLine($"{Openings} openings of {openers_.Length} windows: {before.Objects} objects before, {after.Objects} after; "
            + $"{before.Bytes >> 10} KB before, {after.Bytes >> 10} KB after");
        Console.WriteLine("the slowest to open: " + string.Join(", ",
            openers_.Select(s => (s.Name, Time: Time(s))).OrderByDescending(s => s.Time).Take(5).Select(s => $"{s.Name} {s.Time:0.0} ms")));
        // A leak grows in both halves; something that the game loads once, at whatever time, grows in one.
        long growth = Math.Min(halfway.Bytes - before.Bytes, after.Bytes - halfway.Bytes);
        // Objects must match exactly, so a missing one fails too; tweens may become fewer.
        return after.Objects != before.Objects || after.Tweens > before.Tweens || growth > Slack ? $"{before} became {after}" : null;

        void PlayAtRandom(int count)
        {
            for (int i = 0; i < count; i++) Play(openers_[random.Next(openers_.Length)]);
        }

        void Play(Opener opener)
        {
            // Opens the same window one to three times, then waits 0 to 29 frames, so the closing
            // below can hit a window that is still opening.
            int count = random.Next(1, 4);
            for (int i = 0; i < count; i++) opener.Open();
            Step(random.Next(30));
            switch (random.Next(4))
            {
                case 0: UIWindowMgr.closeAll(); break;
                case 1:
                    UIWindowMgr.showScene("UIS_WorldMap");
                    Step(random.Next(5));
                    UIWindowMgr.showScene("UIS_Town");
                    break;
                // Cases 2 and 3, half of all plays: closes the top window by reference, if there
                // is one, and then calls the close without an argument as well.
                default:
                    if (UIWindowMgr.inst!.getTopWindow() is { } top) UIWindowMgr.close(top);
                    UIWindowMgr.close();
                    break;
            }
        }

        double Time(Opener opener)
        {
            // Clears away what the previous opener left, so that its cost is not measured here.
            Count();
            long start = Stopwatch.GetTimestamp();
            opener.Open();
            // At least one frame is stepped, even for an opener that starts no window opening; the
            // time includes these frames.
            do Step(1);
            while (UIWindowMgr.inst!.isOpeningWindow());
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        (int Objects, int Tweens, long Bytes) Count()
        {
            // The order matters: close everything, step 150 frames for the closing to play out,
            // empty the object cache, step once more, and only then unload assets and collect
            // garbage. Counting earlier would report objects that are merely on their way out.
            UIWindowMgr.closeAll();
            UIDlgMgr.HideAll();
            UIDlgMgr.hideLoading();
            Step(150);
            GOCacher.Instance!.Clear();
            Step(1);
            world.Assets.UnloadUnused();
            return (world.Scenes.FindAll<Component>(hidden: true).Count, world.Tweens.Count, GC.GetTotalMemory(forceFullCollection: true));
        }

        void Step(int frames)
        {
            for (int i = 0; i < frames; i++) game.Step();
        }
    }
}
