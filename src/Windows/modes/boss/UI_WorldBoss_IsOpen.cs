/*
 * Presents an open round, refilled by UI_WorldBoss through init after each server state. The boss
 * cells are kept from one call to the next, and the score rows are fixed and only rewritten. The
 * timer is fed at every update, and redraws its digits only when the remaining seconds have
 * changed.
 */
namespace Banners;

/// <summary>A round under way: the bosses, the time left and the best scores.</summary>
public sealed class UI_WorldBoss_IsOpen : UiComponent
{
    public UI_WorldBoss_Timer m_Timer = null!;
    public UI_WorldBoss_Rank_Player m_Mine = null!;
    public List<UI_WorldBoss_Rank_Player> m_TopThree = [];
    public UI_WorldBoss_Boss m_Boss = null!;
    public SceneObject m_Bosses = null!;
    public UIText m_FinalBoss = null!, m_LuckyTip = null!;

    readonly List<UI_WorldBoss_Boss> list_boss = [];

    static WorldBossState Model => GameMgr.inst.playerState.worldBosses;

    public void init()
    {
        // The order by id keeps each boss in the same cell from one refresh to the next, and makes
        // the last one the final boss named below.
        var bosses = Model.bosses.OrderBy(boss => boss.id).ToList();
        while (list_boss.Count < bosses.Count) list_boss.Add(m_Boss.Copy(m_Bosses, isActive: true));
        foreach (var (cell, boss) in list_boss.Zip(bosses)) cell.init(boss);
        if (bosses is [.., var last])
        {
            m_FinalBoss.format("ui_worldBoss_LuckBoxTip_Title", true, StringUtil.ToLocal(last.battleInfo.name));
            m_LuckyTip.format("ui_worldBoss_LuckBoxTip_desc", true, TableUtil.GetGlobalVarInt(E_g_global_var.world_boss_lucky_player_num));
        }

        m_Mine.init(Model.mineScore, 0);
        // Places are found by rank and not by position in the list. If rank 2 is missing, the
        // second row gets null and shows its place without a holder.
        foreach (var (i, row) in m_TopThree.Index()) row.init(Model.topThreeList.Find(score => score.rank == i + 1), i + 1);
    }

    protected override void Update() => m_Timer.SetNum(Model.timer);

    public void OnButtonClickLuckyReward() => UIWindowMgr.open("UI_WorldBoss_LuckyBox");

    public void OnButtonClickReport() => UIWindowMgr.open("UI_WorldBoss_Report");
}

/// <summary>One of the best three, or the player himself.</summary>
public sealed class UI_WorldBoss_Rank_Player : UiComponent
{
    public UI_ComTopRank m_Medal = null!;
    public UIText m_Rank = null!, m_Name = null!, m_Score = null!;

    /// <param name="place">Shown while nobody holds it.</param>
    public void init(PlayerScore? sta, int place)
    {
        // A held rank wins over the place. The player's own row passes place 0, so without a score
        // his rank is 0, which stands for unranked.
        int rank = (int?)sta?.rank ?? place;
        // Rank 0 would sort before the first place, so the medal gets the largest number instead.
        m_Medal.Init(rank == 0 ? int.MaxValue : rank);
        // Unranked gives dashes and rank 4 gives "4". Ranks 1 to 3 get no text, as the medal tells
        // them.
        m_Rank.Write(rank == 0 ? "--" : rank > 3 ? $"{rank}" : null);
        m_Name.PlainText = sta?.playerId.name ?? StringUtil.ToLocal("ui_worldBoss_nobody");
        m_Score.Write(sta?.score.ToString());
    }
}

/// <summary>A countdown in rolling digits. Days and hours are shown only while there are any, and the last minute stands out.</summary>
public sealed class UI_WorldBoss_Timer : UiComponent
{
    const int AlwaysShown = 2;

    /// <summary>Days, hours, minutes, seconds; each one's parent holds its label too.</summary>
    public List<UIRollNum> m_Units = [];

    /// <summary>
    /// The seconds drawn last. At -1 nothing has been drawn, so that even a timer at 0 is drawn the
    /// first time.
    /// </summary>
    int shown_ = -1;

    public void SetNum(ServerTimer timer)
    {
        int remain = timer.remain;
        if (remain == shown_) return;
        var left = TimeSpan.FromSeconds(remain);
        int[] values = [left.Days, left.Hours, left.Minutes, left.Seconds];
        m_Units[^1].rollType = left.TotalMinutes < 1 ? E_RollNumType.Countdown : E_RollNumType.Roll;
        bool isShown = false;
        foreach (var (i, unit) in m_Units.Index())
        {
            // Once a unit is shown, all smaller ones are too. 3605 seconds hide the days but show
            // 1, 0 and 5; 45 seconds show 0 minutes and 45 seconds, because the last two units are
            // always there.
            isShown |= values[i] > 0 || i >= values.Length - AlwaysShown;
            unit.Object.Parent!.IsActive = isShown;
            // The digits roll only for a step of one second. After a jump, such as a new time from
            // the server, they are set without it.
            unit.SetNum(values[i], isTween: remain == shown_ - 1);
        }

        // Stored last, because the loop still compares with the previous value.
        shown_ = remain;
    }
}
