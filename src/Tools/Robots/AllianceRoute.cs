/*
 * Plays the alliance feature in the client by tapping controls by name, then waiting until the
 * model or the screen shows the effect. Play keeps the game in a field for its helpers and runs
 * the steps in a fixed order, since later ones build on the state and sometimes the open window
 * that earlier ones leave. CloseWindows, Open and OpenMembers bring the player to a known place
 * first, and Expect joins a wait with a checkpoint. Several waits end only when a bot member acts,
 * and a few steps read or prepare the server directly or skip game time.
 */
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>A day in one of the bots' alliances, and then one as the founder of his own.</summary>
sealed class AllianceRoute : IRoute
{
    /// <summary>
    /// The way in from the town. It can be tapped only with no window in front, so Open and
    /// OpenMembers call CloseWindows first.
    /// </summary>
    const string AllianceButton = "<ForceGuide>alliance";
    /// <summary>
    /// Replaces the robot's timeout for the whole route, because waits such as those for a packet,
    /// a wish or an application last until a bot acts.
    /// </summary>
    const double BotTimeout = 240;

    Playtest game_ = null!;

    public string Name => "alliance";

    /// <summary>
    /// Read from the model at each use, so it follows the alliance the player is in at that moment,
    /// first the bots' and later his own. Use it only while he belongs to one.
    /// </summary>
    AllianceState Alliance => game_.Model.allianceState!;

    public void Play(Playtest game)
    {
        game_ = game;
        game.Robot.Timeout = BotTimeout;
        // Join starts from the list of alliances, which the button shows only to a player without
        // one.
        game.OnServer(AllianceSample.Leave);
        Join();
        SignInAndDonate();
        GrabPacket();
        WishAndGrant();
        DoTasks();
        DrawSalaryAndBuy();
        LeadBossTeam();
        JoinBossTeam();
        BidForSpoils();
        Leave();
        Found();
        ManageMembers();
        RaiseHall();
        HandOverAndTakeBack();
    }

    /// <summary>
    /// The text names both the wait and the checkpoint, so a failed wait tells which step was due.
    /// Steps that need no checkpoint call WaitUntil directly.
    /// </summary>
    void Expect(Func<bool> condition, string what)
    {
        game_.Robot.WaitUntil(condition, what);
        game_.Checkpoint(what);
    }

    /// <summary>
    /// Dismisses popups, then presses Back while a window is on top, ten times at most. If one is
    /// still there at the eleventh look, left is 0 and the exception names it, so a window that
    /// ignores the key can't hang the route.
    /// </summary>
    void CloseWindows()
    {
        game_.DismissPopups();
        for (int left = 10; game_.TopWindow is { } top; left--)
            if (left > 0) game_.Back();
            else throw new RobotException($"The back key doesn't lead out of {top}.");
    }

    /// <summary>From wherever he is, by way of the town and a page of the main window.</summary>
    void Open(string tab, E_g_function feature)
    {
        CloseWindows();
        // The feature's enum name is part of the control's path: Open("Weal",
        // E_g_function.alliance_salary) taps the alliance button, "Tabs/Weal" and
        // "UI_Alliance/alliance_salary/Go". Renaming an enum member therefore breaks the path.
        game_.Tap(AllianceButton, "Tabs/" + tab, $"UI_Alliance/{feature}/Go");
    }

    void OpenMembers()
    {
        CloseWindows();
        game_.Tap(AllianceButton, "UI_Alliance/Members");
    }

    void Join()
    {
        game_.Tap(AllianceButton);
        game_.Checkpoint("list");
        game_.Robot.Type("SearchText", game_.Text("bot_alliance_name_5"));
        game_.Tap("UI_AllianceList/Search");
        // The first alliance leaving the list proves that the search was applied. Waiting for the
        // fifth would prove less, since it may be listed before the search too.
        Expect(() => !game_.Sees("Alliances/" + game_.Text("bot_alliance_name_1")), "searched");
        game_.Tap("Alliances/" + game_.Text("bot_alliance_name_5"), "UI_AllianceList/Join");
        Expect(() => game_.TopWindow == "UI_Alliance", "joined");
        game_.Tap("UI_Alliance/Log");
        game_.Checkpoint("log");
        OpenMembers();
        game_.Tap("Rows/" + Alliance.chief!.playerId.name, "UI_AllianceMemberMenu/Whisper");
        Expect(() => game_.TopWindow == "UI_Social", "whispering to the president");
    }

