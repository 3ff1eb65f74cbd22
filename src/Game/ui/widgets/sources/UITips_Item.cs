namespace Banners;

/// <summary>Item tooltip, shown beside the touched cell.</summary>
public sealed class UITips_Item : UiComponent
{
    public UIItem item = null!;
    public SceneObject TraceText = null!, PieceDetailsPne = null!;
    public UIText BtnPieceDetails = null!;
    public UI_ComVip Vip = null!;

    UITips_Item_Data data_ = null!;

    public void OnOpen(UITips_Item_Data data)
    {
        data_ = data;
        item.InitByReward(data.Type, data.Value, 1);
        bool isPiece = data.Type is E_g_reward_type.item && ItemUtil.IsItemPiece(data.Value);
        TraceText.IsActive = data.ShowTrace && TraceOf(data) is { };
        PieceDetailsPne.IsActive = isPiece;
        if (isPiece) BtnPieceDetails.TranslateText = $"ui_tips_pieceDetials_{PieceType(data.Value)}_wrap";
        Vip.Init(data.NeedVip);
    }

    static E_g_item_type PieceType(ushort id) => (E_g_item_type)(GameMgr.inst.g_item_k.GetValueOrDefault(id)?.type ?? 0);

    static UI_SourceTrace_Data? TraceOf(UITips_Item_Data data) => data.Type switch
    {
        E_g_reward_type.item => PieceType(data.Value) switch
        {
            E_g_item_type.hero_piece => new(E_g_trace_type.hero_piece, data.Value),
            E_g_item_type.hero_equip_piece => new(E_g_trace_type.hero_equip_special, data.Value),
            E_g_item_type.hero_magic_weapon_piece => new(E_g_trace_type.hero_treasure),
            _ => null,
        },
        E_g_reward_type.hero => new(E_g_trace_type.hero_special, data.Value),
        E_g_reward_type.hero_equip => new(E_g_trace_type.hero_equip_special, data.Value),
        E_g_reward_type.hero_magic_weapon => new(E_g_trace_type.hero_treasure, data.Value),
        _ => null,
    };

    public void OnButtonGoto()
    {
        UIWindowMgr.hideTips();
        if (TraceOf(data_) is { } trace) UIWindowMgr.open("UI_SourceTrace", trace);
    }

    public void OnButtonLookPieceDetails()
    {
        UIWindowMgr.hideTips();
        ItemUtil.ShowPieceDetails(data_.Value);
    }
}
