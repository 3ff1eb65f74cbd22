/*
 * Parses the arguments, opens the game and runs its window until it closes. The exit code is 2 for
 * bad arguments, 1 for the startup failures caught here and 0 after a normal run.
 */
using Banners;
using Banners.App;
using Banners.Engine;
using Banners.Server;

if (!ProgramOptions.TryParse(args, out var options))
{
    Console.Error.WriteLine(ProgramOptions.Usage);
    return 2;
}

GameProgram game;
try
{
    game = new(options.DataFolder is { } folder ? new Storage(folder) : Storage.OfUser("hundred-banners"), OnLog, options);
}
catch (NoWindowException e)
{
    // No error window is tried here, since the failure is that of opening one.
    Console.Error.WriteLine(e.Message);
    return 1;
}
catch (Exception e) when (e is DiskFailure or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    try
    {
        GameProgram.ShowFatalError(e is FolderInUseException ? "ui_already_running" : "ui_start_failed", SaveMonitor.Reason(DiskFailure.ReasonOf(e)));
    }
    catch (Exception box)
    {
        // What keeps the game from starting, such as a full disk, may keep this window from opening too.
        Console.Error.WriteLine(box.Message);
    }
    return 1;
}
using (game) game.Window.Run();
return 0;

static void OnLog(string who, string text, string stack, LogKind kind)
{
    // Other kinds are not printed. Trim removes the line break that an empty stack would leave.
    if (kind is LogKind.Error or LogKind.Exception) Console.Error.WriteLine($"{who}: {text}\n{stack}".Trim());
}
