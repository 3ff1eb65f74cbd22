namespace Banners;

/// <summary>A talk with somebody in the town.</summary>
public sealed class UI_Talk_NpcData(ushort npcId) : OpenData
{
    public readonly ushort npcId = npcId;
}

/// <summary>A talk by its number; the callback comes when it has ended.</summary>
public sealed class UI_Talk_TalkData(uint talkId, Action? callback = null) : OpenData
{
    public readonly uint talkId = talkId;
    public readonly Action? callback = callback;
}
