namespace Banners;

/// <summary>The red dots of the seven days: one for the town's button, one for each day, and one for each tab of a day.</summary>
public sealed class SevenDayActivitiesHint : HintSystem, IAutoCheckHintSystem
{
    public readonly Dictionary<byte, HintSystem> dic_Labels_Day = [], dic_halfPrice = [];

    /// <summary>By the combined index of day and label.</summary>
    public readonly Dictionary<ulong, HintSystem> dic_Labels_TaskArea = [];

    public SevenDayActivitiesHint()
    {
        SetFunction(E_g_function.sevenDayActivities, checkLock: true);
        var model = GameMgr.inst.playerState.sevenDayActivitiesState;
        foreach (var day in model.sevenDayState.Values)
        {
            var offer = new ActivityNodeHint(_ => model.IsOpen && day.day <= model.curDay && day.CanBuyDiscount() && !model.dic_halfPriceIsLook[day.day]);
            var tab = new ActivityNodeHint(static _ => false);
            tab.AddChildSystems(offer);
            foreach (var label in model.sevenDayActivityState.Values.Where(t => t.sta.day == day.day).GroupBy(t => t.sta.label))
            {
                var tasks = label.ToList();
                var area = new ActivityNodeHint(_ => tasks.Exists(static t => t.CanClaim));
                dic_Labels_TaskArea[GameMgr.combineIndex(day.day, label.Key)] = area;
                tab.AddChildSystems(area);
            }
            dic_halfPrice[day.day] = offer;
            dic_Labels_Day[day.day] = tab;
            AddChildSystems(tab);
        }
    }
}
