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
        var all = typeof(ShotsCommand).Assembly.GetTypes()
            .Where(t => t is { IsAbstract: false, IsInterface: false } && typeof(IShot).IsAssignableFrom(t) && t.GetConstructor([]) is not null)
            .Select(t => (IShot)Activator.CreateInstance(t)!)
            .Concat(WindowShot.All())
            .Where(s => args.Length == 1 || args.Contains(s.Name))
            .OrderBy(s => s.Name, StringComparer.Ordinal)
            .ToList();
        bool isClean = true;
        foreach (var shot in all)
            foreach (bool isEnglish in (ReadOnlySpan<bool>)[false, true]) isClean &= Take(shot, isEnglish, Path.Combine(args[0], $"{shot.Name}{(isEnglish ? "-en" : "")}.png"));
        return isClean && all.Count > 0 ? 0 : 1;
    }

    /// <summary>False if anything went wrong on the way.</summary>
    static bool Take(IShot shot, bool isEnglish, string path)
    {
        var client = new Client(seed: 1);
        bool isClean = true;
        client.Log.Written += (text, stack, kind) =>
        {
            isClean &= kind is LogKind.Message;
            Console.WriteLine($"{shot.Name}: {text}{stack}");
        };
        var world = new World(client);
        using IDisposable screen = shot.NeedsWindow ? new Window(world, shot.Name, isSmooth: true) : new PictureDevice();
        if (screen is PictureDevice device) world.Device = device;
        using (client.Enter())
        {
            var root = new SceneObject(shot.Name);
            root.Add<Canvas>();
            shot.Build(root, isEnglish);
        }
        int frame = 0;
        do world.Step(1 / 30.0);
        while (shot.Step(world, ++frame));
        using (client.Enter()) world.Device.SaveScreen(path);
        Console.WriteLine(path);
        return isClean;
    }
}
