namespace Banners.Tools;

/// <summary>Tries the features that are open and unused, and keeps track of which were really used.</summary>
sealed partial class JourneyBot
{
    /// <summary>UI states that prove the use of a feature that has no request or window of its own.</summary>
    const string EliteVictory = "elite victory", ManualCast = "manual cast", AutomaticCasting = "automatic casting", Speed = "speed ";

    /// <param name="Rows">The rows of g_function_unlock that this uses; some only give a window its title.</param>
    /// <param name="Use">
    /// Starts in the town, and may do nothing while the player lacks something. Only a proof that comes while it runs counts, so
    /// features can share a request. Null where the story or the daily tasks bring the proof.
    /// </param>
    sealed record Feature(E_g_function[] Rows, Proof Proof, Action? Use = null);

    /// <summary>A request that the server has granted, or something that was on the screen, usually a window.</summary>
    readonly record struct Proof(cs_request_type? Request, string? Seen)
    {
        public static implicit operator Proof(cs_request_type request) => new(request, null);

        public static implicit operator Proof(string seen) => new(null, seen);
    }

    readonly Dictionary<string, int> timesSeen_ = [];
    readonly HashSet<E_g_function> used_ = [];

    /// <summary>Features whose steps have failed. Another try would only repeat the error.</summary>
    readonly HashSet<E_g_function> failed_ = [];

    /// <summary>All features but those that the table switches off by an unreachable level.</summary>
    public static IEnumerable<E_g_function> OfferedFeatures =>
        Tables.g_function_unlock_k.Values.Where(row => Tables.g_player_level_k.ContainsKey(row.unlock_player_level) || row.unlock_player_level == 0)
            .Select(row => (E_g_function)row.id);

    /// <summary>Offered features that the bot has no steps for.</summary>
    public IEnumerable<E_g_function> UnknownFeatures => OfferedFeatures.Except(FreeFeatures.Concat(PaidFeatures).SelectMany(f => f.Rows));

    public List<E_g_function> UnusedFreeFeatures => Unused(FreeFeatures);

    public List<E_g_function> UnusedPaidFeatures => Unused(PaidFeatures);

    public void UseFreeFeatures() => TryUnused(FreeFeatures);

    public void UsePaidFeatures() => TryUnused(PaidFeatures);

    void See(string what) => timesSeen_[what] = timesSeen_.GetValueOrDefault(what) + 1;

    int Count(Proof proof) => proof.Seen is { } seen ? timesSeen_.GetValueOrDefault(seen) : game.GrantedRequests.Count(request => request == proof.Request);

    bool IsUsed(Feature feature) => feature.Use is null ? Count(feature.Proof) > 0 : used_.Contains(feature.Rows[0]);

    List<E_g_function> Unused(Feature[] features) => [.. features.Where(f => !IsUsed(f)).SelectMany(f => f.Rows)];

    void TryUnused(Feature[] features)
    {
        foreach (var feature in features)
        {
            if (feature.Use is null || IsUsed(feature) || failed_.Contains(feature.Rows[0]) || !feature.Rows.All(IsOpen)) continue;
            int errors = Errors.Count;
            FromTown(() => Try(feature));
            if (Errors.Count > errors) failed_.Add(feature.Rows[0]);
        }
    }

    void Try(Feature feature)
    {
        int before = Count(feature.Proof);
        feature.Use!();
        if (Count(feature.Proof) > before) used_.UnionWith(feature.Rows);
        if (IsUsed(feature)) game.Checkpoint($"{feature.Rows[0]} used");
        else game.Trace($"{feature.Rows[0]} not yet possible");
    }
}
