namespace Banners;

/// <summary>What the alliance keeps for the player: activity, salaries, task boxes, shop.</summary>
public sealed class AllianceMemberData(PlayerState ps, cs_alliance_member_data s)
{
    public Action eventUpdate = delegate { };
    public Action eventShoUpdate = delegate { };

    public cs_alliance_member_data raw => s;
    public ServerTimer shopRefTimer { get; private set; } = new(ps, s.shops.timer);

    /// <summary>Activities and their boxes lie in one list: each entry is one or the other.</summary>
    public void ActiveUpdate(cs_alliance_member_active active)
    {
        if (active.active_id == 0 == (active.box_id == 0)) return;
        s.actives.Put(active, a => a.active_id == active.active_id && a.box_id == active.box_id);
        eventUpdate();
    }

    public void SalaryUpdate(cs_alliance_member_salary salary)
    {
        s.salarys.Put(salary, x => x.type == salary.type);
        eventUpdate();
    }

    public void TaskBoxUpdate(cs_alliance_member_task_box box)
    {
        s.task_boxes.Put(box, b => b.round == box.round);
        eventUpdate();
    }

    public void UpdateShop(cs_alliance_member_shop good)
    {
        if (s.shops.shops.Replace(good, g => g.guid == good.guid)) eventUpdate();
    }

    public void RefreshShop(cs_alliance_member_shops shops)
    {
        (s.shops, shopRefTimer) = (shops, new(ps, shops.timer));
        eventShoUpdate();
    }
}
