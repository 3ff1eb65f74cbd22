using Banners.Engine;
using Banners.Server;
using static Banners.E_g_activity_type;

namespace Banners.Tools;

/// <summary>Eight days, from Monday to Monday, through the activity centre, the routines, the seven days, the achievements and the gifts.</summary>
sealed class ActivitiesRoute : IRoute
{
    const string Centre = "UI_Activity", SevenDays = "UI_SevenDayActivities";

    static readonly string OpenBox = UIForceGuide.getName_GuideBoxBtnBtn();

    Playtest game = null!;

    public string Name => "activities";

    public void Play(Playtest playtest)
    {
        game = playtest;
        IgnoreChallenges();
        Gifts();
        Payments();
        CentreOnFirstDay();
        Routines();
        Achievements();
        for (int day = 1; day <= 7; day++)
        {
            SevenDay(day);
            if (day == 2) Invitations();
            if (day is 2 or 3) CentreOnLaterDay(day);
            if (day == 5) RankingPrize();
            game.SkipTo(hour: 9, (DayOfWeek)((day + 1) % 7));
            GoHome();
        }
        Open(E_g_function.activity_bonus);
        Tab(continuous_login);
        Claim("first login of the new week", Centre + "/Tier1/Claim");
    }

    void Open(params ReadOnlySpan<E_g_function> buttons)
    {
        GoHome();
        foreach (var button in buttons) game.Tap(UIForceGuide.getName_MainButton_Button(button));
    }

    /// <summary>A bot's offer of a duel would put its question over whatever is being tapped.</summary>
    void IgnoreChallenges() => game.Model.ChallengeState.RequestEvent = delegate { };

    void GoHome()
    {
        game.DismissPopups();
        while (game.TopWindow is not null) game.Back();
    }

    void Tab(E_g_activity_type type) => game.Tap($"Tab_{type}");

    /// <summary>Fails unless the taps end in a reward.</summary>
    void Claim(string what, params ReadOnlySpan<string> taps)
    {
        game.Tap(taps);
        game.Robot.Find("UI_Loot");
        game.Note(what, 1);
        game.DismissPopups();
    }

    void Gifts()
    {
        game.Skip(TimeSpan.FromMinutes(6));
        Claim("newcomer's chest", "RoleChest/Chest", "UI_CreateRoleBonus_Show/Claim");
        game.Open(E_g_function.exchange);
        game.Robot.Type("UI_Exchange/Code", GiftCodes.Welcome);
        Claim("gift code", "Redeem");
    }

    void Payments()
    {
        foreach (var reward in (E_g_function[])[E_g_function.firstPay, E_g_function.secondpay])
        {
            Open(reward);
            game.Tap("UI_FirstPay/Get", "gold.680/Pay", "Yes");
            Open(reward);
            Claim($"{reward}", "UI_FirstPay/Get");
        }
    }

    void CentreOnFirstDay()
    {
        Open(E_g_function.activity_bonus);
        Claim("breakfast", "Meal1/Claim");
        Tab(login_bonus);
        Claim("sign-in", "SignIn");
        Tab(fund);
        game.Tap(Centre + "/Buy", "Yes");
        Claim("fund", "Tier1/Claim");
        Claim("fund's welfare", "Welfare", "Tier1/Claim");
        Tab(luckyDraw);
        Claim("piggy bank", "Piggy3/Smash");
        Tab(salary);
        foreach (string button in (string[])["Collect", "CollectFive"])
        {
            game.Tap(button);
            if (game.Sees("Yes")) game.Tap("Yes");
            game.Note("salary", 3);
        }
        Claim("salary box", "Chest5", OpenBox);
        Tab(lucky_round);
        Claim("wheel", "Spin");
        Tab(micropayments);
        Claim("gift bag", "Bag1/Buy");
        foreach (var type in (E_g_activity_type[])[levelup, consume, consumeDaily, continuous_login, cumulative_login, total_pay, cycle_pay, once_pay])
        {
            Tab(type);
            Claim($"{type}", "Tier1/Claim");
        }
        foreach (var type in (E_g_activity_type[])[exchange, levelUp_rank, anlliance_rank, open_pay_box])
        {
            Tab(type);
            game.Note($"{type}");
        }
    }

