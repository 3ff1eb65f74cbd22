/*
 * Tells who struck the final blow, for all bosses in a list and for one boss with his reward. Both
 * windows read the bosses as the model holds them and send no request. A killer's id of 0 means
 * that the boss has not been killed.
 */
namespace Banners;

/// <summary>Who has killed which boss in the latest round.</summary>
public sealed class UI_WorldBoss_KillInfo : UI_HalfScreenWindow
{
    public UI_WorldBoss_KillInfo_Boss m_Row = null!;
    public SceneObject m_Rows = null!;

    void OnOpen()
    {
        foreach (var boss in GameMgr.inst.playerState.worldBosses.bosses.OrderBy(b => b.id)) m_Row.Copy(m_Rows, isActive: true).Init(boss);
    }
}

public sealed class UI_WorldBoss_KillInfo_Boss : UiComponent
{
    public SceneObject m_Killed = null!, m_Alive = null!;
    public UI_HeroCardCutter m_Cutter = null!;
    public TextureLoader m_Portrait = null!;
    public UIText m_Name = null!, m_Killer = null!;
    public UI_PlayerIconWrapper m_Icon = null!;

    public void Init(WorldBoss sta)
    {
        m_Name.TranslateText = sta.battleInfo.name;
        m_Portrait.SetPath("UI/HeroPortrait_7201013/" + GameMgr.inst.g_hero_k[sta.gWorldBoss.hero_id].icon);
        // The cutter takes a hero's row, but the boss has a cut of his own. A temporary row
        // carries just that rectangle, and the hero's table entry stays untouched.
        m_Cutter.Cut(new g_hero { icon_lineup_cutrect = sta.gWorldBoss.icon_lineup_cutrect });
        m_Killed.IsActive = sta.playerId.id != 0;
        m_Alive.IsActive = !m_Killed.IsActive;
        // The row ends here for a living boss, since there is no killer whose icon and name could
        // be filled in.
        if (!m_Killed.IsActive) return;
        m_Icon.initializeOther(sta.playerId.raw);
        m_Killer.PlainText = sta.playerId.name;
    }
}

/// <summary>What the final blow against one boss brings, and who has struck it.</summary>
public sealed class UI_WorldBoss_KillBossBox : UI_HalfScreenWindow
{
    public UIText m_Killer = null!;
    public UI_RwdItems m_Rewards = null!;

    void OnOpen(UI_WorldBoss_KillBossBox_OpenParam data)
    {
        // The text depends on whether the reward is still open or taken. The name is passed in
        // both cases.
        m_Killer.format(data.sta.playerId.id == 0 ? "ui_worldBoss_kill_open" : "ui_worldBoss_kill_taken", true, data.sta.playerId.name);
        m_Rewards.Initialize(RwdUtil.RwdId2CSRwds(data.sta.gWorldBoss.kill_boss_rwd_id));
    }
}
