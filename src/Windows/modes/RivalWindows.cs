namespace Banners;

/// <summary>What the windows of the modes against other players have in common.</summary>
static class RivalWindows
{
    /// <summary>Fetches a replay and plays it. The player comes back to the window from which he started it.</summary>
    /// <param name="defenderName">Replaces the name in the record, for a rival who is not a player.</param>
    public static void WatchReplay(this Component owner, ulong replayId, string lostKey = "ui_message_show_video_lose",
        string? defenderName = null, ushort battleId = 0)
    {
        var player = GameMgr.inst.playerState;
        if (replayId == 0)
        {
            UIDlgMgr.showMessage(lostKey);
            return;
        }
        owner.Await<bool, cs_battle_replay_info?>(answer => player.handle_replay(answer, replayId), (_, replay) =>
        {
            if (replay is null)
            {
                Log.Message("播放录像异常");
                UIDlgMgr.showMessage(lostKey);
                return;
            }
            replay.bf_info.def_player.name = defenderName ?? replay.bf_info.def_player.name;
            player.playVideo(null, null, replay, battleId);
        });
    }

    /// <summary>Opens the window with what one can do with another player; nothing for the player himself.</summary>
    public static void ShowPlayer(this Component owner, cs_player_id other, bool isInCampWar = false)
    {
        var player = GameMgr.inst.playerState;
        if (other.id == player.playerId) return;
        owner.Request<cs_player_id>((Action<cs_error, cs_player_id?> answer) => player.GetPlayerInfo(other.id, answer),
            current => UIWindowMgr.open("UI_PlayerInteractive",
                isInCampWar ? new UI_PlayerInteractive.SocialJueZhanPlayerdata(current) : new UI_PlayerInteractive.SocialRodata(current)));
    }

    public static void Show(this UI_PlayerIcon icon, cs_player_id player)
    {
        if (player.id == GameMgr.inst.playerState.playerId) icon.initializeSelf();
        else icon.initializeOther(player);
    }

    /// <summary>Replaces the container's children with a cell for each item of a reward.</summary>
    public static void ShowRewards(this SceneObject container, UIItem cellTemplate, uint rewardsId)
    {
        container.DestroyChildren();
        foreach (var reward in RwdUtil.ToListingRwd(RwdUtil.RwdId2CSRwds(rewardsId), true, true))
            cellTemplate.Copy(container, isActive: true).InitByReward(reward);
    }

    /// <summary>The map on which a mode's battles are fought.</summary>
    public static string MapOf(E_g_global_var battleSetting) => GameMgr.inst.g_battle_k[(ushort)TableUtil.GetGlobalVarInt(battleSetting)].map;
}

/// <summary>A rank: a medal for the first three, the number for all others.</summary>
public sealed class UI_RankPlace : UiComponent
{
    public UI_ComTopRank m_Medal = null!;
    public UIText m_Rank = null!;

    public void Init(uint rank)
    {
        m_Medal.Init((int)Math.Min(rank, int.MaxValue));
        m_Rank.Write(rank > 3 ? rank.ToString() : null);
    }
}
