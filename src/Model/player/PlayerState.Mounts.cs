/*
 * Applies server messages about titles, mounts and riding to the player's state, and sends the
 * request that hides the mount. Titles and riding go straight to their own state objects, while a
 * mount message also recalculates the heroes' power, since it may change what the player owns.
 */
namespace Banners;

/// <summary>Titles, mounts and riding.</summary>
public sealed partial class PlayerState
{
    /// <summary>The current mount; stays set after dismounting.</summary>
    public MountState? curMount;

    public TitleState titleState { get; }
    public OrderedDictionary<ushort, MountState> mountStates { get; } = [];
    public bool isMountHide { get; private set; }
    public RidingState ridingState { get; }
    public int MountNumHad => mountStates.Values.Count(m => m.had);

    public void titleAdd(cs_title s) => titleState.add(s);

    public void titleUpdate(cs_title s) => titleState.update(s);

    public void mountUpdate(cs_mount_new s)
    {
        int before = MountNumHad;
        mountStates.GetValueOrDefault(s.mount.id)?.update(s.mount);
        UpdateAllHeroPropertyPower();
        // Only the step from 0 to 1 owned mounts opens the announcement, which is why the count is
        // taken before the update; going from 1 to 2 stays silent, as does a compound.
        if (!s.is_compound && before == 0 && MountNumHad == 1) mgr_.ui.UISceneEvent_add(UISceneEventType.mount_first, "FirstMount");
    }

    public void mountHideUpdate(cs_bool s) => isMountHide = s.b;

    public void mountHide(Action<bool> cb) => mgr_.netRequest(cs_request_type.mount_hide, null, cb);

    public void ridingUpdate(cs_riding s) => ridingState.update(s);
}
