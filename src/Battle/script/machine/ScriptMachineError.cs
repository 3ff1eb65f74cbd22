namespace Banners.FPLua;

/// <summary>A script error on its way to the protected call that catches it; the error object lies on the stack.</summary>
public sealed class ScriptMachineError(ThreadStatus errCode) : Exception
{
    public ThreadStatus ErrCode { get; } = errCode;
}
