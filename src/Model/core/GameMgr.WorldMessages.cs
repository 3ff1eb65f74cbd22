namespace Banners;

public partial class GameMgr
{
    /// <summary>Delays announcements of draws, so that they do not spoil the result for the player who drew.</summary>
    const float DrawDelay = 30;

    /// <summary>Shows a server-wide message in the marquee or as a barrage, and always in the chat.</summary>
    void worldMessage(cs_world_msg msg)
    {
        if (!ui.isReady) return;
        switch (msg.type)
        {
            case cs_worldMsg_type.draw:
                ui.addWorldMessage(msg, DrawDelay);
                break;
            case cs_worldMsg_type.lucky_round:
                playerState.LuckRoundActivity?.AddRandRecord(msg);
                ui.addWorldMessage(luckyRound(msg), 0);
                break;
            case cs_worldMsg_type.player:
                ui.receiveBarrage(msg);
                break;
            default:
                ui.addWorldMessage(msg, 0);
                break;
        }
        playerState.SocialState.ReceiveWorldMsg(msg);
    }

    /// <summary>The text of a server-wide message. One key lists any number of names.</summary>
    public static string GenerateMsgContent(cs_world_msg msg)
    {
        if (!msg.need_parse) return msg.content;
        string[] values = [.. msg.values.Select(v => v.need_parse ? StringUtil.ToLocal(v.value) : v.value)];
        return StringUtil.ToLocal(msg.content, msg.content is "ui_worldMsg_worldBoss_lucky" ? [StringUtil.JoinNames(values)] : values);
    }

    /// <summary>Converts the winner and the prize's type, id and count into two texts: the name and the coloured prize.</summary>
    static cs_world_msg luckyRound(cs_world_msg msg)
    {
        byte type = byte.Parse(msg.values[1].value);
        ushort id = ushort.Parse(msg.values[2].value);
        uint count = uint.Parse(msg.values[3].value);
        string prize = StringUtil.ToColor(StringUtil.ToLocal(RwdUtil.GetName(type, id)), RwdUtil.GetRarity(type, id));
        return new()
        {
            type = msg.type,
            content = msg.content,
            need_parse = msg.need_parse,
            values = [new() { value = HyperTextUtil.Sanitize(msg.values[0].value) }, new() { value = count > 1 ? $"{prize}X{count}" : prize }],
        };
    }
}