    void CentreOnLaterDay(int day)
    {
        Open(E_g_function.activity_bonus);
        Tab(continuous_login);
        Claim($"{day} days in a row", $"Tier{day}/Claim");
        if (day == 3)
        {
            Tab(power_rank);
            game.Note("power ranking");
            return;
        }
        Tab(once_pay);
        game.Tap("Tier2/Go", "gold.60/Pay", "Yes");
        game.DismissPopups();
        game.Back();
        Claim("second day's payment", "Tier2/Claim");
        Claim("chest for two payments", Centre + "/Box", OpenBox);
    }

    void Routines()
    {
        Open(E_g_function.activity_routine);
        game.Note("routines");
        FollowGoButtons(() => Open(E_g_function.activity_routine));

        // What the deeds take is shown by the routes of their features.
        game.OnServer(player =>
        {
            foreach (var deed in Enum.GetValues<Deed>().Where(deed => deed is not (Deed.Payment or Deed.DiamondsSpent))) player.Did(deed, 10);
        });
        foreach (var row in game.Find<TierList>().Rows)
            if (game.Model.routineListState.curIntegral < RoutineListState.boxMaxIntegral) Claim("routine", row.Object.Name + "/Claim");
        foreach (var box in GameMgr.inst.g_routine_box_k.Values) Claim($"routine box {box.id}", $"Chest{box.need_integral}", OpenBox);
    }

    /// <summary>Every "go" button of the list on the screen must lead to another window, or say why not.</summary>
    void FollowGoButtons(Action reopen)
    {
        string? list = game.TopWindow;
        foreach (string row in game.Find<TierList>().Rows.Where(row => row.GoButton.Object.IsActive).Select(row => row.Object.Name).ToList())
        {
            string task = game.Read(row + "/Title");
            game.Tap(row + "/Go");
            game.Wait(1);
            if (game.TopWindow == list)
            {
                if (!game.Sees(game.Text("ui_groupchat_nouniontips"))) throw new RobotException($"'{task}' leads nowhere.");
                continue;
            }
            game.Note($"go to {game.TopWindow}", 0);
            game.Back();
            if (game.TopWindow == list) continue;
            game.Relogin();
            IgnoreChallenges();
            reopen();
        }
    }

    void ClaimFirst(string what)
    {
        if (game.Find<TierList>().Rows.FirstOrDefault(r => r.State is TierState.Claimable) is { } row) Claim(what, row.Object.Name + "/Claim");
    }

    void Achievements()
    {
        GoHome();
        game.OnServer(player =>
        {
            while (player.State.player_info.level < 40) player.ReceiveExperience(1000);
        });
        game.Robot.Find("UITips_NewAchievement");
        game.Note("achievement reached");
        Open(E_g_function.achievement);
        game.Note("achievements");
        ClaimFirst("achievement");
    }

    void SevenDay(int day)
    {
        Open(E_g_function.sevenDayActivities);
        game.Note($"day {day}");
        for (int label = 1; label <= 3; label++)
        {
            string tab = $"{SevenDays}/Label{label}";
            game.Tap(tab);
            ClaimFirst($"day {day}, list {label}");
            FollowGoButtons(() =>
            {
                Open(E_g_function.sevenDayActivities);
                game.Tap(tab);
            });
        }
        Claim($"offer of day {day}", "Label4", "Offer/Buy");
        if (day < 7) return;
        game.Tap(SevenDays + "/Final");
        game.Note("final reward");
        Open(E_g_function.back_pack);
        Claim("hero of the seventh day", "Item805", "Actions/Open", "UI_BackBoxObtp/Confirm", "UI_ChooseReward/Get");
    }

    void Invitations()
    {
        Open(E_g_function.friendinvite);
        game.Robot.Type("UI_FriendInvite/Code", game.FromServer(player => player.Server.Bots.All.First().Peek.State.invite_code.code));
        Claim("invited", "Enter");
        game.Tap("RewardsTab");
        Claim("friend invited", "Tier1/Claim");
    }

    void RankingPrize()
    {
        Open(E_g_function.social, E_g_function.mail);
        game.Tap(UIForceGuide.getName_NpcStore_Btn());
        Claim("ranking prize", "Mails/" + game.Text("mail_activity_rank_title"), "Body/Take");
    }
}
