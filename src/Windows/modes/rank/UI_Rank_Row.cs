/*
 * Fills one row from a RankEntry, whose optional parts decide what is visible: without a player it
 * is an alliance's row, and without a common type it has no worship. The entry is kept because the
 * taps need it later. A worship tap is checked locally, sent to the server, and on success counted
 * in the entry and rewarded.
 */
namespace Banners;

/// <summary>A player or an alliance on a rank list.</summary>
public sealed class UI_Rank_Row : UiComponent
{
    public UI_RankPlace m_Place = null!;
    public UI_PlayerIcon m_Icon = null!;
    public UIText m_Name = null!, m_Grade = null!, m_Value = null!, m_WorshipCount = null!;
    public Image m_Vip = null!;
    public SpriteSet m_VipSprites = null!;
    public SceneObject m_OwnMark = null!, m_AllianceIcon = null!, m_TopTen = null!, m_Worship = null!;

    RankEntry entry_ = null!;

    public void Init(RankEntry entry)
    {
        entry_ = entry;
        Object.Name = "Rank" + entry.Rank;
        m_Place.Init(entry.Rank);
        m_Name.PlainText = entry.Name;
        m_Grade.Write(entry.Grade);
        m_Value.PlainText = entry.Value;
        m_OwnMark.IsActive = entry.IsOwn;
        m_TopTen.IsActive = entry.IsCampTopTen;
        m_AllianceIcon.IsActive = entry.Player is null;
        m_Icon.Object.IsActive = entry.Player is not null;
        // An alliance has no player, so the pattern fails and no VIP sprite is asked for.
        m_Vip.ShowIf(entry.Player is { vip: > 0 }, m_VipSprites, entry.Player?.vip.ToString());
        m_Worship.IsActive = entry is { CommonType: not null, IsOwn: false };
        if (entry.Player is { } player) m_Icon.Show(player);
        ShowWorships();
    }

    /// <summary>
    /// A common type is set only on entries that also have a player, so Player is not null in the
    /// second case. OnClick_Worship relies on the same rule.
    /// </summary>
    void ShowWorships() => m_WorshipCount.Write(entry_.CommonType is null ? null : StringUtil.ToLocal("ui_rank_worship_count", entry_.Player!.worship));

    public void OnClick_Worship()
    {
        var player = GameMgr.inst.playerState;
        var other = entry_.Player!;
        // A player already worshipped is reported first, even when the daily count is used up as
        // well.
        if (player.look_worship_player(other.id)) UIDlgMgr.showMessage("ui_rank_message_already_worship");
        else if (player.rankWorshipTimes >= TableUtil.GetGlobalVarInt(E_g_global_var.rank_worship_count))
            UIDlgMgr.showMessage("ui_rank_message_not_enough_worshipCnt");
        else
        {
            // Read before the request: the reward is that of his level at this moment.
            var level = GameMgr.inst.g_player_level_k[player.playerInfo.level];
            this.Await<bool>(answer => player.rank_worship(answer, entry_.CommonType!.Value, other.id), isOk => OnWorshipReply(isOk, level));
        }
    }

    void OnWorshipReply(bool isOk, g_player_level level)
    {
        if (!isOk)
        {
            UIDlgMgr.showMessage("ui_rank_message_player_not_on_rank");
            return;
        }
        // The count is raised in the kept entry, so the row is up to date without loading its page
        // again.
        entry_.Player!.worship++;
        ShowWorships();
        UI_Loot.Show(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, level.worship_rwd_res_type, level.worship_rwd_res_num));
    }

    public void OnClickShowInfo()
    {
        // Common lists open the player directly, the duel's list opens the popup at this row
        // except on the player's own, and on other lists a tap does nothing.
        if (entry_.CommonType is not null) this.ShowPlayer(entry_.Player!);
        else if (entry_ is { HasPopup: true, IsOwn: false }) Object.GetInParents<UI_Rank>()!.m_Choose.InitForChoose(entry_.Player!.id, Object.Position);
    }
}
