namespace Banners;

/// <summary>A number stepper with auto-repeating buttons and text input.</summary>
public sealed class UIComNumChg : UiComponent
{
    const double HoldTime = 0.7, RepeatTime = 0.03;

    public UIText? NumText;
    public UINumInput? NumInput;

    /// <summary>Shows the number as a price in paid diamonds.</summary>
    public UIAwakeLoad? ResLoader;
    public Button BtnSubtract = null!, BtnAdd = null!;
    public Button? BtnMax, BtnMin;

    /// <summary>Called after every change by the player.</summary>
    public Action? OnNumChange;

    uint _curNum, _chgNum, _minNum, _maxNum;
    Coroutine? repeat_;

    public UI_ComRes? ResNum => ResLoader is { } loader ? loader.Get<UI_ComRes>() : null;

    protected override void Created()
    {
        Bind(BtnSubtract, () => -(int)_chgNum);
        Bind(BtnAdd, () => (int)_chgNum);
        if (BtnMax is { } max) max.Click.Add(() => OnChange((long)_maxNum - CurNum));
        if (BtnMin is { } min) min.Click.Add(() => OnChange((long)_minNum - CurNum));
        if (NumInput is { } input) input.OnValueChanged = Typed;
    }

    void Bind(Button button, Func<int> step)
    {
        button.Click.Add(() => OnChange(step()));
        var signals = button.Object.GetOrAdd<PointerSignals>();
        signals.Down.Add(press => ChangeCustomLoop(step(), press));
        signals.Up.Add(_ => OnStop());
        signals.Exit.Add(_ => OnStop());
    }

    public void Initialize(uint defaultNum, uint minNum, uint maxNum, uint chgNum)
    {
        OnStop();
        _chgNum = chgNum;
        _minNum = minNum;
        _maxNum = Math.Max(minNum, maxNum);
        if (NumInput is { } input) input.Initialize(defaultNum, minNum, maxNum);
        CurNum = defaultNum;
    }

    public uint CurNum
    {
        get => _curNum;
        set
        {
            _curNum = Math.Clamp(value, _minNum, _maxNum);
            if (NumText is { } label) label.PlainText = _curNum.ToString();
            if (NumInput is { } input && input.Num != _curNum) input.Num = _curNum;
            if (ResNum is { } price) price.InitByRes(E_g_res_type.diamond_real, _curNum);
        }
    }

    void OnChange(long by)
    {
        uint before = _curNum;
        CurNum = (uint)Math.Clamp(_curNum + by, _minNum, _maxNum);
        // Otherwise the input field has already raised the event.
        if (NumInput == null || before == _curNum) OnNumChange?.Invoke();
    }

    void Typed()
    {
        CurNum = NumInput!.Num;
        OnNumChange?.Invoke();
    }

    public void ChangeCustomLoop(int v, PointerEvent press)
    {
        OnStop();
        repeat_ = Run(Repeat(v, press));
    }

    /// <summary>It ends at the limit: the owner may show a message there, which a tap repeats but a hold must not.</summary>
    IEnumerator<Wait> Repeat(int v, PointerEvent press)
    {
        yield return Wait.Game(HoldTime);
        // Letting go at the wanted number must not change it once more.
        press.ClickTarget = null;
        while (v < 0 ? _curNum > _minNum : _curNum < _maxNum)
        {
            OnChange(v);
            yield return Wait.Game(RepeatTime);
        }
    }

    public void OnStop()
    {
        Stop(repeat_);
        repeat_ = null;
    }
}
