namespace Banners;

/// <summary>Helpers shared by the alliance's windows.</summary>
static class AllianceWindows
{
    const string SomeLeft = "#226601", NoneLeft = "#cc3335";

    public static PlayerState Player => GameMgr.inst.playerState;

    public static AllianceHint? Hints => HintMgr.Instance?.GetHintSystem<AllianceHint>();

    /// <summary>
    /// Every alliance window calls this first; from then on it closes when the membership ends. Without an alliance, or with negative funds where funds are
    /// needed, it closes immediately and gets null.
    /// </summary>
    public static AllianceState? EnterAlliance(this Component window, bool needsFunds = false)
    {
        if (Player.allianceState is { } alliance && !(needsFunds && alliance.notEnoughFunds))
        {
            window.Object.GetOrAdd<UI_Alliance_Destroy_Event>();
            return alliance;
        }
        UIDlgMgr.showMessage(Player.allianceState is null ? "ui_groupchat_nouniontips" : "ui_alliance_tips_notEnoughFunds");
        window.closeWindow();
        return null;
    }

    /// <summary>
    /// Runs an operation that reports a refusal and the server's answer to two callbacks. A refusal is shown by the key
    /// <paramref name="prefix"/> plus its name; without a prefix, by the general text.
    /// </summary>
    public static void Request<TReason>(this Component? owner, string? prefix, Action<Action<TReason>, Action<cs_error>> ask, Action? granted = null) =>
        owner.Await<string?>(answer => ask(reason => answer(prefix is null ? "ui_request_failed" : prefix + reason), error => answer(FailureKey(error))), key =>
        {
            if (key is null) granted?.Invoke();
            else UIDlgMgr.showMessage(key);
        });

    /// <summary>For an operation with only one kind of refusal.</summary>
    public static void Request(this Component? owner, string refusal, Action<Action, Action<cs_error>> ask, Action? granted = null) =>
        owner.Request<string>("", (refuse, answer) => ask(() => refuse(refusal), answer), granted);

    static string? FailureKey(cs_error error) => error is cs_error.ok ? null : "ui_failTips_" + error;

    /// <summary>Inside an operation's callback: why a task or a red packet was refused.</summary>
    public static void ShowFailure(client_error reason)
    {
        if (reason is client_error.serverError) Requests.ShowFailure();
        else UIDlgMgr.showMessage("ui_alliance_error_" + reason);
    }

    /// <summary>Fills a text of the form "&lt;color={0}&gt;{1}&lt;/color&gt;/{2}" with what is left of a daily limit.</summary>
    public static void ShowTimesLeft(this UIText label, string key, int used, E_g_global_var limit, string someLeft = SomeLeft)
    {
        int max = TableUtil.GetGlobalVarInt(limit);
        label.format(key, true, used < max ? someLeft : NoneLeft, Math.Max(max - used, 0), max);
    }

    public static void ShowPlayer(this UI_PlayerIconWrapper icon, cs_player_id player)
    {
        if (player.id == Player.playerId) icon.initializeSelf();
        else icon.initializeOther(player);
    }

    public static string RankKey(byte rank) => StringUtil.GetAllianceRankLocTextKey((E_g_alliance_rank)rank);

    /// <summary>Replaces the row's cells with one for each item of a reward.</summary>
    public static void ShowRewards(this SceneObject row, UIItem cell, cs_rewards rewards)
    {
        row.DestroyChildren();
        foreach (var reward in RwdUtil.ToListingRwd(rewards, true, true)) cell.Copy(row, isActive: true).InitByReward(reward);
    }
}

/// <summary>Closes its window when the player's membership ends, whatever lies above it.</summary>
public sealed class UI_Alliance_Destroy_Event : Component
{
    protected override void Created() => Follow(GameMgr.inst.playerState, p => ref p.eventAllianceDestroy, this.closeWindow);
}

/// <summary>Tells an Update when a countdown or a daily counter has changed, so that its text is not formatted again every frame.</summary>
struct ChangeDetector
{
    long? last_;

    public bool HasChanged(long value)
    {
        bool differs = last_ != value;
        last_ = value;
        return differs;
    }
}
