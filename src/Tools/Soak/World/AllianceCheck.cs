using Banners.Server;

namespace Banners.Tools;

/// <summary>The bots keep their alliances alive: solvent, growing, with every join mode, and with room for a newcomer.</summary>
sealed class AllianceCheck : IWorldCheck
{
    int firstLevels_;
    long activity_;

    public void Prepare(Player person)
    {
        if (Membership.Of(person) is not null) return;
        var open = Membership.PeekAll(person.Server).First(a => a.State.info is { join_state: cs_to_join.can_join, need_player_level: 0 });
        Membership.Join(person, Membership.Alliance(person.Server, open.Id), E_g_alliance_rank.member);
    }

    public string? Check(Player person, int day)
    {
        var listed = person.Request<cs_alliance_list>(cs_request_type.alliance_list).alliances;
        if (listed.DistinctBy(a => a.join_state).Count() != Enum.GetValues<cs_to_join>().Length) return "no alliance offers one of the join modes";
        if (!listed.Exists(a => a is { join_state: cs_to_join.can_join, need_player_level: 0 } && a.member_num < a.member_max)) return "no alliance has room";

        var alliances = Membership.PeekAll(person.Server).Select(a => a.State).ToList();
        if (alliances.Find(a => a.info.funds < 0) is { } poor) return $"{poor.info.name} is in arrears";

        // The total, because the day's own points are 0 again when a session ends at midnight.
        long activity = Membership.Require(person).State.members.Sum(m => (long)m.active);
        if (activity <= activity_) return "no member was active since the last check";
        activity_ = activity;

        int levels = alliances.Sum(a => a.buildings.Sum(b => b.level));
        if (day == 1) firstLevels_ = levels;
        return day > 7 && levels <= firstLevels_ ? "no building has been raised" : null;
    }
}
