namespace Banners;

/// <summary>The red dot of the button that holds all stores.</summary>
public sealed class StoreGroupHint : HintSystem, IAutoCheckHintSystem
{
    public readonly AuctionHint AuctionHint = new();

    public StoreGroupHint()
    {
        SetFunction(E_g_function.all_store, checkLock: true);
        AddChildSystems(AuctionHint);
    }
}

/// <summary>Lit while a listing of the player's is sold or expired and waits to be collected.</summary>
public sealed class AuctionHint : HintSystem
{
    public AuctionHint() => SetFunction(E_g_function.auction, checkLock: true);

    protected override bool Check() => GameMgr.inst.playerState.AuctionState.MineSellStates.AnyValue(s => s.Status is not cs_auction_sell_goods_status.sell);
}
