using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Jump backpatching: unresolved jumps form a linked list, each holding the offset of the next in place of its target.</summary>
sealed partial class FunctionBuilder
{
    public const int NoJump = -1;

    /// <summary>Jumps to the next instruction that is written.</summary>
    int pending_ = NoJump;

    /// <summary>The last instruction that something jumps to, which therefore must not be merged with the one before.</summary>
    int lastTarget_ = -1;

    public int Jump()
    {
        int waiting = pending_;
        pending_ = NoJump;
        int jump = Emit(Instruction.MakeBx(OP_JMP, 0, NoJump + Instruction.SBxBias));
        return Join(jump, waiting);
    }

    /// <summary>Marks the next instruction as a jump target.</summary>
    public int Label() => lastTarget_ = Next;

    int ConditionalJump(OpCode op, int a, int b, int c)
    {
        Emit(op, a, b, c);
        return Jump();
    }

    public void PatchTo(int list, int target)
    {
        if (target == Next) PatchHere(list);
        else Patch(list, target, NoRegister, target);
    }

    public void PatchHere(int list)
    {
        Label();
        pending_ = Join(pending_, list);
    }

    /// <summary>Makes the jumps close the upvalues from this local on.</summary>
    public void CloseAt(int list, int level)
    {
        for (; list != NoJump; list = NextJump(list)) code_[list] = code_[list].WithA(level + 1);
    }

    /// <summary>Appends the second list to the first.</summary>
    public int Join(int first, int second)
    {
        if (second == NoJump) return first;
        if (first == NoJump) return second;
        int last = first;
        while (NextJump(last) is not NoJump and var next) last = next;
        SetTarget(last, second);
        return first;
    }

    int NextJump(int jump)
    {
        int offset = code_[jump].SBx;
        return offset == NoJump ? NoJump : jump + 1 + offset;
    }

    void SetTarget(int jump, int target)
    {
        int offset = target - jump - 1;
        if (Math.Abs(offset) > Instruction.SBxBias) throw lexer.ErrorNearCurrent("control structure too long");
        code_[jump] = code_[jump].WithSBx(offset);
    }

    void PatchPending()
    {
        Patch(pending_, Next, NoRegister, Next);
        pending_ = NoJump;
    }

    const int NoRegister = 255;

    /// <summary>Jumps that carry a value put it into the register and go to one target, all others to the second.</summary>
    void Patch(int list, int withValue, int register, int without)
    {
        while (list != NoJump)
        {
            int next = NextJump(list);
            SetTarget(list, SetValueRegister(list, register) ? withValue : without);
            list = next;
        }
    }

    /// <summary>A conditional jump is controlled by the test instruction before it.</summary>
    int ControlOf(int jump) => jump >= 1 && code_[jump - 1].Op.IsTest() ? jump - 1 : jump;

    bool SetValueRegister(int jump, int register)
    {
        int at = ControlOf(jump);
        if (code_[at].Op != OP_TESTSET) return false;
        code_[at] = register != NoRegister && register != code_[at].B
            ? code_[at].WithA(register)
            : Instruction.Make(OP_TEST, code_[at].B, 0, code_[at].C);
        return true;
    }

    /// <summary>Whether some jump of the list produces no value.</summary>
    bool NeedsValue(int list)
    {
        for (; list != NoJump; list = NextJump(list))
            if (code_[ControlOf(list)].Op != OP_TESTSET) return true;
        return false;
    }

    void DropValues(int list)
    {
        for (; list != NoJump; list = NextJump(list)) SetValueRegister(list, NoRegister);
    }
}
