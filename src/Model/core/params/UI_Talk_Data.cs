namespace Banners;

/// <summary>A dialogue with a town NPC.</summary>
public sealed class UI_Talk_NpcData(ushort npcId) : OpenData
{
    public readonly ushort npcId = npcId;
}

/// <summary>A dialogue by id; the callback runs when it ends.</summary>
public sealed class UI_Talk_TalkData(uint talkId, Action? callback = null) : OpenData
{
    public readonly uint talkId = talkId;
    public readonly Action? callback = callback;
}
