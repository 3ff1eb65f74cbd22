namespace Banners.FPLua;

/// <summary>A script error on its way to the protected call that catches it. Its object lies on the stack, or is its message.</summary>
public sealed class ScriptMachineError(ThreadStatus errCode, string? message = null) : Exception(message)
{
    public ThreadStatus ErrCode { get; } = errCode;
    internal bool HasObject { get; } = message is null;
}
