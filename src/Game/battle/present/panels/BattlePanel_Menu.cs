/*
 * Sets the battle's speed and asks before leaving it. Created hides the buttons and finds the
 * highest unlocked step; init then loads the stored step and starts waitStart, which shows the
 * buttons once the intro has finished. nextSpeed changes World.Clock.Scale, while exit borrows
 * World.Clock.Pace at 0, so a pause leaves the chosen speed alone. isOpenBoxYN is true while the
 * question awaits its answer: it keeps out a second question and tells ResumeWithoutAnswer whether
 * the pause still has to be ended.
 */
namespace Banners;

/// <summary>Battle speed and exit buttons.</summary>
public sealed class BattlePanel_Menu : UiComponent
{
    static readonly BattlePreference storedSpeed_ = new("~BattleSpeed");

    public SceneObject speedLock = null!, SpeedBtn = null!, ExitBtn = null!, firstBattleBack = null!, otherBattleBack = null!;
    public UIText speedText = null!;
    public Image pauseIcon = null!;
    public Sprite pauseSprite_1 = null!, pauseSprite_2 = null!;

    BattleField bf_ = null!;
    byte speed_ = 1, maxSpeed_ = 1;
    bool isInit_, isOpenBoxYN;
    IDisposable? pause_;

    E_g_battle_type type => (E_g_battle_type)bf_.info.battle_type;

    public string key => storedSpeed_.key;
    /// <summary>
    /// The step from 1 to 3, not the clock factor: at step 2 the clock runs at 1.5.
    /// </summary>
    public float getSpeed => speed_;

    /// <summary>Battles that must run at the same speed for all players cannot be sped up.</summary>
    public bool isCanSpeedUp => type is not (E_g_battle_type.pvp or E_g_battle_type.first_battle or E_g_battle_type.juezhan);

    protected override void Created()
    {
        SpeedBtn.IsActive = ExitBtn.IsActive = firstBattleBack.IsActive = otherBattleBack.IsActive = speedLock.IsActive = false;
        // Without a player state all three steps are open; otherwise the triple function is asked
        // first, then the double one.
        maxSpeed_ = GameMgr.inst.playerState is not { } player || player.FuncIsOpen(E_g_function.battle_speed_triple) ? (byte)3
            : player.FuncIsOpen(E_g_function.battle_speed_double) ? (byte)2 : (byte)1;
    }

    public void init(BattleField bf)
    {
        bf_ = bf;
        // Clamping before the cast keeps a stored number within the steps: 7 becomes 3. With
        // nothing stored, the step stays as it is, initially 1.
        speed_ = isCanSpeedUp ? (byte)Math.Clamp(storedSpeed_.get(speed_), 1, 3) : (byte)1;
        updateSpeedText();
        Run(waitStart());
        if (SDKSystemMessage.inst is { } system) system.applicationBackEvent += exit;
        isInit_ = true;
    }

    /// <summary>The result screen calls it when the battle has ended.</summary>
    public void relieveEvent()
    {
        // The flag lets Destroyed call this again after the result screen has already released the
        // handler.
        if (isInit_ && SDKSystemMessage.inst is { } system) system.applicationBackEvent -= exit;
        isInit_ = false;
    }

    protected override void Destroyed()
    {
        relieveEvent();
        // Without init there is no battle whose type could be asked below.
        if (bf_ is null) return;
        World.Clock.Scale = 1;
        // Battles with a fixed speed run at step 1, which must not overwrite the player's stored
        // choice.
        if (isCanSpeedUp) storedSpeed_.set(speed_);
    }

