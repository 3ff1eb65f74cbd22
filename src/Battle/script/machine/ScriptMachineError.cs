namespace Banners.FPLua;

/// <summary>A script error propagating to a protected call. The error object is on the stack, or else it is the message.</summary>
public sealed class ScriptMachineError(ThreadStatus errCode, string? message = null) : Exception(message)
{
    public ThreadStatus ErrCode { get; } = errCode;
    internal bool HasObject { get; } = message is null;
}
