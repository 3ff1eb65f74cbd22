/*
 * Fetches ranking pages for three activities and keeps the latest power and level page with the
 * player's own entry. GetRank asks for a page if the activity is running, passes the answer to
 * updateRank and then calls back, so the callback reads the result from the properties. No
 * schedule is stored: each check looks up the activity's slot anew.
 */
namespace Banners;

/// <summary>The rankings by power, by level and of alliances. The server pays their rewards by mail.</summary>
public sealed class ActivityPowerRank(PlayerState ps)
{
    [Transient("fetched on demand")]
    public List<cs_activity_rank> PowerList { get; private set; } = [];

    [Transient("fetched on demand")]
    public List<cs_activity_rank> LevelList { get; private set; } = [];

    /// <summary>The player's own entry; null before the first answer.</summary>
    [Transient("fetched on demand")]
    public cs_activity_rank? Current_player_power_rank { get; private set; }

    /// <summary>
    /// Null until an answer for the level ranking has been stored.
    /// </summary>
    [Transient("fetched on demand")]
    public cs_activity_rank? Current_player_level_rank { get; private set; }

    // Nothing reads the next six.
    public ServerTimer? PowerTimer => ps.ActivitySlot(E_g_activity_type.power_rank).EndTimer;
    public ServerTimer? LeveleTimer => ps.ActivitySlot(E_g_activity_type.levelUp_rank).EndTimer;
    public ServerTimer? AllianceActivityTimer => ps.ActivitySlot(E_g_activity_type.anlliance_rank).EndTimer;
    public bool PowerActivityIsOpen => IsOpen(E_g_activity_type.power_rank);
    public bool LevelActivityIsOpen => IsOpen(E_g_activity_type.levelUp_rank);
    public bool AllianceActivityIsOpen => IsOpen(E_g_activity_type.anlliance_rank);

    /// <summary>
    /// The "or"s belong to the pattern and bind tighter than the "&amp;&amp;", so the running check
    /// applies to all three types. Another type gives false without a look at its slot.
    /// </summary>
    public bool IsOpen(E_g_activity_type type) =>
        type is E_g_activity_type.power_rank or E_g_activity_type.levelUp_rank or E_g_activity_type.anlliance_rank && ps.ActivitySlot(type).IsStart;

    /// <summary>After a failure the lists are as they were.</summary>
    public void GetRank(E_g_activity_type activityId, Action cb, byte page) =>
        GameMgr.inst.netRequestIf<cs_rank_activity_info>(IsOpen(activityId), cs_request_type.power_rank_activity,
            new cs_uint8_double { value1 = (byte)activityId, value2 = page }, info =>
            {
                // Stored before the callback, which gets no data of its own and isn't told whether
                // the request failed.
                if (info is not null) updateRank(info);
                cb();
            });

    public void updateRank(cs_rank_activity_info info)
    {
        // The id in the answer selects the target, not the one that was requested.
        switch ((E_g_activity_type)info.activityId)
        {
            case E_g_activity_type.power_rank:
                // A page replaces the list and isn't appended: after page 2 the entries of page 1
                // are gone, so a view that shows both must keep the first itself.
                PowerList = info.ranks;
                Current_player_power_rank = info.player_rank;
                break;
            case E_g_activity_type.levelUp_rank:
                // The level page has its own pair of properties, so fetching it leaves the power
                // page untouched.
                LevelList = info.ranks;
                Current_player_level_rank = info.player_rank;
                break;
        }
    }
}
