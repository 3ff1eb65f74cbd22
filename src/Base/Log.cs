namespace Banners;

public enum LogKind { Error = 0, Warning = 2, Message = 3, Exception = 4 }

/// <summary>Where a client's log lines go. Listeners are called on the thread that logs.</summary>
public sealed class Log
{
    /// <summary>Messages and warnings are for developers; errors are always written.</summary>
    public bool IsDebug { get; set; } = true;

    /// <summary>Message, stack trace (empty except for exceptions) and severity.</summary>
    public event Action<string, string, LogKind>? Written;

    public void Write(LogKind kind, string text, string stack = "")
    {
        if (kind is LogKind.Message && !IsDebug) return;
        Written?.Invoke(text, stack, kind);
    }

    public static void Message(string text) => To(LogKind.Message, text);
    public static void Warning(string text) => To(LogKind.Warning, text);
    public static void Error(string text) => To(LogKind.Error, text);
    public static void Exception(Exception e) => To(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "");

    static void To(LogKind kind, string text, string stack = "")
    {
        if (Client.CurrentOrNull is { } client) client.Log.Write(kind, text, stack);
        else if (kind is not LogKind.Message) Console.Error.WriteLine(stack == "" ? text : $"{text}\n{stack}");
    }
}
