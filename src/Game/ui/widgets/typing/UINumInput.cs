namespace Banners;

/// <summary>A field for a number between two limits.</summary>
public sealed class UINumInput : UiComponent
{
    public InputField Input = null!;

    /// <summary>Called at each digit, so that a price beside the field is always that of the next click. The text is put right when it is left.</summary>
    public Action? OnValueChanged;

    uint _num, _min, _max;

    protected override void Created()
    {
        Input.IsNumeric = true;
        Input.Change.Add(Read);
        Input.EndEdit.Add(_ => Num = _num);
    }

    /// <summary>If nothing is affordable, max is below min and min is the only choice.</summary>
    public void Initialize(uint defaultValue, uint min, uint max)
    {
        if (max < min) Log.Warning($"{Name}: the maximum {max} is below the minimum {min}.");
        (_min, _max) = (min, Math.Max(min, max));
        Input.MaxLength = _max.ToString().Length + 1;
        Num = defaultValue;
    }

    public uint Num
    {
        get => _num;
        set
        {
            _num = Math.Clamp(value, _min, _max);
            Input.Value = _num.ToString();
        }
    }

    void Read(string text)
    {
        _ = ulong.TryParse(text, out ulong typed);
        _num = (uint)Math.Clamp(typed, _min, _max);
        OnValueChanged?.Invoke();
    }
}
