using static Banners.PlayerState.CanJoinAlliance;

namespace Banners;

/// <summary>Joining the selected alliance, or any that takes the player.</summary>
public sealed partial class UI_AllianceList
{
    /// <summary>Further applications go out one a second.</summary>
    const int MaxApplications = 26;

    bool isClickJoinAll_;

    /// <summary>
    /// Also when an application is accepted while the list is open, perhaps below the form for founding an alliance. Founding has its own way into the main
    /// window. During a duel it waits until the player is back.
    /// </summary>
    IEnumerator<Wait> Welcome()
    {
        if (Player.allianceState is not { mine.isPresident: false }) yield break;
        UIDlgMgr.showMessage("ui_alliance_request_join_ok");
        UIWindowMgr.closeAll();
        if (UIWindowMgr.inst is not { } windows || !windows.isForceGuiding()) UIWindowMgr.open("UI_Alliance");
    }

    public void OnButtonJoin()
    {
        if (selectedSta is not { } alliance || Player.allianceState is not null || Player.playerInfo.name == "") return;
        string? refusal = alliance.joinState is cs_to_join.cannot_join ? "ui_alliance_request_join_cannotJoin"
            : Player.playerInfo.level < alliance.need_player_level ? "ui_alliance_request_join_lv_error"
            : alliance.memberNum >= alliance.memberMax ? "ui_alliance_request_join_member_error"
            : null;
        if (refusal is not null) UIDlgMgr.showMessage(refusal);
        else this.Await<PlayerState.CanJoinAlliance>(answer => Player.joinAlliance(alliance.guid, answer), ShowJoinResult);
    }

    static void ShowJoinResult(PlayerState.CanJoinAlliance result)
    {
        if (Player.allianceState is not null) return;
        string? key = result switch
        {
            serverOK => "ui_alliance_request_join_needCheck",
            allianceCannotJoin => "ui_alliance_request_join_cannotJoin",
            allianceRequestLimit => "ui_alliance_request_join_requestLimit",
            allianceAlreadyReq => "ui_alliance_request_join_allreadyReq",
            _ => null,
        };
        if (key is not null) UIDlgMgr.showMessage(key);
        else Requests.ShowFailure($"添加联盟未处理状态：{result}");
    }

    /// <summary>Tries the open alliances in random order; if none accepts him, applies to all that require approval.</summary>
    public void OnButtonJoinAll()
    {
        if (isClickJoinAll_) UIDlgMgr.showMessage("ui_alliance_request_join_needCheck");
        if (isClickJoinAll_ || allianceList_ is null) return;
        isClickJoinAll_ = true;
        var fitting = allianceList_.briefs.FindAll(a => a.need_player_level <= Player.playerInfo.level);
        TryJoin(fitting.FindAll(a => a.joinState is cs_to_join.can_join), fitting.FindAll(a => a.joinState is cs_to_join.need_request));
    }

    void TryJoin(List<AllianceBrief> open, List<AllianceBrief> byRequest)
    {
        if (open.Count == 0)
        {
            Run(Apply(byRequest));
            return;
        }
        var candidate = open[World.Client.Random.Next(open.Count)];
        open.Remove(candidate);
        this.Await<PlayerState.CanJoinAlliance>(answer => Player.joinAlliance(candidate.guid, answer), _ =>
        {
            if (Player.allianceState is null) TryJoin(open, byRequest);
        });
    }

    IEnumerator<Wait> Apply(List<AllianceBrief> alliances)
    {
        foreach (var (index, alliance) in alliances.Index())
        {
            if (index >= MaxApplications) yield return Wait.Real(1);
            this.Await<PlayerState.CanJoinAlliance>(answer => Player.joinAlliance(alliance.guid, answer), _ => { });
        }
        UIDlgMgr.showMessage(alliances.Count > 0 ? "ui_alliance_request_join_needCheck" : "ui_alliance_none_to_join");
    }
}
