namespace Banners;

/// <summary>A VIP level in digits. A tap opens the VIP page.</summary>
public sealed class UI_PlayerVip : UiComponent
{
    public Image num1 = null!, num2 = null!;
    public SpriteSet Db = null!;

    /// <summary>It shows the player's own level and follows it.</summary>
    public bool ListenMineEvent = true;

    protected override void Started()
    {
        if (!ListenMineEvent) return;
        var me = GameMgr.inst.playerState.playerInfo;
        Follow(me, i => ref i.eventUpdateVip, () => Initialize(me.vip));
        Initialize(me.vip);
    }

    public void Initialize(byte level)
    {
        num1.Show(Db, (level < 10 ? level : level / 10).ToString());
        num2.ShowIf(level >= 10, Db, (level % 10).ToString());
    }

    public void OnClick() => UIWindowMgr.open("UI_Pay", new UI_Pay_Data { isShowPay = false });
}
