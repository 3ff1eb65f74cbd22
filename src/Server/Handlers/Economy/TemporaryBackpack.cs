namespace Banners.Server;

/// <summary>Claiming rewards from the temporary backpack, as far as there is room.</summary>
static class TemporaryBackpack
{
    [HandlesRequest(cs_request_type.temp_get)]
    static void Take(Player player, cs_ulong guid)
    {
        var entry = player.State.temp.items.Find(t => t.guid == guid.ul);
        Refusal.Unless(entry is { } && !player.IsOver(player.State.temp.timer) && player.TakeFromTempBackpack(entry));
    }

    [HandlesRequest(cs_request_type.temp_get_all, MayRefuse = "nothing may fit into the backpack")]
    static void TakeAll(Player player)
    {
        var temp = player.State.temp;
        Refusal.If(player.IsOver(temp.timer));
        int before = temp.items.Count;
        foreach (var entry in temp.items.ToList()) player.TakeFromTempBackpack(entry);
        Refusal.If(temp.items.Count == before);
    }

    [HandlesRequest(cs_request_type.temp_clear)]
    static void Clear(Player player)
    {
        Refusal.Unless(player.Model().tempState.canClear is TempState.E_CanClear.OK);
        player.State.temp.items.Clear();
    }
}
