/*
 * Decides whether a raid is possible, fetches targets, sends raids and sweeps, and buys protection
 * time. The canRob that takes a fragment returns the first obstacle; requestPlayersList and
 * startBattle both run it and hand a refusal to their callback without sending. The other canRob
 * turns such a reason into a prompt for the player. Ownership checks rest on g_treasurePiece,
 * which is built from the tables on first use.
 */
namespace Banners;

/// <summary>Raids for treasure fragments, and the protection against other players' raids. The server resolves a raid immediately.</summary>
public sealed class RobState(PlayerState ps, cs_rob s)
{
    /// <summary>
    /// Apart from ok, notEnoutghEnergy and FunctionNotOpen, the names are the ends of text keys:
    /// noPiece shows ui_rob_message_noPiece. Renaming one changes the key that is looked up.
    /// </summary>
    public enum E_CanRob { ok, noPiece, alreadyHave, targetInvalid, notEnoutghEnergy, FunctionNotOpen, invalidBattle }
    public enum E_CanRobAnti { OK, NotEnoughRes, AboveMaxTime }

    /// <summary>Up to this rarity a treasure is always listed, and can be raided for without owning a fragment.</summary>
    const byte CommonRarity = 3;
    const int Hour = 3600;

    public Action event_update_protect = delegate { };

    /// <summary>When the protection ends; 0 without one.</summary>
    public uint ts_antiEnd { get; private set; } = s.ts_antiEnd;

    /// <summary>
    /// The end itself is excluded, so protection is over in the second when server time equals
    /// ts_antiEnd.
    /// </summary>
    public bool isProtected => ps.curServerTS < ts_antiEnd;
    public byte AntiHourMax => (byte)TableUtil.GetGlobalVarInt(E_g_global_var.rob_anti_hour_max);
    public int needEnergy => TableUtil.GetGlobalVarInt(E_g_global_var.rob_need_energy_num);

    /// <summary>The fragment items of each treasure, by fragment index.</summary>
    [field: Transient("cache")]
    public OrderedDictionary<ushort, List<g_item>> g_treasurePiece => field ??= new(
        from piece in GameMgr.inst.g_hero_magic_weapon_piece_k.Values
        orderby piece.index
        group GameMgr.inst.g_item_k[piece.piece_item_id] by piece.weapon_id into treasure
        select KeyValuePair.Create(treasure.Key, treasure.ToList()));

    /// <summary>The treasures that the player can collect: the common ones, and those of which he owns a fragment.</summary>
    public List<ushort> list_show =>
    [
        .. from id in g_treasurePiece.Keys
           let row = GameMgr.inst.g_hero_magic_weapon_k[id]
           where row.rarity <= CommonRarity && row.type != (byte)E_g_hero_magic_weapon_type.exp || g_treasurePiece[id].Exists(owns)
           orderby row.rarity, id
           select id,
    ];

    public bool owns(g_item piece) => ps.itemStates[piece.id].count > 0;

    /// <summary>
    /// True as soon as one fragment of the first listed treasure is missing, not only when all are:
    /// two owned out of three still gives true. An empty list gives false.
    /// </summary>
    public bool CheckFirstTreasurePieceNumIsZero() => list_show is [var first, ..] && !g_treasurePiece[first].TrueForAll(owns);

    public void update(cs_rob record)
    {
        ts_antiEnd = record.ts_antiEnd;
        event_update_protect();
    }

    public E_CanRob canRob(ushort MagicWeaponId, byte PieceIndex)
    {
        // General obstacles come before those of the fragment, so a player short of energy hears
        // of that even if the target is invalid.
        if (!ps.FuncIsOpen(E_g_function.rob)) return E_CanRob.FunctionNotOpen;
        if (ps.energyMgrState.pvpEnergy.energy < needEnergy) return E_CanRob.notEnoutghEnergy;
        if (!GameMgr.inst.g_hero_magic_weapon_piece_k.TryGetValue(GameMgr.combineIndex(MagicWeaponId, PieceIndex), out var row)) return E_CanRob.targetInvalid;

        var wanted = GameMgr.inst.g_item_k[row.piece_item_id];
        // Tested before rarity, so a fragment already owned is refused even if it is common.
        if (owns(wanted)) return E_CanRob.alreadyHave;
        // This goes by the rarity of the fragment item, whereas list_show goes by that of the
        // treasure. Above the common limit, the player must own another fragment of the same
        // treasure.
        return wanted.rarity <= CommonRarity || g_treasurePiece[MagicWeaponId].Exists(owns) ? E_CanRob.ok : E_CanRob.noPiece;
    }

    /// <summary>Whether the caller may go on; if not, the player is told why.</summary>
    public bool canRob(E_CanRob can)
    {
        if (can is E_CanRob.notEnoutghEnergy) ps.energyMgrState.offerPvpEnergy();
        else if (can is E_CanRob.FunctionNotOpen) FuncUtil.FunctionIsCloseTip(E_g_function.rob, false);
        else if (can is not E_CanRob.ok) GameMgr.inst.ui.showMessage("ui_rob_message_" + can);
        return can is E_CanRob.ok;
    }

