using System.Globalization;

namespace Banners;

/// <summary>
/// Scripted battle cutscenes ("shows" in the script API): dialogue, skill animations and story scenes. A cutscene is a list of actions. The battle is paused
/// while it runs; afterwards the camera returns to the player's view.
/// </summary>
public sealed partial class BattleDlgMgr : UiComponent, IBattleDlgMgr
{
    const float PanelTime = 0.5f;

    readonly List<DlgAction> dialogs_ = [];
    BattleField bf_ = null!;
    BattleCrowds crowds_ = null!;
    BattleCamera camera_ = null!;
    float end_wait = 0.25f, end_cam_recover_time = 0.25f;
    Action? activeSkillEndCB_;
    List<BattleLegion>? targets_;

    Coroutine? show_;

    /// <summary>A cutscene runs: no logic frame passes.</summary>
    public bool isExec { get; private set; }

    /// <summary>The running cutscene has hidden the skill bar and controls the camera. One that only spawns effects leaves both to the player.</summary>
    IDisposable? stage_;

    public void init(BattleField bf, BattleCrowds crowds, BattleCamera camera)
    {
        bf_ = bf;
        crowds_ = crowds;
        camera_ = camera;
        Object.IsActive = true;
    }

    public void createDialog(string? name, string? end_wait, string? end_cam_recover_time)
    {
        BattleDebug.log("createDialog" + name);
        this.end_wait = seconds(end_wait, 1.5f);
        this.end_cam_recover_time = seconds(end_cam_recover_time, 0.25f);

        static float seconds(string? text, float usual) => string.IsNullOrEmpty(text) ? usual : float.Parse(text, CultureInfo.InvariantCulture);
    }

    public void addDialogAction(string? name, string? action, string?[] param)
    {
        dialogs_.Add(new(action ?? "", param));
        if (BattleDebug.isDebug) BattleDebug.log($"<color=#005E00FF>addDialogAction:{action}({string.Concat(param.Select(p => p + ","))})</color>");
    }

    public void startDialog(string? name)
    {
        BattleDebug.log("startDialog:" + name);
        if (isExec) return;
        isExec = true;
        if (dialogs_.Exists(a => a.needsStage)) takeStage();
        show_ = Run(execDialog());
    }

    /// <summary>Ends the running cutscene now, because the player skips the whole battle.</summary>
    public void breakOff()
    {
        if (!isExec) return;
        Stop(show_);
        text_hide();
        card_hide(true);
        card_hide(false);
        execDialogEnd();
        endSkill();
    }

    /// <summary>Runs a single action in parallel with any running cutscene.</summary>
    public void dlg_exec_action(string? action, string?[] param)
    {
        var single = new DlgAction(action ?? "", param);
        if (isExec && single.needsStage) takeStage();
        if (begin(single) is { } rest) Run(rest);
    }

    public void setParameters(BattleLegion caster, List<BattleLegion> targets) => targets_ = targets;
    public void setActiveSkillEndFunc(Action callback) => activeSkillEndCB_ = callback;

    IEnumerator<Wait> execDialog()
    {
        try
        {
            using var pause = bf_.pause.Borrow(true);
            foreach (var hero in heroes()) hero.animPause = true;
            for (var steps = playActions(); steps.MoveNext();) yield return steps.Current;
            execDialogEnd();
        }
        finally
        {
            isExec = false;
        }
        endSkill();
    }

    void endSkill()
    {
        var end = activeSkillEndCB_;
        activeSkillEndCB_ = null;
        end?.Invoke();
    }

    /// <summary>An exception ends only its action, because the battle waits for the cutscene to finish.</summary>
    IEnumerator<Wait> playActions()
    {
        // Scripts may add to a running cutscene.
        for (int i = 0; i < dialogs_.Count; i++)
        {
            var action = dialogs_[i];
            if (action.needsStage) takeStage();
            if (begin(action) is not { } rest) continue;
            if (!action.isWaitedFor) Run(rest);
            else
                while (stepAction(action, rest)) yield return rest.Current;
        }
    }

    IEnumerator<Wait>? begin(DlgAction action)
    {
        if (BattleDebug.isDebug) BattleDebug.log($"<color=#000044FF>exec action:{action}</color>");
        try
        {
            return action.run(this);
        }
        catch (Exception e)
        {
            BattleDebug.error($"{action}: {e.Message}");
            return null;
        }
    }

    static bool stepAction(DlgAction action, IEnumerator<Wait> rest)
    {
        try
        {
            return rest.MoveNext();
        }
        catch (Exception e)
        {
            BattleDebug.error($"{action}: {e.Message}");
            return false;
        }
    }

    void takeStage()
    {
        if (stage_ is not null) return;
        saveCameraInfo();
        camera_.useUsualLens(WideTime);
        Stop(waitExecAction_);
        Stop(recoverCam_);
        takeCamera();
        stage_ = Borrow(bf_.panel_bottom!.place, (false, PanelTime));
        fadePlates(0, 0.2);
    }

    void execDialogEnd()
    {
        if (stage_ is not null)
        {
            stage_.Dispose();
            stage_ = null;
            cam_fade_out(0.5f);
        }
        restoreActions();
        foreach (var hero in heroes()) hero.animPause = false;
        dialogs_.Clear();
        if (saveInfo_ is null) return;
        Stop(waitExecAction_);
        waitExecAction_ = Run(waitExecAction());
    }

    protected override void Update()
    {
        // While the player chooses a skill's target, what the last cutscene threw holds still too.
        if (bf_ is null || bf_.isPause && !isExec) return;
        float dt = World.Clock.Delta;
        updateVFX(dt);
        updateProj(dt);
        updateDyingClusters();
        updateMeshInstances(dt);
    }

    OpacityGroup? plates => bf_.hudMgr.Live()?.plates;

    BattleLegion? findBattleLegion(int guid) => bf_.findObject(guid) as BattleLegion;

    static BattleLegionShow? showOf(BattleLegion? legion) => legion?.showLayer as BattleLegionShow;
}
