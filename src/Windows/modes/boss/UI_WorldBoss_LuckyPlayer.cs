/*
 * Shows the lucky players of the model in a fixed number of places, and in a second window the
 * reward that the tables set for them.
 */
namespace Banners;

/// <summary>Those who were drawn when the final boss fell.</summary>
public sealed class UI_WorldBoss_LuckyPlayer : UI_HalfScreenWindow
{
    public List<UI_WorldBoss_LuckyPlayer_Player> m_Places = [];

    void OnOpen()
    {
        // The window's places set the count. With two winners, the places from index 2 on get null
        // and show nobody.
        foreach (var (i, place) in m_Places.Index()) place.Init(GameMgr.inst.playerState.worldBosses.luckyList.ElementAtOrDefault(i));
    }
}

public sealed class UI_WorldBoss_LuckyPlayer_Player : UiComponent
{
    public SceneObject m_Nobody = null!;
    public UI_PlayerIconWrapper m_Icon = null!;
    public UIText m_Name = null!;

    public void Init(PlayerScore? sta)
    {
        // A missing entry and one with player id 0 are treated alike, as an empty place.
        var player = sta is { playerId.id: not 0 } ? sta.playerId : null;
        m_Nobody.IsActive = player is null;
        m_Icon.Object.IsActive = player is not null;
        m_Name.PlainText = player?.name ?? StringUtil.ToLocal("ui_worldBoss_nobody");
        if (player is not null) m_Icon.initializeOther(player.raw);
    }
}

/// <summary>What a lucky player gets.</summary>
public sealed class UI_WorldBoss_LuckyBox : UI_HalfScreenWindow
{
    public UI_RwdItems m_Rewards = null!;

    void OnOpen() => m_Rewards.Initialize(RwdUtil.RwdId2CSRwds((uint)TableUtil.GetGlobalVarInt(E_g_global_var.world_boss_lucky_reward_id)));
}
