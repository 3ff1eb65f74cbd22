namespace Banners;

/// <summary>A tab of the activity centre, shown while its activity runs.</summary>
public sealed class UI_ActiviteCell : UiComponent
{
    /// <summary>A reopened activity's tab returns after this delay, by when its new records have arrived too.</summary>
    const double ReturnDelay = 1;

    public SpriteSet IconDatabase = null!;
    public Image Icon = null!;
    public UIText Caption = null!;
    public SceneObject HighightImage = null!, Redot = null!;
    public UITextStyle OnStyle = null!, OffStyle = null!;

    UI_Activity activity_ = null!;
    E_g_activity_type type_;
    HintSystem? hint_;
    double hiddenUntil_;

    static PlayerState ps => GameMgr.inst.playerState;

    public bool IsOffered => type_ switch
    {
        E_g_activity_type.energy or E_g_activity_type.login_bonus => true,
        E_g_activity_type.salary => ps.FuncIsOpen(E_g_function.salary),
        E_g_activity_type.fund => ps.FuncIsOpen(E_g_function.fund),
        _ => ps.ActivityStates.GetValueOrDefault(type_) is { IsStart: true },
    };

    public void init(E_g_activity_type type, UI_Activity activity)
    {
        type_ = type;
        activity_ = activity;
        hint_ = HintMgr.Instance?.GetHintSystem<ActivitiesHint>()?.Of(type);
        var row = GameMgr.inst.g_activity_type_k[(byte)type];
        Object.Name = $"Tab_{type}";
        Icon.Show(IconDatabase, row.icon);
        Caption.TranslateText = row.name;
        Follow(ps, p => ref p.eventActivityNew, Show);
        Refresh();
    }

    /// <summary>A new period that follows the last without a gap takes the tab away for a moment too, so its panel starts over.</summary>
    void Show(E_g_activity_type opened)
    {
        if (opened == type_) hiddenUntil_ = World.Clock.RealTime + ReturnDelay;
    }

    public void Refresh()
    {
        Object.IsActive = IsOffered && World.Clock.RealTime >= hiddenUntil_;
        RedotLight(hint_ is { IsHint: true });
    }

    public void RedotLight(bool b) => Redot.IsActive = b;

    public void ShowSelected(bool isSelected)
    {
        HighightImage.IsActive = isSelected;
        Caption.style = isSelected ? OnStyle : OffStyle;
    }

    public void OnClick() => activity_.Load(type_);
}
