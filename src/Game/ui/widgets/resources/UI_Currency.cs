namespace Banners;

/// <summary>All the player's currencies, with links to their sources.</summary>
public sealed class UI_Currency : UI_HalfScreenWindow
{
    public UI_CurrencyCell Cell = null!;
    public SceneObject Group = null!;

    /// <summary>The total of paid ingots ever bought.</summary>
    public UIText Number = null!;

    void OnOpen()
    {
        foreach (var type in (ReadOnlySpan<E_g_res_type>)[E_g_res_type.diamond_real, E_g_res_type.diamond, E_g_res_type.money, E_g_res_type.climb_coin,
            E_g_res_type.alliance_coin, E_g_res_type.jueZhan_coin, E_g_res_type.recruit_coin]) Cell.Copy(Group, isActive: true).init(type);
    }

    protected override void Update() => Number.Number = GameMgr.inst.playerState.PayDiamondRealNum;
}

public sealed class UI_CurrencyCell : UiComponent
{
    public new UIText Name = null!;
    public UIText Count = null!;
    public Image Icon = null!;
    public SpriteSet SD = null!;

    E_g_res_type r;

    public void init(E_g_res_type type)
    {
        r = type;
        var row = GameMgr.inst.g_res_type_k[(byte)type];
        Icon.Show(SD, row.icon);
        Name.TranslateText = row.name;
    }

    protected override void Update()
    {
        if (r != 0) Count.Number = GameMgr.inst.playerState.getResourceValue(r);
    }

    public void OnClick() => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.resource, r));
}
