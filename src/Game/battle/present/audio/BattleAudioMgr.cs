namespace Banners;

/// <summary>All sounds of a battle: its music, loops that follow what the legions do, and single sounds from fixed pools.</summary>
public sealed partial class BattleAudioMgr : Component, IBattleAudioMgr, IBattleSounds
{
    const float MusicVolume = 0.25f;

    readonly ACGMgr acgMgr2D_ = new("BattleAudio/2D/"), acgMgr3D_ = new("BattleAudio/3D/");
    readonly List<(SoundSource audio, float volume)> audioSources_ = [];
    AudioSrcPool? asPool2D_, asPool3D_, asPool3D_extendable_;
    SoundSource? bgm_, roar_, melee_, arrow_, heal_, move_, lastMinute_;
    BattleField bf_ = null!;
    bool isStarted_, isFinished_;

    /// <summary>Whether sound effects were on when the battle began.</summary>
    public bool hasSound => asPool2D_ is not null;

    SoundSource?[] music => [bgm_, roar_, melee_, arrow_, heal_, move_, lastMinute_];

    /// <summary>Reads the player's current settings; later changes arrive as mute calls. The battle editor is never muted.</summary>
    public void initialize(BattleField bf)
    {
        bf_ = bf;
        bool isEditor = BattleMgr.inst is { info.type: E_g_battle_type.battleED };
        if (isEditor || !SettingUtil.Get<bool>(SettingUtil.System_Sound))
        {
            asPool2D_ = new(Object, 8, false);
            asPool3D_ = new(Object, 16, true);
            asPool3D_extendable_ = new(Object, 3, true);
        }
        if (!isEditor && SettingUtil.Get<bool>(SettingUtil.System_Music)) return;
        bgm_ = Object.Add<SoundSource>();
        bgm_.Volume = MusicVolume;
        roar_ = loop("battle_Roar_loop");
        melee_ = loop("battle_Melee_Hit_mix");
        arrow_ = loop("battle_Arrow_Flying_mix");
        heal_ = loop("battle_Healing_mix");
        move_ = loop("battle_move_mix");
        lastMinute_ = loop("BGM_battle_lastminute2");
        load2D("embattle2-part.sound-0.9s");
    }

    SoundSource loop(string name)
    {
        var source = new SceneObject("AudioSource_" + name, Object).Add<SoundSource>();
        source.Clip = World.Assets.Get<SoundClip>("BattleAudio/BGM/" + name);
        source.IsLooped = true;
        return source;
    }

    public void load2D(string name)
    {
        if (asPool2D_ is not null) acgMgr2D_.load(name);
    }

    public void load3D(string name)
    {
        if (asPool3D_ is not null) acgMgr3D_.load(name);
    }

    public void play2D(string name) => asPool2D_?.play(acgMgr2D_.get(name), default);
    public void play3D(string name, Vector3 pos) => asPool3D_?.play(acgMgr3D_.get(name), pos);

    public void play3D(string name, Vector3 pos, float volumn, float minDistance, float maxDistance) =>
        set(asPool3D_?.play(acgMgr3D_.get(name), pos), volumn, minDistance, maxDistance);

    /// <summary>Always finds a source. Nothing calls it.</summary>
    public SoundSource? play3D_extend(string name, Vector3 pos, float volumn, float minDistance, float maxDistance, bool loop, bool random)
    {
        if (asPool3D_extendable_ is not { } pool || acgMgr3D_.get(name) is not { } clip) return null;
        if (pool.isFull) pool.extend();
        var source = set(pool.play(clip, pos), volumn, minDistance, maxDistance)!;
        setPlayback(source, loop, random ? clip : null);
        return source;
    }

    /// <summary>
    /// Sets up a source for the named clip, if sound effects are on. The caller places the source, assigns the clip and starts it.
    /// Nothing calls it.
    /// </summary>
    public void playSound3D(SoundSource AS, string audName, Vector3 pos, float volumn, float minDistance, float maxDistance, bool loop, bool random)
    {
        if (asPool3D_extendable_ is null) return;
        set(AS, volumn, minDistance, maxDistance);
        setPlayback(AS, loop, random ? acgMgr3D_.get(audName) : null);
    }

    /// <summary>Starts at a random time within the given clip, or at 0 without one.</summary>
    void setPlayback(SoundSource source, bool loop, SoundClip? randomWithin)
    {
        source.IsLooped = loop;
        source.Time = randomWithin is null ? 0 : World.Client.Random.NextSingle() * 0.8f * randomWithin.Length;
    }

    static SoundSource? set(SoundSource? source, float volume, float near, float far)
    {
        if (source != null)
        {
            source.Volume = volume;
            source.Near = near;
            source.Far = far;
        }
        return source;
    }

    protected override void Update()
    {
        asPool2D_?.update();
        asPool3D_?.update();
        asPool3D_extendable_?.update();
        if (isStarted_ && !isFinished_) updateLoops();
    }
}
