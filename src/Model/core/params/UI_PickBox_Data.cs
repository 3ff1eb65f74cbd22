namespace Banners;

/// <summary>Options that the player ticks; each is a setting of its own.</summary>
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
    public readonly string ContentColor = contentColor;
}
