/*
 * Parses expressions and emits their code through function_ as it goes, without building a tree.
 * Expression handles operators by priority and calls Simple for an operand; Simple passes names,
 * brackets, fields and calls on to Suffixed, and tables and functions to Table and Body. Results
 * travel as Expression objects that may still lack a register, so a value must be pinned or
 * prepared before the next one is parsed. Body swaps function_ for the inner function's builder
 * and puts the outer one back at the end.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

sealed partial class Parser
{
    /// <summary>
    /// Higher than the binary priorities below, so -a * b is (-a) * b.
    /// </summary>
    const int UnaryPriority = 8;

    /// <summary>Operator precedence; left-associative unless the right priority is the smaller one.</summary>
    static (BinaryOperator op, int left, int right)? OperatorOf(Token token) => token switch
    {
        (Token)'+' => (BinaryOperator.Add, 6, 6),
        (Token)'-' => (BinaryOperator.Sub, 6, 6),
        (Token)'*' => (BinaryOperator.Mul, 7, 7),
        (Token)'/' => (BinaryOperator.Div, 7, 7),
        (Token)'%' => (BinaryOperator.Mod, 7, 7),
        Token.Concat => (BinaryOperator.Concat, 5, 4),
        Token.Eq => (BinaryOperator.Eq, 3, 3),
        Token.Ne => (BinaryOperator.Ne, 3, 3),
        (Token)'<' => (BinaryOperator.Lt, 3, 3),
        Token.Le => (BinaryOperator.Le, 3, 3),
        (Token)'>' => (BinaryOperator.Gt, 3, 3),
        Token.Ge => (BinaryOperator.Ge, 3, 3),
        Token.And => (BinaryOperator.And, 2, 2),
        Token.Or => (BinaryOperator.Or, 1, 1),
        _ => null,
    };

    /// <summary>Reads a list, of which all but the last value stand in registers afterwards.</summary>
    int Expressions(out Expression last)
    {
        int count = 1;
        last = Expression();
        for (; Accept(','); count++)
        {
            // Pinned before the next item is parsed so that the values stand in order. The last
            // one stays open, since it may be a call or "..." that can give many values.
            function_.ToNextRegister(last);
            last = Expression();
        }
        return count;
    }

    Expression Expression(int limit = 0)
    {
        Enter();
        Expression e;
        int line = lexer_.Line;
        switch (Current)
        {
            case Token.Not:
                lexer_.Next();
                e = Expression(UnaryPriority);
                function_.Not(e);
                break;
            case (Token)'-':
                lexer_.Next();
                e = Expression(UnaryPriority);
                function_.Negative(e, line);
                break;
            case (Token)'#':
                lexer_.Next();
                e = Expression(UnaryPriority);
                function_.LengthOf(e, line);
                break;
            default: e = Simple(); break;
        }
        // An operator is taken only if its left priority exceeds the limit. In 1 - 2 - 3 the 2 is
        // read with limit 6, and 6 > 6 fails, so the second minus groups to the left; after ".."
        // the limit is 4, and 5 > 4 lets a further ".." group to the right.
        while (OperatorOf(Current) is { } o && o.left > limit)
        {
            line = lexer_.Line;
            lexer_.Next();
            // Must come before the right operand is parsed, because that emits code too; line is
            // the operator's own.
            function_.PrepareLeftOperand(o.op, e);
            function_.Combine(o.op, e, Expression(o.right), line);
        }
        Leave();
        return e;
    }

    Expression Simple()
    {
        Expression e;
        switch (Current)
        {
            // The token's value is taken before the Next below, which may overwrite it. Table,
            // Body and Suffixed consume their own tokens and so return early.
            case Token.Number: e = new Expression(lexer_.Number); break;
            case Token.String: e = new Expression(ExpressionKind.Constant, function_.Constant(lexer_.Text)); break;
            case Token.Nil: e = new Expression(ExpressionKind.Nil); break;
            case Token.True: e = new Expression(ExpressionKind.True); break;
            case Token.False: e = new Expression(ExpressionKind.False); break;
            case Token.Dots:
                if (!function_.IsVararg) throw lexer_.ErrorNearCurrent("cannot use '...' outside a vararg function");
                e = new Expression(ExpressionKind.Vararg, function_.Emit(OP_VARARG, 0, 1, 0));
                break;
            case (Token)'{': return Table();
            case Token.Function:
                lexer_.Next();
                return Body(false, lexer_.Line);
            default: return Suffixed();
        }
        lexer_.Next();
        return e;
    }

    Expression Primary()
    {
        if (Current is Token.Name) return function_.Variable(Name());
        if (Current != (Token)'(') throw lexer_.ErrorNearCurrent("unexpected symbol");
        int line = lexer_.Line;
        lexer_.Next();
        var e = Expression();
        ExpectEnd((Token)')', (Token)'(', line);
        // Brackets cut a list to one value: (f()) and (...) no longer count as giving many.
        function_.Read(e);
        return e;
    }

    /// <summary>A name or an expression in brackets with the fields, keys and calls that follow it.</summary>
    Expression Suffixed()
    {
        int line = lexer_.Line;
        var e = Primary();
        while (true)
        {
            switch (Current)
            {
                case (Token)'.': Field(e); break;
                case (Token)'[':
                    // The table is settled before Key parses, as the key's code may take registers
                    // of its own.
                    function_.ToRegisterOrUpvalue(e);
                    function_.Index(e, Key());
                    break;
                case (Token)':':
                    lexer_.Next();
                    function_.Self(e, new Expression(ExpressionKind.Constant, function_.Constant(Name())));
                    Call(e, line);
                    break;
                case (Token)'(' or (Token)'{' or Token.String:
                    // The call expects the function in the register directly below its arguments;
                    // Self arranges the same for methods.
                    function_.ToNextRegister(e);
                    Call(e, line);
                    break;
                default: return e;
            }
        }
    }

    void Field(Expression e)
    {
        function_.ToRegisterOrUpvalue(e);
        lexer_.Next();
        function_.Index(e, new Expression(ExpressionKind.Constant, function_.Constant(Name())));
    }

    Expression Key()
    {
        lexer_.Next();
        var key = Expression();
        function_.ToValue(key);
        Expect(']');
        return key;
    }

    void Call(Expression function, int line)
    {
        var last = new Expression(ExpressionKind.None);
        switch (Current)
        {
            case (Token)'(':
                lexer_.Next();
                if (Current != (Token)')')
                {
                    Expressions(out last);
                    if (last.HasManyValues) function_.SetResults(last, LuaDef.LUA_MULTRET);
                }
                ExpectEnd((Token)')', (Token)'(', line);
                break;
            case (Token)'{': last = Table(); break;
            case Token.String:
                last = new Expression(ExpressionKind.Constant, function_.Constant(lexer_.Text));
                lexer_.Next();
                break;
            default: throw lexer_.ErrorNearCurrent("function arguments expected");
        }
        int register = function.Info;
        bool isOpen = last.HasManyValues;
        if (!isOpen && last.Kind is not ExpressionKind.None) function_.ToNextRegister(last);
        // B counts the function too: with the function in 4, arguments in 5 and 6 and FreeRegister
        // at 7, it is 3. 0 means that the last argument leaves the number open.
        int b = isOpen ? 0 : function_.FreeRegister - register;
        function.Set(ExpressionKind.Call, function_.Emit(OP_CALL, register, b, 2));
        function_.SetLine(line);
        // The arguments are used up, and the first result takes over the function's register.
        function_.ReleaseTo(register + 1);
    }

    /// <summary>A function's parameters and body; its closure goes into the next register.</summary>
    Expression Body(bool isMethod, int line)
    {
        var outer = function_;
        function_ = new FunctionBuilder(outer, lexer_, source_, line);
        function_.EnterBlock();
        Expect('(');
        if (isMethod) function_.Declare("self");
        int parameters = isMethod ? 1 : 0;
        if (Current != (Token)')')
        {
            do
            {
                // Assigns and tests at once. "..." ends the list, so a parameter after it fails at
                // the closing bracket.
                if (function_.IsVararg = Accept(Token.Dots)) break;
                function_.Declare(Name().Text);
                parameters++;
            }
            while (Accept(','));
        }
        function_.Activate(parameters);
        function_.NumParams = parameters;
        function_.Reserve(parameters);
        Expect(')');
        Statements();
        int lastLine = lexer_.Line;
        ExpectEnd(Token.End, Token.Function, line);
        // Built while function_ is still the inner builder; the closure instruction then goes into
        // the outer one.
        var proto = function_.Build(lastLine);
        function_ = outer;
        var e = new Expression(ExpressionKind.None);
        function_.AddClosure(proto, e);
        return e;
    }

    Expression Table()
    {
        // Emitted with sizes 0 because the items are not counted yet; SetTableSize patches it at
        // the end.
        int line = lexer_.Line, at = function_.Emit(OP_NEWTABLE, 0, 0, 0), items = 0, others = 0, waiting = 0;
        var table = new Expression(ExpressionKind.Relocatable, at);
        function_.ToNextRegister(table);
        Expression? item = null;
        Expect('{');
        while (Current != (Token)'}')
        {
            // The previous item is flushed only now that another entry follows, so the last one
            // can still be opened to many values, as in {f()}.
            FlushItem(table, ref item, items, ref waiting);
            if (Current is (Token)'[' || Current is Token.Name && lexer_.LookAhead() is (Token)'=')
            {
                NamedItem(table);
                others++;
            }
            else
            {
                item = Expression();
                items++;
                waiting++;
            }
            if (!Accept(',') && !Accept(';')) break;
        }
        ExpectEnd((Token)'}', (Token)'{', line);
        LastItems(table, item, ref items, waiting);
        function_.SetTableSize(at, items, others);
        return table;
    }

    void FlushItem(Expression table, ref Expression? item, int items, ref int waiting)
    {
        if (item is null) return;
        function_.ToNextRegister(item);
        item = null;
        // Storing in batches limits the registers in use, as SetList drops FreeRegister back to
        // just above the table.
        if (waiting < LuaDef.LFIELDS_PER_FLUSH) return;
        function_.SetList(table.Info, items, waiting);
        waiting = 0;
    }

    void LastItems(Expression table, Expression? item, ref int items, int waiting)
    {
        if (waiting == 0) return;
        if (item is { HasManyValues: true })
        {
            function_.SetResults(item, LuaDef.LUA_MULTRET);
            // SetList gets the count with the open item included; items then drops by one, so the
            // size hint leaves that item out.
            function_.SetList(table.Info, items--, LuaDef.LUA_MULTRET);
            return;
        }
        // item is null when a named entry came last, as in {1, x = 2}; the waiting items then
        // already stand in registers.
        if (item is not null) function_.ToNextRegister(item);
        function_.SetList(table.Info, items, waiting);
    }

    void NamedItem(Expression table)
    {
        // Lies above the waiting items, so releasing to it drops the temporaries of key and value
        // but keeps those items.
        int free = function_.FreeRegister;
        var key = Current is Token.Name ? new Expression(ExpressionKind.Constant, function_.Constant(Name())) : Key();
        Expect('=');
        int k = function_.ToOperand(key), value = function_.ToOperand(Expression());
        function_.Emit(OP_SETTABLE, table.Info, k, value);
        function_.ReleaseTo(free);
    }
}
