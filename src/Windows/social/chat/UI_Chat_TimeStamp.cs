namespace Banners;

/// <summary>A row with the local time of day, which a message cell can own. The group and whisper lists attach none.</summary>
public sealed class UI_Chat_TimeStamp : UiComponent
{
    public UIText TimeStampText = null!;

    /// <param name="timestamp">Seconds since 1970. During the first hour of a day only the minutes are shown.</param>
    public void Initialize(ulong timestamp)
    {
        var time = GameMgr.inst.playerState.tsToDateTime((uint)timestamp);
        TimeStampText.PlainText = time.Hour > 0 ? $"{time.Hour}:{time.Minute:00}" : $"{time.Minute:00}";
    }
}
