/*
 * Applies server pushes to the lists and lookups that the constructor of AllianceState filled.
 * Most changes follow one pattern: find the entry by its id, change the data, then raise the
 * event, so that handlers see the new state. Updates alter the existing object instead of
 * replacing it, which keeps references held elsewhere valid, such as mine and chief. New and
 * removed entries go through the shared Add and Remove helpers.
 */
namespace Banners;

/// <summary>The pushes that keep the alliance in sync. One that names an unknown member, packet, wish or building is ignored.</summary>
public sealed partial class AllianceState
{
    public Action<AllianceState> eventInfoUpdate = delegate { };
    public Action<AllianceMember> eventMemberJoin = delegate { };
    public Action<AllianceMember> eventMemberLeave = delegate { };

    /// <summary>Any member's record has changed, not only the president's.</summary>
    public Action<AllianceMember> eventChiefUpdate = delegate { };
    public Action<AllianceRequest> eventRequestNew = delegate { };
    public Action<AllianceRequest> eventRequestDelete = delegate { };
    public Action<AllianceRedPacket> eventRedPacketAdd = delegate { };
    public Action<AllianceRedPacket> eventRedPacketDelete = delegate { };
    public Action<AllianceWishing> eventWishingAdd = delegate { };
    public Action<AllianceWishing> eventWishingDelete = delegate { };
    public Action<AllianceLog> eventLogAdd = delegate { };
    public Action eventTaskBoxUpdate = delegate { };

    /// <summary>
    /// Replaces the whole info record, so name, funds, level and task round change together; the
    /// timer is rebuilt before the event for the same reason.
    /// </summary>
    public void updateInfo(cs_alliance_info info)
    {
        info_ = info;
        refTimer = new(ps_, info.timer);
        eventInfoUpdate(this);
    }

    public void memberJoin(cs_alliance_mb s) => Add(members, new(ps_, this, s), eventMemberJoin);
    public void memberLeave(cs_alliance_mb s) => Remove(members, findMember(s.player_id.id), eventMemberLeave);

    public void memberUpdate(cs_alliance_mb s)
    {
        if (findMember(s.player_id.id) is not { } member) return;
        // Only a record with the president's rank moves chief. When the old president's demotion
        // arrives first, chief still points to that member until the successor's record comes.
        if (s.rank == (byte)E_g_alliance_rank.president) chief = member;
        member.update(s);
        eventChiefUpdate(member);
    }

    public void requestNew(cs_alliance_req s) => Add(requests, new(ps_, this, s), eventRequestNew);
    public void requestDelete(cs_alliance_req s) => Remove(requests, findRequest(s.guid), eventRequestDelete);

    public void redPacketAdd(cs_alliance_red_packet s) => Add(redPackets_, new(ps_, s), eventRedPacketAdd);
    public void redPacketUpdate(cs_alliance_red_packet s) => findRedPacket(s.guid)?.update(s);
    public void redPacketDelete(cs_uint32 guid) => Remove(redPackets_, findRedPacket(guid.value), eventRedPacketDelete);

    /// <summary>
    /// Raises no event of this class. The set of buildings is fixed at construction; a push only
    /// updates one of them.
    /// </summary>
    public void buildingUpdate(cs_alliance_building s) => findBuilding((E_g_alliance_building_type)s.building_id)?.update(s);

    public void wishingAdd(cs_alliance_wishing s) => Add(wishingList, new(ps_, s), eventWishingAdd);
    public void wishingUpdate(cs_alliance_wishing s) => findWishing(s.guid)?.update(s);
    public void wishingDelete(cs_uint32 guid) => Remove(wishingList, findWishing(guid.value), eventWishingDelete);

    public void logAdd(cs_alliance_log s) => Add(logs, new(ps_, s), eventLogAdd);

    /// <summary>
    /// Progress in a single type can complete the last round and open its chest, so the chest event
    /// follows each applied task update, after the new count is in place.
    /// </summary>
    public void taskUpdate(cs_alliance_task s)
    {
        if (!tasks.TryGetValue((E_g_alliance_task_type)s.task_id, out var task)) return;
        task.update(s);
        eventTaskBoxUpdate();
    }

    static void Add<T>(List<T> list, T entry, Action<T> added)
    {
        list.Add(entry);
        added(entry);
    }

    /// <summary>
    /// The entry is null when the lookup found nothing; the event is raised only if something was
    /// really removed.
    /// </summary>
    static void Remove<T>(List<T> list, T? entry, Action<T> removed) where T : class
    {
        if (entry is not null && list.Remove(entry)) removed(entry);
    }
}
