using Banners.Server;

namespace Banners.Tools;

/// <summary>Wherever a window shows an enemy's power, the formation screen shows the same.</summary>
public sealed class EnemyPowerTests
{
    static readonly Dictionary<string, Func<Playtest, (UIText Power, Action Fight)>> modes_ = new()
    {
        ["tower"] = game =>
        {
            game.Open(E_g_function.climb);
            return (game.Find<UI_Climb>().m_Power.HeroPower, game.Find<UI_Climb>().OnButtonChallenge);
        },
        ["arena"] = game =>
        {
            game.Open(E_g_function.arena);
            var rival = game.World.Scenes.FindAll<UI_Arena_Rival>().First(row => row.m_Challenge.IsActiveInHierarchy);
            return (rival.m_Power.HeroPower, rival.OnClicked);
        },
        ["expedition"] = game =>
        {
            game.Open(E_g_function.expedition);
            var level = game.World.Scenes.FindAll<UI_Expedition_Level>().First(row => row.m_Arrow.IsActiveInHierarchy);
            return (level.m_Power, level.OnClick);
        },
    };

    public static TheoryData<string> Modes => [.. modes_.Keys];

    [Theory, MemberData(nameof(Modes))]
    public void The_formation_shows_the_power_that_the_window_has_promised(string mode)
    {
        using var game = Playtest.InTown(player =>
        {
            // The guardians of the fifth floor have reinforcements.
            player.State.climb_num = 4;

            // The other players defend the arena with fewer heroes than they attack with.
            foreach (var bot in player.Server.Bots.All)
                bot.State.bas.Add(new()
                {
                    type = cs_ba_type.defensive,
                    heros = [.. Rivalry.LineUp(bot.State, cs_ba_type.offensive).heros.Select((hero, box) => box < 8 ? hero : 0)],
                });
        });
        var (shown, fight) = modes_[mode](game);
        string promised = string.Concat(shown.Value.Where(char.IsDigit));
        game.Do(fight);
        RivalBattles.SkipIntro(game);
        Assert.Equal(promised, game.Find<Battle_Embattle>().m_EnemyPower.power.ToString());
    }
}
