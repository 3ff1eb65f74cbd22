namespace Banners;

/// <summary>What one can do in a row. When its item is gone, the row is greyed out instead, and a click on it says what has happened.</summary>
public sealed class RowOffer : UiComponent
{
    public SceneObject Offer = null!, Gone = null!;
    public string Reason = "";

    public void Show(bool isGone)
    {
        Offer.IsActive = !isGone;
        Gone.IsActive = isGone;
    }

    public void Explain() => UIDlgMgr.showMessage(Reason);
}
