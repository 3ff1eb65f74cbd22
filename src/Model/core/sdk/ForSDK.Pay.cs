/*
 * Starts a purchase on the platform through Bridge. The extend info is remembered in Bridge before
 * the call, so that isCurrentPay can compare a later payment with the last one started.
 */
namespace Banners;

public static partial class ForSDK
{
    /// <summary>Purchase data passed to the platform.</summary>
    public sealed class PayInfo
    {
        public string orderNo = "";
        public long money;
        public string productId = "";
        public string productName = "";
        public string productDesc = "";
        public int count;
        public string productUnit = "";
        public string extendInfo = "";
    }

    public static void pay(ExtendInfoSubmit eis, PayInfo info)
    {
        Bridge.currentPayInfo = info.extendInfo;
        // A fresh GUID makes each attempt's number unique while the given one stays at the end:
        // "7" becomes "partner-android-<GUID>-7".
        string orderNo = $"partner-android-{Guid.NewGuid()}-{info.orderNo}";
        Bridge.callAndroid("pay", eis.roleId, eis.roleName, eis.roleLevel, eis.roleCTimeroleCTime, eis.serverId, eis.serverName, orderNo,
            info.money, info.productId, info.productName, info.productDesc, info.count, info.productUnit, info.extendInfo);
    }

    public static bool isCurrentPay(string extInfo) => extInfo == Bridge.currentPayInfo; // Nothing calls it.
}
