namespace Banners;

/// <summary>The battle's states, and the order of the work in one logic frame.</summary>
public sealed partial class BattleField
{
    /// <summary>Null before the start and once the battle is over.</summary>
    Action? stateUpdate_;

    /// <summary>The current frame's delta time, and the time accumulated toward the next logic frame.</summary>
    float frameTime_, accFrameTime_;

    /// <summary>Seconds between the finish and the result screen.</summary>
    float waitToStopingTimer_ = 2;

    /// <summary>The outcome is known. <see cref="result"/> is set only when the result screen has been left.</summary>
    public bool isDecided { get; private set; }

    /// <summary>Called once in every rendered frame until there is a result.</summary>
    public void update() => update(Client.Current.Clock.Delta);

    public void update(float frameTime)
    {
        frameTime_ = frameTime;
        stateUpdate_?.Invoke();
        updateRender(frameTime);
    }

    void stateStarting()
    {
        if (!display.isStartingFinished) return;
        display.showPanels(0.5f);
        // The player may have skipped the first battle already; its script would begin with a dialogue.
        if (!isReplayExit) startFunc_?.call();
        ScriptFunc.unref(ref startFunc_);
        isBattleCryStage = false;
        for (int i = 0; i < legions_.Count; i++) legions_[i].startMarch_showLayer();
        display.audio.battleStart();
        stateUpdate_ = stateRunning;
    }

    void stateRunning()
    {
        if (display.dialog.isExec || isPause) return;
        if (getUpdateFrameCnt() > 0) updateFrame();
    }

    void stateFinalDlg()
    {
        waitToStopingTimer_ -= frameTime_;
        if (waitToStopingTimer_ > 0 || display.dialog.isExec) return;
        BattleDebug.log($"result={result_.type} start={result_.star}");
        display.startStopping(result_);
        releaseScripts();
        stateUpdate_ = stateStopping;
    }

    void stateStopping()
    {
        if (display.isStoppingFinished) stateUpdate_ = null;
    }

    /// <summary>
    /// At most one logic frame for each rendered one: after a hitch the battle goes on at its usual speed. Only a real-time battle catches up, one logic frame
    /// for each rendered one, after it has waited for the peer.
    /// </summary>
    int getUpdateFrameCnt()
    {
        float step = (float)deltaTime;
        accFrameTime_ += Math.Min(frameTime_, step);
        if (accFrameTime_ <= step || isRTSPVP && !isNextFrameReady()) return 0;
        accFrameTime_ -= step;
        return 1;
    }

    /// <summary>Lockstep: waits at the frame of a local order until the peer has acknowledged it.</summary>
    bool isNextFrameReady() => netWork?.pendingLocalInput is not { } pending || frameId < pending.frame - 1;

    void updateFrame()
    {
        frameId++;
        timer.exec(deltaTime, null);
        offensive.updateFrame();
        defensive.updateFrame();
        updateObjects();
        updateLegions();
        foreach (var line in lines_) line.updateFrame();
        for (int i = 0; i < legions_.Count; i++) legions_[i].checkDie();
        for (int i = 0; i < legions_.Count; i++)
            if (!legions_[i].isDead) legions_[i].showLayer?.checkPushedSoldierClusters();
        display.updateFrame((float)deltaTime);
        addNewObjects();
        timeLeft -= deltaTime;
        if (timeLeft < FP.Number.N0) timeLeft = FP.Number.N0;
        if (checkFinish()) finish();
        else updateFrame_tryCastActiveSkill();
        frameId_lastExecuted++;
    }

    void updateLegions()
    {
        for (int i = 0; i < legions_.Count; i++) legions_[i].beCaughtUp = false;
        for (int i = 0; i < legions_.Count; i++)
        {
            var legion = legions_[i];
            if (legion.isDead || !legion.canMove()) continue;
            if (legion.moveTarget is null) legion.move();
            else legion.moveToTarget();
        }
        for (int i = 0; i < legions_.Count; i++) legions_[i].enterAttackStateByIntercept = false;
        for (int i = 0; i < legions_.Count; i++)
        {
            if (legions_[i].isDead && !legions_[i].dieDelaying) legions_.RemoveAt(i--);
            else legions_[i].updateFrame();
        }
    }

    void finish()
    {
        isDecided = true;
        eventTrigger_.trigger_n(EventType.BattleResult, [(int)result_.type]);
        for (int i = 0; i < legions_.Count; i++)
            if (!legions_[i].isDead) legions_[i].switchState(BattleLegion.State.Victory, null, false);
        evalStar();
        stateUpdate_ = stateFinalDlg;
        netWork?.finished_local();
        display.audio.battleFinish();
    }

    void updateRender(float seconds)
    {
        float scale = seconds / (float)deltaTime;
        if (!isPause)
        {
            display.stepCrowds(seconds);
            for (int i = 0; i < objects_.Count; i++) objects_[i].updateRender(scale);
            for (int i = 0; i < legions_.Count; i++) legions_[i].updateRender(scale);
        }
        display.render(seconds, isPause);
        if (!isPause) updateNodes(scale);
    }
}