    void SignInAndDonate()
    {
        Open("Activity", E_g_function.alliance_donate);
        game_.Tap("Donation1/Donate", "Donation2/Donate", "Donation3/Donate");
        Expect(() => game_.Model.AllianceDailyDonateTimes == 3, "donated");
        Open("Weal", E_g_function.alliance_active);
        game_.Tap("Work_sign/Go", "UI_AllianceActive/Box1", "BoxDetails/Claim");
        // The box is claimed right after the sign-in task, so its state stands for both steps.
        Expect(() => game_.Model.allianceMemberData.activeBoxes[1].boxState is RewardBoxState.AlreadyRwd, "signed in and opened a box");
    }

    void GrabPacket()
    {
        Open("Weal", E_g_function.alliance_red_packet);
        Expect(() => Alliance.redPackets.Count > 0, "a packet from a member");
        game_.Tap("Packets/" + Alliance.redPackets[0].guid);
        Expect(() => game_.Sees("MyShare"), "grabbed");
        game_.Back();
        game_.Tap("UI_AllianceRedPacket/Send", "Packet1/Send", "Yes");
        game_.DismissPopups();
        // Relies on his own packet being the last in the list. The wait ends when somebody's share
        // is entered in it.
        Expect(() => Alliance.redPackets[^1].infoList.Count > 0, "a member grabbed from his packet");
    }

    void WishAndGrant()
    {
        Open("Activity", E_g_function.alliance_wishing);
        Expect(() => Alliance.wishingList.Count > 0, "a wish of a member");
        game_.Tap("Wishes/Act");
        game_.DismissPopups();
        game_.Tap("Wishes/Wish", "Bag/Piece15001");
        // Checks two actions at once: the count shows that he granted a member's wish, and the
        // running timer that he made his own.
        Expect(() => game_.Model.AllianceDailyWishDonateTimes == 1 && !game_.Model.wishingTimer.isTimeout, "granted and wished");
        // A null wish can also mean that none was made, so this wait is only meaningful after the
        // one above has seen his wish running.
        Expect(() => Alliance.myWishing is null, "his wish granted");
    }

    void DoTasks()
    {
        Open("Activity", E_g_function.alliance_task);
        game_.Tap("Task_item/Take");
        game_.Back();
        // The first task is given up and doesn't count. The three that do are equipment, item and
        // the search for a person.
        game_.Tap("Task_item/GiveUp");
        foreach (string type in (string[])["equipment", "item"])
        {
            game_.Tap($"Task_{type}/Take");
            game_.Checkpoint(type + " task");
            game_.Tap("HandIn");
            game_.DismissPopups();
        }
        game_.Tap("Task_search_person/Take");
        // Read while the task is active, because the last check needs the id after the task has
        // ended, to see that this person has left the room.
        ushort npc = Alliance.mine.taskTalkNPCID;
        Expect(() => game_.TopWindow == "UI_AllianceTask_QA", "found the person");
        // The wrong answer must leave the question open, because the right one is then looked up
        // in the same window.
        Answer(game_, isRight: false);
        game_.Checkpoint("wrong answer", 0);
        game_.Wait(2);
        Answer(game_, isRight: true);
        game_.DismissPopups();
        Expect(() => game_.TopWindow == "UI_AllianceTask" && Alliance.mine.taskType == 0 && !Room.inst!.isNpcExist(npc), "three tasks done");
        OpenRoundBox();
    }

    /// <summary>The members do the rest of the round, a task every few minutes.</summary>
    void OpenRoundBox()
    {
        // Skips three minutes at a time, up to 20 times or one hour of game time, and stops as
        // soon as the round is no longer 1.
        for (int left = 20; left > 0 && Alliance.task_round == 1; left--) game_.Skip(TimeSpan.FromMinutes(3));
        game_.Tap("UI_AllianceTask/Box1", "UI_Reward_Box/" + game_.Text("ui_routine_get"));
        Expect(() => game_.Model.allianceMemberData.taskBoxes[1].isReward, "box of the first round");
    }

