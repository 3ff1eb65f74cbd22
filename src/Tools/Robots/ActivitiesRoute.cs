/*
 * Plays a fixed course through the game's rewards, in which each stage builds on the state that
 * the earlier ones left: payments come before the tiers that count them, and days pass only in
 * NextMorning. Play sets the two fields that all other methods use, runs the first day's stages
 * and then loops over seven days. Most stages reach a window with Open, which starts from the
 * town, and end in Claim, which takes the reward and clears the screen for the next tap. A step
 * that does not find what it expects stops the route.
 */
using System.Text.RegularExpressions;
using Banners.Server;
using static Banners.E_g_activity_type;

namespace Banners.Tools;

/// <summary>Eight days, from Monday to Monday, through the activity centre, daily tasks, the seven-day event, achievements and gifts.</summary>
sealed partial class ActivitiesRoute : IRoute
{
    const string Centre = "UI_Activity", SevenDays = "UI_SevenDayActivities";

    static readonly string OpenBox = UIForceGuide.getName_GuideBoxBtnBtn();

    /// <summary>
    /// Set at the start of Play, like bot_; no other method may run before that.
    /// </summary>
    Playtest game_ = null!;

    /// <summary>Handles what appears between the route's own taps: rewards, battles, and the duels that bots offer.</summary>
    JourneyBot bot_ = null!;

    public string Name => "activities";

    public void Play(Playtest playtest)
    {
        game_ = playtest;
        bot_ = new(game_);
        TownTips();
        Gifts();
        Payments();
        CentreOnFirstDay();
        Routines();
        Achievements();
        // Each pass ends with NextMorning, so the loop leaves the game on the eighth day.
        for (int day = 1; day <= 7; day++)
        {
            SevenDay(day);
            if (day == 2) Invitations();
            if (day is 2 or 3) CentreOnLaterDay(day);
            if (day == 5) RankingPrize();
            NextMorning();
        }
        // The first tier was already claimed on the first day. It can be claimed again only if the
        // new week has started the row of logins afresh.
        Open(E_g_function.activity_bonus);
        Tab(continuous_login);
        Claim("first login of the new week", Centre + "/Tier1/Claim");
    }

    /// <summary>
    /// The buttons are tapped in order, so a menu comes before its entry, as social before mail.
    /// Starting from the town makes the result independent of the window that was open.
    /// </summary>
    void Open(params ReadOnlySpan<E_g_function> buttons)
    {
        GoHome();
        foreach (var button in buttons) game_.Tap(UIForceGuide.getName_MainButton_Button(button));
    }

    /// <summary>
    /// Nothing is to be done in the town; the empty action is there because only the way to it is
    /// wanted.
    /// </summary>
    void GoHome() => bot_.FromTown(() => { });

    void NextMorning()
    {
        GoHome();
        // Midnight is a stop of its own, so that the change of day is played before the morning
        // begins.
        game_.SkipTo(hour: 0);
        game_.SkipTo(hour: 9);
        DeclineChallenge();
    }

    /// <summary>One may be due after the skipped time.</summary>
    void DeclineChallenge() => bot_.HandlePopups(quietSeconds: 30);

    void Tab(E_g_activity_type type) => game_.Tap($"Tab_{type}");

    /// <summary>Fails unless the taps end in a reward.</summary>
    void Claim(string what, params ReadOnlySpan<string> taps)
    {
        game_.Tap(taps);
        // Finding the loot window is the test itself; it has to come before DismissPopups, which
        // closes it.
        game_.Robot.Find("UI_Loot");
        game_.Checkpoint(what, 1);
        game_.DismissPopups();
    }

    void TownTips()
    {
        game_.Tap("WorldBossTip");
        game_.Robot.Find("UI_WorldBoss");
        GoHome();
        game_.Tap("CampWarTip");
        game_.Robot.Find("UI_JueZhan");
        GoHome();
    }

    void Gifts()
    {
        // The chest is claimed only after this time has passed, and a challenge that came up
        // meanwhile must be out of the way of the tap.
        game_.Skip(TimeSpan.FromMinutes(6));
        DeclineChallenge();
        Claim("newcomer's chest", "RoleChest/Chest", "UI_CreateRoleBonus_Show/Claim");
        game_.Tap(UIForceGuide.getName_PlayerHeadBtn(), UIForceGuide.getName_MainButton_Button(E_g_function.exchange));
        game_.Robot.Type("UI_Exchange/Code", GiftCodes.Welcome);
        Claim("gift code", "Redeem");
    }

