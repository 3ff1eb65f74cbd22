namespace Banners;

/// <summary>The recruit hub: the two card draws and the recruit store.</summary>
public sealed class UI_Talent : UI_FullScreenWindow
{
    static readonly Color locked_ = Color.Hex("#787878");

    public SceneObject Btn_DrawCard = null!, Btn_DrawCardReal = null!, Btn_Recuit = null!;
    public SceneObject RedDot_Draw = null!, Redot_CardCall = null!;

    void OnOpen()
    {
        Prepare(Btn_DrawCard, E_g_function.draw_diamond);
        Prepare(Btn_DrawCardReal, E_g_function.draw_diamondReal);
        Prepare(Btn_Recuit, E_g_function.store_recruit);
        if (HintMgr.Instance?.GetHintSystem<TalentHint>() is not { } hints) return;
        this.ShowRedDot(RedDot_Draw, hints.drawCardHint);
        this.ShowRedDot(Redot_CardCall, hints.drawCardCall, hints.drawCardBoxHint, hints.drawCardActiveBox);
    }

    static void Prepare(SceneObject button, E_g_function feature)
    {
        button.Name = UIForceGuide.getName_MainButton_Button(feature);
        if (!GameMgr.inst.playerState.FuncIsOpen(feature)) UEUtil.SetAllGraphicColor(button, locked_);
    }

    public void OnButtonDrawCard() => Open(E_g_function.draw_diamond, "UI_DrawCard", new UI_DrawCard_OpenParam(false));

    public void OnButtonDrawCardReal() => Open(E_g_function.draw_diamondReal, "UI_DrawCard", new UI_DrawCard_OpenParam(true));

    public void OnButtonRecruit() => Open(E_g_function.store_recruit, "UI_Store", new UI_Store_OpenParam(E_g_function.store_recruit));

    static void Open(E_g_function feature, string window, OpenData data)
    {
        if (GameMgr.inst.playerState.FuncIsOpen(feature)) UIWindowMgr.open(window, data);
        else FuncUtil.FunctionIsCloseTip(feature, true);
    }
}
