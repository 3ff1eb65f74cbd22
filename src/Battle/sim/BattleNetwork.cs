namespace Banners;

/// <summary>
/// Lockstep networking of a real-time battle. Both devices run the same simulation; only orders are sent. A local order is scheduled a few frames ahead, and
/// this device waits at that frame until the peer has acknowledged it, so both execute it in the same frame.
/// </summary>
public sealed class BattleNetwork(BattleField bf)
{
    const int INIT_INPUT_DELAY = 4;

    readonly List<cs_battle_input_log> localInputs_ = [], remoteInputs_ = [];
    int inputDelay_ = INIT_INPUT_DELAY;
    bool finished_local_, finished_remote_;

    /// <summary>The local order sent and not yet answered.</summary>
    public cs_battle_input_log? pendingLocalInput { get; private set; }

    public List<cs_battle_input_log> getInputs(bool isLocal) => isLocal ? localInputs_ : remoteInputs_;

    public void newLocalInput(cs_battle_input input)
    {
        if (finished_remote_) return;
        pendingLocalInput = new cs_battle_input_log { frame = bf.frameId + (uint)inputDelay_, input = input };
        bf.netPush(cs_c_push_type.pvp_battle_newInput, pendingLocalInput);
        debugLog($"new local input sended. frame={pendingLocalInput.frame}");
    }

    /// <summary>An order from the peer. It is never executed late: the peer reschedules it if its frame has passed here.</summary>
    public void pvp_newInput(cs_battle_input_log log)
    {
        if (finished_remote_) return;
        debugLog($"remote input received. frame={log.frame}");
        bool isAccepted = bf.frameId < log.frame;
        if (isAccepted) remoteInputs_.Add(log);
        bf.netPush(isAccepted ? cs_c_push_type.pvp_battle_inputAccept : cs_c_push_type.pvp_battle_inputDecline, null);
        debugLog($"remote input {(isAccepted ? "accepted" : "declined")}. frame={log.frame}");
    }

    public void pvp_inputAccept()
    {
        debugLog("local input accepted." + frameText());
        if (finished_local_ || pendingLocalInput is not { } accepted) return;
        localInputs_.Add(accepted);
        pendingLocalInput = null;
        if (accepted.frame - bf.frameId <= INIT_INPUT_DELAY || inputDelay_ <= INIT_INPUT_DELAY) return;
        inputDelay_ -= INIT_INPUT_DELAY;
        debugLog($"input delay={inputDelay_}");
    }

    public void pvp_inputDecline()
    {
        debugLog("local input declined." + frameText());
        if (finished_local_ || finished_remote_ || pendingLocalInput is not { } declined) return;
        inputDelay_ += INIT_INPUT_DELAY;
        debugLog($"input delay={inputDelay_}");
        declined.frame = bf.frameId + (uint)inputDelay_;
        bf.netPush(cs_c_push_type.pvp_battle_newInput, declined);
        debugLog($"local input resended. frame={declined.frame}");
    }

    public void finished_local()
    {
        finished_local_ = true;
        bf.netPush(cs_c_push_type.pvp_battle_finished, null);
    }

    /// <summary>From now on this battle runs to its end alone: nobody answers orders any more.</summary>
    public void finished_remote()
    {
        if (finished_remote_) return;
        pendingLocalInput = null;
        finished_remote_ = true;
    }

    /// <summary>The other device has disconnected. An unacknowledged order must not block the battle forever. Nothing calls it.</summary>
    public void remoteDisconnected()
    {
        debugLog("remote disconnected.");
        finished_remote();
    }

    public void debugLog(string l)
    {
        if (BattleDebug.isDebug) BattleDebug.log($"BattleNetwork({bf.frameId}):{l}");
    }

    string frameText() => pendingLocalInput is { } pending ? $" frame={pending.frame}" : "";
}
