/*
 * Wraps the current record of one mail and adds the client's checks and server requests for it.
 * Most properties read straight through to the record, so update only has to swap it for later
 * reads to show the new state; timestamp and timer are built once, from the first record. Personal
 * mail is addressed by guid and global mail by global_mail_guid, and each request method accepts
 * only one of the two kinds.
 */
namespace Banners;

/// <summary>A personal or global mail.</summary>
public sealed class Mail(cs_mail m, PlayerState ps)
{
    public Action<Mail> eventUpdateMail = delegate { };

    public enum E_CanRead { OK, AlreadyRead }
    public enum E_CanGetAccessory { OK, NotHaveAccessory, AlreadyGet }
    public enum E_CanDelete { OK, HasAccessories }

    public ulong mailId => m.guid;
    public ulong globalMailGuid => m.global_mail_guid;
    public bool isGloblal => globalMailGuid != 0;
    public string addressor => m.addressor;
    public byte type => m.type;
    public string title => m.title;
    public string content => m.content;
    public bool isLoc => m.is_loc;
    public List<cs_mail_value> values => m.values;
    public ServerTimeStamp timestamp { get; } = new(ps, m.ts);
    public ServerTimer timer { get; } = new(ps, m.end_timer);
    public bool isRead => m.read;

    /// <summary>The attachments. The server clears them once they are claimed.</summary>
    public cs_rewards accessorys => m.accessory;
    /// <summary>
    /// The claim and delete checks all rest on this. A claimed mail and one that came without
    /// attachments look the same here, since both have empty rewards.
    /// </summary>
    public bool isHave => !RwdUtil.IsEmpty(accessorys);
    public bool isGet_accessorys => !isHave; // Nothing reads it.
    public bool canGetRwd => isHave;

    public E_CanRead canRead => isRead ? E_CanRead.AlreadyRead : E_CanRead.OK; // Nothing reads it.
    public E_CanGetAccessory canGetAccessory => isHave ? E_CanGetAccessory.OK : E_CanGetAccessory.NotHaveAccessory;
    public E_CanDelete canDelete => isHave ? E_CanDelete.HasAccessories : E_CanDelete.OK;

    /// <summary>
    /// Swaps the record before raising the event, so handlers already read the new state from the
    /// mail they are given.
    /// </summary>
    public void update(cs_mail record)
    {
        m = record;
        eventUpdateMail(this);
    }

    // Personal and global mail use different requests.
    public void setRead(Action<cs_error> cb) => GameMgr.inst.netRequestIf(!isGloblal && !isRead, cs_request_type.read_mail, Id(mailId), cb);

    public void readGlobalMail(Action<cs_error> cb) =>
        GameMgr.inst.netRequestIf(isGloblal && !isRead, cs_request_type.read_global_mail, Id(globalMailGuid), cb);

    public void getAllAccessory(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(!isGloblal && canGetAccessory is E_CanGetAccessory.OK, cs_request_type.get_all_mail_accessory, Id(mailId), cb);

    public void getGlobalMailAccessories(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(isGloblal && canGetAccessory is E_CanGetAccessory.OK, cs_request_type.get_global_accessories, Id(globalMailGuid), cb);

    /// <summary>
    /// Mail that still holds attachments cannot be deleted; they must be claimed first, and the
    /// emptied record must have arrived through update.
    /// </summary>
    public void delete(Action<bool> cb) => GameMgr.inst.netRequestIf(!isGloblal && !isHave, cs_request_type.delete_mail, Id(mailId), cb);

    public void deleteGlobalMail(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(isGloblal && !isHave, cs_request_type.delete_global_mail, Id(globalMailGuid), cb);

    static cs_ulong Id(ulong id) => new() { ul = id };
}
