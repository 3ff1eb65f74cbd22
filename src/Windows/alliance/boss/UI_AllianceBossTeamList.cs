/*
 * Lets the player join a team forming against one boss or found his own. The list is fetched
 * before the window opens and comes in through Data; later refreshes, including the one on the
 * team-leave event, go through the same static Fetch. Joining and founding both end in EnterRoom,
 * which replaces this window with the lobby.
 */
namespace Banners;

/// <summary>The teams that are forming against one boss. The player joins one or founds his own.</summary>
public sealed class UI_AllianceBossTeamList : UI_HalfScreenWindow
{
    public sealed class Data(g_alliance_boss_type boss, cs_alliance_boss_team_list teams) : OpenData
    {
        public readonly g_alliance_boss_type t = boss;
        public readonly cs_alliance_boss_team_list l = teams;
    }

    public UI_AllianceBossTeamList_Cell m_Cell = null!;
    public SceneObject m_Empty = null!;

    g_alliance_boss_type boss_ = null!;
    CellList<UI_AllianceBossTeamList_Cell> rows_ = null!;

    static AllianceBossState State => AllianceWindows.Player.allianceBossState;

    public static void Fetch(Component owner, g_alliance_boss_type boss, Action<cs_alliance_boss_team_list> fetched)
    {
        cs_alliance_boss_team_list? teams = null;
        // The list has to be stored before ok is answered, because that answer leads to the last
        // callback, which takes teams as non-null.
        owner.Request<AllianceBossState.E_CanTeamList>("ui_alliance_bossList_tips_", (refuse, answer) => State.teamList(boss.id, refuse, answer, list =>
        {
            teams = list;
            answer(cs_error.ok);
        }), () => fetched(teams!));
    }

    void OnOpen(Data data)
    {
        if (this.EnterAlliance() is null) return;
        // The boss and the rows are set before the event is followed, since RefreshTeamList needs
        // both.
        boss_ = data.t;
        rows_ = new(m_Cell);
        Follow(State, s => ref s.eventUpdateTeamLeave, RefreshTeamList);
        Show(data.l);
    }

    void Show(cs_alliance_boss_team_list teams)
    {
        rows_.Show(teams.l, (row, team) => row.Init(team, JoinTeam));
        m_Empty.IsActive = teams.l.Count == 0;
    }

    public void RefreshTeamList() => Fetch(this, boss_, Show);

    public void CreateTeam() =>
        this.Request<AllianceBossState.E_CanTeamCreate>("AllianceBossState_", (refuse, answer) => State.teamCreate(boss_.id, refuse, answer), EnterRoom);

    void JoinTeam(cs_alliance_boss_team team) =>
        this.Request<AllianceBossState.E_CanTeamJoin>("E_CanTeamJoin_", (refuse, answer) => State.teamJoin(team.team_id, refuse, answer), EnterRoom);

    void EnterRoom()
    {
        close();
        UIWindowMgr.open("UI_AllianceBossTeam");
    }
}

/// <summary>A team with its five slots.</summary>
public sealed class UI_AllianceBossTeamList_Cell : UiComponent
{
    public List<UI_AllianceBossTeam_Player> m_Players = [];

    Action? join_;

    public void Init(cs_alliance_boss_team team, Action<cs_alliance_boss_team> join)
    {
        join_ = () => join(team);
        // Slots beyond the last member receive null and show as empty: with three members, indexes
        // 3 and 4 get null.
        foreach (var (index, place) in m_Players.Index()) place.Init(team.members.ElementAtOrDefault(index));
    }

    public void OnButtonJoinTeam() => join_?.Invoke();
}
