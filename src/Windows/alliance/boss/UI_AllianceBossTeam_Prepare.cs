/*
 * Drives the lobby while the team is forming. The lobby calls Init again on team updates, and the
 * slots, stars, power and button texts are redrawn from the new state. The start button has two
 * roles: the captain starts the battle, while a member toggles his readiness. The lobby also reads
 * isReady and calls SetReady when a member closes the window.
 */
using static Banners.AllianceBossState;

namespace Banners;

/// <summary>The lobby while the team is forming: members get ready; the captain invites, removes members and starts.</summary>
public sealed class UI_AllianceBossTeam_Prepare : UiComponent
{
    const int CallCoolDown = 20;

    public List<UI_AllianceBossTeam_Player_Prepare> m_PreparePlayer = [];
    public UI_PowerShow m_Power = null!;
    public UIText m_DissolveButtonText = null!, m_StartText = null!, m_NeedMemberText = null!, m_CalltoarmText = null!;
    public Button m_StartButton = null!, m_CalltoarmButton = null!;
    public Image m_Star = null!;

    UI_AllianceBossTeam room_ = null!;
    /// <summary>
    /// Created once and reused, because Init runs repeatedly on the same template.
    /// </summary>
    CellList<Image>? stars_;

    static AllianceBossState State => AllianceWindows.Player.allianceBossState;

    public bool isReady { get; private set; }

    public void Init(UI_AllianceBossTeam room, AllianceBossTeam team)
    {
        room_ = room;
        // Taken from the player's own flag, and false if he is not among the members. The
        // captain's slot counts as ready regardless, but this value does not.
        isReady = team.members.Exists(m => m.player_id == AllianceWindows.Player.playerId && m.is_ready != 0);
        // Relies on the captain being the first member.
        foreach (var (index, place) in m_PreparePlayer.Index()) place.Init(team.members.ElementAtOrDefault(index), isCaptain: index == 0);
        stars_ ??= new(m_Star);
        stars_.Show(Enumerable.Range(0, team.typeStat!.win_need_star), (_, _) => { });
        m_Power.Initialize(team.power, UI_PowerShow.DescType.FullPower);
        m_NeedMemberText.format("ui_allianceBossTeam_startBattleNeedMember", State.startBattleNeedMemberCnt);
        m_DissolveButtonText.TranslateText = State.isCaptain ? "ui_alliance_bossTeam_dissolveTeam" : "ui_alliance_bossTeam_leaveTeam";
        m_StartText.TranslateText = State.isCaptain ? "ui_alliance_bossTeam_start" : isReady ? "ui_allianceBossTeam_prepareEsc" : "ui_allianceBossTeam_prepare";
        // Changes the look only: a press still reaches teamBattleStart, whose answer can give the
        // reason for a refusal.
        m_StartButton.LooksDisabled = State.isCaptain && State.canTeamBattleStart() is not E_CanTeamBattleStart.OK;
    }

    public void OnButtonStartBattle()
    {
        if (State.isCaptain) this.Request<E_CanTeamBattleStart>("E_CanTeamBattleStart_", State.teamBattleStart);
        else SetReady(!isReady);
    }

    public void SetReady(bool ready, Action? done = null) =>
        this.Request<E_CanReady>("E_CanTeamBattleStart_", (refuse, answer) => State.ready(refuse, answer, ready ? (byte)1 : (byte)0), done);

    public void OnButtonLeaveTeam() =>
        UIDlgMgr.Confirm(State.isCaptain ? "ui_allianceBossTeam_teamEscape_captain" : "ui_allianceBossTeam_teamEscape_leave", () =>
        {
            // Set before the request, so that when the leave event arrives the lobby does not tell
            // him he was removed.
            room_.activeLeaveTeam = true;
            this.Request(State.teamEscape);
        });

    public void OnButtonChat() => Client.Current.Find<IGroupChat>()?.Show(cs_groupchat_channel.union);

    public void OnButtonCalltoarm() => this.Request<E_CanTeamConvene>("E_CanTeamConvene_", State.teamConvene, () =>
    {
        UIDlgMgr.showMessage("E_CanTeamConvene_OK");
        RunToEnd(CalltoarmTimer());
    });

    IEnumerator<Wait> CalltoarmTimer()
    {
        m_CalltoarmButton.IsInteractable = false;
        // Counts from 20 down to 0 inclusive with a second's wait after each number, so the button
        // is blocked for about 21 seconds.
        for (int second = CallCoolDown; second >= 0; second--)
        {
            m_CalltoarmText.Write(second.ToString());
            yield return Wait.Real(1);
        }
        m_CalltoarmText.Write(null);
        m_CalltoarmButton.IsInteractable = true;
    }
}
