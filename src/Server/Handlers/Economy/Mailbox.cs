namespace Banners.Server;

/// <summary>Player mail. Global mail is copied into each mailbox.</summary>
static class Mailbox
{
    /// <summary>Sends a mail to a player. Title and content are text keys; the values fill the content's placeholders.</summary>
    public static void Send(Player to, E_g_mail_type type, string title, string content, cs_rewards? rewards = null, params cs_mail_value[] values) =>
        to.State.mails.mails.Add(Compose(to, type, title, content, rewards, values));

    static cs_mail Compose(Player to, E_g_mail_type type, string title, string content, cs_rewards? rewards, params cs_mail_value[] values) => new()
    {
        guid = to.NewGuid(), type = (byte)type, addressor = "mail_sender", title = title, content = content, is_loc = true, ts = to.Server.Now,
        accessory = rewards ?? new(), values = [.. values], end_timer = to.TimerFor(SecondsPerMonth),
    };

    const int SecondsPerMonth = 30 * 24 * 3600;

    /// <summary>The welcome is the same for everybody, so it is a global mail.</summary>
    const ulong WelcomeGuid = 1;

    [On(PlayerEvent.Created)]
    static void Welcome(Player player)
    {
        var mail = Compose(player, E_g_mail_type.init, "mail_welcome_title", "mail_welcome_content",
            RwdUtil.RwdId2CSRwds((uint)player.Setting(E_g_global_var.init_mail_rewards_id)));
        mail.global_mail_guid = WelcomeGuid;
        player.State.mails.mails.Add(mail);
    }

    /// <summary>What an expired mail still holds is handed over: it may be a refund, and the player has been away all the time.</summary>
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void RemoveExpired(Player player)
    {
        foreach (var mail in player.State.mails.mails.FindAll(m => player.IsOver(m.end_timer)))
        {
            player.State.mails.mails.Remove(mail);
            player.GrantOrMail(mail.accessory);
        }
    }

    [HandlesRequest(cs_request_type.read_mail)]
    static void Read(Player player, cs_ulong id) => Read(FindPersonal(player, id));

    [HandlesRequest(cs_request_type.read_global_mail)]
    static void ReadGlobal(Player player, cs_ulong id) => Read(FindGlobal(player, id));

    static void Read(cs_mail mail)
    {
        Refusal.If(mail.read);
        mail.read = true;
    }

    [HandlesRequest(cs_request_type.get_all_mail_accessory)]
    static cs_rewards Take(Player player, cs_ulong id) => Take(player, FindPersonal(player, id));

    [HandlesRequest(cs_request_type.get_global_accessories)]
    static cs_rewards TakeGlobal(Player player, cs_ulong id) => Take(player, FindGlobal(player, id));

    static cs_rewards Take(Player player, cs_mail mail)
    {
        Refusal.If(RwdUtil.IsEmpty(mail.accessory));
        var taken = player.Grant(mail.accessory);
        mail.accessory = new();
        mail.get_accessorys = true;
        return taken;
    }

    [HandlesRequest(cs_request_type.get_all_mail)]
    static cs_rewards TakeAll(Player player)
    {
        var full = player.State.mails.mails.FindAll(mail => !RwdUtil.IsEmpty(mail.accessory));
        Refusal.If(full.Count == 0);
        var taken = new List<cs_rewards>();
        foreach (var mail in full)
            if (player.CanStore(mail.accessory)) taken.Add(Take(player, mail));
        Refusal.If(taken.Count == 0, cs_error.bags_full);
        return RwdUtil.CombineCSRewards([.. taken]);
    }

    [HandlesRequest(cs_request_type.delete_mail)]
    static void Delete(Player player, cs_ulong id) => Delete(player, FindPersonal(player, id));

    [HandlesRequest(cs_request_type.delete_global_mail)]
    static void DeleteGlobal(Player player, cs_ulong id) => Delete(player, FindGlobal(player, id));

    static void Delete(Player player, cs_mail mail)
    {
        Refusal.Unless(RwdUtil.IsEmpty(mail.accessory));
        player.State.mails.mails.Remove(mail);
    }

    static cs_mail FindPersonal(Player player, cs_ulong id) => Find(player, m => m.global_mail_guid == 0 && m.guid == id.ul);

    static cs_mail FindGlobal(Player player, cs_ulong id) => Find(player, m => m.global_mail_guid != 0 && m.global_mail_guid == id.ul);

    static cs_mail Find(Player player, Predicate<cs_mail> isWanted)
    {
        var mail = player.State.mails.mails.Find(isWanted);
        Refusal.If(mail is null || player.IsOver(mail.end_timer), cs_error.mail_timeout);
        return mail;
    }
}
