namespace Banners;

/// <summary>A red dot for any button that belongs to a feature.</summary>
public sealed class UI_HintButton : UiComponent
{
    public SceneObject reddot = null!;
    public UIText? num;
    public bool hideButton;
    public SceneObject? Highlight;

    /// <summary>Shown only while there is something to do, if the button is to hide otherwise.</summary>
    public SceneObject? hiddenObject;

    HintSystem? hintSystem_;
    E_g_function function_;

    public void Initialize(E_g_function function)
    {
        Unsubscribe();
        function_ = function;
        hintSystem_ = HintMgr.Instance?.GetHintSystem(function);
        if (hintSystem_ is null) return;
        hintSystem_.OnHintStateChange += OnHintStateChange;
        OnHintStateChange();
    }

    public void ForceRefresh() => OnHintStateChange(); // Nothing calls it.

    void OnHintStateChange()
    {
        if (hintSystem_ is not { } hint) return;
        if (hideButton) hiddenObject.Live()?.IsActive = hint.IsHint;
        reddot.IsActive = function_ is E_g_function.mall ? hint.HintNum > 0 : hint.IsHint;
        if (num is not { } number) return;
        number.Object.IsActive = hint.HintNum >= 1;
        if (hint.HintNum < 1) return;
        number.PlainText = hint.HintNum.ToString();
        Highlight.Live()?.IsActive = hint.IsHint;
    }

    void Unsubscribe() => hintSystem_?.OnHintStateChange -= OnHintStateChange;

    protected override void Destroyed() => Unsubscribe();
}
