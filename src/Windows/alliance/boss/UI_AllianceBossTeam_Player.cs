/*
 * Draws one member slot of a boss team, both while the team forms and after it has started. The
 * plain slot shows the member's identity, and the prepare and start slots each wrap one and add
 * their own state. Null stands for an empty place: the wrappers pass it on before they return, so
 * the inner slot can hide its content.
 */
using static Banners.cs_alliance_boss_team_member_battle_status;

namespace Banners;

/// <summary>One of a team's five slots, with its member or empty.</summary>
public sealed class UI_AllianceBossTeam_Player : UiComponent
{
    public SceneObject m_Node = null!;
    public UI_PlayerIconWrapper m_PlayerIcon = null!;
    public UIText m_PlayerName = null!, m_PlayerLv = null!;
    /// <summary>
    /// Optional: where it is not set, Init leaves the power out.
    /// </summary>
    public UI_PowerShow? m_Power;

    public void Init(cs_alliance_boss_team_member? member)
    {
        m_Node.IsActive = member is not null;
        if (member is null) return;
        m_PlayerIcon.ShowPlayer(member.player);
        m_PlayerName.PlainText = member.player.name;
        m_PlayerLv.Number = member.player.level;
        if (m_Power != null) m_Power.Initialize(member.player.power, UI_PowerShow.DescType.PowerBrief);
    }
}

/// <summary>A slot while the team is forming. The captain always counts as ready.</summary>
public sealed class UI_AllianceBossTeam_Player_Prepare : MovingRow
{
    public UI_AllianceBossTeam_Player m_Player = null!;
    public SceneObject m_Captain = null!, m_Kick = null!;
    public UIText m_StateText = null!;
    public UITextStyle m_TextStyleGreen = null!, m_TextStyleRed = null!;

    uint playerId_;

    static AllianceBossState State => AllianceWindows.Player.allianceBossState;

    public void Init(cs_alliance_boss_team_member? member, bool isCaptain)
    {
        // This call and the next come before the null check, so that an empty place also clears
        // what the slot held before.
        SetItem(member?.player_id);
        m_Player.Init(member);
        if (member is null) return;
        bool isReady = isCaptain || member.is_ready != 0;
        playerId_ = member.player_id;
        m_Captain.IsActive = isCaptain;
        // Only the captain sees this, and not on his own slot.
        m_Kick.IsActive = State.isCaptain && !isCaptain;
        m_StateText.TranslateText = isReady ? "ui_allianceBossTeam_okPrepare" : "ui_allianceBossTeam_needPrepare";
        m_StateText.style = isReady ? m_TextStyleGreen : m_TextStyleRed;
    }

    public void OnButtonKickTeam() => Act("E_CanTeamKick_NotExist", () =>
        this.Request<AllianceBossState.E_CanTeamKick>("E_CanTeamKick_", (refuse, answer) => State.teamKick(playerId_, refuse, answer)));
}

/// <summary>A slot after the team has started: the member's stars, or why he has none.</summary>
public sealed class UI_AllianceBossTeam_Player_Start : UiComponent
{
    public UI_AllianceBossTeam_Player m_Player = null!;
    public SceneObject m_StarParent = null!, m_Offline = null!, m_Timeout = null!;

    /// <summary>For who is still fighting, or has yet to begin.</summary>
    public UIText m_InBattle = null!;
    public List<Image> m_Stars = [];
    public Sprite m_StarOnSprite = null!, m_StarOffSprite = null!;

    public void Init(cs_alliance_boss_team_member? member)
    {
        m_Player.Init(member);
        if (member is null) return;
        m_Offline.IsActive = member.battle_status is offline;
        m_Timeout.IsActive = member.battle_status is timeout;
        m_InBattle.Object.IsActive = AllianceBossTeam.inBattle(member);
        m_InBattle.TranslateText = member.is_read == 0 ? "ui_allianceBossTeam_notBegun" : "ui_allianceBossTeam_playerInBattle";
        // Reads back the three flags set above, so it must come after them: stars appear only when
        // no other status is shown.
        m_StarParent.IsActive = !m_Offline.IsActive && !m_Timeout.IsActive && !m_InBattle.Object.IsActive;
        // With 2 stars, indexes 0 and 1 are lit and the rest are set to off, which also clears
        // what an earlier member left.
        foreach (var (index, star) in m_Stars.Index()) star.Sprite = index < member.star ? m_StarOnSprite : m_StarOffSprite;
    }
}
