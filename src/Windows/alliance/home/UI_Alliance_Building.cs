namespace Banners;

/// <summary>The page of the buildings. Any change redraws all of them, because their requirements name each other and the funds.</summary>
public sealed class UI_Alliance_Building : UI_Alliance_Page
{
    public UI_Alliance_Building_Cell m_cell = null!;

    protected override void Fill(AllianceState alliance)
    {
        List<AllianceBuilding> buildings = [];
        foreach (byte type in GameMgr.inst.g_alliance_building_type_k.Keys)
            if (alliance.findBuilding((E_g_alliance_building_type)type) is { curLvl: not null } building) buildings.Add(building);
            else Log.Error("allianceState 没有找到 建筑数据:" + (E_g_alliance_building_type)type);

        var cells = new CellList<UI_Alliance_Building_Cell>(m_cell);
        foreach (var building in buildings) Follow(building, b => ref b.eventUpdate, _ => Redraw());
        Follow(alliance, a => ref a.eventInfoUpdate, _ => Redraw());
        Follow(alliance.mine, m => ref m.eventUpdate, _ => Redraw());
        Redraw();

        void Redraw() => cells.Show(buildings, (cell, building) => cell.Show(alliance, building));
    }
}

public sealed class UI_Alliance_Building_Cell : UiComponent
{
    const string Pictures = "UI/Alliance/AllianceBuilding/";

    public SceneObject m_Effect = null!, m_Next = null!, m_MaxLevel = null!;
    public UITextStyle m_RedStyle = null!, m_GreenStyle = null!;
    public TextureLoader m_Icon = null!;
    public UIText m_NameText = null!, m_DescText = null!, m_LvText = null!, m_NeedBuildingText = null!, m_NeedLvText = null!, m_NeedFundsText = null!;
    public Button m_UpBtn = null!;

    AllianceBuilding? b_;

    public void Show(AllianceState alliance, AllianceBuilding building)
    {
        var row = building.gBuilding!;
        if (b_ != building) m_Icon.SetPath(Pictures + row.icon);
        b_ = building;
        Object.Name = building.type.ToString();
        m_NameText.TranslateText = row.name;
        m_DescText.TranslateText = row.desc;
        m_LvText.format("ui_alliance_build_lv", building.level);
        m_Next.IsActive = !building.isMaxLevel;
        m_MaxLevel.IsActive = building.isMaxLevel;
        m_UpBtn.Object.IsActive = alliance.mine.isOfficer && !building.isMaxLevel;
        m_UpBtn.LooksDisabled = building.CanUpgrade is not client_error.none;
        if (building.nextLvl is not { } need) return;

        m_NeedBuildingText.TranslateText = GameMgr.inst.g_alliance_building_type_k.GetValueOrDefault(need.need_building_type)?.name
            ?? "ui_alliance_build_need_lv_0";
        m_NeedLvText.format("ui_alliance_build_need_lv", need.need_building_level);
        m_NeedLvText.style = building.meetsBuildingLevel ? m_GreenStyle : m_RedStyle;
        m_NeedFundsText.Number = need.need_funds;
        m_NeedFundsText.style = alliance.funds >= need.need_funds ? m_GreenStyle : m_RedStyle;
    }

    public void OnButtonUpgarde() => this.Await<client_error>(b_!.Upgarde, result =>
    {
        bool isRaised = result is client_error.serverOK;
        UIDlgMgr.showMessage(isRaised ? "ui_tips_alliance_building_upgarde_ok" : "ui_tips_alliance_building_error_" + result);
        if (isRaised) m_Effect.Copy(m_Effect.Parent, isActive: true);
    });

    public void OnButtonShowGain() => UIWindowMgr.open("UI_AllianceBuild_Info", new UI_AllianceBuild_Info.OpenParam(b_!));
}

/// <summary>The glow over a building that has been raised.</summary>
public sealed class UI_Alliance_Building_Cell_AnimatorEvent : Component
{
    [AtAnimationEnd]
    public void End() => Object.Destroy();
}

/// <summary>What a building's levels bring.</summary>
public sealed class UI_AllianceBuild_Info : UI_HalfScreenWindow
{
    public sealed class OpenParam(AllianceBuilding building) : OpenData
    {
        public readonly AllianceBuilding buildData = building;
    }

    public UIText title = null!, info = null!;

    void OnOpen(OpenParam data)
    {
        if (this.EnterAlliance() is null || data.buildData.gBuilding is not { } row) return;
        title.TranslateText = row.name;
        info.TranslateText = row.building_details;
    }
}
