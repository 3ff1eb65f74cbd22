namespace Banners.Tools;

/// <summary>One player action, done as a window does it: checked on the client first, so the server must agree and grant what was shown.</summary>
sealed partial class PlayerAction(GameMgr game, Random random)
{
    int requests_, answers_;

    public string Description { get; private set; } = "";
    public string? Failure { get; private set; }
    public bool IsOver => answers_ >= requests_;

    PlayerState Player => game.playerState;

    public void Run() => PickOne(PickOne<Action[]>([Training, Goods, OtherActions])!)!();

    /// <summary>The server refuses what would overfill the temporary backpack, which no check of the client foresees.</summary>
    bool IsShortOfRoom => Player.tempState.CountCurrent > Player.tempState.CountMax / 2;

    /// <summary>Sends a request; if the client's check predicts the outcome, the server must agree.</summary>
    void Request(string what, bool? isAllowed, Action<Action<bool>> request)
    {
        Description = what;
        requests_++;
        request(ok =>
        {
            answers_++;
            if (answers_ > requests_) Failure = "answered twice";
            else if (isAllowed is { } expected && expected != ok && (ok || !IsShortOfRoom))
                Failure = expected ? "the server refuses what the client allows" : "the client sends a request that its own check refuses";
        });
    }

    /// <summary>Requests rewards that the client previews.</summary>
    void RequestRewards(string what, bool isAllowed, cs_rewards preview, Action<Action<cs_rewards?>> request) =>
        Request(what, isAllowed, cb => request(granted =>
    {
        if (granted is not null && List(granted) != List(preview)) Failure = $"granted {List(granted)} instead of {List(preview)}";
        cb(granted is not null);
    }));

    static string List(cs_rewards r) => Entries(RwdUtil.CombineCSRewards(r));

    static string Entries(cs_rewards r) => string.Join(", ", r.items.Where(i => i.count > 0).OrderBy(i => i.id).Select(i => $"{i.count} of item {i.id}")
        .Concat(r.resources.Where(x => x.value > 0).OrderBy(x => x.type).Select(x => $"{x.value} of {(E_g_res_type)x.type}")));

    T? PickOne<T>(IEnumerable<T> items)
    {
        var list = items.ToList();
        return list.Count == 0 ? default : list[random.Next(list.Count)];
    }

    HeroState Hero => PickOne(Player.heroStates.Values.Where(h => h.isNormal))!;

    List<T> PickSome<T>(IEnumerable<T> items, int max) => [.. items.OrderBy(_ => random.Next()).Take(random.Next(max + 1))];
}
