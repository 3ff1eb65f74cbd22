namespace Banners;

/// <summary>Shows the change in the player's power: records it before a request and compares afterwards.</summary>
public static class PowerCacher
{
    sealed class Entry
    {
        public uint Power;
    }

    static Entry Cached => Client.Current.Get(() => new Entry());

    static uint Power => GameMgr.inst.playerState.playerInfo.power;

    public static void Cache() => Cached.Power = Power;

    public static void Show()
    {
        if (Power != Cached.Power) GameMgr.inst.ui.showTips("UITips_FlyPower", new UI_FlyPower_Data((int)Power, (int)Cached.Power));
        Cached.Power = 0;
    }

    /// <summary>When a result window is open, the tip waits until it, or any other, has closed.</summary>
    public static void WaitAnyWindowCloseThenShow() => GameMgr.inst.ui.onNextWindowClosed(Show);
}
