using Banners;
using Banners.Engine;

var client = new Client();
client.Log.Written += (text, stack, kind) => Console.WriteLine(stack == "" ? $"{kind}: {text}" : $"{kind}: {text}\n{stack}");
var world = new World(client);
world.Step(0);
