/*
 * Plays the alliance's features: joining, donations, tasks, packets, wishes, the boss, auctions
 * and salary, and at last founding an alliance. The daily tasks call Donate, and the checklist
 * calls the others from the town. TapInAlliance and OpenInAlliance lead from the town's alliance
 * button to the place needed. A step that lacks its condition ends without its proof, so that the
 * checklist tries it again in a later round.
 */
using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>Life as a member of a bots' alliance, and then as the founder of a new one.</summary>
sealed partial class JourneyBot
{
    /// <summary>What needs the founder's rights.</summary>
    static readonly E_g_function[] founderFeatures_ = [alliance_create, alliance_requestlist, alliance_building];

    /// <summary>
    /// Read from the player at each use, since it can change within a method: Donate finds null,
    /// asks to join, and looks again.
    /// </summary>
    AllianceState? Alliance => Player.allianceState;

    /// <summary>
    /// Does nothing without an alliance. A caller that goes on with taps of its own has to check
    /// for that itself.
    /// </summary>
    void TapInAlliance(params ReadOnlySpan<string> things)
    {
        if (Alliance is not null) Tap([Button(alliance), .. things]);
    }

    /// <summary>
    /// For example, "Weal" with alliance_salary taps the town's button, Tabs/Weal,
    /// UI_Alliance/alliance_salary/Go, and then the given things.
    /// </summary>
    void OpenInAlliance(string tab, E_g_function feature, params ReadOnlySpan<string> things) =>
        TapInAlliance(["Tabs/" + tab, $"UI_Alliance/{feature}/Go", .. things]);

    void Donate()
    {
        if (Alliance is null) Tap(Button(alliance), UIForceGuide.getName_AllianceList_JoinAllBtn());
        // Asking to join may not have brought an alliance yet, and one donation a day is enough.
        if (Alliance is null || Player.AllianceDailyDonateTimes > 0) return;
        // Joining can leave windows open, but the next taps start from the town's button.
        GoHome();
        OpenInAlliance("Activity", alliance_donate, "Donation1/Donate", "Donation1/Donate");
    }

    /// <summary>A task for which he had no item is still his.</summary>
    void TakeAllianceTask(E_g_alliance_task_type type)
    {
        OpenInAlliance("Activity", alliance_task);
        // A task already taken is given up first, whatever its type. The callers have made sure
        // that there is an alliance.
        if (Alliance!.mine.taskType != 0) Tap("UI_AllianceTask/GiveUp");
        Tap($"Task_{type}/Take");
    }

    void HandInAllianceItem()
    {
        if (Alliance is null) return;
        TakeAllianceTask(E_g_alliance_task_type.item);
        Tap("HandIn");
    }

    void AnswerAllianceQuestion()
    {
        if (Alliance is null) return;
        TakeAllianceTask(E_g_alliance_task_type.search_person);
        Robot.Find("UI_AllianceTask_QA");
        AllianceRoute.Answer(game, isRight: true);
        HandlePopups(quietSeconds: 2);
    }

    void GrabRedPacket()
    {
        if (Alliance?.redPackets.Find(p => p.CanGet) is { } packet) OpenInAlliance("Weal", alliance_red_packet, "Packets/" + packet.guid);
    }

    void SendRedPacket()
    {
        if (Alliance?.CanSendRedPacket(1) is client_error.none) OpenInAlliance("Weal", alliance_red_packet, "UI_AllianceRedPacket/Send", "Packet1/Send");
    }

    void Wish()
    {
        // Comparing with true also rules out the null that comes without an alliance.
        if (Player.heroPiece.Values.FirstOrDefault(p => p.IsHave && Alliance?.CanWishing(p.id) is true) is { } piece)
            OpenInAlliance("Activity", alliance_wishing, "Wishes/Wish", $"Bag/Piece{piece.id}");
    }

    void FightAllianceBoss()
    {
        OpenInAlliance("Activity", alliance_boss, "Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Call");
        // Still false if there is no alliance or the team couldn't be created; waiting for members
        // would then be pointless.
        if (!Player.allianceBossState.inTeam) return;
        RivalBattles.WaitLong(game, () => Player.allianceBossState is { isAllReady: true, team.members.Count: AllianceBossTeam.MaxMembers }, "full team");
        Robot.Tap("Prepare/Start");
        Robot.WaitUntil(() => BattleMgr.inst != null, "boss battle");
        HandlePopups();
        // Either the confirmation shows up or no window is left, so the tap below comes only while
        // one is open.
        RivalBattles.WaitLong(game, () => game.Sees("Progress/Confirm") || game.TopWindow is null, "result of the team");
        if (game.TopWindow is not null) Tap("Progress/Confirm");
    }

    void BidInAlliance()
    {
        OpenInAlliance("Activity", alliance_auction);
        Bid();
    }

    void BidInWorldAuction()
    {
        if (!Player.allianceBossAuctionState.isOpenWorld) return;
        Open(all_store, worldAuction);
        Bid();
    }

    /// <summary>On the cheapest lot of the open auction.</summary>
    void Bid()
    {
        // Covers a player without an alliance, for whom BidInAlliance has opened nothing.
        if (game.TopWindow is not "UI_AllianceAuction") return;
        var lot = Player.allianceBossAuctionState.goodsL.Where(lot => lot.canBid && !lot.isMineBidMax).MinBy(lot => lot.bidPrice);
        // The raised price must be affordable, not just the present one. Lots on which he already
        // leads were left out above.
        if (lot is not null && AllianceBossAuctionGoods.stepUp(lot.bidPrice) <= Player.diamondReal) Tap($"Lot{lot.id}/Bid", "UI_AllianceAuction_Bid/Confirm");
    }

    void DrawAllianceSalary()
    {
        if (Alliance is not null && Player.allianceMemberData.salaries.Values.FirstOrDefault(pay => pay.CanGetRwd) is { } earned)
            OpenInAlliance("Weal", alliance_salary, $"Salary_{earned.type}/Get");
    }

    void FoundAlliance()
    {
        // Leaving ends the membership that the other features need, so all but the founder's own
        // must have been used before.
        if (Unused(AllianceFeatures).Except(founderFeatures_).Any()) return;
        // Checked before he leaves, or he could end up with no alliance and too few diamonds to
        // found one.
        if (Player.diamondReal < TableUtil.GetGlobalVarInt(E_g_global_var.alliance_creat_need_resValue)) return;
        TapInAlliance("UI_Alliance/Members", "UI_AllianceMembers/Leave");
        GoHome();
        Tap(Button(alliance), "UI_AllianceList/Found");
        Robot.Type("UI_AllianceCreat/Name", "Plum Grove");
        Robot.Type("UI_AllianceCreat/Declaration", "Wine for all heroes");
        Tap("UI_AllianceCreat/Found", "UI_Alliance/Members", "UI_AllianceMembers/Settings", "WayRight", "Save");
    }

    void AcceptApplicants()
    {
        if (Alliance is not { mine.isPresident: true } own) return;
        TapInAlliance("UI_Alliance/Members", "UI_AllianceMembers/Requests");
        // Waits for at least three applications, so that AcceptAll has several to accept.
        RivalBattles.WaitLong(game, () => own.requests.Count > 2, "applications");
        Tap("AcceptAll");
    }

    /// <summary>The members' donations pay for it, after a day or two.</summary>
    void RaiseHall()
    {
        if (Alliance is { mine.isPresident: true }) TapInAlliance("Tabs/Build", "juyitang/Upgrade");
    }
}
