/*
 * Copies one template cell for each profession in g_profession_k when the window opens, and each
 * copy fills in its own icon, name and description.
 */
namespace Banners;

/// <summary>How each kind of soldiers fights.</summary>
public sealed class UI_LegionDescription : UI_HalfScreenWindow
{
    public UI_LegionDescription_Cell m_Cell = null!;
    public SceneObject m_CellParent = null!;

    void OnOpen(OpenData? data)
    {
        // The template stays hidden; only its copies are switched on.
        m_Cell.Object.IsActive = false;
        foreach (var profession in GameMgr.inst.g_profession_k.Values) m_Cell.Copy(m_CellParent, isActive: true).Init(profession);
    }
}

public sealed class UI_LegionDescription_Cell : UiComponent
{
    public SpriteSet m_DB = null!;
    public Image m_Icon = null!;
    public UIText m_Name = null!, m_Desc = null!;

    public void Init(g_profession profession)
    {
        m_Icon.Show(m_DB, profession.icon);
        // The id is padded to two digits, so 3 gives profession_name_03.
        m_Name.TranslateText = $"profession_name_{profession.id:00}";
        m_Desc.TranslateText = profession.findway_desc;
    }
}
