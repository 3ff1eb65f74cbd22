namespace Banners;

/// <summary>The energy for story battles, with a way to get more.</summary>
public sealed class UI_PVEEnergy : UiComponent, IPointerClick
{
    public UIText curEnergy = null!, energyMax = null!;

    static EnergyState Energy => GameMgr.inst.playerState.energyMgrState.Energys[E_g_energy_type.pve];

    protected override void Created() => energyMax.PlainText = "/" + Energy.energyMax;

    protected override void Update() => curEnergy.Number = Energy.energy;

    public void OnAdd() => UIWindowMgr.open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.pve));

    void IPointerClick.OnPointerClick(PointerEvent e) => OnAdd();
}

/// <summary>An item that restores energy. Nothing uses it.</summary>
public sealed class UI_PVEEnergyItem : UiComponent
{
    public UIItem item = null!;
    public UIText BtnText = null!;
    public Image icon = null!;

    public void Init(ushort itemId, Sprite? sprite)
    {
        icon.Sprite = sprite;
        item.Setting.Listen = true;
        item.InitByItem(itemId);
        bool isHad = GameMgr.inst.playerState.itemStates.GetValueOrDefault(itemId) is { IsHave: true };
        BtnText.TranslateText = isHad ? "ui_store_refresh_useText" : "itemLoot_type_BtnName_arena";
    }
}
