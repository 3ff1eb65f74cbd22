using static Banners.cs_request_type;

namespace Banners.Tools;

/// <summary>The windows that routes have opened and the requests that the server has granted them.</summary>
sealed record Coverage(IReadOnlyCollection<string> Windows, IReadOnlyCollection<cs_request_type> Requests)
{
    /// <summary>The requests that no player can trigger. Every other one needs a route that reaches it.</summary>
    static readonly (string Reason, cs_request_type[] Requests)[] unreachable_ =
    [
        ("only a number in the protocol; the client has no code that sends it",
        [
            alliance_chg_flag_name, hero_equip_up, test_command, challenge_create, challenge_cancel, find_challenge, worldBoss_battle,
            activity_accumulate_pay_get_state,
        ]),
        ("the model can send it, but the feature has no window", [recruit_hero, refresh_recruit_heros, shop_buy]),
        ("the model can send it, but the feature's window has no control for it", [alliance_chg_flag_icon, auction_sell_resubmit]),
        ("the window changes the difficulty with expedition_reset", [expedition_diff_down]),
        ("the login answer and pushes already bring this state", [get_limit_time_box_state]),
    ];

    /// <summary>The alliance list searches in place, so no button opens the search dialog.</summary>
    static readonly string[] unreachableWindows_ = [nameof(UI_AllianceSearch)];

    public static Coverage Of(IReadOnlyCollection<Coverage> parts) => new([.. parts.SelectMany(p => p.Windows)], [.. parts.SelectMany(p => p.Requests)]);

    /// <summary>Lists what was not reached; false unless that is exactly what is known to be unreachable.</summary>
    public bool Report(TextWriter output)
    {
        var known = unreachable_.SelectMany(entry => entry.Requests).ToList();
        foreach (var (reason, requests) in unreachable_) output.WriteLine($"known to be unreachable ({reason}): {string.Join(' ', requests)}");
        output.WriteLine($"known to be unreachable (no button opens it): {string.Join(' ', unreachableWindows_)}");
        int faults = List("other windows never opened", WindowTemplates.Names().Except(Windows).Except(unreachableWindows_));
        faults += List("other requests never granted", Enum.GetValues<cs_request_type>().Except(Requests).Except(known));
        faults += List("requests granted although listed as unreachable", known.Intersect(Requests));
        return faults == 0;

        int List<T>(string what, IEnumerable<T> entries)
        {
            var names = entries.ToList();
            output.WriteLine($"{names.Count} {what}: {string.Join(' ', names)}".TrimEnd(':', ' '));
            return names.Count;
        }
    }
}
