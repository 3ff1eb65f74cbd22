namespace Banners;

/// <summary>The square item cell. Rarely used parts are created lazily.</summary>
public sealed class UIItemCellDisplay : UIItemDisplay
{
    public SpriteSet? DBHeroPieceIcon, DBItemIcon, DBResIcon;
    public Image Icon = null!;
    public Image? Backdrop, Border;
    public Color EnoughColor = Color.White, NotEnoughColor = new(1, 0.45f, 0.38f);

    public Autoloader BottomName = new(), CardEffect = new(), Count = new(), EquipedIcon = new(), Fragment = new(), HavedIcon = new(),
        HeroFragment = new(), Level = new(), Stage = new(), ShineEffect = new();

    public override void ResetToDefault()
    {
        base.ResetToDefault();
        foreach (var part in (ReadOnlySpan<Autoloader>)[Fragment, HeroFragment, BottomName, Level, Stage, EquipedIcon, HavedIcon, Count, CardEffect])
            part.Clearup();
        SetIconGray(false);
        Icon.IsEnabled = false;
        SetRarity(1);
    }

    public override void SetBaseInfo(E_g_reward_type type, string icon, byte rarity, bool isHeroPiece)
    {
        _setIcon(Icon, DBResIcon, DBHeroPieceIcon, DBItemIcon, type, icon, isHeroPiece);
        SetRarity(rarity);
    }

    void SetRarity(byte rarity)
    {
        string quality = ColorUtil.GetColorName(rarity);
        if (Border is { } border) border.Show(DBItemIcon, "propframe_" + quality);
        if (Backdrop is { } backdrop) backdrop.Show(DBItemIcon, "propback_" + quality);
    }

    public override void SetLevel(string text) => Write(Level, text);

    public override void SetCount(uint count, uint need)
    {
        if (!_isShowCount(count, need)) Count.Clearup();
        else if (Count.Comp<UIText>() is { } label) _setCount(label, EnoughColor, NotEnoughColor, count, need);
    }

    public override void SetStage(string text, uint stage)
    {
        if (stage != 0) Write(Stage, text + stage);
        else Stage.Clearup();
    }

    static void Write(Autoloader part, string text)
    {
        if (part.Comp<UIText>() is { } label) label.PlainText = text;
    }

    public override void SetFragment(E_g_item_type type)
    {
        Fragment.SetActive(type is E_g_item_type.hero_equip_piece or E_g_item_type.hero_magic_weapon_piece or E_g_item_type.mount_piece);
        HeroFragment.SetActive(type is E_g_item_type.hero_piece);
    }

    public override void SetIconGray(bool isGray)
    {
        SpriteGray.SetGray(Icon, isGray);
        if (Backdrop is { } backdrop) SpriteGray.SetGray(backdrop, isGray);
    }

    public override void SetEquiped(bool isEquiped) => EquipedIcon.SetActive(isEquiped && Setting.ShowEquipedText);

    public override void SetHaved(bool isHad) => HavedIcon.SetActive(isHad);

    public override void SetHideCountSetting(bool isHidden)
    {
        if (Setting.ApplyDefaultSetting) Setting.HideCount = isHidden;
    }

    public override void SetName(string text, bool translate)
    {
        if (Setting.ShowBottomName && BottomName.Comp<UIText>() is { } label) _setName(label, text, translate);
    }

    public override void SetCardEffect(byte rarity)
    {
        if (CardEffect.Comp<UI_HeroCardEffect>() is { } glow) glow.Initialize(rarity);
    }

    public override void SetTips(E_g_reward_type type, ushort id)
    {
        if (!Setting.ShowTips || ItemTips.For(this, type, id) is not { } show) return;
        if (Setting.StayTips)
        {
            Events.AddEvent(PointerKind.Click, show);
            return;
        }
        Events.AddEvent(PointerKind.Down, show);
        Events.AddEvent(PointerKind.Up, UIWindowMgr.hideTips);
    }

    public override void SetTrace(E_g_reward_type type, ushort id)
    {
        if (Setting.NeedTrace)
            Events.AddEvent(PointerKind.Click, () => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(ItemTips.TraceOf(type), id)));
    }
}
