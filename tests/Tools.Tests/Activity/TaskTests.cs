namespace Banners.Tools;

public sealed class TaskTests
{
    /// <summary>The route can tap only the buttons of tasks that the sample player has not done yet.</summary>
    [Fact]
    public void Every_kind_of_task_of_the_seven_days_leads_to_a_window()
    {
        using var game = Playtest.InTown();
        var tasks = GameMgr.inst.g_sevenDay_activities_k.Values.DistinctBy(task => task.type);
        foreach (var task in tasks.Where(task => task.type != (byte)E_g_sevenDay_activity_type.daily_login))
        {
            TaskLinks.Go(task);
            game.Settle();
            Assert.True(game.TopWindow is not null, $"{(E_g_sevenDay_activity_type)task.type} leads nowhere");
            UIWindowMgr.closeAll();
            game.Settle();
        }
    }

    [Fact]
    public void The_daily_raid_leads_to_its_window_from_the_town_and_from_the_world_map()
    {
        using var game = Playtest.InTown();
        for (int i = 0; i < 2; i++)
        {
            TaskLinks.Go(E_g_routine_type.battle_rob);
            game.Settle();
            Assert.Equal("UI_Rob_Treasure", game.TopWindow);
            game.Back();
        }
    }

    /// <summary>The window offers a purchase only to a player without rations.</summary>
    [Fact]
    public void Rations_do_the_daily_task_for_stamina()
    {
        using var game = Playtest.InTown();
        TaskLinks.Go(E_g_routine_type.buy_energy_pve_time);
        game.Settle();
        game.Tap("UI_EnergyBuy/Use");
        game.DismissPopups();
        Assert.Equal(1u, game.Model.routineListState.routines[(byte)E_g_routine_type.buy_energy_pve_time].count);
    }

    [Fact]
    public void An_achievement_that_is_announced_twice_counts_once()
    {
        using var game = Playtest.InTown();
        var achievements = game.Model.achievementState;
        var next = achievements.achievements.Values.First(a => !a.isReach);
        uint before = achievements.allScore;

        for (int i = 0; i < 2; i++) achievements.updateReach(new() { type = next.stat.type, index = next.stat.index });
        game.Wait(1);

        Assert.Equal(before + next.score, achievements.allScore);
        Assert.Single(game.Find<UITips_NewAchievement>().Object.Parent!.GetAllInChildren<UITips_NewAchievement>());
    }

    [Fact]
    public void The_achievements_say_when_the_last_one_has_been_claimed()
    {
        using var game = Playtest.InTown(player => player.State.achievements = [.. player.Server.Tables.g_achievement_k.Values.Select((row, i) =>
            new cs_achievement_info { achievement = new() { type = row.type, index = row.index }, got_rewards = i > 0 })]);
        game.Open(E_g_function.achievement);
        string done = game.Text("ui_achievement_none");
        Assert.False(game.Sees(done));

        game.Tap("UI_Achievement/Claim");
        game.DismissPopups();
        Assert.True(game.Sees(done));
    }
}
