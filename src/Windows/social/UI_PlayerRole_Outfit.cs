/*
 * Fills the list with a cell for each piece of equipment that suits the player's gender, and lets
 * a click buy, wear or take off that piece. Created hands each cell its PlayerEquipState, which
 * the cell then follows. OnClick only sends requests; the view changes when the state raises
 * OnStateUpdate and ShowState runs.
 */
using static Banners.cs_player_equip_state;

namespace Banners;

/// <summary>What the player can buy and wear himself. The figure beside the list shows each change.</summary>
public sealed class UI_PlayerRole_Outfit : UiComponent
{
    public UI_PlayerRole_OutfitCell Cell = null!;
    public SceneObject Pieces = null!;

    protected override void Created()
    {
        byte gender = HeroUi.Player.playerInfo.roleInfo?.gender ?? 0;
        Pieces.ShowCells(Cell, HeroUi.Player.Equips.Values.Where(piece => PlayerEquipState.Suits(piece.equipStat, gender)),
            static (cell, piece) => cell.Initialize(piece));
    }
}

public sealed class UI_PlayerRole_OutfitCell : UiComponent
{
    public SpriteSet DBItemIcon = null!;
    public Image Icon = null!;
    public UIText PieceName = null!, Description = null!, Kind = null!, Action = null!;
    public UI_ComRes Price = null!;

    PlayerEquipState piece_ = null!;

    public void Initialize(PlayerEquipState piece)
    {
        piece_ = piece;
        Object.Name = "Outfit" + piece.equipId;
        Icon.Show(DBItemIcon, piece.equipStat.icon);
        PieceName.WriteInRarity(StringUtil.ToLocal(piece.equipStat.name), piece.equipStat.rarity);
        Description.TranslateText = piece.equipStat.desc;
        Kind.TranslateText = GameMgr.inst.g_player_equipment_type_k[piece.equipStat.type].name;
        Price.InitByRes((E_g_res_type)piece.equipStat.cost_res_type, piece.equipStat.cost_res_num);
        // Following covers only later changes, so ShowState is also called once by hand. Both ways
        // read piece_, which is why it is set first.
        Follow(piece, p => ref p.OnStateUpdate, ShowState);
        ShowState();
    }

    void ShowState()
    {
        Price.Object.IsActive = piece_.State is notPossess;
        // Exactly one of the two is visible: the price of a piece not yet owned, otherwise its
        // kind.
        Kind.Object.IsActive = !Price.Object.IsActive;
        Action.TranslateText = piece_.State switch
        {
            notPossess => "ui_com_btn_buy",
            equiped => "ui_playerRole_outfit_take_off",
            _ => "ui_playerRole_outfit_wear",
        };
    }

    /// <summary>
    /// A piece that is neither worn nor owned goes on to the purchase, where a shortage of the
    /// resource shows a tip and everything else opens the confirmation.
    /// </summary>
    public void OnClick()
    {
        if (piece_.State is equiped) this.Request(answer => HeroUi.Player.UnEquipEquipment(piece_.equipId, answer));
        else if (piece_.State is possessButNotEquiped) Wear();
        else if (HeroUi.Player.CanBuyPlayerEquipment(piece_.equipId) is PlayerState.E_PlayerEquip_RequestError.NotEnoughRes)
            UITools.NotEnoughTipsRes(piece_.equipStat.cost_res_type);
        else
            UIDlgMgr.Confirm("ui_playerRole_outfit_buy", () => this.Request(answer => HeroUi.Player.BuyPlayerEquipment(piece_.equipId, answer), Wear),
                piece_.equipStat.cost_res_num, StringUtil.ToLocal(GameMgr.inst.g_res_type_k[piece_.equipStat.cost_res_type].name),
                StringUtil.ToLocal(piece_.equipStat.name));
    }

    /// <summary>
    /// Serves a click on an owned piece and the follow-up of a purchase, so buying takes two
    /// requests in turn: buy, then equip.
    /// </summary>
    void Wear() => this.Request(answer => HeroUi.Player.EquipEquipment(piece_.equipId, answer));
}
