/*
 * Brings the running game to the states of the activity screen, with one method marked Shot for
 * each picture. Tabs that need no more than an activity type go through Panel, which opens
 * UI_Activity with that type. The rest build on such a method and then tap, wait, move the clock
 * or change the player on the server. Nothing is stored here between calls: the state lives in the
 * Playtest that is passed in.
 */
namespace Banners.Tools;

static class ActivityShots
{
    [Shot("UI_Activity")]
    static void Meals(Playtest game) => game.Open(E_g_function.activity_bonus);

    [Shot("UI_Activity-sign-in")]
    static void SignIn(Playtest game) => Panel(game, E_g_activity_type.login_bonus);

    [Shot("UI_LoginBonus_Show")]
    static void SignInDay(Playtest game)
    {
        // The tab must be open before the tap, because Day7 is looked up inside UI_Activity.
        SignIn(game);
        game.Tap("UI_Activity/Day7");
    }

    [Shot("UI_Activity-fund")]
    static void Fund(Playtest game) => Panel(game, E_g_activity_type.fund);

    [Shot("UI_Activity-piggies")]
    static void Piggies(Playtest game) => Panel(game, E_g_activity_type.luckyDraw);

    [Shot("UI_Activity-salary")]
    static void Salary(Playtest game)
    {
        Panel(game, E_g_activity_type.salary);
        game.Tap("UI_Activity/Collect");
        // Shows what follows the collecting, three seconds on, and not the moment of the tap.
        game.Wait(3);
    }

    [Shot("UI_Activity-levels")]
    static void Levels(Playtest game) => Panel(game, E_g_activity_type.levelup);

    [Shot("UI_Activity-logins")]
    static void Logins(Playtest game) => Panel(game, E_g_activity_type.continuous_login);

    [Shot("UI_Activity-spending")]
    static void Spending(Playtest game) => Panel(game, E_g_activity_type.consume);

    [Shot("UI_Activity-payers")]
    static void Payers(Playtest game) => Panel(game, E_g_activity_type.exchange);

    [Shot("UI_Activity-ranking")]
    static void Ranking(Playtest game) => Panel(game, E_g_activity_type.levelUp_rank);

    [Shot("UI_Activity-alliances")]
    static void Alliances(Playtest game) => Panel(game, E_g_activity_type.anlliance_rank);

    [Shot("UI_Activity-repeated-pay")]
    static void RepeatedPay(Playtest game) => Panel(game, E_g_activity_type.cycle_pay);

    [Shot("UI_Activity-single-pay")]
    static void SinglePay(Playtest game) => Panel(game, E_g_activity_type.once_pay);

    [Shot("UI_Activity-wheel")]
    static void Wheel(Playtest game) => Panel(game, E_g_activity_type.lucky_round);

    [Shot("UI_Activity-gift-bags")]
    static void GiftBags(Playtest game) => Panel(game, E_g_activity_type.micropayments);

    [Shot("UI_HeroActivity")]
    static void HeroSkills(Playtest game)
    {
        // The clock moves before the screen opens, so the screen is built for Saturday at 9.
        game.SkipTo(hour: 9, DayOfWeek.Saturday);
        Meals(game);
        // Meals has opened UI_Activity on another tab; Load switches that open screen, so Find
        // must come after it.
        game.Find<UI_Activity>().Load(E_g_activity_type.hero_cultivate);
        game.Wait(1);
    }

    [Shot("UITips_NewAchievement")]
    static void AchievementTip(Playtest game)
    {
        // Experience is given in steps of 1000 and the level is checked before each, so the loop
        // stops at the first step that reaches or passes 40. A player who is already at 40 gets
        // none.
        game.OnServer(player =>
        {
            while (player.State.player_info.level < 40) player.ReceiveExperience(1000);
        });
        game.Robot.Find("UITips_NewAchievement");
        game.Wait(1);
    }

    static void Panel(Playtest game, E_g_activity_type type) => game.Open("UI_Activity", new UI_Activity_ActivityData(type));
}
