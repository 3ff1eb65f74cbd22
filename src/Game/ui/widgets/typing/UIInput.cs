/*
 * Cleans and measures the text of an input field each time it changes. Created remembers the look
 * of the tip and hooks updateState to the field; updateState first strips characters that
 * IsAllowed refuses, then compares the width with the configured limit. The result goes to the
 * label colour, the tip, the confirm button and eventStateUpdate.
 */
namespace Banners;

/// <summary>
/// Validates a text field for names and notices: strips invalid characters and warns while the text exceeds a configured width. Chinese characters count as
/// two.
/// </summary>
public sealed class UIInput : UiComponent
{
    /// <summary>The setting that holds the maximum width; 0 for no limit.</summary>
    public E_g_global_var maxvalue_;

    public UIText? tips_;
    public Button? btnConfirm;

    /// <summary>Takes letters, digits and Chinese characters only.</summary>
    public bool Examine;

    public Color norColor = Color.Hex("#2B211A"), beyColor = new(204 / 255f, 49 / 255f, 52 / 255f);

    /// <summary>Tells after every change whether the text is too long.</summary>
    public Action<bool> eventStateUpdate = static _ => { };
    public Action eventOnEnable = static () => { };

    /// <summary>
    /// A character in notFilterchar passes even if it is also in filterchar or would fail Examine.
    /// </summary>
    readonly HashSet<char> filterchar = [], notFilterchar = [];
    string tipsText = "";
    UITextStyle? tipsStyle;

    public InputField input => Object.GetOrAdd<InputField>();

    public string text { get => input.Value; set => input.Value = value; }

    public int maxvalue => maxvalue_ == 0 ? 0 : TableUtil.GetGlobalVarInt(maxvalue_);

    public int count => StringUtil.GetCharLength(text);

    /// <summary>
    /// A text exactly at the limit still fits: with a limit of 12, six Chinese characters pass and
    /// seven, counted as 14, do not.
    /// </summary>
    public bool isBeyond => maxvalue != 0 && count > maxvalue;

    public void AddFilterChar(params ReadOnlySpan<char> chars) => Add(filterchar, chars); // Nothing calls it.

    public void AddNotFilterChar(params ReadOnlySpan<char> chars) => Add(notFilterchar, chars);

    static void Add(HashSet<char> set, ReadOnlySpan<char> chars)
    {
        foreach (char c in chars) set.Add(c);
    }

    public string illicitFilter(string value) => string.Concat(value.Where(IsAllowed));

    /// <summary>
    /// Line breaks and U+2000 to U+2FFF are refused even without Examine, so a curly quote (U+201C)
    /// needs AddNotFilterChar to get through.
    /// </summary>
    bool IsAllowed(char c) => notFilterchar.Contains(c)
        || c is not ('\n' or '\r' or >= '\u2000' and <= '\u2FFF') && !filterchar.Contains(c) && (!Examine || char.IsAsciiLetterOrDigit(c) || IsIdeograph(c));

    static bool IsIdeograph(char c) =>
        c is >= '\u3400' and <= '\u9FFF' or >= '\uE815' and <= '\uE824' or >= '\uE855' and <= '\uE864' or >= '\uF900' and <= '\uFA7F';

    protected override void Created()
    {
        if (tips_ is { } tips)
        {
            // Kept so that updateState can restore the tip once the text fits again.
            tipsText = tips.text;
            tipsStyle = tips.style;
        }
        input.Change.Add(updateState);
    }

    protected override void Enabled() => eventOnEnable();

    void updateState(string value)
    {
        if (illicitFilter(value) is var fit && fit != value)
        {
            // Writing the cleaned text raises Change again, and that second pass does the width
            // check; going on here would report the state twice.
            input.Value = fit;
            return;
        }
        // Without a limit setting, eventStateUpdate is not called.
        if (maxvalue_ == 0) return;
        bool isTooLong = isBeyond;
        if (input.Label is { } label) label.Color = isTooLong ? beyColor : norColor;
        if (tips_ is { } tips)
        {
            tips.style = isTooLong ? null : tipsStyle;
            if (isTooLong)
            {
                tips.Color = beyColor;
                // The limit is halved because a Chinese character counts as two: 12 is shown as 6.
                tips.format("ui_failTips_input_overtopLength", true, maxvalue / 2);
            }
            else tips.TranslateText = tipsText;
        }
        if (btnConfirm is { } confirm) confirm.IsInteractable = !isTooLong;
        eventStateUpdate(isTooLong);
    }
}
