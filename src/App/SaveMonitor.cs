using Banners.Engine;
using Banners.Server;

namespace Banners.App;

/// <summary>Tells the player when the local server can't save or has found damaged files, and restarts it on confirmation.</summary>
public sealed class SaveMonitor(World world, LocalServer server)
{
    const int MaxNames = 3;

    /// <summary>Call every frame. Reopens the message box if a UI reset has closed it.</summary>
    public void Update()
    {
        if (server.Failure is null && server.Damaged.IsEmpty || UIDlgMgr.IsSystemBoxOpen) return;
        if (server.Failure is { } cause) UIDlgMgr.MessageBoxYNSystem(Retry, "ui_save_failed", true, Reason(cause));
        else ReportDamage([.. server.Damaged]);
    }

    /// <summary>Drops the trailing path of the OS error message, which would not fit the message box.</summary>
    public static string Reason(string message) => message.Split(" : ")[0].TrimEnd('.');

    /// <summary>The client's "connection lost" dialog lies below this one and leads back into the game.</summary>
    void Retry(bool isWanted)
    {
        if (isWanted) server.Start();
        else world.Desktop.Quit();
    }

    void ReportDamage(List<DamagedFile> files)
    {
        var lost = files.FindAll(f => f.IsLost);
        var named = lost.Count > 0 ? lost : files;
        string names = string.Join(", ", named.Take(MaxNames).Select(f => f.Name)) + (named.Count > MaxNames ? ", …" : "");
        UIDlgMgr.MessageBoxSystem(() => files.ForEach(file => server.Damaged.TryDequeue(out _)),
            lost.Count > 0 ? "ui_save_lost" : "ui_save_restored", true, names);
    }
}
