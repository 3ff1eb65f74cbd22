/*
 * Takes the player from start to game through a chain of callbacks. Started creates the managers
 * and checks the resources, Update fetches new ones if needed, and both paths lead through
 * initGame to LogIn. The login event then starts the ChooseServer coroutine, which fetches the
 * server list, verifies the user with the first server and enters the game.
 */
using Banners.Engine;

namespace Banners.App;

/// <summary>
/// The way into the game without a login window, told on the console: the account, server and role that there are, or new
/// ones. The login window will take its place.
/// </summary>
sealed class PlainLogin : Component
{
    protected override void Started()
    {
        var game = GameMgr.createInstance();
        SDKSystemMessage.createInstance();
        ResourceMgr.Inst.CheckUpdate(result =>
        {
            if (result is ResourceCheckResult.NoNeed) game.initGame(LogIn);
            else if (result is ResourceCheckResult.NeedUpdate) Update(game);
            else Tell("The entry server does not answer.");
        });
    }

    void Update(GameMgr game)
    {
        var progress = Run(ShowProgress());
        ResourceMgr.Inst.UpdateResource(isDone =>
        {
            Stop(progress);
            if (isDone) game.initGame(LogIn);
            else Tell("The resources could not be updated.");
        });
    }

    static IEnumerator<Wait> ShowProgress()
    {
        var resources = ResourceMgr.Inst;
        // Has no end of its own; Update keeps the handle and stops it when the resources are done
        // or have failed.
        while (true)
        {
            // The cast makes the second case a fraction instead of a whole-number division, and
            // Max avoids dividing by zero while the size is 0.
            Tell(resources.State is ResourceUpdateState.Download
                ? $"Downloading {resources.Progress:P0} of {resources.ResourcesPackageSize / 1048576f:0.0} MB"
                : $"Unpacking {(float)resources.DecompressionSize / Math.Max(resources.ResourcesPackageSize, 1):P0}");
            yield return Wait.Real(0.2);
        }
    }

    void LogIn()
    {
        // Subscribed before login is called, so that an event raised during the call is not
        // missed.
        SDKSystemMessage.inst!.loginEvent += ChooseServer;
        ForSDK.login();
    }

    /// <summary>
    /// Removing a handler that was never added does nothing, so this also fits a login that was not
    /// reached.
    /// </summary>
    protected override void Destroyed() => SDKSystemMessage.inst!.loginEvent -= ChooseServer;

    void ChooseServer(SDKEnums.LoginResult result, string user, string token) => Run(ChooseServer(user));

    IEnumerator<Wait> ChooseServer(string user)
    {
        var (settings, game) = (ClientSettings.Current, GameMgr.inst);
        var list = new JsonRequest(ServerParams.getURL_serverList(settings.Version, (int)ForSDK.channel, user, settings.Device.Id,
            settings.Device.Model, settings.Device.OperatingSystem, GameMgr.ClientPlatform, false));
        yield return Wait.For(list);
        SDKSystemMessage.inst!.serversListResult = list.Result;
        // A missing reply and a reply without 'servers' both end here.
        if (list.Result?["servers"]?[0] is not { } server)
        {
            Tell("There is no game server.");
            yield break;
        }
        game.verifyLogin(settings.Version, (ushort)server["id"]!, user, server["ip"]!.ToString(), server["port"]!.ToString(), (_, _) =>
            game.loginGame((isConnected, result) =>
            {
                Tell($"Logged in: {result}");
                if (!isConnected || result is not (cs_login_result.ok or cs_login_result.new_login)) return;
                // An empty name leads to the one-step start, with a name made from the player id's
                // last two digits: 12345 gives 'Player45'.
                if (game.playerState.playerInfo.name != "") game.startGame(false);
                else game.TESTOneKeyStartGame("Player" + game.playerState.playerId % 100);
            }));
    }

    static void Tell(string text) => Console.WriteLine(text);
}
