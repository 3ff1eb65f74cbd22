/*
 * Shows one item and builds its row of buttons anew for each selection. Initialize fills the
 * texts, then adds buttons by the item's sale flag, its type and the use text of its kind. Their
 * clicks lead to a count dialog, to a compound request whose rewards go to UI_Loot, or through
 * OnGoUse to the window where the item is needed. For training materials TrainingsWith searches
 * the line-up for a hero who can use them. The click handlers work on _itemState, so Initialize
 * must have run before any of them.
 */
namespace Banners;

/// <summary>The selected item of the backpack, with a button for each thing that can be done with it.</summary>
public sealed class UI_Backpack_ItemDetails : UiComponent
{
    public UIItem Item = null!;
    public UIText ItemName = null!, Kind = null!, Desc = null!, PieceDetailsText = null!;
    public SceneObject BtnPieceDetails = null!, Buttons = null!;

    /// <summary>The item's own action is the red button, all others are quiet.</summary>
    public Button MainButton = null!, OtherButton = null!;

    /// <summary>
    /// Replaced by each Initialize. Most handlers read it at the time of the click, not when their
    /// button was made.
    /// </summary>
    ItemState _itemState = null!;

    static PlayerState Player => GameMgr.inst.playerState;

    public void Initialize(ItemState state)
    {
        _itemState = state;
        var kind = GameMgr.inst.g_item_type_k[state.item.type];
        Item.Setting.ShowTips = false;
        Item.InitByItem(state);
        ItemName.TranslateText = state.item.name;
        Kind.TranslateText = kind.type_name;
        Desc.TranslateText = state.item.desc;
        BtnPieceDetails.IsActive = ItemUtil.IsItemPiece(state.type);
        // The key contains the name of the enum value: a mount_piece gives
        // "ui_tips_pieceDetials_mount_piece_wrap". A new piece type needs a text under such a key.
        if (BtnPieceDetails.IsActive) PieceDetailsText.TranslateText = $"ui_tips_pieceDetials_{state.type}_wrap";

        // Initialize runs again on this same panel for the next selection, so the former item's
        // buttons have to go before new ones are added.
        Buttons.DestroyChildren();
        if (state.item.cansell_backpack == 1)
            ApplyBtn(OtherButton, "Sell", "ui_com_btn_sell", () => UIWindowMgr.open("UI_ItemSale", new UI_ItemSale_Data(state.id)));
        // Types not named here get no button from this step. They may still have "Sell" from above
        // or "Use" from below.
        switch (state.type)
        {
            case E_g_item_type.itembox:
                ApplyBtn(MainButton, "Open", "ui_backpack_openBox", () => AskCount("ui_back_box_obtp"));
                break;
            case E_g_item_type.vip_exp:
                ApplyBtn(MainButton, "Use", "ui_com_use", UseVipCards);
                break;
            case E_g_item_type.hero_equip_piece or E_g_item_type.mount_piece:
                // Both piece types share the button and its caption but not the handler, since
                // each has its own check and its own request.
                ApplyBtn(MainButton, "Compound", "ui_com_btn_compound", state.type is E_g_item_type.mount_piece ? OnCompoundMount : OnCompoundHeroEquip);
                ApplyBtn(OtherButton, "Source", "ui_com_btn_getway",
                    () => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.item, state.id)));
                break;
        }
        // Depends on the kind's row and not on the switch, so it adds to the buttons made above
        // and does not replace them. An empty use text means no such button.
        if (kind.use_desc != "") ApplyBtn(MainButton, "Use", kind.use_desc, () => OnGoUse((E_g_function)kind.function));
    }

    /// <summary>
    /// Copies the template into the row and switches the copy on. The template must have a child
    /// "Caption" with a UIText, otherwise this throws.
    /// </summary>
    void ApplyBtn(Button template, string name, string caption, Action click)
    {
        var button = template.Copy(Buttons, isActive: true);
        button.Object.Name = name;
        button.Object.Child("Caption")!.Get<UIText>()!.TranslateText = caption;
        button.Click.Add(click);
    }

    /// <summary>
    /// Hands over the id and not the state. The key becomes the caption of the dialog's confirm
    /// button, and the dialog itself sends the request or opens the next window.
    /// </summary>
    void AskCount(string confirmKey) => UIWindowMgr.open("UI_BackBoxObtp", new UI_Obtp_Obtpdata(_itemState.id, confirmKey));

    /// <summary>At the highest level they would be used up for nothing.</summary>
    void UseVipCards()
    {
        if (Player.playerInfo.vip >= Player.maxVIPLevel) UIDlgMgr.showMessage("ui_pay_vipTop");
        else AskCount("ui_com_use");
    }

    public void OnButtonLookPieceDetails() => ItemUtil.ShowPieceDetails(_itemState.id);

    /// <summary>
    /// The answer is read once and decides everything: OK sends the request, a full equipment store
    /// gets its own message, and any other answer is treated as too few pieces.
    /// </summary>
    void OnCompoundHeroEquip()
    {
        var answer = _itemState.canCompoundHeroEquip;
        if (answer is ItemState.E_CanCompoundHeroEquip.OK) Compound(_itemState.compoundHeroEquip);
        else if (answer is ItemState.E_CanCompoundHeroEquip.FullHeroEquip) UIDlgMgr.showMessage("ui_failTips_common_FullHeroEquip");
        else UITools.NotEnoughTipsItem(_itemState.id);
    }

    /// <summary>
    /// Works as for equipment, except that the special refusal is a mount the player already has.
    /// </summary>
    void OnCompoundMount()
    {
        var answer = _itemState.canMountCompound;
        if (answer is ItemState.E_CanMountCompound.OK) Compound(_itemState.mountCompound);
        else if (answer is ItemState.E_CanMountCompound.Had) UIDlgMgr.showMessage("ui_failTips_compoundMount_had");
        else UITools.NotEnoughTipsItem(_itemState.id);
    }

    /// <summary>
    /// Takes the state's method itself, which expects a callback for the rewards, so both kinds of
    /// compounding share one way of asking and showing.
    /// </summary>
    void Compound(Action<Action<cs_rewards?>> ask) => this.Request(ask, UI_Loot.ShowWithFade);

    /// <summary>Training materials lead straight to the first hero of the line-up who can use them, and hero souls to the page that combines them.</summary>
    void OnGoUse(E_g_function feature)
    {
        // The order matters: a locked feature stops everything else, and hero souls are caught
        // before the search. After that null and empty differ: null means no training material, so
        // the feature's window opens, while an empty result means that no hero can use it now,
        // which gives a message.
        if (!Player.FuncIsOpen(feature)) UITools.LockedTipsFunc(feature);
        else if (_itemState.type is E_g_item_type.hero_piece) UIWindowMgr.open("UI_Generals", new UI_Generals_Data(Generals_Tab.HeroPieces));
        else if (TrainingsWith(_itemState.type) is not { } trainings) FuncUtil.OpenWindowByFunctionType(feature);
        else if (trainings.FirstOrDefault() is { } first) UIWindowMgr.open(first.Window, first.Data);
        else UIDlgMgr.showMessage("ui_failTips_backpack_canNotGoto");
    }

    /// <summary>
    /// A place to go: the window's name and the data it opens with. The queries below are lazy and
    /// OnGoUse takes the first result, so the search stops at the first match.
    /// </summary>
    sealed record Training(string Window, OpenData Data);

    /// <summary>Null for an item that is not training material.</summary>
    static IEnumerable<Training>? TrainingsWith(E_g_item_type type) => type switch
    {
        E_g_item_type.hero_upgrade => OfHeroes(E_g_function.hero_break, h => h.CanStageUpgradeLimit() is HeroState.E_CanUpgradeStage.OK),
        E_g_item_type.hero_destiny => OfHeroes(E_g_function.hero_destiny, _ => true),
        E_g_item_type.hero_equip_cultivate => OfEquipment(E_g_function.hero_equip_cultivate, e => !e.IsCultivateFull),
        E_g_item_type.hero_equip_inlay => OfEquipment(E_g_function.hero_equip_inlay, e => e.CanInlayLimit() is HeroEquipState.E_CanInlay.OK),
        E_g_item_type.hero_magic_weapon_break =>
            from hero in Player.OnLegionHeros
            from slot in Enum.GetValues<E_g_hero_magic_weapon_slot>()
            where hero.weaponStates.GetValueOrDefault(slot)?.CanUpgradeLimit() is HeroMagicWeaponState.E_CanUpgrade.OK
            select new Training("UI_HeroTreasureEducate", new UI_HeroTreasureEducate_Data(hero, slot, E_g_function.hero_treasure_break)),
        _ => null,
    };

    /// <summary>
    /// The order of OnLegionHeros decides which hero comes first. The tab is passed on, so that the
    /// window opens for the right kind of training.
    /// </summary>
    static IEnumerable<Training> OfHeroes(E_g_function tab, Func<HeroState, bool> canTrain) =>
        Player.OnLegionHeros.Where(canTrain).Select(hero => new Training("UI_HeroEducate", new UI_HeroEducate_Data(hero, tab)));

    /// <summary>
    /// Goes through all slots of one hero before the next hero, and skips slots with nothing worn.
    /// If the first hero's equipment is fully cultivated and the second has one piece that is not,
    /// the result is the second hero with that slot.
    /// </summary>
    static IEnumerable<Training> OfEquipment(E_g_function tab, Func<HeroEquipState, bool> canTrain) =>
        from hero in Player.OnLegionHeros
        from slot in Enum.GetValues<E_g_hero_equip_type>()
        where hero.equipStates.GetValueOrDefault(slot) is { } worn && canTrain(worn)
        select new Training("UI_HeroEquipEducate", new UI_HeroEquipEducate_Data(hero, slot, tab));
}
