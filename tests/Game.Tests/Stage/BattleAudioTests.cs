/*
 * Runs whole battles in a StageWorld and judges the audio by which SoundSource objects are
 * playing, at what volume and how far from the listener. Each test prepares a setup, begins the
 * battle and advances it by time or until a condition holds. Source finds a source by its object
 * name, so those names are part of what is tested. Dispose closes each test with the stage's own
 * check for errors.
 */
namespace Banners.Stage;

/// <summary>Battle audio, checked through the playing sources.</summary>
public sealed class BattleAudioTests : IDisposable
{
    readonly StageWorld stage_ = new();

    BattleAudioMgr Audio => stage_.Battle.audMgr!;

    /// <summary>
    /// Single throws when no source or more than one has the name, so ask for it once the sound has
    /// been created.
    /// </summary>
    SoundSource Source(string name) => stage_.World.Scenes.FindAll<SoundSource>().Single(s => s.Object.Name == "AudioSource_" + name);
    bool IsHeard(string name) => Source(name).IsPlaying;

    public void Dispose()
    {
        stage_.AssertClean();
        stage_.Dispose();
    }

    [Fact]
    public void Ambient_sound_follows_the_legions_and_music_follows_the_battle_time()
    {
        var setup = stage_.Setup();
        // A short battle brings the last ten seconds, and with them the final music, within reach.
        setup.duration = 30;
        stage_.Begin(setup);
        stage_.Run(1);
        Assert.False(IsHeard("battle_Roar_loop") || IsHeard("battle_move_mix"));
        stage_.RunUntil(() => stage_.Battle.frameId > 8);
        Assert.True(IsHeard("battle_Roar_loop") && IsHeard("battle_move_mix"));
        Assert.False(IsHeard("battle_Melee_Hit_mix"));
        // The hit sound waits for a melee legion that really attacks; being on the march is not
        // enough.
        stage_.RunUntil(() => stage_.Battle.legions.Any(l => l.isMelee() && l.isAttacking()));
        stage_.Run(0.1);
        Assert.True(IsHeard("battle_Melee_Hit_mix"));

        Audio.MuteAllGameBGM(true);
        // Muting twice and unmuting once must bring the sound back: the calls are not counted, and
        // the second must not take the muted volume for the one to restore.
        Audio.MuteAllGameBGM(true);
        Assert.False(IsHeard("BGM_battle_lastminute2"));
        // The cast cuts off the fraction, so 10.0 seconds left does not pass and 9.9 does.
        stage_.RunUntil(() => (int)stage_.Battle.timeLeft < 10);
        Assert.True(IsHeard("BGM_battle_lastminute2"));
        // The music starts while muted, so it plays at volume 0 and gets its 0.25 from the unmute.
        Assert.Equal(0, Source("BGM_battle_lastminute2").Volume);
        Audio.MuteAllGameBGM(false);
        Assert.Equal((0.25f, 1f), (Source("BGM_battle_lastminute2").Volume, Source("battle_Roar_loop").Volume));

        stage_.RunUntil(() => stage_.Result is not null);
        Assert.DoesNotContain(stage_.World.Scenes.FindAll<SoundSource>(), s => s.IsPlaying && s.Object.Name.Contains("_mix", StringComparison.Ordinal));
    }

    [Fact]
    public void Legions_are_near_enough_to_be_heard()
    {
        stage_.Begin(stage_.Setup());
        stage_.RunUntil(() => stage_.Battle.frameId > 8);
        stage_.Run(3);
        var hoofs = stage_.World.Scenes.FindAll<SoundSource>().Where(s => s.IsPositional && s.IsPlaying).ToList();
        Assert.NotEmpty(hoofs);
        // Keeps a tenth of the range in reserve: with a Far of 100, a source may be at most 90
        // away.
        Assert.All(hoofs, s => Assert.InRange(Vector3.Distance(s.Object.Position, stage_.World.Sounds.Listener!.Object.Position), 0, 0.9f * s.Far));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Drums_and_war_cries_obey_the_sound_setting(bool isOn)
    {
        // The setting is stored inverted: true silences the sounds.
        SettingUtil.Set(SettingUtil.System_Sound, !isOn);
        var setup = stage_.Setup();
        // Guards the battle data, so that missing hoofs are not blamed on the setting.
        Assert.Contains(setup.off_player.legions, l => (E_g_profession)l.prof is E_g_profession.rider);
        stage_.Begin(setup);
        HashSet<string> heard = [];
        // Samples 80 times over 8 seconds, because a short sound could be over by the end.
        for (int i = 0; i < 80; i++)
        {
            stage_.Run(0.1);
            heard.UnionWith(stage_.World.Scenes.FindAll<SoundSource>().Where(s => s.IsPlaying).Select(s => s.Object.Name));
        }
        Assert.Equal(isOn ? ["Cry", "Drum", "Horses"] : [], heard.Intersect(["Cry", "Drum", "Horses"]).Order());
    }

    [Fact]
    public void Sound_variants_alternate_and_a_full_pool_drops_new_sounds()
    {
        stage_.Begin(stage_.Setup());
        Audio.load2D("charge");
        List<string> heard = [];
        for (int i = 0; i < 12; i++)
        {
            var before = Playing();
            Audio.play2D("charge");
            heard.AddRange(Playing().Except(before).Select(s => s.Clip!.Name[^1..]));
        }
        // The last letter tells the variant: "e" ends plain "charge", the others end in 1 and 2.
        // Of twelve calls eight are heard; the last four start nothing.
        Assert.Equal(["e", "1", "2", "e", "1", "2", "e", "1"], heard);

        // Builds an array at once, so the snapshot taken before a call does not change with it.
        SoundSource[] Playing() =>
            [.. stage_.World.Scenes.FindAll<SoundSource>().Where(s => s.IsPlaying && s.Clip!.Name.Contains("charge", StringComparison.Ordinal))];
    }
}