    void Payments()
    {
        // Both rewards use the window UI_FirstPay. On the first visit its Get button leads to the
        // payment, on the second it hands out the reward, so the window must be opened twice.
        foreach (var reward in (E_g_function[])[E_g_function.firstPay, E_g_function.secondpay])
        {
            Open(reward);
            game_.Tap("UI_FirstPay/Get", "gold.680/Pay", "Yes");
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
        game_.Tap(Centre + "/Day5");
        game_.Checkpoint("a later day's reward");
        game_.Back();
        Tab(fund);
        game_.Tap(Centre + "/Buy", "Yes");
        Claim("fund", "Tier1/Claim");
        Claim("fund's welfare", "Welfare", "Tier1/Claim");
        Tab(luckyDraw);
        Claim("piggy bank", "Piggy3/Smash");
        Tab(salary);
        foreach (string button in (string[])["Collect", "CollectFive"])
        {
            game_.Tap(button);
            // The question does not come with every tap, so its absence is no failure.
            if (game_.Sees("Yes")) game_.Tap("Yes");
            game_.Checkpoint("salary", 3);
        }
        Claim("salary box", "Chest5", OpenBox);
        Tab(lucky_round);
        Claim("wheel", "Spin");
        Tab(micropayments);
        Claim("gift bag", "Bag1/Buy");
        // The wheel was spun once above; new prizes are drawn before it is spun again.
        Claim("second spin after new prizes", $"Tab_{lucky_round}", "NewPrizes", "Spin");
        Claim("lucky box", $"Tab_{open_pay_box}", "OpenOnce", "Reveal");
        // Each first tier must be within reach by now, which for the payment types rests on
        // Payments having run before.
        foreach (var type in (E_g_activity_type[])[levelup, consume, consumeDaily, continuous_login, cumulative_login, total_pay, cycle_pay, once_pay])
        {
            Tab(type);
            Claim($"{type}", "Tier1/Claim");
        }
        foreach (var type in (E_g_activity_type[])[exchange, levelUp_rank, anlliance_rank])
        {
            Tab(type);
            game_.Checkpoint($"{type}");
        }
    }

    void CentreOnLaterDay(int day)
    {
        Open(E_g_function.activity_bonus);
        Tab(continuous_login);
        Claim($"{day} days in a row", $"Tier{day}/Claim");
        // The third day ends here with the ranking; what follows is for the second day only.
        if (day == 3)
        {
            Tab(power_rank);
            game_.Checkpoint("power ranking");
            game_.Tap("Rank1/Look");
            game_.Robot.Find("UI_PlayerRole");
            return;
        }
        Claim("next day's wheel", $"Tab_{lucky_round}", "Spin");
        Tab(once_pay);
        // The tier's own button leads to the payment that it asks for. The reward can be claimed
        // only after this, and so can the chest for two payments.
        game_.Tap("Tier2/Go", "gold.60/Pay", "Yes");
        game_.DismissPopups();
        game_.Back();
        Claim("second day's payment", "Tier2/Claim");
        Claim("chest for two payments", Centre + "/Box", OpenBox);
    }

    void Invitations()
    {
        GoHome();
        game_.Tap("OpenChat");
        // Takes the first code in the chat, letters and digits together: from "join with HB123
        // now" it keeps "HB123". If there is none the value is empty, and the claim below has no
        // code to work with.
        string postedCode = Regex.Match(game_.Read("Chat"), @"HB\d+").Value;
        game_.Checkpoint("a code in the chat");
        game_.Tap("HideChat");
        Open(E_g_function.friendinvite);
        game_.Robot.Type("UI_FriendInvite/Code", postedCode);
        Claim("invited", "Enter");
        game_.Tap("RewardsTab");
        Claim("friend invited", "Tier1/Claim");
    }

    void RankingPrize()
    {
        Open(E_g_function.social, E_g_function.mail);
        // The mail is found by its title in the game's present language, so the name of the
        // control follows the text table.
        Claim("ranking prize", "Mails/" + game_.Text("mail_activity_rank_title"), "Body/Take");
    }
}
