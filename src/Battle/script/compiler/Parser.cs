using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Reads a chunk and writes its instructions in one pass.</summary>
sealed partial class Parser
{
    readonly Lexer lexer_;
    readonly string source_;
    FunctionBuilder function_ = null!;
    int depth_;

    Parser(Lexer lexer, string source)
    {
        lexer_ = lexer;
        source_ = source;
    }

    public static Proto Parse(string text, string source, StringPool strings) => new Parser(new Lexer(text, source, strings), source).ParseChunk();

    Proto ParseChunk()
    {
        function_ = new FunctionBuilder(null, lexer_, source_, 0) { IsVararg = true };
        function_.AddUpvalue("_ENV", true, 0);
        function_.EnterBlock();
        lexer_.Next();
        Statements();
        Expect(Token.EndOfText);
        return function_.Build(0);
    }

    Token Current => lexer_.Current;

    bool Accept(Token token)
    {
        if (Current != token) return false;
        lexer_.Next();
        return true;
    }

    bool Accept(char c) => Accept((Token)c);

    void Expect(Token token)
    {
        if (Current != token) throw lexer_.ErrorNearCurrent($"{Lexer.NameOf(token)} expected");
        if (token != Token.EndOfText) lexer_.Next();
    }

    void Expect(char c) => Expect((Token)c);

    /// <summary>Expects a closing token; if it is missing, the error names the opening one.</summary>
    void ExpectEnd(Token end, Token start, int line)
    {
        if (Accept(end)) return;
        if (line == lexer_.Line) Expect(end);
        throw lexer_.ErrorNearCurrent($"{Lexer.NameOf(end)} expected (to close {Lexer.NameOf(start)} at line {line})");
    }

    LuaString Name()
    {
        if (Current != Token.Name) Expect(Token.Name);
        var name = lexer_.Text;
        lexer_.Next();
        return name;
    }

    /// <summary>Limits the nesting depth, to avoid a stack overflow.</summary>
    void Enter() => function_.Check(++depth_, LuaDef.LUAI_MAXCCALLS, "nested levels");

    void Leave() => depth_--;

    bool IsAtBlockEnd(bool withUntil = true) =>
        Current is Token.Else or Token.ElseIf or Token.End or Token.EndOfText || withUntil && Current is Token.Until;

    void Statements()
    {
        while (!IsAtBlockEnd())
        {
            if (Current is Token.Return)
            {
                Statement();
                return;
            }
            Statement();
        }
    }

    void Block()
    {
        function_.EnterBlock();
        Statements();
        function_.LeaveBlock();
    }

    void Statement()
    {
        int line = lexer_.Line;
        Enter();
        switch (Current)
        {
            case (Token)';': lexer_.Next(); break;
            case Token.If: If(line); break;
            case Token.While: While(line); break;
            case Token.Do:
                lexer_.Next();
                Block();
                ExpectEnd(Token.End, Token.Do, line);
                break;
            case Token.For: For(line); break;
            case Token.Repeat: Repeat(line); break;
            case Token.Function: NamedFunction(line); break;
            case Token.Local:
                lexer_.Next();
                if (Accept(Token.Function)) LocalFunction();
                else Locals();
                break;
            case Token.DoubleColon:
                lexer_.Next();
                Label(Name().Text, line);
                break;
            case Token.Return:
                lexer_.Next();
                Return();
                break;
            case Token.Break:
                lexer_.Next();
                function_.Goto("break", line, function_.Jump());
                break;
            case Token.Goto:
                lexer_.Next();
                string label = Name().Text;
                function_.Goto(label, line, function_.Jump());
                break;
            default: CallOrAssignment(); break;
        }
        function_.ReleaseTo(function_.ActiveLocals);
        Leave();
    }

    void Label(string name, int line)
    {
        Expect(Token.DoubleColon);
        int label = function_.AddLabel(name, line);
        while (Current is (Token)';' or Token.DoubleColon) Statement();
        function_.Resolve(label, IsAtBlockEnd(false));
    }

    void Return()
    {
        int first = function_.ActiveLocals, count = 0;
        if (!IsAtBlockEnd() && Current != (Token)';')
        {
            count = Expressions(out var last);
            if (last.HasManyValues)
            {
                function_.SetResults(last, LuaDef.LUA_MULTRET);
                if (last.Kind is ExpressionKind.Call && count == 1) function_.MakeTailCall(last);
                count = LuaDef.LUA_MULTRET;
            }
            else if (count == 1) first = function_.ToAnyRegister(last);
            else function_.ToNextRegister(last);
        }
        function_.Return(first, count);
        Accept(';');
    }

    void CallOrAssignment()
    {
        var e = Suffixed();
        if (Current is (Token)'=' or (Token)',') Assign([e]);
        else if (e.Kind is not ExpressionKind.Call) throw lexer_.ErrorNearCurrent("syntax error");
        else function_.SetResults(e, 0);
    }

    void Assign(List<Expression> targets)
    {
        while (true)
        {
            if (targets[^1].Kind is not (ExpressionKind.Local or ExpressionKind.Upvalue or ExpressionKind.Indexed))
                throw lexer_.ErrorNearCurrent("syntax error");
            if (!Accept(',')) break;
            var next = Suffixed();
            if (next.Kind is not ExpressionKind.Indexed) ResolveAssignConflict(targets, next);
            targets.Add(next);
            function_.Check(targets.Count + depth_, LuaDef.LUAI_MAXCCALLS, "nested levels");
        }
        Expect('=');
        int count = Expressions(out var last);
        if (count == targets.Count)
        {
            function_.SetOneResult(last);
            function_.Store(targets[^1], last);
            targets.RemoveAt(targets.Count - 1);
        }
        else
        {
            AdjustCount(targets.Count, count, last);
            if (count > targets.Count) function_.ReleaseTo(function_.FreeRegister - (count - targets.Count));
        }
        for (int i = targets.Count - 1; i >= 0; i--)
            function_.Store(targets[i], new Expression(ExpressionKind.Register, function_.FreeRegister - 1));
    }

    /// <summary>In "t[i], i = …" the first target must use the old value of i.</summary>
    void ResolveAssignConflict(List<Expression> targets, Expression variable)
    {
        int copy = function_.FreeRegister;
        bool isNeeded = false;
        foreach (var target in targets)
        {
            if (target.Kind is not ExpressionKind.Indexed) continue;
            bool isUpvalue = variable.Kind is ExpressionKind.Upvalue;
            if (target.IsUpvalueIndexed == isUpvalue && target.Info == variable.Info)
            {
                isNeeded = true;
                target.IsUpvalueIndexed = false;
                target.Info = copy;
            }
            if (!isUpvalue && target.Key == variable.Info)
            {
                isNeeded = true;
                target.Key = copy;
            }
        }
        if (!isNeeded) return;
        function_.Emit(variable.Kind is ExpressionKind.Local ? OP_MOVE : OP_GETUPVAL, copy, variable.Info, 0);
        function_.Reserve(1);
    }

    /// <summary>Adjusts a value list to the wanted count: truncates calls, pads with nil.</summary>
    void AdjustCount(int wanted, int count, Expression last)
    {
        int missing = wanted - count;
        if (last.HasManyValues)
        {
            missing = Math.Max(missing + 1, 0);
            function_.SetResults(last, missing);
            if (missing > 1) function_.Reserve(missing - 1);
            return;
        }
        if (last.Kind is not ExpressionKind.None) function_.ToNextRegister(last);
        if (missing <= 0) return;
        int first = function_.FreeRegister;
        function_.Reserve(missing);
        function_.LoadNil(first, missing);
    }
}
