/*
 * Notes what the player's press lands on and, once the game has settled, compares it with what
 * came of it. NoteTap runs on Stepped and stores the values of the pressed part, the windows then
 * open and the price on the button; Compare runs on Settled and uses them up. The static tables
 * tapped_ and served_ say which texts belong together, and Tapped, Served and ServedTime build
 * their entries. Every comparison goes through Expect, which counts it and reports a difference as
 * one line. The notes must be taken before the window opens or the payment is made, because
 * afterwards the old values can no longer be read.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// What is shown in two places must have one value: in a row and in the window that it opens, on the screen and on the server, as a price and as what was paid.
/// </summary>
sealed partial class ValueProbe
{
    /// <summary>A countdown may show full minutes only, and runs on between two readings.</summary>
    const double CountdownTolerance = 65;

    /// <summary>
    /// One row type may stand in several pairs, since a tap on it can lead to different windows or
    /// show several values. A pair whose part or window is not there reads as null and is passed
    /// over.
    /// </summary>
    static readonly TappedPair[] tapped_ =
    [
        Tapped<UI_Arena_Rival, UI_Lineup>(row => row.m_Power.HeroPower, window => window.Power.HeroPower),
        Tapped<UI_PlayerList_Cell, UI_PlayerInteractive>(row => row.powershow.HeroPower, window => window.powershow.HeroPower),
        Tapped<UI_PlayerInteractive, UI_PlayerRole>(row => row.powershow.HeroPower, window => window.Power.HeroPower),
        Tapped<UI_PlayerInteractive, UI_PlayerRole>(row => row.Level, window => window.Playerlevel),
        Tapped<UI_Social_Role, UI_PlayerInteractive>(row => row.PlayerLevel, window => window.Level),
        Tapped<UI_AllianceMembers_Cell, UI_AllianceMemberMenu>(row => row.m_PowerText, window => window.m_Power.HeroPower),
        Tapped<UI_AllianceMembers_Cell, UI_AllianceMemberMenu>(row => row.m_LvText, window => window.m_Lv),
        Tapped<UI_HeroSmallCard, UI_HeroCard>(card => card.PowerText, window => window.HeroInfo.HeroPower?.HeroPower),
        Tapped<UI_HeroSmallCard, UI_HeroCard>(card => card.LevelText, window => window.HeroInfo.HeroLevel),
        Tapped<UI_LineupCell_Card, UI_HeroCard>(card => card.HeroInfo.HeroPower?.HeroPower, window => window.HeroInfo.HeroPower?.HeroPower),
        Tapped<UI_Store_Item, UI_BuyMoreItem>(good => good.m_NeedRes.m_count, window => window.Diamondprice.m_count),
        Tapped<UI_AuctionCell, UI_BuyDetails>(offer => offer.Price.m_count, window => window.TotalPrice.m_count),
    ];

    /// <summary>
    /// Where the server keeps only what is used up, the expected value is derived: the allowance in
    /// the global table less the worship times, or less the length of the typed text.
    /// </summary>
    static readonly ServedPair[] served_ =
    [
        Served<UI_PlayerInfo>(head => head.PowerNum.HeroPower, (player, _) => player.playerInfo.power),
        Served<UI_PlayerInfo>(head => head.LevelNum, (player, _) => player.playerInfo.level),
        Served<UI_Arena>(window => window.m_CurRank, (player, _) => player.arenaState.rank),
        Served<UI_Trial_View>(panel => panel.m_NormalInfo.m_Times, (player, panel) => player.trial[panel.type].remainTimes),
        Served<UI_Rank>(window => window.m_WorshipLeft,
            (player, _) => TableUtil.GetGlobalVarInt(E_g_global_var.rank_worship_count) - player.rankWorshipTimes),
        Served<UI_BarrgeSender>(window => window.RemainCanInput,
            (_, window) => TableUtil.GetGlobalVarInt(E_g_global_var.send_barrage_char_limit) - window.ContentInput.Value.Length),
        ServedTime<UI_MedicBox>(window => window.RemainTime, player => player.limitTimeBox[E_g_limit_time_box.medicbox]!.Timer),
    ];

    /// <summary>A part that is tapped, and the window that opens then.</summary>
    sealed record TappedPair(string Name, Func<SceneObject, string?> Row, Func<SceneObject, string?> Window);

    /// <summary>The parts of a window, each with the value on the server.</summary>
    sealed record ServedPair(string Name, double Tolerance, Func<SceneObject, PlayerState, IEnumerable<(string Shown, double Value)>> Read);

    readonly Playtest game_;
    readonly Action<string> report_;

    /// <summary>What the last tapped part showed, and the windows that were open.</summary>
    List<(TappedPair Pair, string Shown)> row_ = [];
    /// <summary>
    /// Compared by object, so that a window which was already open beneath is not taken for the one
    /// that the tap opened.
    /// </summary>
    List<SceneObject> open_ = [];

    /// <summary>The price on the last tapped button, and the balance before.</summary>
    (E_g_res_type Type, uint Price, uint Balance)? price_;

    public ValueProbe(Playtest game, Action<string> report)
    {
        game_ = game;
        report_ = report;
        game.Stepped += _ => NoteTap();
        game.Settled += Compare;
    }

    /// <summary>
    /// Counts comparisons that agree as well as those that differ.
    /// </summary>
    public int Comparisons { get; private set; }

    /// <summary>
    /// The row is sought upwards from the pressed object, which may be a small picture deep inside
    /// it; the window is sought downwards, since the component may sit below the window's top
    /// object.
    /// </summary>
    static TappedPair Tapped<TRow, TWindow>(Func<TRow, UIText?> row, Func<TWindow, UIText?> window) where TRow : Component where TWindow : Component => new(
        $"{typeof(TRow).Name} and {typeof(TWindow).Name}",
        o => o.GetInParents<TRow>() is { } part ? Read(row(part)) : null,
        o => o.GetInChildren<TWindow>() is { } part ? Read(window(part)) : null);

    static string? Read(UIText? text) => text is { Object: { } o } ? ScreenReader.TextOn(o) : null;

    /// <summary>
    /// All parts of the type are read, so a window with several gives several comparisons and one
    /// with none gives none. A missing text becomes "", in which NumberIn finds no number.
    /// </summary>
    static ServedPair Served<T>(Func<T, UIText> shown, Func<PlayerState, T, double> value) where T : Component => new(
        $"{typeof(T).Name} and the server", 0,
        (o, player) => o.GetAllInChildren<T>().Select(part => (Read(shown(part)) ?? "", value(player, part))));

    static ServedPair ServedTime<T>(Func<T, UIText> shown, Func<PlayerState, ServerTimer> timer) where T : Component => new(
        $"{typeof(T).Name} and the server", CountdownTolerance,
        (o, player) => o.GetAllInChildren<T>().Select(part => (Read(shown(part)) ?? "", (double)timer(player).remain)));

    /// <summary>
    /// A press on nothing leaves the earlier notes as they are; a press on any object replaces the
    /// row and the open windows, even if no pair fits it.
    /// </summary>
    void NoteTap()
    {
        if (!game_.World.Input.IsPressed() || game_.World.Canvases.HitTest(game_.World.Input.Position) is not { Object: var pressed }) return;
        row_ = [.. tapped_.Select(pair => (pair, pair.Row(pressed)!)).Where(shown => shown.Item2 is not null)];
        open_ = [.. UIWindowMgr.inst?.OpenWindows ?? []];
        // A question may come before the payment.
        if (!UIDlgMgr.isOpenMessageBox) price_ = PriceOn(pressed);
    }

    (E_g_res_type, uint, uint)? PriceOn(SceneObject pressed)
    {
        // The price is looked for only inside the button that was pressed, so a tap on the row
        // around it yields null.
        if (pressed.GetInParents<Button>() is not { } button || button.Object.GetInChildren<UI_ComRes>() is not { } price) return null;
        // The button does not tell its resource type, so it is found by the icon: the sprite's
        // name must equal the icon of a row in the resource table.
        var row = GameMgr.inst.g_res_type_k.Values.FirstOrDefault(r => r.icon == price.m_resIcon.Sprite?.Name);
        // Only a plain whole number can be held against the balance. A count with something in
        // m_uint, or a text such as "12/30", gives no price.
        if (row is null || price.m_uint.Value != "" || !uint.TryParse(price.m_count.Value, out uint amount)) return null;
        return ((E_g_res_type)row.id, amount, game_.Model.getResourceValue((E_g_res_type)row.id));
    }

    void Compare()
    {
        // Returning here keeps the notes, so they are compared when the game next settles and is
        // not busy.
        if (game_.IsBusy || UIWindowMgr.inst is not { } manager || manager.getTopScene() is not { } scene) return;
        // A balance that is unchanged or higher leaves the price waiting for a later call. With a
        // price of 30 and a balance that went from 100 to 70, 30 is compared with 30; left <
        // balance also keeps the unsigned subtraction from wrapping.
        if (price_ is var (type, price, balance) && game_.Model.getResourceValue(type) is var left && left < balance)
        {
            Expect("The price and what was paid", price.ToString(CultureInfo.InvariantCulture), balance - left, 0);
            price_ = null;
        }
        if (manager.getTopWindow() is { } top && !open_.Contains(top))
            foreach (var (pair, shown) in row_)
                if (pair.Window(top) is { } there) Expect(pair.Name, shown, NumberIn(there), 0);
        // Cleared after one use, or the next window to open without a tap would be compared with
        // an old row.
        row_ = [];
        // An open window is read instead of the scene behind it. ToList makes the readings happen
        // inside the callback; a lazy query would run only in the loop, after FromServer has
        // returned.
        foreach (var pair in served_)
            foreach (var (shown, value) in game_.FromServer(player => pair.Read(manager.getTopWindow() ?? scene, player.Model()).ToList()))
                Expect(pair.Name, shown, value, pair.Tolerance);
    }

    void Expect(string name, string shown, double value, double tolerance)
    {
        // Without a number on either side the difference is NaN, which is greater than nothing:
        // the comparison is counted but not reported.
        Comparisons++;
        if (Math.Abs(NumberIn(shown) - value) > tolerance) report_($"{name} differ: \"{shown}\" and {value}");
    }

    /// <summary>The first number; a time in seconds.</summary>
    static double NumberIn(string text)
    {
        // Times are tried first, as "12:30" would otherwise be read as 12. Each part multiplies
        // the sum so far by 60: "1:02:03" gives 1, then 62, then 3723.
        if (TimePattern().Match(text) is { Success: true } time)
            return time.Groups["part"].Captures.Aggregate(0.0, (sum, part) => sum * 60 + double.Parse(part.Value, CultureInfo.InvariantCulture));
        return NumberPattern().Match(text) is { Success: true } number ? double.Parse(number.Value, CultureInfo.InvariantCulture) : double.NaN;
    }

    /// <summary>
    /// The group name is used twice on purpose: its captures then hold all parts from left to
    /// right.
    /// </summary>
    [GeneratedRegex(@"(?<part>\d+)(:(?<part>\d\d))+")]
    private static partial Regex TimePattern();

    [GeneratedRegex(@"\d+")]
    private static partial Regex NumberPattern();
}
