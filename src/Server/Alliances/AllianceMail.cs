namespace Banners.Server;

/// <summary>The mail of the alliance's features. Each has the texts "mail_NAME_title" and "mail_NAME_content".</summary>
static class AllianceMail
{
    public static void Send(Player to, E_g_mail_type type, string name, cs_rewards? rewards = null, string? argument = null, bool isKey = false) =>
        Mailbox.Send(to, type, $"mail_{name}_title", $"mail_{name}_content", rewards, new cs_mail_value { value = argument ?? "", is_loc = isKey });

    public static cs_rewards Resource(E_g_res_type type, uint amount) => RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)type, amount);
}
