/*
 * Builds the notices that the resource check sends, anew at each read of All; a key such as
 * "notice_welcome" is looked up with "_title" and "_content" appended, and the values fill in only
 * the content.
 */
namespace Banners.Server;

/// <summary>The local server's login notices, in the server's language.</summary>
static class Notices
{
    public static ResourceMgr.Notice[] All =>
    [
        Make(ResourceMgr.Notice.Type.update, "notice_march", 1_798_000_000),
        Make(ResourceMgr.Notice.Type.activity, "notice_gift_code", 1_798_050_000, GiftCodes.Welcome),
        Make(ResourceMgr.Notice.Type.activity, "notice_welcome", 1_798_100_000),
    ];

    static ResourceMgr.Notice Make(ResourceMgr.Notice.Type type, string text, uint time, params object[] values) =>
        new(type, StringUtil.ToLocal(text + "_title"), StringUtil.ToLocal(text + "_content", values), time);
}
