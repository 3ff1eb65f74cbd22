using Banners.Engine;

namespace Banners.Tools;

sealed class ShotsCommand : ICommand
{
    public string Name => "shots";
    public string Help => "OUT [NAME…]  saves screenshots of windows, widgets and scenes, in Chinese and English; * in a name is a wildcard";

    public int Run(string[] args)
    {
        if (args.Length == 0 || Shot.Named(args[1..]) is not { Count: > 0 } shots)
        {
            Console.WriteLine($"./dev shots OUT [NAME…] knows: {string.Join(' ', Shot.Named().Select(s => s.Name))}");
            return 2;
        }
        Arguments.MakeFolder(args[0]);
        var host = new World(new Client());
        using var window = new Window(host, "Screenshots", 1136, 640, isSmooth: true);
        bool isClean = true;
        foreach (var shot in shots)
            foreach (bool isEnglish in (ReadOnlySpan<bool>)[false, true])
            {
                string path = Path.Combine(args[0], $"{shot.Name}{(isEnglish ? "-en" : "")}.png");
                string? failure = shot.Take(isEnglish, host.Device, world => world.Device.SaveScreen(path));
                Console.WriteLine(failure is null ? path : $"{path}: {failure}");
                isClean &= failure is null;
            }
        return isClean ? 0 : 1;
    }
}
