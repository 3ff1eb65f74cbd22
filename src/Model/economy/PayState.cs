namespace Banners;

/// <summary>A pack of paid diamonds. The first purchase has a different bonus from later ones.</summary>
public sealed class PayState(byte payId)
{
    public Action<PayState> eventUpdate = delegate { };

    public byte payId { get; } = payId;
    public bool isPay { get; private set; }
    public g_pay_diamond_real gPay => field ??= GameMgr.inst.g_pay_diamond_real_k[payId];

    public void update(cs_pay s)
    {
        isPay = s.is_pay;
        eventUpdate(this);
    }
}
