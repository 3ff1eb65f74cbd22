namespace Banners.Server;

/// <summary>What the local server has to say to whoever logs in.</summary>
static class Notices
{
    public static ResourceMgr.Notice[] All =>
    [
        new(ResourceMgr.Notice.Type.update, "出征之前 · Before you march",
            "每天完成日常任务，体力会慢慢恢复。武将换上合适的兵器，往往比升十级更管用。\nEnergy comes back by itself. The right weapon is often worth more than ten levels.", 1_798_000_000),
        new(ResourceMgr.Notice.Type.activity, "欢迎来到《百旗》 · Welcome to Hundred Banners",
            "新野城已为您敞开大门。黄月英在城中等候，她会告诉您接下来要做什么。\nThe gates of Xinye stand open. Huang Yueying is waiting in town and will tell you what to do next.", 1_798_100_000),
    ];
}
