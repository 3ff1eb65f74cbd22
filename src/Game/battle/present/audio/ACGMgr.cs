/*
 * Gathers a sound's variants under one folder prefix in load, after which get hands them out in
 * turn from the group stored for that name.
 */
namespace Banners;

/// <summary>Cache of a folder's sounds by name. A sound may have up to nine variants, played in turn.</summary>
sealed class ACGMgr(string path)
{
    const int Versions = 8;

    readonly Dictionary<string, AudioClipGroup> groups_ = [];

    sealed class AudioClipGroup(List<SoundClip> clips)
    {
        int curId_;

        /// <summary>
        /// Reading this moves the turn on: with three clips, reads give indexes 0, 1, 2, then 0
        /// again.
        /// </summary>
        public SoundClip? clip
        {
            get
            {
                if (clips.Count == 0) return null;
                var next = clips[curId_];
                curId_ = (curId_ + 1) % clips.Count;
                return next;
            }
        }
    }

    public void load(string name)
    {
        if (groups_.ContainsKey(name)) return;
        var assets = World.Current.Assets;
        List<SoundClip> clips = [];
        if (assets.Find<SoundClip>(path + name) is { } plain) clips.Add(plain);
        // Numbering must have no gap: with name1 and name3 present but name2 absent, only name1 is
        // added.
        for (int i = 1; i <= Versions && assets.Find<SoundClip>(path + name + i) is { } version; i++) clips.Add(version);
        if (clips.Count == 0) BattleDebug.error($"AudioClipGroup ({path + name}) Count zero");
        // An empty group is stored too, so a repeated load returns early and get gives null
        // without logging.
        groups_[name] = new(clips);
    }

    public SoundClip? get(string name)
    {
        if (groups_.TryGetValue(name, out var group)) return group.clip;
        BattleDebug.log(name + " 没有load直接使用声音");
        return null;
    }
}
