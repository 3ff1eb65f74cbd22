using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Opens and closes whatever has a <see cref="GameShot"/>, in every way there is; afterwards nothing may be left.</summary>
sealed class WindowSoak : ISoak
{
    const int Openings = 2000;
    const double Frame = 1 / 30.0;

    /// <summary>In bytes: one more glyph atlas page plus runtime overhead. A leaked window takes more.</summary>
    const long Slack = 6 << 20;

    public string Name => "windows";
    public string Description => $"opens and closes windows {Openings} times; object count and memory must not grow";
    public int Runs => 1;

    public string? Run(int seed)
    {
        var client = new Client(seed: seed);
        var errors = new List<string>();
        client.Log.IsDebug = false;
        client.Log.Written += (text, stack, kind) => { if (kind is LogKind.Error or LogKind.Exception) errors.Add($"{text}\n{stack}".Trim()); };
        using var _ = client.Enter();
        var world = ContentWorld.Make(client);
        var shots = Discovery.All<GameShot>().Where(s => s.IsWindow).OrderBy(s => s.Name, StringComparer.Ordinal).ToList();
        SampleGame.Begin(world, isEnglish: false, player => shots.ForEach(s => s.Edit(player)));

        for (int i = 0; i < Openings / 4; i++) Play(shots[i % shots.Count]);
        var before = Count();
        for (int i = 0; i < Openings; i++) Play(shots[client.Random.Next(shots.Count)]);
        var after = Count();
        Console
            .WriteLine(
                $"{Openings} openings of {shots.Count} windows: {before.Objects} objects before, {after.Objects} after; {before.Bytes >> 10} KB before, "
                + $"{after.Bytes >> 10} KB after");
        Console.WriteLine("the slowest to open: " + string.Join(", ",
            shots.Select(s => (s.Name, Time: Time(s))).OrderByDescending(s => s.Time).Take(5).Select(s => $"{s.Name} {s.Time:0.0} ms")));
        return errors.Count > 0 ? errors[0]
            : after.Objects != before.Objects || after.Tweens > before.Tweens || after.Bytes > before.Bytes + Slack ? $"{before} became {after}" : null;

        void Play(GameShot shot)
        {
            int count = client.Random.Next(1, 4);
            for (int i = 0; i < count; i++) shot.Open();
            Step(client.Random.Next(30));
            switch (client.Random.Next(4))
            {
                case 0: UIWindowMgr.closeAll(); break;
                case 1:
                    UIWindowMgr.showScene("UIS_WorldMap");
                    Step(client.Random.Next(5));
                    UIWindowMgr.showScene("UIS_Town");
                    break;
                default:
                    if (UIWindowMgr.inst!.getTopWindow() is { } top) UIWindowMgr.close(top);
                    UIWindowMgr.close();
                    break;
            }
        }

        double Time(GameShot shot)
        {
            Count();
            long start = Stopwatch.GetTimestamp();
            shot.Open();
            do Step(1);
            while (UIWindowMgr.inst!.isOpeningWindow());
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        (int Objects, int Tweens, long Bytes) Count()
        {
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
            for (int i = 0; i < frames; i++) world.Step(Frame);
        }
    }
}
