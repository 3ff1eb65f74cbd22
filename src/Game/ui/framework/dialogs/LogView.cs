namespace Banners;

/// <summary>The developers' view of the last lines in the log, above everything else.</summary>
public sealed class LogView : UiComponent
{
    const int Lines = 80;

    public UIText m_Lines = null!;

    public static void Show()
    {
        if (Client.Current.Find<LogFile>() is not { } log) return;
        var view = World.Current.Templates.New(nameof(LogView), isActive: true);
        view.Persist();
        view.Get<LogView>()!.m_Lines.PlainText = string.Join('\n', log.Last(Lines));
    }

    public void Close() => Object.Destroy();
}