    IEnumerator<Wait> waitStart()
    {
        yield return Wait.For(() => bf_.starting is { isFinished: true });
        bool isFirst = type is E_g_battle_type.first_battle;
        // A replay shows both buttons even for pvp and juezhan, which hide them when fought live.
        SpeedBtn.IsActive = ExitBtn.IsActive = bf_.isReplay && !isFirst || type is not (E_g_battle_type.pvp or E_g_battle_type.juezhan);
        firstBattleBack.IsActive = isFirst;
        otherBattleBack.IsActive = !isFirst;
        if (maxSpeed_ == 1 && SpeedBtn.IsActive)
        {
            SpeedBtn.IsActive = !isFirst;
            speedText.text = label(2);
            speedLock.IsActive = true;
        }
        // Once there is a result, the clock returns to normal whatever step was chosen.
        yield return Wait.For(() => bf_.result is not null);
        World.Clock.Scale = 1;
    }

    public static float Speed(byte step)
    {
        if (step is < 1 or > 3) BattleDebug.log("battle error speed:" + step);
        return step switch { 2 => 1.5f, 3 => 2, _ => 1 };
    }

    static string label(byte step) => "ui_BattleUI_ReplayPanel_speed_" + step;

    void updateSpeedText()
    {
        World.Clock.Scale = Speed(speed_);
        speedText.text = label(speed_);
    }

    public void nextSpeed()
    {
        if (maxSpeed_ == 1)
        {
            FuncUtil.FunctionIsCloseTip(E_g_function.battle_speed_double, false);
            return;
        }
        // With a maximum of 3 the steps run 1, 2, 3, 1. Comparing with >= also brings a stored
        // step above the maximum back to 1.
        speed_ = speed_ >= maxSpeed_ ? (byte)1 : (byte)(speed_ + 1);
        updateSpeedText();
    }

    /// <summary>Who only watches has nothing to lose.</summary>
    string exitQuestion => type is E_g_battle_type.first_battle ? "Battle_FirstBattle_Back_Tips"
        : bf_.isReplay ? "ui_battle_replay_exit" : "ui_BattleUI_ReplayPanel_exit_tips";

    /// <summary>Pauses the battle and asks whether to leave.</summary>
    public void exit()
    {
        if (type is E_g_battle_type.pvp || isOpenBoxYN || BattleField.inst is not { isDecided: false } || ShareMgr.inst is { isProgress: true }) return;
        // He is leaving already, and minimizes the window meanwhile.
        if (GameMgr.inst.task is not EnterSceneTask.none) return;
        isOpenBoxYN = true;
        pauseIcon.Sprite = pauseSprite_2;
        pause_ = Borrow(World.Clock.Pace, 0);
        UIDlgMgr.messageBoxYN(isYes =>
        {
            if (isYes)
            {
                // Cleared before quitting, so that ResumeWithoutAnswer ends without resuming; the
                // pause then lasts until doExit returns it.
                isOpenBoxYN = false;
                Quit();
            }
            else Resume();
        }, exitQuestion);
        Run(ResumeWithoutAnswer());
    }

    void Resume()
    {
        isOpenBoxYN = false;
        pauseIcon.Sprite = pauseSprite_1;
        pause_?.Dispose();
    }

    /// <summary>Another message may have replaced the question.</summary>
    IEnumerator<Wait> ResumeWithoutAnswer()
    {
        yield return Wait.For(() => !isOpenBoxYN || !UIDlgMgr.isOpenMessageBox);
        if (isOpenBoxYN) Resume();
    }

    void Quit()
    {
        if (BattleMgr.inst is { } manager) manager.info.mode.Quit(doExit);
        else doExit();
    }

    /// <summary>The first battle can't be left; it is told to end immediately instead.</summary>
    void doExit()
    {
        if (BattleField.inst is not { } bf) return;
        pause_?.Dispose();
        World.Clock.Scale = 1;
        if (type is E_g_battle_type.first_battle)
        {
            ExitBtn.IsActive = false;
            bf.isReplayExit = bf.isUltraBattleEnd = true;
            bf.dlgMgr.Live()?.breakOff();
        }
        else if (GameMgr.inst.isBackWorldMap) GameMgr.inst.scenes.initWorldMap();
        else GameMgr.inst.scenes.enterHomeTown();
    }
}
