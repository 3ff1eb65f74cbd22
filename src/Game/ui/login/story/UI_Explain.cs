namespace Banners;

/// <summary>A title and a text: a window, or a part of another panel that fades in and out.</summary>
public sealed class UI_Explain : UiComponent, IBackKeyPanel
{
    public sealed class Data(string title, string content, bool isQuote) : OpenData
    {
        public string Title => title;
        public string Content => content;

        /// <summary>It is embedded in another panel instead of being a window.</summary>
        public bool IsQuote => isQuote;
    }

    const double FadeTime = 0.15;

    public UIText TitleText = null!, ContentText = null!;
    public OpacityGroup AlphaGroup = null!;

    bool _isQuote;

    public void OnOpen(Data data)
    {
        TitleText.PlainText = data.Title;
        ContentText.PlainText = data.Content;
        _isQuote = data.IsQuote;
        if (_isQuote) Show();
    }

    public void Show()
    {
        Object.IsActive = true;
        AlphaGroup.StopTweens();
        AlphaGroup.Alpha = 0;
        AlphaGroup.FadeTo(1, FadeTime).RealTime();
    }

    public void Hide()
    {
        if (!_isQuote)
        {
            this.closeWindow();
            return;
        }
        AlphaGroup.StopTweens();
        AlphaGroup.FadeTo(0, FadeTime).RealTime().OnDone(() => Object.IsActive = false);
    }

    void IBackKeyPanel.close() => Hide();
}
