using System.Globalization;

namespace Banners.Engine;

/// <summary>Writes a client's log to a file, from any thread. The previous run's log is kept beside it.</summary>
public sealed class LogFile : IDisposable
{
    readonly Lock lock_ = new();
    readonly Log log_;
    readonly TimeProvider time_;
    readonly StreamWriter writer_;
    readonly string file_;

    public LogFile(Client client, string file)
    {
        log_ = client.Log;
        time_ = client.Clock.Provider;
        if (File.Exists(file)) File.Move(file, Path.ChangeExtension(file, ".old" + Path.GetExtension(file)), overwrite: true);
        // Unbuffered, so that a line that failed is not tried again when the file is closed.
        writer_ = new(new FileStream(file_ = file, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0)) { AutoFlush = true };
        client.Set(this);
        log_.Written += Write;
    }

    void Write(string text, string stack, LogKind kind)
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{time_.GetLocalNow():HH:mm:ss.fff} {kind}: {text}");
        try
        {
            lock (lock_) writer_.WriteLine(stack == "" ? line : $"{line}\n{stack}");
        }
        catch (IOException)
        {
            // A full disk loses the line; it must not fail the code that logs.
        }
    }

    /// <summary>The last lines, the newest first.</summary>
    public IEnumerable<string> Last(int count)
    {
        using var reader = new StreamReader(new FileStream(file_, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).TakeLast(count).Reverse();
    }

    public void Dispose()
    {
        log_.Written -= Write;
        lock (lock_) writer_.Dispose();
    }
}
