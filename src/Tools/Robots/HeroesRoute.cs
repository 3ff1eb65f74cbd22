using Banners.Engine;
using Banners.Server;
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>
/// Every way to strengthen a hero, starting from the town's buttons. Each step is checked by what it changed; its red dot must be lit before it and off once it
/// can't be repeated. The server only sets the stocks, so that they run out soon.
/// </summary>
sealed partial class HeroesRoute : IRoute
{
    const ushort Recruit = 14010;
    const int MaxRepeats = 12;

    /// <summary>Red dots are checked about once a second.</summary>
    const double DotDelay = 1.5;

    Playtest game_ = null!;
    HeroState hero_ = null!;

    public string Name => "heroes";

    public void Play(Playtest game)
    {
        game_ = game;
        hero_ = game.Champion();
        game.Tap(TownButton(E_g_function.battle_array));
        string card = UIForceGuide.getName_Lineup_Hero(hero_.hero_id);
        ExpectDot(card + "/Dot", true);
        game.Checkpoint("line-up", 1);
        game.Tap(card + "/Portrait");
        LookAtDetails();
        TrainHero();
        TrainEquipment();
        TrainTreasure();
        TrainSkills();
        PromoteTroops();
        Leave();
        Compound();
        Recycle();
        FollowAdvice();
        ChangeLineup();
        ReadAboutLegions();
    }

    void LookAtDetails()
    {
        foreach (string tab in (string[])["Skill", "Troops", "Relation", "Story", "Stat"])
        {
            game_.Tap(UIForceGuide.getName_HeroSkill_Tab(tab));
            game_.Checkpoint("tab " + tab);
        }
        Visit("UI_HeroAllStat", "AllStats");
        Visit("UI_GeniusDetails", "Talents");
        Visit("UI_HeroEquipMastery", "UI_HeroDetails/Mastery");
        Change("protected", () => hero_.isProtect, "Protect");
    }

    static string TownButton(E_g_function function) => UIForceGuide.getName_MainButton_Button(function);

    static string TabDot(E_g_function function) => Tab(function) + "/Dot";

    /// <summary>Opens a window by a tap, and goes back.</summary>
    void Visit(string window, string button)
    {
        Change(window, () => game_.TopWindow == window, button);
        game_.Back();
    }

    /// <summary>Taps, agrees to whatever is asked, and waits until the value has changed.</summary>
    void Change<T>(string what, Func<T> value, params ReadOnlySpan<string> taps)
    {
        var before = value();
        game_.Tap(taps);
        Confirm();
        game_.Robot.WaitUntil(() => !Equals(value(), before), what);
        game_.Checkpoint(what, DotDelay);
    }

    /// <summary>A change that ends in the feedback window.</summary>
    void DismissFeedback<T>(string what, Func<T> value, params ReadOnlySpan<string> taps)
    {
        Change(what, value, taps);
        game_.Tap(Continue);
    }

    void Confirm()
    {
        while (game_.Sees("Yes")) game_.Tap("Yes");
    }

    void ExpectDot(string dot, bool isLit)
    {
        game_.Wait(DotDelay);
        if (game_.Sees(dot) != isLit) throw new RobotException($"The dot {dot} should be {(isLit ? "lit" : "dark")}.");
    }

    /// <summary>Repeats a step for as long as its dot is lit. It must be lit at first, and every step must succeed.</summary>
    void WhileLit(string dot, Action step)
    {
        ExpectDot(dot, true);
        for (int i = 0; i < MaxRepeats && game_.Sees(dot); i++)
        {
            step();
            game_.Wait(DotDelay);
        }
        ExpectDot(dot, false);
    }

    /// <summary>With its dot dark, a step must change nothing. Closes whatever explains why.</summary>
    void ExpectImpossible<T>(string what, Func<T> value, params ReadOnlySpan<string> taps)
    {
        var before = value();
        string? window = game_.TopWindow;
        game_.Tap(taps);
        game_.Wait(2);
        if (!Equals(value(), before)) throw new RobotException($"The dot was dark, but {what} was possible.");
        if (game_.Sees("No")) game_.Tap("No");
        while (game_.TopWindow != window) game_.Back();
    }

    void SetStock(ushort item, uint count) => game_.OnServer(player => SetStock(player, item, count));

    static void SetStock(Player player, ushort item, uint count)
    {
        player.State.items.RemoveAll(held => held.id == item);
        if (count > 0) player.ReceiveItem(item, count);
    }

    void Leave()
    {
        game_.DismissPopups();
        while (game_.TopWindow is not null) game_.Back();
    }
}
