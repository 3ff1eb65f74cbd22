/*
 * Presents the soldiers of one hero, the tips behind their icons, and the hero's story. Appear of
 * the troops page reads the profession row for icons and pathfinding, and the hero himself for
 * speed and range. ShowIcons makes cells from one template for both containers, and a tapped cell
 * opens a tip with the icon name it was given. The story page fills its texts once per Appear.
 */
namespace Banners;

/// <summary>The soldiers whom a hero leads: their stats, specialities and pathfinding.</summary>
public sealed class UI_HeroDetails_Troops : UI_HeroDetails_Base
{
    public SpriteSet DBSoldierTypeIcon = null!;
    public TextureLoader SoldierIcon = null!;
    public Image SoldierTypeIcon = null!;
    public UIText SoldierName = null!, AtkFrequency = null!, MoveSpeed = null!, AtkDistance = null!, BottomDesc = null!;
    public UI_HeroDetails_Troops_Stunt StuntCell = null!;
    public SceneObject SoldierStuntContainer = null!, FindwayContainer = null!, BtnEducate = null!;

    protected override void Appear()
    {
        base.Appear();
        // Specialities and pathfinding come from the profession, so heroes who share it show the
        // same ones; the attack interval comes from the hero's own row.
        var row = heroState.professionStat;
        SoldierIcon.SetPath("UI/Soldier_ShowIcon/" + StringUtil.GetSoldierIcon(heroState.hero_id));
        SoldierTypeIcon.Show(DBSoldierTypeIcon, row.icon);
        SoldierName.TranslateText = StringUtil.GetSoldierName(heroState.hero_id);
        // At most two decimals are shown and trailing zeros are dropped: 1.50 reads 1.5 and 2.00
        // reads 2.
        AtkFrequency.PlainText = $"{heroState.heroStat.atk_interval:0.##}";
        MoveSpeed.PlainText = $"{heroState.motion:0.##}";
        AtkDistance.PlainText = $"{heroState.atkDist:0.##}";
        ShowIcons(SoldierStuntContainer, row.stunt0_icon, row.stunt1_icon, row.stunt2_icon);
        ShowIcons(FindwayContainer, row.findway0_icon, row.findway1_icon);
        BottomDesc.TranslateText = row.findway_desc;
    }

    /// <summary>
    /// Both conditions are needed: a hero who isn't owned never shows the button, even when the
    /// function is open.
    /// </summary>
    protected override void OnUpdate() => BtnEducate.IsActive = heroState.haveOwned && HeroUi.Player.FuncIsOpen(E_g_function.corps_educate);

    public void OnButtonCorpsEducate() => UIWindowMgr.open("UI_CorpsEducate", new UI_CorpsEducate.Data(heroState));

    /// <summary>
    /// Shared by specialities and pathfinding, so a change to StuntCell alters both rows.
    /// </summary>
    void ShowIcons(SceneObject container, params string[] icons) =>
        container.ShowCells(StuntCell, icons.Where(icon => icon != ""), (cell, icon) => cell.Initialize(icon));
}

/// <summary>A speciality or a way of marching. A tap explains it.</summary>
public sealed class UI_HeroDetails_Troops_Stunt : UiComponent
{
    public SpriteSet DBStunt = null!;
    public Image Icon = null!;
    public UIText Caption = null!;

    /// <summary>
    /// Kept for the tap, because the tip finds its text by the same name that picks the sprite and
    /// the caption.
    /// </summary>
    string _iconStr = "";

    public void Initialize(string icon)
    {
        _iconStr = icon;
        Icon.Show(DBStunt, icon);
        Caption.TranslateText = "ui_stunt_name_" + icon;
    }

    public void OnClick() => UIWindowMgr.showTips("UITips_CorpsStunt", Icon.Object.Position, new UITips_CorpsStunt.Data(_iconStr));
}

/// <summary>
/// Builds its text key from the icon name, so an icon named abc needs ui_abc here, besides
/// ui_stunt_name_abc for the caption of its cell.
/// </summary>
public sealed class UITips_CorpsStunt : UiComponent
{
    public sealed class Data(string icon) : OpenData
    {
        public readonly string iconStr = icon;
    }

    public UIText Desc = null!;

    void OnOpen(Data data) => Desc.TranslateText = "ui_" + data.iconStr;
}

/// <summary>The hero's biography and illustrator.</summary>
public sealed class UI_HeroDetails_Story : UI_HeroDetails_BaseWithoutEvent
{
    public UIText HeroName = null!, HeroTitle = null!, Description = null!, CopyRight = null!, Illustrator = null!;

    protected override void Appear()
    {
        base.Appear();
        var row = heroState.heroStat;
        // The name is written as it stands, while the title and the description go through
        // translation.
        HeroName.PlainText = heroState.name;
        HeroTitle.TranslateText = row.title_name;
        Description.TranslateText = StringUtil.GetHeroDesc(row.id);
        Illustrator.Write(row.illustrator == "" ? null : StringUtil.ToLocal(row.illustrator));
        // The column holds the number of a global variable, not the text itself; 0 stands for no
        // notice and writes null.
        CopyRight.Write(row.copyright == 0 ? null : "©" + TableUtil.GetGlobalVarString((E_g_global_var)row.copyright));
    }
}
