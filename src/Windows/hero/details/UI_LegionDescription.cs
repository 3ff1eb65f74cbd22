/*
 * Offers a list of professions and shows the troops page for the chosen one, using a sample hero.
 * OnOpen builds the cells and selects the first; a tapped cell calls back into Select, which moves
 * the highlight and hands its hero to the page.
 */
namespace Banners;

/// <summary>Explains the main kinds of soldiers, each by one hero who leads them.</summary>
public sealed class UI_LegionDescription : UI_HalfScreenWindow
{
    public List<E_g_profession> m_Profession = [];
    public UI_LegionDescription_Profession_Cell m_Cell = null!;
    public SceneObject m_CellParent = null!;
    public UI_HeroDetails_Troops m_Troops = null!;

    List<UI_LegionDescription_Profession_Cell> cells_ = [];

    void OnOpen()
    {
        cells_ = m_CellParent.ShowCells(m_Cell, m_Profession, (cell, profession) => cell.init(this, profession));
        // Needs at least one entry in m_Profession, since the first cell is taken without a check.
        Select(cells_[0]);
    }

    public void Select(UI_LegionDescription_Profession_Cell chosen)
    {
        foreach (var cell in cells_) cell.Selected.IsActive = cell == chosen;
        // Without a sample hero the page is hidden rather than left showing the former choice.
        m_Troops.Object.IsActive = chosen.hs is not null;
        if (chosen.hs is { } hero) m_Troops.Initialize(hero);
    }
}

public sealed class UI_LegionDescription_Profession_Cell : UiComponent
{
    public SpriteSet m_DB = null!;
    public Image m_Icon = null!;
    public UIText m_Name = null!;
    public SceneObject Selected = null!;

    UI_LegionDescription ld_ = null!;
    /// <summary>
    /// The hero found for it is cached by hs, so init must set this before hs is first read.
    /// </summary>
    E_g_profession profession_;

    /// <summary>Null if no hero leads such soldiers.</summary>
    public HeroState? hs => field ??= GameMgr.inst.g_hero_k.Values.FirstOrDefault(h => h.prof == (byte)profession_) is { } row ? new HeroState(row) : null;

    public void init(UI_LegionDescription ld, E_g_profession profession)
    {
        ld_ = ld;
        profession_ = profession;
        Object.Name = $"{(int)profession}";
        m_Icon.Show(m_DB, GameMgr.inst.g_profession_k[(byte)profession].icon);
        // The number is padded to two digits: profession 3 uses profession_name_03, though the
        // object's name is plain 3.
        m_Name.TranslateText = $"profession_name_{(int)profession:00}";
    }

    public void Click() => ld_.Select(this);
}
