using Banners.Server;
using static Banners.E_g_activity_type;

namespace Banners.Tools;

/// <summary>The game begins on Monday, the 2nd of March.</summary>
public sealed class CalendarTests
{
    /// <summary>Advances past that many midnights, with the game running or closed.</summary>
    static void PassMidnights(Playtest game, int count, bool isClosed)
    {
        var now = game.Simulation.Time.GetUtcNow().UtcDateTime;
        var time = now.Date.AddDays(count).AddSeconds(5) - now;
        if (isClosed)
        {
            game.Stop();
            game.Simulation.Skip(time.TotalSeconds);
            game.Relogin();
        }
        else game.Skip(time);
        game.Wait(2);
        if (game.IsChallenged) game.Tap("No");
    }

    static void OpenCentre(Playtest game, E_g_activity_type tab) => game.Open("UI_Activity", new UI_Activity_ActivityData(tab));

    static void Claim(Playtest game, string button)
    {
        game.Tap(button);
        game.Robot.Find("UI_Loot");
        game.DismissPopups();
    }

    static void AssertRefused(Playtest game, cs_request_type request, IRecord? param = null) =>
        game.OnServer(player => Assert.Throws<Refusal>(() => player.Request(request, param)));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_daily_task_is_paid_once_a_day_and_resets_at_midnight(bool isClosed)
    {
        using var game = Playtest.InTown();
        game.OnServer(player => player.Track(TrackedAction.StoryWin, 5));
        game.Open(E_g_function.activity_routine);
        Claim(game, "Tier1/Claim");
        cs_uint8 routine = new() { value = (byte)E_g_routine_type.battle_story_battle_normal };
        AssertRefused(game, cs_request_type.get_routine_rwd, routine);

        PassMidnights(game, 1, isClosed);
        if (isClosed) game.Open(E_g_function.activity_routine);

        Assert.Equal(0u, game.Model.routineListState.curIntegral);
        Assert.True(game.Sees("Tier1/Go"));
        AssertRefused(game, cs_request_type.get_routine_rwd, routine);
        game.OnServer(player => player.Track(TrackedAction.StoryWin, 5));
        Claim(game, "Tier1/Claim");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_week_resets_spending_and_claims(bool isClosed)
    {
        using var game = Playtest.InTown();
        game.OnServer(player => player.Pay(E_g_res_type.diamond, 600));
        OpenCentre(game, consume);
        Claim(game, "Tier1/Claim");

        PassMidnights(game, 7, isClosed);
        if (isClosed) OpenCentre(game, consume);
        else game.Tap("Tab_consume");

        Assert.All(game.Find<TierList>().Rows, row => Assert.Equal(TierState.Open, row.State));
        game.OnServer(player => player.Pay(E_g_res_type.diamond, 200));
        Claim(game, "Tier1/Claim");
        Assert.DoesNotContain(game.Find<TierList>().Rows, row => row.State is TierState.Claimable);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_month_begins_the_sign_in_at_its_first_day(bool isClosed)
    {
        using var game = Playtest.InTown();
        PassMidnights(game, 29, isClosed: true);
        OpenCentre(game, login_bonus);
        Claim(game, "SignIn");
        AssertRefused(game, cs_request_type.login_bonus_req);

        PassMidnights(game, 1, isClosed);
        if (isClosed) OpenCentre(game, login_bonus);

        Assert.Equal((0, 4), (game.Model.login_bonus_count, game.Model.login_bonus_month));
        Claim(game, "SignIn");
        Assert.Equal(1, game.Model.login_bonus_count);
        AssertRefused(game, cs_request_type.login_bonus_req);
    }

    [Fact]
    public void A_ranking_that_ends_on_the_screen_goes_away_and_is_paid_once()
    {
        using var game = Playtest.InTown();
        OpenCentre(game, levelUp_rank);

        PassMidnights(game, 4, isClosed: false);

        Assert.Equal(energy, game.Find<UI_Activity>().Selected);
        Assert.False(game.Sees("Tab_levelUp_rank"));
        Assert.Equal(1, Prizes());
        PassMidnights(game, 1, isClosed: true);
        Assert.Equal(1, Prizes());

        int Prizes() => game.FromServer(player => player.State.mails.mails.Count(mail => mail.title == "mail_activity_rank_title"));
    }

    [Fact]
    public void The_end_of_the_seven_day_event_closes_its_window_and_removes_its_button()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.sevenDayActivities);

        PassMidnights(game, 8, isClosed: false);

        Assert.Null(game.TopWindow);
        Assert.False(game.Sees(UIForceGuide.getName_MainButton_Button(E_g_function.sevenDayActivities)));
    }

    [Fact]
    public void Diamonds_that_come_back_from_refined_equipment_count_as_spent_once()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        uint first = 0;
        for (int i = 0; i < 2; i++)
        {
            game.OnServer(player =>
            {
                var piece = player.State.hero_equip_l.First(e => player.Model().heroEquipStates[e.guid].heroGuid == 0);
                player.Request(cs_request_type.hero_equip_cultivate, new cs_hero_equip_cultivate
                {
                    guid = piece.guid, count = 1, type = (byte)E_g_hero_equip_cultivate_consume_type.item_and_diamond,
                });
                player.Request(cs_request_type.hero_equip_disintegrate, new cs_hero_equip_disintegrate { l = [piece.guid] });
            });
            if (i == 0) first = game.Model.ConsumeActivity.ConsumeNumber;
        }
        Assert.NotEqual(0u, first);
        Assert.Equal(first, game.Model.ConsumeActivity.ConsumeNumber);
    }
}
