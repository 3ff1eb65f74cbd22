namespace Banners;

/// <summary>The resource bar at the top of a window. The window adds its currencies and energies in order and then calls Show once.</summary>
public sealed class UI_PlayerState : UiComponent
{
    static readonly Vector2 place_ = new(-120, 0);

    public UI_PlayerState_One m_One = null!;
    public SceneObject m_Grid = null!;

    readonly List<Resources_OneInfo> list_type = [];

    public void Add(E_g_res_type type, bool isShowBtnAdd) => Insert(list_type.Count, type, isShowBtnAdd && type is not E_g_res_type.money);

    public void AddToFirst(E_g_res_type type, bool isShowBtnAdd) => Insert(0, type, isShowBtnAdd);

    void Insert(int at, E_g_res_type type, bool isShowAdd)
    {
        if (!list_type.Exists(t => t.type is ResourcesType.Res && t.type_res == type)) list_type.Insert(at, new(ResourcesType.Res, type, default, isShowAdd));
    }

    public void Add(E_g_energy_type type, bool isShowBtnAdd) => list_type.Add(Energy(type, isShowBtnAdd));

    public void AddToFirst(E_g_energy_type type, bool isShowBtnAdd) => list_type.Insert(0, Energy(type, isShowBtnAdd));

    static Resources_OneInfo Energy(E_g_energy_type type, bool isShowAdd) => new(ResourcesType.Energy, default, type, isShowAdd);

    /// <summary>For a window whose currencies change: it adds them anew.</summary>
    public void Clear()
    {
        list_type.Clear();
        m_Grid.DestroyChildren();
    }

    public void Show(Vector3 position = default)
    {
        foreach (var info in list_type) m_One.Copy(m_Grid, isActive: true).Init(info);
        Object.IsActive = true;
        Run(MoveTo(position == default ? place_ : new(position.X, position.Y)));
    }

    /// <summary>Waits until the window has been positioned in its opening frame.</summary>
    IEnumerator<Wait> MoveTo(Vector2 position)
    {
        yield return Wait.Frame;
        Rect.AnchoredPosition = position;
    }
}
