namespace Banners;

/// <summary>What the server tells of the alliance. News of what is not there is passed over.</summary>
public sealed partial class AllianceState
{
    public Action<AllianceState> eventInfoUpdate = delegate { };
    public Action<AllianceMember> eventMemberJoin = delegate { };
    public Action<AllianceMember> eventMemberLeave = delegate { };

    /// <summary>Any member's record has changed, not only the president's.</summary>
    public Action<AllianceMember> eventChiefUpdate = delegate { };
    public Action<cs_alliance_req> eventRequestNew = delegate { };
    public Action<cs_alliance_req> eventRequestDelete = delegate { };
    public Action<cs_alliance_red_packet> eventRedPacketAdd = delegate { };
    public Action<cs_alliance_red_packet> eventRedPacketUpdate = delegate { };
    public Action<cs_alliance_red_packet> eventRedPacketDelete = delegate { };
    public Action<cs_alliance_building> eventBuildingUpdate = delegate { };
    public Action<cs_alliance_wishing> eventWishingAdd = delegate { };
    public Action<cs_alliance_wishing> eventWishingUpdate = delegate { };
    public Action<cs_alliance_wishing> eventWishingDelete = delegate { };
    public Action<cs_alliance_log> eventLogAdd = delegate { };
    public Action eventTaskBoxUpdate = delegate { };

    public void updateInfo(cs_alliance_info info)
    {
        (this.info, refTimer) = (info, new(ps_, info.timer));
        eventInfoUpdate(this);
    }

    public void memberJoin(cs_alliance_mb s)
    {
        members.Add(new(ps_, s));
        eventMemberJoin(members[^1]);
    }

    public void memberLeave(cs_alliance_mb s)
    {
        if (findMember(s.player_id.id) is not { } member) return;
        members.Remove(member);
        eventMemberLeave(member);
    }

    public void memberUpdate(cs_alliance_mb s)
    {
        if (findMember(s.player_id.id) is not { } member) return;
        member.update(s);
        if (IsChief(member)) chief = member;
        eventChiefUpdate(member);
    }

    public void requestNew(cs_alliance_req s) => Add(requests, s, eventRequestNew);
    public void requestDelete(cs_alliance_req s) => Remove(requests, r => r.guid == s.guid, eventRequestDelete);

    public void redPacketAdd(cs_alliance_red_packet s) => Add(redPackets, s, eventRedPacketAdd);
    public void redPacketUpdate(cs_alliance_red_packet s) => Replace(redPackets, s, p => p.guid == s.guid, eventRedPacketUpdate);
    public void redPacketDelete(cs_uint32 guid) => Remove(redPackets, p => p.guid == guid.value, eventRedPacketDelete);

    public void buildingUpdate(cs_alliance_building s) => Replace(buildings, s, b => b.building_id == s.building_id, eventBuildingUpdate);

    public void wishingAdd(cs_alliance_wishing s) => Add(wishingList, s, eventWishingAdd);
    public void wishingUpdate(cs_alliance_wishing s) => Replace(wishingList, s, w => w.guid == s.guid, eventWishingUpdate);
    public void wishingDelete(cs_uint32 guid) => Remove(wishingList, w => w.guid == guid.value, eventWishingDelete);

    public void logAdd(cs_alliance_log s) => Add(logs, s, eventLogAdd);

    public void taskUpdate(cs_alliance_task s) => Replace(tasks, s, t => t.task_id == s.task_id, _ => eventTaskBoxUpdate());

    static void Add<T>(List<T> list, T entry, Action<T> tell)
    {
        list.Add(entry);
        tell(entry);
    }

    static void Replace<T>(List<T> list, T entry, Predicate<T> isSame, Action<T> tell)
    {
        if (list.Replace(entry, isSame)) tell(entry);
    }

    static void Remove<T>(List<T> list, Predicate<T> isIt, Action<T> tell) where T : class
    {
        if (list.Find(isIt) is { } entry && list.Remove(entry)) tell(entry);
    }
}
