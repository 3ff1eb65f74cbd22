namespace Banners;

/// <summary>One counter of the resource bar, with a way to get more.</summary>
public sealed class UI_PlayerState_One : UiComponent
{
    public UIAwakeLoad m_ResLoad = null!;
    public UITextStyle? m_Ts_Num, m_Ts_Desc;
    public Button m_Btn_Add = null!;
    public Image m_Btn_AddIcon = null!;

    public void Init(Resources_OneInfo info)
    {
        Object.Name = info.type is ResourcesType.Res ? $"{info.type_res}" : $"{info.type_energy}";
        var counter = m_ResLoad.Get<UI_ComRes>()!;
        if (m_Ts_Num is { } number) counter.SetNumTextStyle(number);
        if (m_Ts_Desc is { } unit) counter.SetDescTextStyle(unit);
        counter.SetNumMinSize(30);
        if (info.type is ResourcesType.Res) counter.InitByMySelf(info.type_res, isRolling: true);
        else counter.InitByMySelf(info.type_energy, showMax: true);
        var more = info.type is ResourcesType.Res ? AddAction(info.type_res) : AddAction(info.type_energy);
        m_Btn_AddIcon.Object.IsActive = info.isShowAdd && more is { };
        if (info.isShowAdd && more is { }) m_Btn_Add.Click.Add(more);
    }

    static Action? AddAction(E_g_res_type type) => type switch
    {
        E_g_res_type.money or E_g_res_type.diamond => () => UIWindowMgr.open("UI_Mall", new UI_Mall_MallData { firstToShow = E_g_mall_type.diamond_real }),
        E_g_res_type.recruit_coin => () => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.resource, E_g_res_type.recruit_coin)),
        E_g_res_type.diamond_real => () => UIWindowMgr.open("UI_Pay"),
        _ => null,
    };

    static Action AddAction(E_g_energy_type type) => () =>
    {
        uint limit = type is E_g_energy_type.jueZhan ? 0u : GameMgr.inst.g_energy_type_k[(byte)type].max_real_num;
        if (limit != 0 && UI_ComRes.GetCurEnergyValue(type) >= limit) UIDlgMgr.showMessage("ui_energy_aleadyfull_" + type);
        else UIWindowMgr.open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(type));
    };
}
