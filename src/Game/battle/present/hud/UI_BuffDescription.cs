/*
 * Fills a scrolling list with one copied cell per row of the buff description table when the
 * window opens, and each cell shows its row's icon, name and text.
 */
namespace Banners;

/// <summary>Legend of the buff icons on the nameplates.</summary>
public sealed class UI_BuffDescription : UI_HalfScreenWindow
{
    /// <summary>This many fit without scrolling.</summary>
    const int Shown = 4;

    public UI_BuffDescription_Cell m_Cell = null!;
    public SceneObject m_CellParent = null!, m_ScrollBar = null!;

    void OnOpen()
    {
        // The template itself is hidden; only its copies, made active, are seen.
        m_Cell.Object.IsActive = false;
        var rows = GameMgr.inst.g_hero_skill_buff_description_k.Values;
        foreach (var row in rows) m_Cell.Copy(m_CellParent, isActive: true).Init(row);
        m_ScrollBar.IsActive = rows.Count > Shown;
    }
}

public sealed class UI_BuffDescription_Cell : UiComponent
{
    public SpriteSet m_DB = null!;
    public Image m_BuffIcon = null!;
    public UIText m_BuffName = null!, m_BuffDesc = null!;

    public void Init(g_hero_skill_buff_description row)
    {
        m_BuffIcon.Show(m_DB, row.icon);
        (m_BuffName.text, m_BuffDesc.text) = (row.name, row.desc);
    }
}
