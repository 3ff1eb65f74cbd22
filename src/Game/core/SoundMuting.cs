/*
 * Hands a mute or unmute request to whatever can make sound at that moment. Effects and music are
 * handled separately, and MuteAllGameSound combines the two. Town and battle objects are looked up
 * in the scenes on each call and nothing is remembered, so an earlier call doesn't reach an object
 * that appears later.
 */
namespace Banners;

/// <summary>Town ambience: birds, water, the market.</summary>
public interface ITownSounds
{
    void MuteAll(bool mute, MuteType type);
}

/// <summary>The sounds of a battle, or of the formation screen before it.</summary>
public interface IBattleSounds
{
    void MuteAllGameVoice(bool mute);
    void MuteAllGameBGM(bool mute);
}

/// <summary>Mutes music and effects in all their sources: the UI, the town and the battle.</summary>
public static class SoundMuting
{
    extension(GameMgr mgr)
    {
        public void MuteAllGameSound(bool mute, MuteType type)
        {
            mgr.MuteAllGameSoundEffects(mute, type);
            mgr.MuteAllGameMusic(mute, type);
        }

        // Town ambience counts as an effect, so muting only the music leaves it audible.
        public void MuteAllGameSoundEffects(bool mute, MuteType type)
        {
            foreach (var town in All<ITownSounds>()) town.MuteAll(mute, type);
            GameMgr.MuteUISoundEffects(mute, type);
            GameMgr.MuteBattleSoundEffects(mute);
        }

        public void MuteAllGameMusic(bool mute, MuteType type)
        {
            GameMgr.MuteUIMusic(mute, type);
            GameMgr.MuteBattleMusic(mute);
        }

        public static void MuteUISoundEffects(bool mute, MuteType type)
        {
            // The UI plays effects under two play types, and both must change together or some
            // effects would ignore the setting.
            GameMgr.inst.ui.muteSound(UISoundPlayType.OneShotSound, type, mute);
            GameMgr.inst.ui.muteSound(UISoundPlayType.UniqueSound, type, mute);
        }

        public static void MuteUIMusic(bool mute, MuteType type) => GameMgr.inst.ui.muteSound(UISoundPlayType.Music, type, mute);

        // IBattleSounds takes no MuteType, so a battle can't tell on whose behalf it is muted.
        public static void MuteBattleSoundEffects(bool mute)
        {
            foreach (var battle in All<IBattleSounds>()) battle.MuteAllGameVoice(mute);
        }

        public static void MuteBattleMusic(bool mute)
        {
            foreach (var battle in All<IBattleSounds>()) battle.MuteAllGameBGM(mute);
        }
    }

    /// <summary>
    /// Searches by interface, so this code needs no reference to the town or battle classes.
    /// Without any such object, the loops above do nothing.
    /// </summary>
    static List<T> All<T>() where T : class => World.Current.Scenes.FindAll<T>();
}
