using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Conditions, loops and declarations.</summary>
sealed partial class Parser
{
    void If(int line)
    {
        int ends = FunctionBuilder.NoJump;
        do ConditionAndBlock(ref ends);
        while (Current is Token.ElseIf);
        if (Accept(Token.Else)) Block();
        ExpectEnd(Token.End, Token.If, line);
        function_.PatchHere(ends);
    }

    void ConditionAndBlock(ref int ends)
    {
        lexer_.Next();
        int ifFalse = Condition();
        Expect(Token.Then);
        Block();
        if (Current is Token.Else or Token.ElseIf) ends = function_.Join(ends, function_.Jump());
        function_.PatchHere(ifFalse);
    }

    /// <summary>Falls through when true; returns the jumps taken when false.</summary>
    int Condition()
    {
        var e = Expression();
        if (e.Kind is ExpressionKind.Nil) e.Kind = ExpressionKind.False;
        function_.FallThroughIfTrue(e);
        return e.FalseJumps;
    }

    void While(int line)
    {
        lexer_.Next();
        int start = function_.Label(), exit = Condition();
        function_.EnterBlock(true);
        Expect(Token.Do);
        Block();
        function_.PatchTo(function_.Jump(), start);
        ExpectEnd(Token.End, Token.While, line);
        function_.LeaveBlock();
        function_.PatchHere(exit);
    }

    /// <summary>The condition sees the body's variables, so both share a block.</summary>
    void Repeat(int line)
    {
        int start = function_.Label();
        function_.EnterBlock(true);
        function_.EnterBlock();
        lexer_.Next();
        Statements();
        ExpectEnd(Token.Until, Token.Repeat, line);
        int again = Condition();
        function_.CloseIfCaptured(again);
        function_.LeaveBlock();
        function_.PatchTo(again, start);
        function_.LeaveBlock();
    }

    void For(int line)
    {
        function_.EnterBlock(true);
        lexer_.Next();
        var name = Name();
        if (Current is (Token)'=') ForNumbers(name.Text, line);
        else if (Current is (Token)',' or Token.In) ForEach(name.Text);
        else throw lexer_.ErrorNearCurrent("'=' or 'in' expected");
        ExpectEnd(Token.End, Token.For, line);
        function_.LeaveBlock();
    }

    void ForNumbers(string name, int line)
    {
        int first = function_.FreeRegister;
        foreach (string hidden in (string[])["(for index)", "(for limit)", "(for step)"]) function_.Declare(hidden);
        function_.Declare(name);
        Expect('=');
        function_.ToNextRegister(Expression());
        Expect(',');
        function_.ToNextRegister(Expression());
        function_.ToNextRegister(Accept(',') ? Expression() : new Expression(FP.Number.N1));
        ForBody(first, line, 1, true);
    }

    void ForEach(string name)
    {
        int first = function_.FreeRegister, variables = 1;
        foreach (string hidden in (string[])["(for generator)", "(for state)", "(for control)"]) function_.Declare(hidden);
        function_.Declare(name);
        for (; Accept(','); variables++) function_.Declare(Name().Text);
        Expect(Token.In);
        int line = lexer_.Line;
        AdjustCount(3, Expressions(out var last), last);
        function_.ReleaseTo(first + 3);
        function_.EnsureRegisters(3);
        ForBody(first, line, variables, false);
    }

    void ForBody(int first, int line, int variables, bool isNumeric)
    {
        function_.Activate(3);
        Expect(Token.Do);
        int start = isNumeric ? function_.EmitBx(OP_FORPREP, first, FunctionBuilder.NoJump + Instruction.SBxBias) : function_.Jump();
        function_.EnterBlock();
        function_.Activate(variables);
        function_.Reserve(variables);
        Statements();
        function_.LeaveBlock();
        function_.PatchHere(start);
        if (!isNumeric)
        {
            function_.Emit(OP_TFORCALL, first, 0, variables);
            function_.SetLine(line);
        }
        int end = function_.EmitBx(isNumeric ? OP_FORLOOP : OP_TFORLOOP, isNumeric ? first : first + 2, FunctionBuilder.NoJump + Instruction.SBxBias);
        function_.PatchTo(end, start + 1);
        function_.SetLine(line);
    }

    void NamedFunction(int line)
    {
        lexer_.Next();
        var target = function_.Variable(Name());
        while (Current is (Token)'.') Field(target);
        bool isMethod = Current is (Token)':';
        if (isMethod) Field(target);
        function_.Store(target, Body(isMethod, line));
        function_.SetLine(line);
    }

    void LocalFunction()
    {
        function_.Declare(Name().Text);
        function_.Activate(1);
        Body(false, lexer_.Line);
        function_.SetStartToHere();
    }

    void Locals()
    {
        int names = 0;
        do
        {
            function_.Declare(Name().Text);
            names++;
        }
        while (Accept(','));
        var last = new Expression(ExpressionKind.None);
        int values = Accept('=') ? Expressions(out last) : 0;
        AdjustCount(names, values, last);
        function_.Activate(names);
        function_.ReleaseTo(function_.ActiveLocals);
    }
}
