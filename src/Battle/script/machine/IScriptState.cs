namespace Banners.FPLua;

/// <summary>A host (C#) function that scripts can call. It returns how many results it left on the stack.</summary>
public delegate int HostFunctionDelegate(IScriptState L);

/// <summary>
/// The host's API to a script VM. Values are passed on its stack: positive indices count from the bottom of the current call, negative ones from the top.
/// </summary>
public interface IScriptState : IScriptCore, IScriptAuxLib;

/// <summary>The core operations, named and behaving as in the language's manual, without their prefix.</summary>
public interface IScriptCore
{
    ThreadStatus Status { get; }
    IScriptState NewThread();
    ThreadStatus Load(string loadinfo, string name, string? mode = null);

    /// <summary>The function on top as a binary chunk, or null when it is a host function.</summary>
    string? Dump();

    ThreadStatus GetContext(out int ctx);
    void Call(int numArgs, int numResults);
    void CallK(int numArgs, int numResults, int ctx, HostFunctionDelegate? continueFunc);
    ThreadStatus PCall(int numArgs, int numResults, int errFunc);
    ThreadStatus PCallK(int numArgs, int numResults, int errFunc, int ctx, HostFunctionDelegate? continueFunc);
    ThreadStatus Resume(IScriptState? from, int numArgs);
    int Yield(int numResults);
    int YieldK(int numResults, int ctx, HostFunctionDelegate? continueFunc);

    int AbsIndex(int index);
    int GetTop();
    void SetTop(int top);
    void Pop(int n);
    void Remove(int index);
    void Insert(int index);
    void Replace(int index);
    void Copy(int fromIndex, int toIndex);
    void XMove(IScriptState to, int n);
    bool CheckStack(int size);

    /// <summary>Whether a call that many levels up exists.</summary>
    bool GetStack(int level);

    int Error();
    int UpvalueIndex(int i);
    string? GetUpvalue(int funcIndex, int n);
    string? SetUpvalue(int funcIndex, int n);

    void CreateTable(int narray, int nrec);
    void NewTable();
    bool Next(int index);
    void RawGetI(int index, int n);
    void RawSetI(int index, int n);
    void RawGet(int index);
    void RawSet(int index);
    void GetField(int index, string key);
    void SetField(int index, string key);
    void GetTable(int index);
    void SetTable(int index);
    bool GetMetaTable(int index);
    void SetMetaTable(int index);
    void GetGlobal(string name);
    void SetGlobal(string name);
    void Concat(int n);

    LuaType Type(int index);
    string TypeName(LuaType t);
    bool IsNil(int index);
    bool IsNone(int index);
    bool IsNoneOrNil(int index);
    bool IsString(int index);
    bool IsTable(int index);
    bool IsFunction(int index);
    bool Compare(int index1, int index2, CompareOp op);
    bool RawEqual(int index1, int index2);
    int RawLen(int index);
    void Len(int index);

    void PushNil();
    void PushBoolean(bool b);
    void PushNumber(FP.Number n);
    void PushInteger(int n);

    /// <summary>The 32 bits are read as a signed integer.</summary>
    void PushUnsigned(uint n);

    void PushUInt64(ulong n);

    /// <summary>Null gives nil.</summary>
    void PushString(string? s);

    void PushHostFunction(HostFunctionDelegate f);
    void PushHostClosure(HostFunctionDelegate f, int n);
    void PushLightUserData(object o);
    void PushValue(int index);
    void PushGlobalTable();
    bool PushThread();

    FP.Number ToNumberX(int index, out bool isnum);
    FP.Number ToNumber(int index);

    /// <summary>Rounds down; anything but a number or its text gives 0.</summary>
    int ToIntegerX(int index, out bool isnum);

    int ToInteger(int index);

    /// <summary>Through a 32-bit float, so exact up to 2^24; negative numbers give 0.</summary>
    uint ToUnsignedX(int index, out bool isnum);

    uint ToUnsigned(int index);
    ulong ToUInt64X(int index, out bool isnum);
    ulong ToUInt64(int index);
    bool ToBoolean(int index);

    /// <summary>A string, or a number turned into its text where it stands; null for anything else.</summary>
    string? ToString(int index);

    object? ToObject(int index);
    object? ToUserData(int index);
    IScriptState? ToThread(int index);

    string InstructionHistory();
}

/// <summary>The auxiliary operations: checked arguments, errors with positions, loading and references.</summary>
public interface IScriptAuxLib
{
    void L_Where(int level);

    /// <summary>Raises an error; the format has numbered placeholders ({0}, {1} …).</summary>
    int L_Error(string fmt, params ReadOnlySpan<object?> args);

    void L_CheckStack(int size, string? msg = null);
    void L_CheckAny(int narg);
    void L_CheckType(int index, LuaType t);
    string L_CheckString(int narg);
    FP.Number L_CheckNumber(int narg);
    int L_CheckInteger(int narg);
    uint L_CheckUnsigned(int narg);
    ulong L_CheckUInt64(int narg);
    string L_OptString(int narg, string def);
    int L_OptInt(int narg, int def);
    void L_ArgCheck(bool cond, int narg, string extraMsg);
    int L_ArgError(int narg, string extraMsg);

    string L_TypeName(int index);
    string L_ToString(int index);
    bool L_GetMetaField(int index, string name);
    bool L_CallMeta(int index, string name);
    bool L_GetSubTable(int index, string name);
    int L_Len(int index);
    string L_Gsub(string s, string pattern, string replacement);
    void L_Traceback(IScriptState other, string? msg, int level);

    void L_RequireF(string moduleName, HostFunctionDelegate openFunc, bool global);
    void L_OpenLibs();
    void L_NewLibTable(ReadOnlySpan<(string name, HostFunctionDelegate f)> functions);
    void L_NewLib(ReadOnlySpan<(string name, HostFunctionDelegate f)> functions);
    void L_SetFuncs(ReadOnlySpan<(string name, HostFunctionDelegate f)> functions, int numUpvalues);

    ThreadStatus L_LoadBuffer(string s, string name);
    ThreadStatus L_LoadBufferX(string s, string name, string? mode);
    ThreadStatus L_LoadFile(string filename);
    ThreadStatus L_LoadFileX(string filename, string? mode);

    /// <summary>The whole text becomes the chunk's name, too.</summary>
    ThreadStatus L_LoadString(string s);

    ThreadStatus L_LoadBytes(byte[] bytes, string name);
    ThreadStatus L_DoString(string s);
    ThreadStatus L_DoFile(string filename);

    int L_Ref(int t);
    void L_Unref(int t, int reference);
}
