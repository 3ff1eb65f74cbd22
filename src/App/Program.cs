using Banners;
using Banners.App;
using Banners.Engine;
using Banners.Server;
using Banners.Tools;

var content = CompiledContent.UpToDate();
var storage = Storage.OfUser("hundred-banners");
using var server = new LocalServer(content.Resources, Path.Combine(storage.Files, "server"));
server.Logged += (text, stack, kind) => { if (kind is LogKind.Error or LogKind.Exception) Console.Error.WriteLine($"server: {text}\n{stack}".Trim()); };

var world = GameClient.Make(storage, server, content);
using var log = new LogFile(world.Client, Path.Combine(storage.Cache, "log.txt"));
using var window = new Window(world, "Hundred Banners");
using (world.Client.Enter()) world.Scenes.Load("login");
window.Run();
using (world.Client.Enter())
{
    GameMgr.inst?.suspend();
    SDKSystemMessage.inst?.applicationQuit();
}
