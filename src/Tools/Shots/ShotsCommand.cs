using Banners.Engine;

namespace Banners.Tools;

sealed class ShotsCommand : ICommand
{
    public string Name => "shots";
    public string Help => "OUT [NAME…]  pictures of widgets, windows and scenes, in Chinese and English";

    public int Run(string[] args)
    {
        if (args.Length == 0)
        {
            Console.WriteLine("Where to? ./dev shots OUT [NAME…]");
            return 2;
        }
        Directory.CreateDirectory(args[0]);
        var host = new World(new Client());
        using var window = new Window(host, "Pictures", 1136, 640, isSmooth: true);
        bool isClean = true;
        // A shot remembers how far it has come, so each language gets its own.
        var all = Chosen(args[1..]).Zip(Chosen(args[1..])).ToList();
        foreach (var (chinese, english) in all)
        {
            isClean &= Take(chinese, false, Path.Combine(args[0], $"{chinese.Name}.png"), host.Device);
            isClean &= Take(english, true, Path.Combine(args[0], $"{english.Name}-en.png"), host.Device);
        }
        return isClean && all.Count > 0 ? 0 : 1;
    }

    static IEnumerable<IShot> Chosen(string[] names) => Kinds.All<IShot>()
        .Concat(WindowShot.All()).Concat(names.Select(SkillShot.Of).OfType<IShot>()).DistinctBy(s => s.Name)
        .Where(s => names.Length == 0 || names.Contains(s.Name))
        .OrderBy(s => s.Name, StringComparer.Ordinal);

    /// <summary>False if anything went wrong on the way.</summary>
    static bool Take(IShot shot, bool isEnglish, string path, IGraphicsDevice device)
    {
        var client = new Client(seed: 1);
        bool isClean = true;
        client.Log.Written += (text, stack, kind) =>
        {
            if (kind is LogKind.Message) return;
            isClean = false;
            Console.WriteLine($"{shot.Name}: {text}{stack}");
        };
        using var _ = client.Enter();
        var world = ContentWorld.Make(client);
        world.Canvases.Language = isEnglish ? "en" : "";
        world.Device = device;

        var root = new SceneObject(shot.Name);
        root.Add<Canvas>();
        shot.Build(root, isEnglish);
        int frame = 0;
        bool isSaved = false;
        world.On(Phase.EndOfFrame, () =>
        {
            if (isSaved || shot.Step(world, ++frame)) return;
            world.Device.SaveScreen(path);
            isSaved = true;
        });
        while (!isSaved) world.Step(1 / 30.0);
        Console.WriteLine(path);
        return isClean;
    }
}
