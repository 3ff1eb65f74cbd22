/*
 * Carries out indexing, arithmetic, length, comparison and concatenation on script values. Each
 * operation first tries the plain case, then looks up a metamethod, and throws a script error if
 * neither applies. Results go to a stack position given by the caller, or come back as a bool for
 * comparisons. Metamethods run above the current Top, so live values below stay in place.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>What operators do beyond the common cases: conversions, metamethods and errors.</summary>
sealed partial class LuaState
{
    /// <summary>
    /// Tables carry their own metatable; values of other types share one per type, looked up by
    /// type number.
    /// </summary>
    LuaTable? MetatableOf(Value v) => v.O is LuaTable t ? t.Meta : machine_.Metatables[(int)v.Type];

    /// <summary>
    /// Strings that read as numbers count too, so "10" passes. The value of n is only meaningful
    /// when the result is true.
    /// </summary>
    static bool TryNumber(Value v, out FP.Number n)
    {
        n = v.AsNumber;
        return v.IsNumber || v.O is LuaString s && NumberText.TryRead(s.Text, out n);
    }

    /// <summary>Calls a metamethod and leaves its result at the given place.</summary>
    void CallMetamethod(Value m, Value x, Value y, int result)
    {
        // The function's own position is saved before the pushes, since Run finds the function and
        // its arguments from there. Popping the single result brings Top back to where it started.
        int function = Top;
        EnsureStack(3);
        Push(m);
        Push(x);
        Push(y);
        Run(function, 1, call_.Closure is not null);
        Stack[result] = Stack[--Top];
    }

    /// <summary>
    /// Follows the __index chain. If a table lacks the key and its __index is another table, the
    /// next round searches that one; a function ends the chain with a call. The round limit stops
    /// chains that loop back on themselves.
    /// </summary>
    void GetIndexed(Value t, Value key, int result)
    {
        for (int i = 0; i < LuaDef.MAXTAGLOOP; i++)
        {
            Value m;
            if (t.O is LuaTable table)
            {
                Value v = table.Find(ref key);
                // The metamethod is looked up only when the raw value is nil, so a present key
                // hides __index.
                if (!v.IsNil || (m = table.Meta.Find(Metamethod.Index)).IsNil)
                {
                    Stack[result] = v;
                    return;
                }
            }
            else if ((m = MetatableOf(t).Find(Metamethod.Index)).IsNil) throw IndexFailure(t, i == 0);
            if (m.O is LuaFunction)
            {
                CallMetamethod(m, t, key, result);
                return;
            }
            t = m;
        }
        throw Failure("loop in gettable");
    }

    /// <summary>
    /// Mirrors GetIndexed for stores: __newindex is consulted only while the key holds nil, so
    /// overwriting an existing entry is a raw store. A table as __newindex becomes the next target.
    /// </summary>
    void SetIndexed(Value t, Value key, Value value)
    {
        for (int i = 0; i < LuaDef.MAXTAGLOOP; i++)
        {
            Value m;
            if (t.O is LuaTable table)
            {
                ref Value old = ref table.Find(ref key);
                if (!old.IsNil || (m = table.Meta.Find(Metamethod.NewIndex)).IsNil)
                {
                    RawSet(table, key, value);
                    return;
                }
            }
            else if ((m = MetatableOf(t).Find(Metamethod.NewIndex)).IsNil) throw IndexFailure(t, i == 0);
            if (m.O is LuaFunction)
            {
                // Three arguments and no result, so CallMetamethod does not fit here.
                int function = Top;
                EnsureStack(4);
                Push(m);
                Push(t);
                Push(key);
                Push(value);
                Run(function, 0, call_.Closure is not null);
                return;
            }
            t = m;
        }
        throw Failure("loop in settable");
    }

    /// <summary>
    /// A nil key is refused before a slot is requested. NoMetamethods is reset after the store,
    /// whatever the key.
    /// </summary>
    void RawSet(LuaTable table, Value key, Value value)
    {
        if (key.IsNil) throw Failure("table index is nil");
        table.Slot(ref key) = value;
        table.NoMetamethods = 0;
    }

    /// <summary>
    /// Both operands must convert to numbers, even for negation, which is the default arm and uses
    /// only x. With "10" and 5, OP_ADD stores 15 without looking at metamethods.
    /// </summary>
    void Arithmetic(OpCode op, Value b, Value c, int result)
    {
        if (TryNumber(b, out var x) && TryNumber(c, out var y))
        {
            // Only division and modulo reach the zero test; the pattern's "or" joins the two
            // opcodes before "&&" applies.
            if (op is OP_DIV or OP_MOD && y.raw == 0) throw Failure("attempt to divide by zero");
            Stack[result] = new Value(op switch
            {
                OP_ADD => x + y,
                OP_SUB => x - y,
                OP_MUL => x * y,
                OP_DIV => x / y,
                OP_MOD => x % y,
                _ => -x,
            });
            return;
        }
        // The metamethod is found by distance from OP_ADD, so the arithmetic members of both enums
        // must keep the same order and spacing.
        var m = BinaryMetamethod(b, c, Metamethod.Add + (op - OP_ADD));
        // Blames the first operand that is not a number: c when b converts, otherwise b. The flag
        // is true when b is blamed.
        if (m.IsNil) throw OperandFailure(TryNumber(b, out _) ? c : b, !TryNumber(b, out _), "perform arithmetic on");
        CallMetamethod(m, b, c, result);
    }

    /// <summary>
    /// The left operand's metamethod wins; the right one is asked only if the left has none.
    /// </summary>
    Value BinaryMetamethod(Value a, Value b, Metamethod m)
    {
        var first = MetatableOf(a).Find(m);
        return first.IsNil ? MetatableOf(b).Find(m) : first;
    }

    /// <summary>
    /// Strings skip the metamethod lookup, while a table's __len takes precedence over its own
    /// length.
    /// </summary>
    void LengthOf(Value v, int result)
    {
        var m = v.O is LuaString ? default : MetatableOf(v).Find(Metamethod.Len);
        if (!m.IsNil) CallMetamethod(m, v, v, result);
        else if (v.O is LuaString s) Stack[result] = new Value(FP.Number.fromInt(s.Text.Length));
        else if (v.O is LuaTable t) Stack[result] = new Value(FP.Number.fromInt(t.Length));
        else throw OperandFailure(v, true, "get length of");
    }

    /// <summary>
    /// The answer lands in the free slot at Top and is read at once, before another push can
    /// overwrite it.
    /// </summary>
    bool CallPredicate(Value m, Value a, Value b)
    {
        CallMetamethod(m, a, b, Top);
        return !Stack[Top].IsFalse;
    }

    bool AreEqual(Value a, Value b)
    {
        // Equal values never call __eq. Past this point only two tables can be equal, and a
        // missing metamethod means unequal, not an error.
        if (Value.RawEquals(ref a, ref b)) return true;
        if (a.O is not LuaTable t || b.O is not LuaTable u) return false;
        // Both operands must have the same __eq metamethod.
        Value m = t.Meta.Find(Metamethod.Eq), other = u.Meta.Find(Metamethod.Eq);
        return !m.IsNil && Value.RawEquals(ref m, ref other) && CallPredicate(m, a, b);
    }

    /// <summary>
    /// Nothing is converted here: a number against a string goes to the metamethod or fails.
    /// Strings compare by character code, so "10" is less than "9".
    /// </summary>
    bool IsLess(Value a, Value b)
    {
        if (a.IsNumber && b.IsNumber) return a.N < b.N;
        if (a.O is LuaString s && b.O is LuaString t) return string.CompareOrdinal(s.Text, t.Text) < 0;
        var m = BinaryMetamethod(a, b, Metamethod.Lt);
        return m.IsNil ? throw OrderFailure(a, b) : CallPredicate(m, a, b);
    }

    bool IsLessOrEqual(Value a, Value b)
    {
        if (a.IsNumber && b.IsNumber) return a.N <= b.N;
        if (a.O is LuaString s && b.O is LuaString t) return string.CompareOrdinal(s.Text, t.Text) <= 0;
        var m = BinaryMetamethod(a, b, Metamethod.Le);
        if (!m.IsNil) return CallPredicate(m, a, b);
        // Without __le, a <= b is answered as not (b < a), hence the swapped operands. The call is
        // marked as negated while the metamethod runs because its answer must be reversed.
        m = BinaryMetamethod(b, a, Metamethod.Lt);
        if (m.IsNil) throw OrderFailure(a, b);
        var call = call_;
        call.IsNegated = true;
        bool isLess = CallPredicate(m, b, a);
        call.IsNegated = false;
        return !isLess;
    }

    /// <summary>Concatenates that many values on top into one, from the right.</summary>
    void Concatenate(int total)
    {
        while (total > 1)
        {
            // Two values are consumed in either branch; the text branch may take more. For "a", 1,
            // "b" joined grows to 3, the text "a1b" replaces "a", total drops to 1 and Top falls
            // by 2.
            int joined = 2;
            Value left = Stack[Top - 2], right = Stack[Top - 1];
            if (IsTextual(left) && IsTextual(right))
            {
                while (joined < total && IsTextual(Stack[Top - joined - 1])) joined++;
                Stack[Top - joined] = Join(Top - joined, joined);
            }
            else
            {
                var m = BinaryMetamethod(left, right, Metamethod.Concat);
                // When the left value is textual the right one must be at fault, so position and
                // value are picked together.
                if (m.IsNil) throw TypeFailure(IsTextual(left) ? Top - 1 : Top - 2, IsTextual(left) ? right : left, "concatenate");
                CallMetamethod(m, left, right, Top - 2);
            }
            total -= joined - 1;
            Top -= joined - 1;
        }
    }

    static bool IsTextual(Value v) => v.IsNumber || v.O is LuaString;

    /// <summary>
    /// MaxNumberLength is the room Join sets aside for each number, so a number's written form must
    /// fit in it.
    /// </summary>
    const int MaxStringLength = 1 << 26, MaxNumberLength = 24;

    Value Join(int first, int count)
    {
        // The sum is an upper bound, kept in a long so it cannot wrap before the limit test. "ab"
        // and 7 reserve 2 + 24 = 26 characters although only 3 are written.
        long room = 0;
        for (int i = first; i < first + count; i++) room += Stack[i].O is LuaString s ? s.Text.Length : MaxNumberLength;
        if (room > MaxStringLength) throw Failure("string length overflow");
        // The buffer is shared by the machine and at least doubles when it grows, so repeated
        // joins rarely allocate it again.
        if (machine_.Scratch.Length < room) machine_.Scratch = new char[Math.Max(room, machine_.Scratch.Length * 2)];
        int length = 0;
        for (int i = first; i < first + count; i++)
        {
            var rest = machine_.Scratch.AsSpan(length);
            if (Stack[i].O is LuaString s)
            {
                s.Text.CopyTo(rest);
                length += s.Text.Length;
            }
            else length += Stack[i].AsNumber.Write(rest);
        }
        return Text(machine_.Scratch.AsSpan(0, length).ToString());
    }
}
