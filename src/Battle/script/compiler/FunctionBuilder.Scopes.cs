namespace Banners.FPLua;

/// <summary>Local variables, upvalues, blocks, and the labels and jumps between them.</summary>
sealed partial class FunctionBuilder
{
    const int MaxLocals = 200;

    sealed class Block(Block? parent, bool isLoop, int locals, int labels, int gotos)
    {
        public Block? Parent => parent;
        public bool IsLoop => isLoop;

        /// <summary>How many variables, labels and open jumps there were before it.</summary>
        public int Locals => locals;
        public int Labels => labels;
        public int Gotos => gotos;

        /// <summary>Some closure uses one of its variables.</summary>
        public bool IsCaptured;
    }

    /// <summary>A label, or a pending goto.</summary>
    record struct LabelInfo(string Name, int At, int Line, int Locals);

    readonly List<LocalInfo> locals_ = [];
    readonly List<UpvalueInfo> upvalues_ = [];

    /// <summary>The visible variables, as indices into <see cref="locals_"/>, in the order of their registers.</summary>
    readonly List<int> active_ = [];

    /// <summary>Declared variables that only become visible after their values were read.</summary>
    int declared_;

    readonly List<LabelInfo> labels_ = [];
    readonly List<LabelInfo> gotos_ = [];
    Block? block_;

    public int ActiveLocals => active_.Count - declared_;

    public void EnterBlock(bool isLoop = false) => block_ = new Block(block_, isLoop, ActiveLocals, labels_.Count, gotos_.Count);

    public void LeaveBlock()
    {
        var block = block_!;
        if (block is { Parent: not null, IsCaptured: true })
        {
            int jump = Jump();
            CloseAt(jump, block.Locals);
            PatchHere(jump);
        }
        if (block.IsLoop) Resolve(AddLabel("break", lexer.Line), false);
        block_ = block.Parent;
        EndLocals(block.Locals);
        FreeRegister = ActiveLocals;
        labels_.RemoveRange(block.Labels, labels_.Count - block.Labels);
        if (block_ is not null) MoveJumpsOut(block);
        else if (gotos_.Count > 0) throw UndefinedLabelError(gotos_[0]);
    }

    /// <summary>Makes jumps out of the current block close its captured variables.</summary>
    public void CloseIfCaptured(int list)
    {
        if (block_!.IsCaptured) CloseAt(list, block_.Locals);
    }

    public void Declare(string name)
    {
        Check(active_.Count + 1, MaxLocals, "local variables");
        active_.Add(locals_.Count);
        locals_.Add(new LocalInfo(name, 0, 0));
        declared_++;
    }

    public void Activate(int count)
    {
        for (int i = 0; i < count; i++)
        {
            int index = active_[ActiveLocals];
            locals_[index] = locals_[index] with { Start = Next };
            declared_--;
        }
    }

    /// <summary>A local function's name is in scope from the start of its body.</summary>
    public void SetStartToHere() => locals_[active_[^1]] = locals_[active_[^1]] with { Start = Next };

    void EndLocals(int remaining)
    {
        for (int i = remaining; i < active_.Count; i++) locals_[active_[i]] = locals_[active_[i]] with { End = Next };
        active_.RemoveRange(remaining, active_.Count - remaining);
    }

    public Expression Variable(LuaString name)
    {
        if (Find(name.Text, true) is { } found) return found;
        var global = Find("_ENV", true)!;
        Index(global, new Expression(ExpressionKind.Constant, Constant(name)));
        return global;
    }

    /// <summary>Resolves a variable; those of enclosing functions become upvalues.</summary>
    Expression? Find(string name, bool isUsedHere)
    {
        for (int i = ActiveLocals - 1; i >= 0; i--)
        {
            if (locals_[active_[i]].Name != name) continue;
            if (!isUsedHere) MarkCaptured(i);
            return new Expression(ExpressionKind.Local, i);
        }
        int upvalue = upvalues_.FindIndex(u => u.Name == name);
        if (upvalue < 0)
        {
            if (parent?.Find(name, false) is not { } outer) return null;
            upvalue = AddUpvalue(name, outer.Kind is ExpressionKind.Local, outer.Info);
        }
        return new Expression(ExpressionKind.Upvalue, upvalue);
    }

    public int AddUpvalue(string name, bool isRegister, int index)
    {
        Check(upvalues_.Count + 1, LuaDef.MAXUPVAL, "upvalues");
        upvalues_.Add(new UpvalueInfo(name, isRegister, index));
        return upvalues_.Count - 1;
    }

    void MarkCaptured(int local)
    {
        var block = block_!;
        while (block.Locals > local) block = block.Parent!;
        block.IsCaptured = true;
    }

    public int AddLabel(string name, int line)
    {
        int known = labels_.FindIndex(block_!.Labels, l => l.Name == name);
        if (known >= 0) throw lexer.Error($"label '{name}' already defined on line {labels_[known].Line}");
        labels_.Add(new LabelInfo(name, Label(), line, ActiveLocals));
        return labels_.Count - 1;
    }

    /// <summary>Resolves the pending jumps to the label. A label at the end of a block is outside the scope of the block's variables.</summary>
    public void Resolve(int label, bool isLast)
    {
        if (isLast) labels_[label] = labels_[label] with { Locals = block_!.Locals };
        for (int i = block_!.Gotos; i < gotos_.Count;)
            if (gotos_[i].Name == labels_[label].Name) Close(i, labels_[label]);
            else i++;
    }

    public void Goto(string name, int line, int jump)
    {
        gotos_.Add(new LabelInfo(name, jump, line, ActiveLocals));
        TryClose(gotos_.Count - 1);
    }

    /// <summary>Looks for the jump's label among those of the current block.</summary>
    bool TryClose(int index)
    {
        var jump = gotos_[index];
        int found = labels_.FindIndex(block_!.Labels, l => l.Name == jump.Name);
        if (found < 0) return false;
        if (jump.Locals > labels_[found].Locals) CloseAt(jump.At, labels_[found].Locals);
        Close(index, labels_[found]);
        return true;
    }

    void Close(int index, LabelInfo label)
    {
        var jump = gotos_[index];
        if (jump.Locals < label.Locals)
        {
            string local = locals_[active_[jump.Locals]].Name;
            throw lexer.Error($"<goto {jump.Name}> at line {jump.Line} jumps into the scope of local '{local}'");
        }
        PatchTo(jump.At, label.At);
        gotos_.RemoveAt(index);
    }

    void MoveJumpsOut(Block block)
    {
        for (int i = block.Gotos; i < gotos_.Count;)
        {
            if (gotos_[i].Locals > block.Locals)
            {
                if (block.IsCaptured) CloseAt(gotos_[i].At, block.Locals);
                gotos_[i] = gotos_[i] with { Locals = block.Locals };
            }
            if (!TryClose(i)) i++;
        }
    }

    Exception UndefinedLabelError(LabelInfo jump) => lexer.Error(jump.Name == "break"
        ? $"<break> at line {jump.Line} not inside a loop"
        : $"no visible label '{jump.Name}' for <goto> at line {jump.Line}");
}
