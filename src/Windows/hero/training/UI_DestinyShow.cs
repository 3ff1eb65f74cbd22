namespace Banners;

/// <summary>One destiny slot: closed, empty, or with its bonus in the colour of its grade.</summary>
public sealed class UI_DestinyShow : UiComponent
{
    public SpriteSet Sprite = null!;
    public Image Pit = null!;
    public UIText DestinyUpUp = null!, number = null!, Lock = null!;
    public SceneObject lockImage = null!;

    Action? tapped_;

    public void ShowClosed(byte level)
    {
        Show(null, StringUtil.ToLocal("ui_lineup_slotunlock_tips", level), "hero-faint");
        Lock.Write(null);
        tapped_ = null;
    }

    /// <param name="designated">The property that the next roll should bring; 0 for any.</param>
    public void ShowOpen(HeroState hero, cs_hero_destiny? destiny, byte designated, Action tapped)
    {
        tapped_ = tapped;
        Show(destiny, destiny is null ? StringUtil.ToLocal("ui_destiny_empty") : NameOf(destiny.prop), "strong");
        if (destiny is not null) Pit.Show(Sprite, $"destiny_attribute_icon_{(int)(hero.DestinyGrade(destiny) ?? E_g_hero_destiny_pool_type.veryLow)}");
        Lock.SetStyle(designated != 0 ? "hero-bad" : "hint");
        Lock.Write(designated != 0 ? StringUtil.ToLocal("ui_destiny_designated", NameOf(designated))
            : destiny is null || !hero.haveOwned ? null
            : StringUtil.ToLocal(destiny.is_lock ? "ui_destiny_Onclick_onopen" : "ui_destiny_onclick_lock"));

        string NameOf(byte prop) => UI_BattleAttrCell.NameOf((E_g_battle_prop)prop, hero.atkType);
    }

    void Show(cs_hero_destiny? destiny, string caption, string style)
    {
        Pit.Object.IsActive = destiny is not null;
        number.PlainText = "+" + destiny?.value;
        lockImage.IsActive = destiny is { is_lock: true };
        DestinyUpUp.SetStyle(style);
        DestinyUpUp.PlainText = caption;
    }

    /// <summary>"2" for a slot just locked, "3" for one just rolled.</summary>
    public void Play(string state) => Object.Get<Animator>()!.Play(state);

    public void OnClick() => tapped_?.Invoke();
}

/// <summary>The list in which the player ticks the properties that a roll should bring. Nothing counts until he confirms.</summary>
public sealed class UI_DestinyDesignation : UiComponent
{
    public UI_TickOption List = null!;
    public SceneObject ListTr = null!;
    public UIText Graspe = null!;

    /// <summary>In the order in which they were ticked.</summary>
    List<byte> patch_ = [];

    Action<List<byte>>? confirmed_;

    public void Open(List<byte> offered, IEnumerable<byte> ticked, int max, E_g_hero_atk_type atkType, Action<List<byte>> confirmed)
    {
        patch_ = [.. ticked.Where(offered.Contains)];
        confirmed_ = confirmed;
        Object.IsActive = true;
        Redraw();

        void Redraw()
        {
            Graspe.format("ui_destiny_chooseNumber", patch_.Count, max);
            ListTr.ShowCells(List, offered,
                (row, prop) => row.Show(UI_BattleAttrCell.NameOf((E_g_battle_prop)prop, atkType), patch_.Contains(prop), () => Tick(prop)));
        }

        void Tick(byte prop)
        {
            if (patch_.Contains(prop)) patch_.Remove(prop);
            else if (patch_.Count < max) patch_.Add(prop);
            else UIDlgMgr.showMessage("ui_destiny_assignlimitm");
            Redraw();
        }
    }

    public void close() => Object.IsActive = false;

    public void Confirm()
    {
        close();
        confirmed_?.Invoke(patch_);
    }
}
