/*
 * Lists the player's titles, with a description of the one last chosen. OnOpen fetches the title
 * state and follows its additions. Titles redraws rows and counters from that state, and runs on
 * opening, on an added title and after each equip request. The cells decide nothing themselves:
 * they hold two callbacks, one for the row and one for the icon, which lead back into the window.
 */
namespace Banners;

/// <summary>The player's titles. A tap on a row puts the title on or takes it off; one on its icon only describes it.</summary>
public sealed class UI_Hat : UI_HalfScreenWindow
{
    public UIText AdornNumberMax = null!, AdornNumber = null!, OriginDesc = null!, Attribute = null!, AttributeDesc = null!;
    public UI_HatCell Cell = null!;
    public SceneObject tf = null!, NoTitles = null!;

    TitleState titleState = null!;

    void OnOpen()
    {
        PlayerTitleHint.MarkSeen();
        titleState = GameMgr.inst.playerState.titleState;
        Follow(titleState, t => ref t.eventTitleAdd, Titles);
        Titles();
        // Starts with the first title being worn. If none is, the description fields are left as
        // they are.
        if (titleState.titles.Find(t => t.onPlayer) is { } worn) UpdateTitleDesc(worn);
    }

    void Titles()
    {
        NoTitles.IsActive = titleState.titles.Count == 0;
        tf.ShowCells(Cell, titleState.titles, (cell, title) => cell.Initialize(title, () => ChoiceTargetSlot(title), () => UpdateTitleDesc(title)));
        AdornNumberMax.Number = titleState.titleOnPlayerCntMax;
        AdornNumber.Number = titleState.titleOnPlayerCntCurrent;
    }

    void UpdateTitleDesc(Title title)
    {
        string bonus = StringUtil.ToLocal(title.stat.prop_desc);
        string? buff = GameMgr.inst.g_battle_global_buff_k.TryGetValue(title.buffId, out var row) ? StringUtil.ToLocal(row.desc) : null;
        OriginDesc.text = title.desc;
        Attribute.PlainText = bonus;
        // The buff's text is left out when it repeats the bonus above it, and is null when the
        // title's buff has no row.
        AttributeDesc.Write(buff == bonus ? null : buff);
    }

    void ChoiceTargetSlot(Title title)
    {
        // Checked on each tap of a row, so before taking a title off as well. Every refusal gives
        // the same message.
        if (title.canEquip is not Title.E_CanEquip.OK)
        {
            UIDlgMgr.showMessage("ui_adornlimit");
            return;
        }
        this.Request(title.equip, () =>
        {
            // The rows hold what they were given at their last Initialize, so they must be redrawn
            // to show the new check mark and counter.
            Titles();
            UpdateTitleDesc(title);
        });
    }
}

public sealed class UI_HatCell : UiComponent
{
    public Image Icno = null!;
    public SpriteSet SB = null!;
    public UIText TitleName = null!;
    public SceneObject check = null!;

    /// <summary>
    /// Null until Initialize; a click before that does nothing.
    /// </summary>
    Action? action_, imageAction_;

    public void Initialize(Title title, Action action, Action imageAction)
    {
        Object.Name = "Title" + title.id;
        Icno.Show(SB, title.icon);
        TitleName.text = title.name;
        check.IsActive = title.onPlayer;
        action_ = action;
        imageAction_ = imageAction;
    }

    public void OnClick() => action_?.Invoke();

    public void OnClickImage() => imageAction_?.Invoke();
}
