/*
 * Fills the panel that UI_WorldBoss shows while no round is open. The reward preview comes from
 * the tables and is built once on creation, whereas init rewrites the schedule and the last
 * duration after each server state. Update switches between schedule and countdown by the model's
 * timer.
 */
namespace Banners;

/// <summary>Between rounds: when the next begins, how the last one went, and what there is to win.</summary>
public sealed class UI_WorldBoss_IsClose : UiComponent
{
    /// <summary>This many seconds before the start, the countdown replaces the schedule.</summary>
    const int CountdownTime = 600;

    public UIText m_Countdown = null!, m_StartTime = null!, m_Duration = null!;
    public UIItem m_Item = null!;
    public SceneObject m_Rewards = null!;

    static WorldBossState Model => GameMgr.inst.playerState.worldBosses;

    protected override void Created()
    {
        // The preview doesn't depend on the server's state. Building it in init would add the same
        // cells again with every refresh.
        var preview = RwdUtil.RwdId2CSRwds((uint)TableUtil.GetGlobalVarInt(E_g_global_var.world_boss_possible_get));
        foreach (var reward in RwdUtil.ToListingRwd(preview, true, true))
        {
            var cell = m_Item.Copy(m_Rewards, isActive: true);
            cell.Setting.HideCount = cell.Setting.OneHideCount = true;
            cell.InitByReward(reward);
        }
    }

    public void init()
    {
        m_StartTime.format("ui_worldBoss_avtivityInfo_startTime_value", true,
            $"{TableUtil.GetGlobalVarInt(E_g_global_var.world_boss_open_time1)}:00", $" {TableUtil.GetGlobalVarInt(E_g_global_var.world_boss_open_time2)}:00");
        // An empty top three is taken to mean that there is no last round to report, so no
        // duration is written.
        m_Duration.Write(Model.topThreeList.Count > 0 ? StringUtil.ToLocal("ui_worldBoss_last_duration", StringUtil.TimeDurationStr(Model.dur)) : null);
    }

    protected override void Update()
    {
        // At 601 seconds the schedule still shows, and from 600 on the countdown.
        bool isSoon = Model.timer.remain <= CountdownTime;
        m_StartTime.Object.IsActive = !isSoon;
        m_Countdown.Write(isSoon ? StringUtil.ToLocal("ui_worldBoss_starts_in", Model.timer.remainStr) : null);
    }

    public void OnButtonShowKillInfo() => UIWindowMgr.open("UI_WorldBoss_KillInfo");

    public void OnButtonShowLuckyPlayers() => UIWindowMgr.open("UI_WorldBoss_LuckyPlayer");
}
