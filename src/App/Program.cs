using Banners;
using Banners.App;
using Banners.Engine;

using var game = new GameProgram(Storage.OfUser("hundred-banners"), (who, text, stack, kind) =>
{
    if (kind is LogKind.Error or LogKind.Exception) Console.Error.WriteLine($"{who}: {text}\n{stack}".Trim());
}, args.Contains("--debug"));
game.Window.Run();
