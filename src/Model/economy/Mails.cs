namespace Banners;

/// <summary>The mailbox.</summary>
public sealed class Mails
{
    readonly PlayerState ps_;

    public Action<Mail> eventNewMail = delegate { };
    public Action<Mail> eventDeleteMails = delegate { };

    public enum E_CanGetAllAccessory { OK, NotHaveAccessory }

    public Mails(PlayerState ps, cs_mails s)
    {
        ps_ = ps;
        foreach (var m in s.mails)
            if (m.global_mail_guid != 0) globalMails[m.global_mail_guid] = new Mail(m, ps);
            else mails[m.guid] = new Mail(m, ps);
    }

    /// <summary>Personal mail.</summary>
    public OrderedDictionary<ulong, Mail> mails { get; } = [];

    /// <summary>Global mail, sent to all players.</summary>
    public OrderedDictionary<ulong, Mail> globalMails { get; } = [];

    IEnumerable<Mail> All => mails.Values.Concat(globalMails.Values);

    public void newMail(cs_mail m) => eventNewMail(mails[m.guid] = new Mail(m, ps_));

    public void updateMail(cs_mail m) => mails.GetValueOrDefault(m.guid)?.update(m);

    public void deleteMails(cs_ulong id) => Delete(mails, id.ul);

    public void newGlobalMail(cs_mail m) => eventNewMail(globalMails[m.global_mail_guid] = new Mail(m, ps_));

    public void updateGlobalMail(cs_mail m) => globalMails.GetValueOrDefault(m.global_mail_guid)?.update(m);

    public void deleteGlobalMail(cs_ulong id) => Delete(globalMails, id.ul);

    void Delete(OrderedDictionary<ulong, Mail> from, ulong id)
    {
        if (from.Remove(id, out var mail)) eventDeleteMails(mail);
    }

    public E_CanGetAllAccessory canGetAllAccessory =>
        All.Any(m => m.isHave) ? E_CanGetAllAccessory.OK : E_CanGetAllAccessory.NotHaveAccessory;

    /// <summary>Claims all attachments for which there is room.</summary>
    public void getAllMail(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(canGetAllAccessory is E_CanGetAllAccessory.OK, cs_request_type.get_all_mail, null, cb);

    /// <summary>Whether there is unread personal mail; global mail is ignored. Nothing reads it.</summary>
    public bool isHaveMail => mails.Values.Any(m => !m.isRead);

    public int countUnreadMail => All.Count(m => !m.isRead); // Nothing reads it.

    /// <summary>The number of mails with an attached item, resource, hero or outfit piece. Nothing reads it.</summary>
    public int NotReceive =>
        All.Count(m => m.isHave && m.accessorys is { items.Count: > 0 } or { resources.Count: > 0 } or { heros.Count: > 0 } or { equipments.Count: > 0 });
}
