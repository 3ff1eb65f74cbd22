/*
 * Keeps the title list in step with the server's messages, and after each change recalculates hero
 * power before raising its event.
 */
namespace Banners;

/// <summary>The player's titles. Equipped titles buff the heroes.</summary>
public sealed class TitleState(List<cs_title> l, PlayerState ps_)
{
    public Action eventTitleAdd = delegate { };
    public Action eventTitleUpate = delegate { };

    public List<Title> titles { get; } = l.ConvertAll(s => new Title(s, ps_));

    public Title? get(ushort id) => titles.Find(t => t.id == id);

    public uint titleOnPlayerCntCurrent => (uint)titles.Count(t => t.onPlayer);

    /// <summary>
    /// With a base of 2 and a required VIP level of 5, VIP 4 may wear 2 titles and VIP 5 or higher
    /// 3.
    /// </summary>
    public uint titleOnPlayerCntMax => (uint)(TableUtil.GetGlobalVarInt(E_g_global_var.title_on_player_cnt_init)
        + (ps_.playerInfo.vip >= (uint)TableUtil.GetGlobalVarInt(E_g_global_var.title_on_player_cnt_update_need_vip) ? 1 : 0));

    public void add(cs_title s)
    {
        // A title granted again replaces its old entry, so get can't find an outdated one.
        titles.RemoveAll(t => t.id == s.id);
        Announce(s);
        titles.Add(new Title(s, ps_));
        ps_.UpdateAllHeroPropertyPower();
        eventTitleAdd();
    }

    public void update(cs_title s)
    {
        if (get(s.id) is not { } title) return;
        if (title.index != s.index)
        {
            // Drops announcements of this title still waiting in the queue, so that only its
            // newest index is shown.
            GameMgr.inst.ui.UISceneEvent_removeAll(e => e is { eventType: UISceneEventType.title_new, param: UI_FlyRwd_Data queued } && queued.TitleId == s.id);
            Announce(s);
        }
        title.update(s);
        ps_.UpdateAllHeroPropertyPower();
        eventTitleUpate();
    }

    static void Announce(cs_title s) => GameMgr.inst.ui.UISceneEvent_add(UISceneEventType.title_new, new UI_FlyRwd_Data(s.id, s.index));
}
