namespace Banners;

/// <summary>A list of checkboxes, each bound to a setting.</summary>
public sealed class UI_PickBox_Data : OpenData
{
    public Action? Callback;
    public PickData?[] SpecialDatas = [];
    public List<PickData> PickDatas = [];
}

/// <summary>One option: the setting's name, and its text in a colour.</summary>
public sealed class PickData(string optionKey, string content, string contentColor)
{
    public readonly string Key = optionKey;
    public readonly string Content = content;
    public readonly string ContentColor = contentColor; // Nothing reads it.
}