    /// <summary>
    /// Needs the question window open. The shown text is matched against the question table, and
    /// First throws if no row has it. For a wrong answer it takes answer0, unless that is the right
    /// one, and then answer1.
    /// </summary>
    public static void Answer(Playtest game, bool isRight)
    {
        game.Settle();
        string asked = game.Find<UI_AllianceTask_QA>().m_QuestionTxt.text;
        var row = GameMgr.inst.g_alliance_task_question_k.Values.First(q => q.question == asked);
        game.Tap("UI_AllianceTask_QA/" + game.Text(isRight ? row.right : row.right == row.answer0 ? row.answer1 : row.answer0));
    }

    void DrawSalaryAndBuy()
    {
        Open("Weal", E_g_function.alliance_salary);
        game_.Tap("Salary_task/Get");
        Expect(() => game_.Model.allianceMemberData.salaries[(byte)E_g_alliance_salary_type.task].isGet, "salary drawn");
        Open("Weal", E_g_function.store_alliance);
        game_.Checkpoint("store");
        game_.Tap("UI_Store/BtnBuy");
        // The purchase dialog is confirmed only if it is shown, so the step also works where the
        // button buys at once.
        if (game_.Sees("<ForceGuide>ShopItemSale_Buy")) game_.Tap("<ForceGuide>ShopItemSale_Buy");
        Expect(() => game_.Model.allianceMemberData.shops.Values.Any(good => good.is_buy), "bought");
        game_.DismissPopups();
        game_.Tap("UI_Store/Refresh");
        // Counts on no earlier refresh in this period, as the counter must be exactly 1.
        Expect(() => game_.Model.allianceMemberData.CurRefTimes == 1, "new goods");
    }

    void LeadBossTeam()
    {
        Open("Activity", E_g_function.alliance_boss);
        game_.Tap("Boss2/Card", "UI_AllianceBossTeamList/Create", "Prepare/Call");
        game_.Tap("Prepare/Kick");
        // One member has just been kicked, so the wait lasts until the place is filled again and
        // all are ready. Start comes only after that.
        Expect(() => game_.Model.allianceBossState is { isAllReady: true, team.members.Count: AllianceBossTeam.MaxMembers }, "a full team");
        game_.Tap("Prepare/Start");
        game_.Checkpoint("countdown");
        FightBoss();
    }

    void JoinBossTeam()
    {
        // Asks the server for the boss of the first team in the alliance, with 0 for no team. A
        // boss_type of 2 makes the tap below go to "Boss2/Card".
        byte WaitingFor() => game_.FromServer(player => Membership.Require(player).Teams.FirstOrDefault()?.boss_type ?? 0);
        game_.Robot.WaitUntil(() => WaitingFor() != 0, "a team of a member");
        Open("Activity", E_g_function.alliance_boss);
        game_.Tap($"Boss{WaitingFor()}/Card", "UI_AllianceBossTeamList/Join", "Prepare/Start");
        game_.Checkpoint("ready in a member's team");
        FightBoss();
    }

    /// <summary>
    /// Shared by the leader's and the member's battle; both must arrive here with the formation
    /// about to open.
    /// </summary>
    void FightBoss()
    {
        Expect(() => game_.Sees("<ForceGuide>UI_Battle_Start"), "formation");
        game_.Tap("<ForceGuide>UI_Battle_Start");
        game_.Checkpoint("battle", 8);
        Expect(() => game_.Sees("Continue"), "his own result");
        // 'Continue' can be seen before it can be touched, so the tap is tried again until it
        // lands.
        game_.Robot.WaitUntil(() => game_.Robot.TryTap("Continue"), "'Continue' to touch");
        // His own result may come before the others have finished, so the team's victory needs a
        // wait of its own.
        Expect(() => game_.Sees("Progress/Won"), "the team has won");
        game_.Tap("Progress/Rewards");
        game_.Back();
        game_.Tap("Progress/Confirm");
    }

    void BidForSpoils()
    {
        Open("Activity", E_g_function.alliance_auction);
        game_.Tap("UI_AllianceAuction/Bid", "UI_AllianceAuction_Bid/More", "UI_AllianceAuction_Bid/Confirm");
        Expect(() => game_.Model.allianceBossAuctionState.goodsL.Exists(lot => lot.isMineBidMax), "highest bid");
    }

    void Leave()
    {
        OpenMembers();
        game_.Tap("UI_AllianceMembers/Leave", "Yes");
        // The farewell message doesn't count as a window, so TopWindow is null while it shows.
        // Back then closes it.
        Expect(() => game_.Sees(game_.Text("ui_alliance_Leave_Tips")) && game_.TopWindow is null, "left");
        game_.Back();
    }

