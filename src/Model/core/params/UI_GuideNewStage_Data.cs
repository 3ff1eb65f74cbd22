namespace Banners;

/// <summary>The chapter of the main quest that begins.</summary>
public sealed class UI_GuideNewStage_Data(byte stage) : OpenData
{
    public readonly byte Stage = stage;
}
