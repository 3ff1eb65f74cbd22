namespace Banners;

/// <summary>An unlocked feature button or title that flies to its place on the town HUD.</summary>
public sealed class UI_FlyRwd_Data : OpenData
{
    public enum Kind { FuncButton, Title }

    public readonly Kind FlyItemType;
    public readonly byte FunctionId;
    public readonly ushort TitleId;
    public readonly byte TitleIndex;

    public UI_FlyRwd_Data(byte functionId) => FunctionId = functionId;

    public UI_FlyRwd_Data(ushort titleId, byte titleIndex)
    {
        FlyItemType = Kind.Title;
        TitleId = titleId;
        TitleIndex = titleIndex;
    }
}
