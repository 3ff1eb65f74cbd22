namespace Banners.Server;

/// <summary>Combining fragments into heroes, equipment, treasures and mounts.</summary>
static class Compounding
{
    const byte Purple = 4, Golden = 5;

    [HandlesRequest(cs_request_type.hero_compound)]
    static void Hero(Player player, cs_uint16 piece)
    {
        var model = player.Model();
        var item = model.itemStates.GetValueOrDefault(piece.value);
        Refusal.Unless(item?.can_compound is ItemState.E_CanCompoundHero.OK && !model.IsFullHero);
        player.PayItem(piece.value, item.compoundNeedCnt);
        player.ReceiveHero(item.compoundHeroId);
    }

    [HandlesRequest(cs_request_type.hero_equip_compound)]
    static cs_rewards Equip(Player player, cs_uint16 piece)
    {
        var item = player.Model().itemStates.GetValueOrDefault(piece.value);
        Refusal.Unless(item?.canCompoundHeroEquip is ItemState.E_CanCompoundHeroEquip.OK);
        return Make(player, item.compoundHeroEquipStat!);
    }

    static cs_rewards Make(Player player, g_hero_equip equip)
    {
        player.PayItem(equip.piece_item_id, equip.piece_item_cnt);
        return player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.hero_equip, equip.id, 1));
    }

    [HandlesRequest(cs_request_type.hero_magic_weapon_compound)]
    static cs_rewards Treasure(Player player, cs_hero_magic_weapon_compound order)
    {
        Refusal.Unless(order.count > 0 && player.Model().canCompoundMagicWeapon(order.weapon_id, order.count) is PlayerState.E_CanCompoundMagicWeapon.OK);
        return Make(player, order.weapon_id, order.count);
    }

    static cs_rewards Make(Player player, ushort treasure, uint count)
    {
        foreach (var piece in player.Server.Tables.g_hero_magic_weapon_piece_k.Values)
            if (piece.weapon_id == treasure) player.PayItem(piece.piece_item_id, count);
        byte rarity = player.Server.Tables.g_hero_magic_weapon_k[treasure].rarity;
        player.Track(TrackedAction.TreasureCompound, count);
        if (rarity == Purple) player.Track(TrackedAction.PurpleTreasureCompound, count);
        if (rarity == Golden) player.Track(TrackedAction.GoldenTreasureCompound, count);
        return player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.hero_magic_weapon, treasure, count));
    }

    [HandlesRequest(cs_request_type.mount_compound)]
    static cs_rewards Mount(Player player, cs_uint16 piece)
    {
        Refusal.Unless(player.Model().itemStates.GetValueOrDefault(piece.value)?.canMountCompound is ItemState.E_CanMountCompound.OK);
        return Make(player, player.Server.Tables.g_mount_k.Values.Last(m => m.piece_item_id == piece.value));
    }

    /// <summary>The client needs the mount's source, because it only presents mounts that were won.</summary>
    static cs_rewards Make(Player player, g_mount mount)
    {
        player.PayItem(mount.piece_item_id, mount.piece_item_cnt);
        player.Push(cs_s_push_type.mount_update, new cs_mount_new { mount = { id = mount.id }, is_compound = true });
        if (mount.rarity == (byte)E_g_mount_rarity.golden) WorldMessages.AnnounceRareGain(player, cs_worldMsg_type.system, "ui_worldMsg_mount", mount.name);
        return player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.mount, mount.id, 1));
    }

    /// <summary>Combines everything that has enough fragments, as many times as possible.</summary>
    [HandlesRequest(cs_request_type.ghost_compound, MayRefuse = "the client does not check that anything finds a place")]
    static cs_rewards All(Player player)
    {
        var model = player.Model();
        var tables = player.Server.Tables;
        List<cs_rewards> made = [];
        foreach (ushort treasure in tables.g_hero_magic_weapon_k.Keys)
            while (model.getPieceItemIdL(treasure) is { Count: > 0 } pieces && pieces.Min(player.CountOf) > 0
                && player.CanStore(E_g_reward_type.hero_magic_weapon))
                made.Add(Make(player, treasure, 1));
        foreach (var mount in tables.g_mount_k.Values)
            if (Suffices(mount.piece_item_id, mount.piece_item_cnt) && !model.mountStates[mount.id].had) made.Add(Make(player, mount));
        foreach (var equip in tables.g_hero_equip_k.Values)
            while (Suffices(equip.piece_item_id, equip.piece_item_cnt) && player.CanStore(E_g_reward_type.hero_equip)) made.Add(Make(player, equip));
        Refusal.If(made.Count == 0, cs_error.bags_full);
        return RwdUtil.CombineCSRewards([.. made]);

        bool Suffices(ushort piece, uint count) => piece != 0 && count != 0 && player.CountOf(piece) >= count;
    }
}