    void Found()
    {
        game_.Tap(AllianceButton, "UI_AllianceList/Found");
        game_.Robot.Type("UI_AllianceCreat/Name", "Plum Grove");
        game_.Robot.Type("UI_AllianceCreat/Declaration", "Wine for all heroes");
        game_.Tap("UI_AllianceCreat/Found", "EditNotice");
        game_.Robot.Type("UI_AllianceSetNotice/Text", "We meet at dusk.");
        game_.Tap("Post");
        Expect(() => game_.Read("UI_Alliance/Notice") == "We meet at dusk.", "founded");
        // One step to the right must turn the joining rule into need_request. The members window
        // stays open, and ManageMembers goes on from there.
        game_.Tap("UI_Alliance/Members", "UI_AllianceMembers/Settings", "WayRight", "Save");
        Expect(() => Alliance.join_state is cs_to_join.need_request, "joining by request");
    }

    void ManageMembers()
    {
        game_.Tap("UI_AllianceMembers/Requests");
        Expect(() => Alliance.requests.Count > 1, "applications");
        game_.Tap("UI_AllianceRequestList/Decline");
        // Two applications are needed again, one for Accept and one for AcceptAll. With the
        // founder that makes three members, so indexes 1 and 2 below exist.
        game_.Robot.WaitUntil(() => Alliance.requests.Count > 1, "another application");
        game_.Tap("UI_AllianceRequestList/Accept", "AcceptAll");
        game_.Back();
        // Both members are kept as objects, because promoting and expelling can move the entries
        // of the list.
        var promoted = Alliance.members[1];
        var expelled = Alliance.members[2];
        game_.Tap("Rows/" + promoted.playerId.name, "Promote");
        foreach (string action in (string[])["Promote", "Demote", "Expel"]) game_.Tap("Rows/" + expelled.playerId.name, action);
        game_.Tap("Yes");
        Expect(() => promoted.isOfficer && !Alliance.members.Contains(expelled), "promoted one and expelled another");
    }

    /// <summary>The members' donations of the next morning pay for it.</summary>
    void RaiseHall()
    {
        CloseWindows();
        game_.SkipTo(hour: 8);
        // The jump to the morning covers many hours, and a challenge's dialog would block the next
        // taps.
        DeclineDuel();
        Open("Activity", E_g_function.alliance_donate);
        game_.Tap("Donation3/Donate", "Donation3/Donate");
        game_.Back();
        game_.Tap("Tabs/Build", "juyitang/Picture");
        game_.Back();
        game_.Tap("juyitang/Upgrade");
        Expect(() => Alliance.curLevel == 2, "hall raised");
    }

    /// <summary>Hands over to a second player with his own client, who makes him deputy and then stays offline.</summary>
    void HandOverAndTakeBack()
    {
        const string Successor = "Successor";
        var guest = game_.Join(Successor, AllianceSample.Leave);
        // The alliance now takes members by request, so this only applies; AcceptAll below lets
        // the guest in.
        guest.Tap(AllianceButton, "Alliances/" + Alliance.name, "UI_AllianceList/Join");
        OpenMembers();
        game_.Tap("UI_AllianceMembers/Requests", "AcceptAll");
        game_.Back();
        game_.Tap("Rows/" + Successor, "HandOver", "Yes");
        Expect(() => Alliance.chief!.playerId.name == Successor && !Alliance.mine.isOfficer, "handed over");

        guest.Tap("UI_Alliance/Members", "Rows/" + game_.Model.playerInfo.name, "Promote");
        guest.Stop();
        CloseWindows();
        // The logout must have reached the alliance before time is skipped, so that the eight days
        // count as the president's absence.
        game_.Robot.WaitUntil(() => !Alliance.chief!.isOnline, "the president's logout");
        game_.Skip(TimeSpan.FromDays(8));
        DeclineDuel();
        OpenMembers();
        game_.Tap("UI_AllianceMembers/TakeOver", "Yes");
        Expect(() => Alliance.mine.isPresident, "taken back");
    }

    /// <summary>After many hours a bot's challenge is due.</summary>
    void DeclineDuel()
    {
        // Gives a due challenge time to appear, and does nothing if none comes. Both callers close
        // their windows first, so that "No" can't belong to another dialog.
        game_.Wait(30);
        if (game_.Sees("No")) game_.Tap("No");
    }
}
