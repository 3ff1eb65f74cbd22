/*
 * Turns taps on a chat line into windows, dialogs and item tips. OnClickLink gets the name of the
 * tapped link and picks a target from it; a name that matches no known form leads to OpenShared,
 * which opens whatever ChatLinks reads from the LinkBytes of the message. Portrait taps and player
 * links share one handler. Targets that need an alliance go through HasAlliance first, which shows
 * the refusal itself, so its callers just stop.
 */
namespace Banners;

/// <summary>What a tap on a portrait or a link opens.</summary>
public sealed partial class UI_Chat_Msg
{
    const string PlayerLink = "PlayerId";

    /// <summary>
    /// A system line has no _msg, so a tap on it does nothing here.
    /// </summary>
    public void OnClickPlayerHeadIcon()
    {
        if (_msg is not { } msg) return;
        if (IsMine) UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player());
        else UI_PlayerInteractive.Open(this, msg.Sender, showRemoveRecent: false);
    }

    void OnClickLink(string name)
    {
        // "PlayerId=42" splits into two parts and matches the first case; the 42 is not read,
        // because the handler takes the sender from _msg. The red packet link must come without
        // '='. A name with two '=' gives three parts and ends in the default case.
        switch (name.Split('='))
        {
            case [PlayerLink, _]: OnClickPlayerHeadIcon(); break;
            case [HyperTextUtil.RedPacketLink]:
                if (HasAlliance()) UIWindowMgr.open("UI_AllianceRedPacket");
                break;
            // A number that doesn't fit a uint, such as "x", fails the guard and falls through to
            // the default case.
            case [HyperTextUtil.BossTeamLink, var number] when uint.TryParse(number, out uint team): JoinBossTeam(team); break;
            // Null, for a line without _msg, matches no case in OpenShared, so nothing opens.
            default: OpenShared(_msg is { } msg ? ChatLinks.Read(msg.LinkBytes) : null); break;
        }
    }

    static bool HasAlliance()
    {
        if (GameMgr.inst.playerState.allianceState is not null) return true;
        UIDlgMgr.showMessage("ui_chat_msg_error");
        return false;
    }

    void JoinBossTeam(uint team)
    {
        if (BattleMgr.inst != null)
        {
            UIDlgMgr.showMessage("ui_failTips_cannotusewhenbattle");
            return;
        }
        if (!HasAlliance()) return;
        var boss = GameMgr.inst.playerState.allianceBossState;
        // A refusal is put into the message key by its enum name, so renaming a member of
        // E_CanTeamJoin also changes the key that is looked up. Otherwise both callbacks of
        // teamJoin are brought to the one shape that Request takes: the first drops its argument
        // and answers with a fixed code, the second passes its cs_error on.
        if (boss.canTeamJoin(team) is not AllianceBossState.E_CanTeamJoin.OK and var reason) UIDlgMgr.showMessage("E_CanTeamJoin_" + reason);
        else this.Request((Action<cs_error> answer) => boss.teamJoin(team, _ => answer(cs_error.invalid_xxx), answer), EnterBossRoom);
    }

    /// <summary>A chat panel left open below the lobby could not be raised above it by the lobby's chat button.</summary>
    static void EnterBossRoom()
    {
        Client.Current.Find<IGroupChat>()?.Hide();
        UIWindowMgr.open("UI_AllianceBossTeam");
    }

    void OpenShared(IComItemInfo? thing)
    {
        switch (thing)
        {
            // The guarded case of a type has to stand before its plain case, which would otherwise
            // take every value of that type.
            case HeroState { isNormal: true } hero:
                UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(hero, UI_HeroDetails_Data.HeroDetailsTab.Stat, true));
                break;
            case HeroState hero: ShowTip(E_g_reward_type.hero, hero.hero_id, showTrace: true); break;
            case ItemState item: ShowTip(E_g_reward_type.item, item.id, showTrace: false); break;
            case HeroEquipState equip: UIWindowMgr.open("UI_HeroEquipmentDetails", new UI_HeroEquipmentDetails_EquipData(equip, true)); break;
            case HeroMagicWeaponState treasure when GameMgr.inst.g_hero_magic_weapon_k[treasure.id].type == (byte)E_g_hero_magic_weapon_type.exp:
                ShowTip(E_g_reward_type.hero_magic_weapon, treasure.id, showTrace: false);
                break;
            case HeroMagicWeaponState treasure: UIWindowMgr.open("UI_HeroEquipmentDetails", new UI_HeroEquipmentDetails_TreasureData(treasure, true)); break;
        }
    }

    void ShowTip(E_g_reward_type type, ushort id, bool showTrace) =>
        UIWindowMgr.showTips("UITips_Item", Content.Object.Position, new UITips_Item_Data(type, id, showTrace));
}
