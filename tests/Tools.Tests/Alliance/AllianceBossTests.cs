using Banners.Server;

namespace Banners.Tools;

public sealed class AllianceBossTests
{
    [Fact]
    public void Each_boss_beats_a_weak_line_up_and_gives_a_strong_one_all_stars()
    {
        using var game = Playtest.InTown();
        game.OnServer(player =>
        {
            var tables = player.Server.Tables;
            foreach (var boss in tables.g_alliance_boss_type_k.Values)
            {
                uint expected = tables.g_robot_level_k[boss.need_player_level].power;
                Assert.Equal((boss.id, 0, AllianceBossTeam.StarsPerMember), (boss.id, Stars(0.45), Stars(2.2)));

                int Stars(double share)
                {
                    var bot = player.Server.Bots.All.MinBy(b => Math.Abs(b.Peek.State.player_info.power - share * expected))!;
                    var lineUp = bot.State.bas.First(b => b.type is cs_ba_type.offensive);
                    var battle = tables.Begin(BattleUnderWay.Attack(bot, tables.g_battle_k[boss.battle_id], E_g_battle_type.alliance_boss, lineUp));
                    HeadlessBattle.advance(battle, int.MaxValue);
                    return battle.result!.type is cs_battle_result_type.off_win ? battle.result.star : 0;
                }
            }
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_member_who_is_expelled_after_setting_out_gets_back_to_the_town(bool hasBegun)
    {
        using var game = Playtest.InTown(options: new() { Timeout = 200 });
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Start");
        game.Robot.Find("<ForceGuide>UI_Battle_Start");
        if (hasBegun) game.Tap("<ForceGuide>UI_Battle_Start");
        game.OnServer(AllianceSample.Expel);
        if (hasBegun) game.Robot.WaitUntil(() => game.Robot.TryTap("Continue"), "'Continue' to touch");
        else
        {
            game.Back();
            if (game.Sees("Yes")) game.Tap("Yes");
        }
        game.Robot.WaitUntil(() => GameMgr.inst.scenes.isMainUILoaded, "town");
        game.Settle();
        game.Wait(2);
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void Lobby_and_formation_show_the_time_left_to_set_out_and_say_when_it_is_over()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Start");
        RivalBattles.SkipIntro(game);
        Assert.StartsWith("01:", game.Read("FormationCountdown/Countdown"));
        game.Back();
        if (game.Sees("Yes")) game.Tap("Yes");
        game.Robot.Find(game.Text("ui_alliance_boss_set_out_within"));
        game.Tap("Progress/Fight");
        RivalBattles.SkipIntro(game);

        game.Skip(TimeSpan.FromMinutes(2));
        game.Robot.Find(game.Text("ui_failTips_boss_too_late"));
        game.Tap("Panel/OK");
        game.Robot.Find("Progress/Lost");
    }

    /// <summary>Who waits for nobody sets out as soon as the bots are there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bots_leave_a_seat_for_another_person_who_is_online_and_free(bool isAlone)
    {
        using var game = Playtest.InTown();
        var friend = isAlone ? null : game.Join("Friend");
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create");
        var team = game.Model.allianceBossState.team!;
        game.Wait(20);
        Assert.Equal(isAlone ? AllianceBossTeam.MaxMembers : AllianceBossTeam.MaxMembers - 1, team.members.Count);
        Assert.All(team.members, m => Assert.True(game.Model.allianceState!.members.Single(known => known.playerId.id == m.player_id).isOnline));
        if (friend is null) return;

        game.Wait(30);
        friend.Do(() => friend.Model.allianceBossState.teamJoin(team.teamId, _ => { }, _ => { }));
        game.Wait(1);
        Assert.True(team.Exist(friend.Model.playerId));
    }

    [Fact]
    public void A_bot_captain_waits_a_minute_for_another_person_who_could_join()
    {
        using var game = Playtest.InTown();
        game.Join("Friend");
        game.Robot.Timeout = 100;
        game.Robot.WaitUntil(() => game.FromServer(player => Membership.Of(player)!.Teams.Count > 0), "a bot's team");
        uint id = game.FromServer(player => Membership.Of(player)!.Teams[0].team_id);
        game.Do(() => game.Model.allianceBossState.teamJoin(id, _ => { }, _ => { }));
        game.Wait(1);
        game.Do(() => game.Model.allianceBossState.ready(_ => { }, _ => { }, 1));
        var team = game.Model.allianceBossState.team!;
        game.Wait(50);
        Assert.Equal((cs_alliance_boss_team_status.wait, AllianceBossTeam.MaxMembers - 1), (team.status, team.members.Count));
        game.Wait(30);
        Assert.NotEqual(cs_alliance_boss_team_status.wait, team.status);
        Assert.Equal(AllianceBossTeam.MaxMembers, team.members.Count);
    }

    [Fact]
    public void The_captain_hears_that_his_team_has_waited_too_long()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create");
        game.Skip(TimeSpan.FromMinutes(20));
        game.Robot.Find(game.Text("ui_allianceBossTeam_passiveLeaveTeam"));
        Assert.Equal("UI_AllianceBoss", game.TopWindow);
    }

    [Fact]
    public void A_team_follows_the_power_of_a_member_who_rearranges_his_line_up()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create");
        uint before = game.Model.playerInfo.power;

        game.OnServer(player => player.State.bas.Find(b => b.type is cs_ba_type.offensive)!.heros[BattleSetup.Boxes / 2] = 0);
        game.Wait(61);

        Assert.True(game.Model.playerInfo.power < before);
        Assert.Equal(game.Model.playerInfo.power, game.Model.allianceBossState.team!.members[0].player.power);
    }

    [Fact]
    public void Quitting_the_battle_leaves_the_team()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Start");
        RivalBattles.Start(game);
        game.Back();
        game.Tap("Yes");
        game.Robot.WaitUntil(() => GameMgr.inst.scenes.isMainUILoaded, "town");
        game.Settle();
        Assert.False(game.Model.allianceBossState.inTeam);
        Assert.NotEqual("UI_AllianceBossTeam", game.TopWindow);
    }
}
