using System.Runtime.ExceptionServices;
using Banners.Server;

namespace Banners.Tools;

static class Transactions
{
    /// <summary>One transaction of the server. A refusal or a failed assertion inside it reaches the caller, with its stack.</summary>
    public static void DoOrThrow(this GameServer server, Action work)
    {
        ExceptionDispatchInfo? failure = null;
        server.Do(() =>
        {
            try
            {
                work();
            }
            catch (Exception e)
            {
                failure = ExceptionDispatchInfo.Capture(e);
                throw;
            }
        });
        failure?.Throw();
    }
}
