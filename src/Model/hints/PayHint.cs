/*
 * Compares the VIP chests on sale with marks kept in the device's preferences. The key includes
 * server and player, so accounts on one device don't share marks. Without player info a level
 * counts as looked at.
 */
namespace Banners;

/// <summary>Lit while a VIP chest can be bought that the player has not looked at on this device.</summary>
public sealed class PayHint : HintSystem, IAutoCheckHintSystem
{
    public Action<bool>? delegate_showTips;

    public PayHint()
    {
        SetFunction(E_g_function.pay, checkLock: true);
        SetForceCheck(false);
    }

    public static string getkey(byte level) => GameMgr.inst.playerState?.playerInfo is { } me ? $"{me.ServerID}|{me.id}~IsLook_ID_{level}" : "";

    public static bool isLook(byte level) => getkey(level) is var key && (key == "" || IPreferences.Current.Get(key) == "1");

    public static void Look(byte level)
    {
        if (!isLook(level)) IPreferences.Current.Set(getkey(level), "1");
        // The mark is local and brings no reply, so the unforced dot has to be told to check
        // again.
        HintMgr.Instance?.GetHintSystem<PayHint>()?.SetDirty();
    }

    public static bool IsNew(byte level) => GameMgr.inst.playerState.canBuyVipBox(level) is PlayerState.E_CanBuyVipBox.OK && !isLook(level);

    protected override bool Check()
    {
        bool isAnyNew = GameMgr.inst.g_vip_k.Keys.Any(IsNew);
        // Runs at each check, even when the result is the same.
        delegate_showTips?.Invoke(isAnyNew);
        return isAnyNew;
    }
}
