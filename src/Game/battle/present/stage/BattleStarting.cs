namespace Banners;

/// <summary>The battle intro: drums, then the war cry, and horses if there is cavalry. The battle starts after the drums.</summary>
public sealed class BattleStarting : UiComponent
{
    public BattleStarting_Start startingObj = null!;
    public SoundSource drum = null!, armyCharge = null!, armyhorses = null!;

    BattleField bf_ = null!;

    public bool isFinished { get; private set; }

    public void init(BattleField bf)
    {
        bf_ = bf;
        startingObj.init(bf, this);
    }

    /// <summary>The camera's flight begins the opening.</summary>
    public void start() { }

    public void PlaySoundDrum() => play(drum, BattleUITools.inst!.sound_drum);

    public void animationEnd(SceneObject go)
    {
        startingObj.Object.IsActive = false;
        isFinished = true;
        PlaySoundArmyCharges();
    }

    public void PlaySoundArmyCharges() => Run(playBattleCry());

    /// <summary>The cry must not play over a cutscene. The object lives until the last sound has ended.</summary>
    IEnumerator<Wait> playBattleCry()
    {
        do yield return Wait.Game(1);
        while (bf_.display.dialog.isExec);
        var cries = BattleUITools.inst!.sound_armyCharges;
        play(armyCharge, cries[World.Client.Random.Next(cries.Count - 1)]);
        if (bf_.legions.Any(l => (E_g_profession)l.info.prof is E_g_profession.rider)) play(armyhorses, cries[^1]);
        yield return Wait.Game(5);
        Object.Destroy();
    }

    void play(SoundSource source, SoundClip clip)
    {
        if (bf_.audMgr is { hasSound: true }) source.Play(clip);
    }
}

/// <summary>Forwards the events of the opening animation.</summary>
public sealed class BattleStarting_Start : UiComponent
{
    BattleStarting bs_ = null!;

    public void init(BattleField bf, BattleStarting bs) => bs_ = bs;

    public void PlaySoundDrum() => bs_.PlaySoundDrum();

    [AtAnimationEnd]
    public void animationEnd() => bs_.animationEnd(Object);
}
