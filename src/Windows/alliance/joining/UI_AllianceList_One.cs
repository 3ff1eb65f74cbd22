/*
 * Holds the two kinds of row in the alliance list, one for an alliance and one for a member of the
 * selected alliance. The list window reuses its cells and calls Init on each redraw, so Init must
 * overwrite whatever the previous item left. A click on an alliance goes back to the window
 * through the callback, while a click on a member requests that player's data and opens a window
 * for him.
 */
namespace Banners;

/// <summary>An alliance in the list.</summary>
public sealed class UI_AllianceList_One : UiComponent, IPointerClick
{
    public UIText m_AlllianceName = null!, m_Lv = null!, m_MemberCount = null!, m_PowerText = null!, m_dynamicText = null!;
    public SceneObject m_Select = null!;

    Action? select_;

    public void Init(AllianceBrief alliance, bool isSelected, Action<AllianceBrief> select)
    {
        // Captures the alliance of this redraw; a reused row therefore reports its current
        // alliance, not an earlier one.
        select_ = () => select(alliance);
        m_AlllianceName.PlainText = alliance.name;
        m_Lv.Number = alliance.level;
        m_MemberCount.PlainText = $"{alliance.memberNum}/{alliance.memberMax}";
        m_PowerText.Number = alliance.power;
        m_dynamicText.Number = alliance.active;
        m_Select.IsActive = isSelected;
    }

    public void OnPointerClick(PointerEvent e) => select_?.Invoke();
}

/// <summary>A member of the selected alliance.</summary>
public sealed class UI_AllianceList_Job_MemberInfo : UiComponent, IPointerClick
{
    public UIText m_name = null!, m_lv = null!, m_job = null!;
    public UITextStyle m_OnLine = null!, m_OffLine = null!;

    cs_alliance_mb? mb;

    public void Init(cs_alliance_mb member)
    {
        mb = member;
        m_name.PlainText = member.player_id.name;
        m_lv.Number = member.player_id.level;
        // Two translated pieces are joined here, so the result is set as plain text and not as a
        // key.
        m_job.PlainText = StringUtil.ToLocal(AllianceWindows.RankKey(member.rank))
            + StringUtil.ToLocal(member.is_online ? "ui_alliance_list_on_line" : "ui_alliance_list_off_line");
        m_job.style = member.is_online ? m_OnLine : m_OffLine;
    }

    public void OnPointerClick(PointerEvent e)
    {
        // A blank row has no member, and the player's own row opens nothing.
        if (mb is null || mb.player_id.id == AllianceWindows.Player.playerId) return;
        this.Request<cs_player_id>(answer => AllianceWindows.Player.GetPlayerInfo(mb.player_id.id, answer),
            player => UIWindowMgr.open("UI_PlayerInteractive", new UI_PlayerInteractive.SocialRodata(player)));
    }
}