    public E_CanRobAnti canRobAnti(byte antiID)
    {
        var row = GameMgr.inst.g_rob_anti_k[antiID];
        // The present end plus the bought hours may reach the maximum but not pass it. With 5
        // hours left and a maximum of 8, buying 3 is allowed and buying 4 gives AboveMaxTime. The
        // sums are taken in long, so they cannot wrap.
        if ((long)ts_antiEnd + row.time * Hour > (long)ps.curServerTS + AntiHourMax * Hour) return E_CanRobAnti.AboveMaxTime;
        // One protection item or its price is enough; real diamonds are left out here, and
        // requestBuyAndUsePropert counts them afterwards.
        return new ItemNeed(ps, row.item_id, 1).meet || CanPay(row, useDiamondReal: false) ? E_CanRobAnti.OK : E_CanRobAnti.NotEnoughRes;
    }

    bool CanPay(g_rob_anti row, bool useDiamondReal) => ps.isEnoughResource((E_g_res_type)row.price_type, row.price_value, useDiamondReal);

    public void requestPlayersList(ushort MagicWeaponId, byte PieceIndex, Action<E_CanRob, cs_rob_targetsList?> cb)
    {
        // A refusal reaches the callback before this method returns, whereas the server's answer
        // comes through the request's callback.
        if (canRob(MagicWeaponId, PieceIndex) is not E_CanRob.ok and var refusal)
        {
            cb(refusal, null);
            return;
        }
        var piece = new cs_rob_piece { magicWeaponId = MagicWeaponId, pieceIndex = PieceIndex };
        GameMgr.inst.netRequest<cs_rob_targetsList>(cs_request_type.rob_requestPlayersList, piece, (error, list) =>
        {
            // Without a list, only rob_no_piece keeps its meaning; any other error is reported as
            // targetInvalid.
            if (list is not null) cb(E_CanRob.ok, generateNpcInfo(list));
            else cb(error is cs_error.rob_no_piece ? E_CanRob.noPiece : E_CanRob.targetInvalid, null);
        });
    }

    public void startBattle(cs_rob_targetIndex targetInfo, Action<E_CanRob, cs_rob_rewards?> cb)
    {
        // Checked again because energy and fragments may have changed since the target list was
        // fetched.
        if (canRob(targetInfo.piece.magicWeaponId, targetInfo.piece.pieceIndex) is not E_CanRob.ok and var refusal) cb(refusal, null);
        else
            GameMgr.inst.netRequest<cs_rob_rewards>(cs_request_type.rob_battle, targetInfo,
                (error, rewards) =>
                    cb(error switch { cs_error.ok => E_CanRob.ok, cs_error.rob_no_piece => E_CanRob.noPiece, _ => E_CanRob.invalidBattle }, rewards));
    }

    /// <summary>
    /// The callback gets the server's own error, not an E_CanRob.
    /// </summary>
    public void sweep(cs_rob_sweep sweepInfo, Action<cs_error, cs_rewards_sweep?> cb) =>
        GameMgr.inst.netRequest(cs_request_type.rob_battle_sweep, sweepInfo, cb);

    /// <summary>Falls back to paid diamonds only when diamonds are short.</summary>
    public void requestBuyAndUsePropert(Action<bool> cb, byte antiID)
    {
        // The lookup comes first because canRobAnti indexes the table directly and needs an
        // existing row. Only NotEnoughRes gets a second chance with real diamonds; AboveMaxTime
        // stays a refusal.
        bool isAllowed = GameMgr.inst.g_rob_anti_k.TryGetValue(antiID, out var row) && canRobAnti(antiID) switch
        {
            E_CanRobAnti.OK => true,
            E_CanRobAnti.NotEnoughRes => CanPay(row, useDiamondReal: true),
            _ => false,
        };
        GameMgr.inst.netRequestIf(isAllowed, cs_request_type.rob_anti, new cs_rob_anti { type = antiID }, cb);
    }

    /// <summary>
    /// Either number being set marks a robot; with both at 0, generateNpcInfo leaves the target's
    /// data alone.
    /// </summary>
    public static bool isNpc(cs_rob_target target) => target.npc_hero_num != 0 || target.npc_hero_index != 0;

    /// <summary>The server sends only a robot's level; role, name and power are generated here.</summary>
    static cs_rob_targetsList generateNpcInfo(cs_rob_targetsList list)
    {
        var tables = GameMgr.inst;
        var random = Client.Current.Random;
        // Writes into the records of the list it was given and returns that same list. The choice
        // is random, so a robot can look different after each fetch.
        foreach (var robot in list.targets.Where(isNpc).Select(t => t.playerInfo))
        {
            var role = tables.g_role_info_k.GetAt(random.Next(tables.g_role_info_k.Count)).Value;
            robot.role_id = role.id;
            // The second part must suit the role's gender, where only zero against non-zero
            // counts: 1 and 2 match each other, 0 matches only 0.
            robot.name = randomNamePart(n => n.type == 1) + randomNamePart(n => n.type == 2 && n.gender != 0 == (role.gender != 0));
            // Adds less than a tenth and drops the fraction, so a table power of 1000 becomes 1000
            // to 1099.
            robot.power = (uint)(tables.g_robot_level_k.RowOrEmpty(robot.level).power * (1 + 0.1 * random.NextDouble()));
        }
        return list;
    }

    /// <summary>
    /// With no fitting part the result is empty text, as picking from an empty list would throw.
    /// </summary>
    static string randomNamePart(Func<g_player_name, bool> fits) =>
        GameMgr.inst.g_player_name_k.Values.Where(fits).ToList() is { Count: > 0 } parts
            ? Localization.findLocText(parts[Client.Current.Random.Next(parts.Count)].name) : "";
}
