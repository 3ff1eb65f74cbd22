namespace Banners;

/// <summary>A title that the player has been given.</summary>
public sealed class Title(cs_title s, PlayerState ps)
{
    g_title? stat_;

    /// <summary>Unlike in most result enums, the failure is the first member.</summary>
    public enum E_CanEquip { AlreadyMax, OK }

    public g_title stat => stat_ ??= GameMgr.inst.g_title_k.RowOrEmpty(GameMgr.combineIndex(id, index));
    public ushort id => s.id;
    public byte index => s.index;
    public cs_title_status status => s.status;
    public bool onPlayer => status is cs_title_status.player_on;
    public string name => stat.name;
    public string desc => stat.desc;
    public string icon => stat.icon;
    public uint buffId => stat.global_buff_id;
    public E_g_title_type type => (E_g_title_type)stat.type;

    public E_CanEquip canEquip =>
        onPlayer || ps.titleState.titleOnPlayerCntCurrent < ps.titleState.titleOnPlayerCntMax ? E_CanEquip.OK : E_CanEquip.AlreadyMax;

    public void update(cs_title record)
    {
        s = record;
        stat_ = null;
    }

    /// <summary>Toggles whether the title is equipped.</summary>
    public void equip(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canEquip is E_CanEquip.OK, cs_request_type.title_equip, new cs_uint16 { value = id }, cb);
}
