/*
 * Turns a function prototype and its nested functions into text and back. The Write overloads emit
 * a signature, then header numbers, arrays and child functions recursively; Reader consumes the
 * same sequence with a single advancing position, so both sides must change together. Read passes
 * the result through BytecodeVerifier before handing it out, and reports malformed input as one
 * syntax error. The specialized code is not stored but rebuilt while reading.
 */
using System.Text;

namespace Banners.FPLua;

/// <summary>
/// Bytecode serialized as a UTF-16 string, for string.dump and load. Loaded code is verified instruction by instruction, because the interpreter trusts its
/// operands.
/// </summary>
static class BinaryChunk
{
    const string Signature = "\u001bLua\u0052";

    /// <summary>
    /// Looks at the first character only, enough to tell a chunk from source text; Read compares
    /// the whole signature.
    /// </summary>
    public static bool IsBinary(string text) => text.StartsWith(Signature[0]);

    public static string Write(Proto p)
    {
        var text = new StringBuilder(Signature);
        Write(text, p);
        return text.ToString();
    }

    static void Write(StringBuilder to, Proto p)
    {
        // These five numbers have no tags, so their order is the format: it must equal the order
        // of the initializers in ReadFunction.
        foreach (int n in (int[])[p.FirstLine, p.LastLine, p.NumParams, p.IsVararg ? 1 : 0, p.MaxStack]) Write(to, n);
        Write(to, p.Code, (t, i) => Write(t, (int)i));
        Write(to, p.Lines, Write);
        Write(to, p.Constants, Write);
        Write(to, p.Upvalues, (t, u) =>
        {
            Write(t, u.Name);
            Write(t, u.IsRegister ? 1 : 0);
            Write(t, u.Index);
        });
        Write(to, p.Locals, (t, l) =>
        {
            Write(t, l.Name);
            Write(t, l.Start);
            Write(t, l.End);
        });
        Write(to, p.Functions, Write);
    }

    static void Write<T>(StringBuilder to, T[] items, Action<StringBuilder, T> write)
    {
        Write(to, items.Length);
        foreach (var item in items) write(to, item);
    }

    /// <summary>
    /// An int takes two characters, low half first: 0x00012345 becomes U+2345, then U+0001.
    /// </summary>
    static void Write(StringBuilder to, int n) => to.Append((char)n).Append((char)(n >> 16));

    static void Write(StringBuilder to, string s)
    {
        Write(to, s.Length);
        to.Append(s);
    }

    /// <summary>
    /// The type tag decides what follows: length and text for a string, two ints with the low half
    /// first for a number's raw 64 bits, otherwise a single 0 or 1.
    /// </summary>
    static void Write(StringBuilder to, Value v)
    {
        Write(to, (int)v.Type);
        if (v.O is LuaString s) Write(to, s.Text);
        else if (v.IsNumber)
        {
            Write(to, (int)v.N);
            Write(to, (int)(v.N >> 32));
        }
        else Write(to, v.IsFalse ? 0 : 1);
    }

    public static Proto Read(string text, string name, StringPool strings)
    {
        var broken = new ScriptMachineError(ThreadStatus.LUA_ERRSYNTAX, $"{name}: bad binary format");
        if (!text.StartsWith(Signature, StringComparison.Ordinal)) throw broken;
        try
        {
            var p = new Reader(text, name, strings).ReadFunction(0);
            // The outermost function has no enclosing one, hence null, and its upvalue indices go
            // unchecked there.
            return BytecodeVerifier.IsValid(p, null) ? p : throw broken;
        }
        catch (ArgumentOutOfRangeException)
        {
            throw broken;
        }
    }

    sealed class Reader(string text, string name, StringPool strings)
    {
        int at_ = Signature.Length;

        public Proto ReadFunction(int depth)
        {
            // Nested functions are read recursively; the limit ends the recursion before a deeply
            // nested chunk can exhaust the host's stack.
            ArgumentOutOfRangeException.ThrowIfGreaterThan(depth, LuaDef.LUAI_MAXCCALLS);
            // Initializers run in the order written, which is what keeps the reads in step with
            // Write. AddTo runs before verification, so it has to tolerate constant indices that
            // are out of range.
            return InstructionSpecializer.AddTo(new Proto
            {
                Source = name, FirstLine = Int(), LastLine = Int(), NumParams = Int(), IsVararg = Int() != 0, MaxStack = Int(),
                Code = Items(() => (uint)Int()),
                Lines = Items(Int),
                Constants = Items(Constant),
                Upvalues = Items(() => new UpvalueInfo(Text(), Int() != 0, Int())),
                Locals = Items(() => new LocalInfo(Text(), Int(), Int())),
                Functions = Items(() => ReadFunction(depth + 1)),
            });
        }

        int Int()
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThan(at_ + 2, text.Length);
            at_ += 2;
            return text[at_ - 2] | text[at_ - 1] << 16;
        }

        string Text()
        {
            int length = Int();
            at_ += length;
            return text.Substring(at_ - length, length);
        }

        T[] Items<T>(Func<T> read)
        {
            int count = Int();
            // The unsigned cast turns a negative count into a huge one, so one comparison rejects
            // both. An item takes at least two characters, so a larger count cannot be genuine,
            // and it is refused before the array is allocated.
            ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)count, (uint)text.Length);
            var items = new T[count];
            for (int i = 0; i < count; i++) items[i] = read();
            return items;
        }

        /// <summary>
        /// The low half is cast to uint so that its sign bit does not spread over the high half.
        /// Other tags give the default value and must be followed by 0.
        /// </summary>
        Value Constant() => (LuaType)Int() switch
        {
            LuaType.LUA_TSTRING => new Value(strings.Get(Text())),
            LuaType.LUA_TNUMBER => new Value(new FP.Number((uint)Int() | (long)Int() << 32)),
            LuaType.LUA_TBOOLEAN => new Value(Int() != 0),
            _ => Int() == 0 ? default : throw new ArgumentOutOfRangeException(),
        };
    }
}
