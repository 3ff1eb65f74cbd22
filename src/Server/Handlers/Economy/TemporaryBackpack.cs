namespace Banners.Server;

/// <summary>Taking out what waits in the temporary backpack, as far as there is room.</summary>
static class TemporaryBackpack
{
    [Answers(cs_request_type.temp_get)]
    static void Take(Player player, cs_ulong guid)
    {
        var item = player.Model().tempState.temps.Find(t => t.guid == guid.ul);
        Refusal.Unless(item?.canGet is TempItemState.E_CanGet.OK);
        Take(player, item);
    }

    static void Take(Player player, TempItemState item)
    {
        player.State.temp.items.RemoveAll(t => t.guid == item.guid);
        player.Grant(item.rewards);
    }

    [Answers(cs_request_type.temp_get_all, MayRefuse = "nothing may fit into the backpack")]
    static void TakeAll(Player player)
    {
        var temp = player.Model().tempState;
        Refusal.Unless(temp.canGetAll is TempState.E_CanGetAll.OK);
        int before = player.State.temp.items.Count;
        foreach (var item in temp.temps)
            if (player.Model().IsFullOfCSRewards(item.rewards) is PlayerState.FullType.None) Take(player, item);
        Refusal.If(player.State.temp.items.Count == before);
    }

    [Answers(cs_request_type.temp_clear)]
    static void Clear(Player player)
    {
        Refusal.Unless(player.Model().tempState.canClear is TempState.E_CanClear.OK);
        player.State.temp.items.Clear();
    }
}
