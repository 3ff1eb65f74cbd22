using Banners;
using Banners.App;
using Banners.Engine;

var storage = args.SkipWhile(a => a != "--data").ElementAtOrDefault(1) is { } folder ? new Storage(folder) : Storage.OfUser("hundred-banners");
using var game = new GameProgram(storage, (who, text, stack, kind) =>
{
    if (kind is LogKind.Error or LogKind.Exception) Console.Error.WriteLine($"{who}: {text}\n{stack}".Trim());
}, args.Contains("--debug"));
game.Window.Run();
