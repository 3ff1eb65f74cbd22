/*
 * Keeps the last few whisper contacts in RecentRoles, where the end of the collection is the
 * newest. Sending or receiving a whisper calls AddRoleToRecent, which adds a contact or moves a
 * known one to the end.
 */
namespace Banners;

/// <summary>Recent whisper contacts.</summary>
public sealed partial class SocialState
{
    public const int MAXRECENTCOUNT = 5;

    /// <summary>From the oldest to the newest.</summary>
    public CollectionLAK<uint, SocialRole> RecentRoles { get; } = new();

    public Action<SocialRole> OnRecentRoleAdd = delegate { }, OnRecentRoleRemove = delegate { };

    public void AddRoleToRecent(SocialRole role, bool markCacheDirty)
    {
        if (RecentRoles.ContainsKey(role.PlayerId))
        {
            MoveRecentToFirst(role, markCacheDirty);
            return;
        }
        // The oldest contact makes room without OnRecentRoleRemove: with A to E stored, adding F
        // leaves B to F.
        if (RecentRoles.Count >= MAXRECENTCOUNT) RemoveRoleFromRecent(RecentRoles[0].Value, false, markCacheDirty);
        RecentRoles.Add(role.PlayerId, role);
        if (markCacheDirty) CacheManager.SetCacheRecentDirty();
        OnRecentRoleAdd(role);
    }

    public void MoveRecentToFirst(SocialRole role, bool markCacheDirty)
    {
        // Adding again puts the contact at the end, as the newest, and replaces the stored object
        // by the one passed in.
        RecentRoles.Remove(role.PlayerId);
        RecentRoles.Add(role.PlayerId, role);
        if (markCacheDirty) CacheManager.SetCacheRecentDirty();
    }

    public void RemoveRoleFromRecent(SocialRole role, bool triggerEvent, bool markCacheDirty)
    {
        if (!RecentRoles.Remove(role.PlayerId)) return;
        if (markCacheDirty) CacheManager.SetCacheRecentDirty();
        if (triggerEvent) OnRecentRoleRemove(role);
    }

    /// <summary>Nothing calls it.</summary>
    public void RemoveAllRecent()
    {
        while (RecentRoles.Count > 0) RemoveRoleFromRecent(RecentRoles[0].Value, true, false);
        // The removals above leave the dirty flag alone, because the cache is cleared as a whole
        // here.
        CacheManager.ClearRecentCache();
    }
}
