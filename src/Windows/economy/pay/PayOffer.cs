using System.Text.Json.Nodes;

namespace Banners;

/// <summary>Something that is sold for real money. The price is in hundredths of the currency.</summary>
public sealed record PayOffer(cs_pay_type Type, byte Id, string Name, string Desc, string Icon, string ProductId, string CurrencySymbol, uint Price)
{
    public PayOffer(g_pay_card row) : this(cs_pay_type.card, row.id, row.name, row.desc, row.icon, row.item_id, row.currency_symbol, row.currency) { }

    public PayOffer(g_pay_diamond_real row)
        : this(cs_pay_type.diamond, row.id, row.name, row.desc, row.icon, row.item_id, row.currency_symbol, row.currency) { }

    public string PriceText => CurrencySymbol + StringUtil.Hundredths(Price);

    /// <summary>The payload that passes through the platform and returns with its answer. The keys and their order are the platform's contract.</summary>
    public string ExtendInfo(PlayerInfo player, ulong order) => new JsonObject
    {
        ["server_id"] = player.ServerID, ["player_id"] = player.id, ["order_id"] = order, ["price"] = Price,
        ["cs_pay_type"] = (int)Type, ["index"] = Id, ["productId"] = ProductId,
    }.ToJsonString();

    /// <summary>Gets an order number from the server and hands it to the platform.</summary>
    public void Buy(Component owner)
    {
        var player = GameMgr.inst.playerState;
        owner.Request((Action<cs_error, cs_ulong?> done) => player.payRequest(done, Id, Type), order =>
        {
            // GameMgr takes the overlay away when the platform cancels or the server confirms.
            UIDlgMgr.showWaiting(true, 1);
            ForSDK.pay(ForSDK.getExtendInfoSubmit("-1"), new()
            {
                orderNo = order.ul.ToString(), money = Price, productId = ProductId, productName = StringUtil.ToLocal(Name),
                productDesc = StringUtil.ToLocal(Desc), count = 1, productUnit = "个", extendInfo = ExtendInfo(player.playerInfo, order.ul),
            });
        });
    }
}
