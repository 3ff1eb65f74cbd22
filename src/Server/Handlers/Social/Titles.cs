namespace Banners.Server;

static class Titles
{
    /// <summary>Toggles whether the title is equipped.</summary>
    [HandlesRequest(cs_request_type.title_equip)]
    static void Show(Player player, cs_uint16 id)
    {
        Refusal.Unless(player.Model().titleState.get(id.value)?.canEquip is Title.E_CanEquip.OK);
        var title = player.State.titles.Find(t => t.id == id.value)!;
        title.status = title.status is cs_title_status.player_on ? cs_title_status.player_off : cs_title_status.player_on;
    }
}
