namespace Banners;

/// <summary>The VIP level in digits; level 0 has no badge.</summary>
public sealed class UI_ComVip : UiComponent
{
    public SceneObject m_Vip = null!;
    public Image m_Vip_Less10 = null!, m_Vip_More10 = null!;
    public SpriteSet m_DB_VIP = null!;

    public void Init(byte level)
    {
        m_Vip.IsActive = level > 0;
        m_Vip_Less10.Show(m_DB_VIP, (level % 10).ToString());
        m_Vip_More10.Show(m_DB_VIP, (level / 10).ToString());
        m_Vip_More10.Object.IsActive = level > 9;
    }
}

/// <summary>Rank badge: medals for the top three, a plain icon for the rest.</summary>
public sealed class UI_ComTopRank : UiComponent
{
    public SceneObject rank1 = null!, rank2 = null!, rank3 = null!, rankBigger = null!;

    public void Init(int rank)
    {
        (rank1.IsActive, rank2.IsActive, rank3.IsActive, rankBigger.IsActive) = (rank == 1, rank == 2, rank == 3, rank > 3);
        Object.IsActive = true;
    }
}

/// <summary>A tab whose caption is light while it is selected. Nothing uses it.</summary>
public sealed class UI_ComToggle_playerDetail : UiComponent
{
    public SceneObject lightBtntext = null!, darkBtntext = null!;

    Toggle Toggle => Object.GetOrAdd<Toggle>();

    protected override void Created()
    {
        OnToggle(Toggle.IsOn);
        Toggle.Change.Add(OnToggle);
    }

    public void turnOn() => OnToggle(true);

    public void turnOff() => OnToggle(false);

    public void OnToggle(bool isOn) => (lightBtntext.IsActive, darkBtntext.IsActive, Toggle.IsOn) = (isOn, !isOn, isOn);
}
