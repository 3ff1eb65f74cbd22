using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>
/// Raids for treasure fragments. A player who holds the fragment defends it in a battle that the server fights, and loses it more often than not; a robot never
/// wins, but seldom has the fragment.
/// </summary>
static class Robbing
{
    const int MaxPlayers = 2, Targets = 5, Boxes = 3, ReportsKept = 20, Hour = 3600;
    const double PlayerDropChance = 0.7;

    /// <summary>A robot's chance to drop a common fragment; it halves with each rarity above.</summary>
    const double RobotDropChance = 0.3;

    const int CommonRarity = 3;

    sealed class RobLuck
    {
        public bool HasRobbed;
    }

    [HandlesRequest(cs_request_type.rob_requestPlayersList)]
    static cs_rob_targetsList List(Player player, cs_rob_piece piece)
    {
        ushort item = RequireRobbable(player, piece);
        var own = player.State.player_info;
        var holders = player.Server.Players.Where(p => p != player && CanBeRobbed(p, item))
            .OrderBy(p => Math.Abs(0.8 * own.power - p.Peek.State.player_info.power)).Take(2 * MaxPlayers)
            .OrderBy(_ => player.Server.Random.Next()).Take(MaxPlayers);

        var targets = holders.Select(p => new cs_rob_target { playerInfo = p.Peek.State.player_info }).ToList();
        for (byte index = 1; targets.Count < Targets; index++)
        {
            byte level = (byte)Math.Max(own.level - player.Server.Random.Next(2, 6), 1);
            targets.Add(new() { npc_hero_num = 1, npc_hero_index = index, playerInfo = new() { id = index, level = level } });
        }
        return new() { targets = targets };
    }

    /// <summary>The fragment's item, if the player may raid for it now.</summary>
    static ushort RequireRobbable(Player player, cs_rob_piece piece)
    {
        var can = player.Model().robState.canRob(piece.magicWeaponId, piece.pieceIndex);
        Refusal.Unless(can is RobState.E_CanRob.ok, can is RobState.E_CanRob.noPiece ? cs_error.rob_no_piece : cs_error.invalid_xxx);
        return player.Server.Tables.g_hero_magic_weapon_piece_k[GameMgr.combineIndex(piece.magicWeaponId, piece.pieceIndex)].piece_item_id;
    }

    static bool CanBeRobbed(Player victim, ushort item) => !IsProtected(victim) && victim.Peek.State.items.Exists(i => i.id == item);

    static bool IsProtected(Player player) => player.Peek.State.rob.ts_antiEnd > player.Server.Now;

    /// <summary>The client shows the first chest, whichever one is tapped; only that one is granted.</summary>
    [HandlesRequest(cs_request_type.rob_battle, MayRefuse = "the victim may have lost the piece or be protected")]
    static cs_rob_rewards Rob(Player player, cs_rob_targetIndex target)
    {
        var (isWon, piece) = Raid(player, target, RequireRobbable(player, target.piece));
        if (!isWon) return new();
        return new()
        {
            rewards = player.GrantOrMail(piece),
            rewards_box = [.. Enumerable.Range(0, Boxes).Select(box => box == 0 ? player.GrantOrMail(Box(player)) : new())],
        };
    }

    /// <summary>Stops early when the fragment is won or the energy is spent.</summary>
    [HandlesRequest(cs_request_type.rob_battle_sweep, MayRefuse = "the client checks nothing")]
    static cs_rewards_sweep Sweep(Player player, cs_rob_sweep order)
    {
        ushort item = RequireRobbable(player, order.target.piece);
        Refusal.Unless(IsRobot(order.target) && order.count > 0 && order.count <= player.Setting(rob_sweep_cnt));
        Refusal.Unless(player.Model().FuncIsOpen(order.count == 1 ? E_g_function.rob_sweep : E_g_function.rob_sweep_multi), cs_error.function_not_open);

        var sweep = new cs_rewards_sweep();
        while (sweep.rewards_l.Count < order.count && player.CountOf(item) == 0 && player.Energy(E_g_energy_type.pvp) >= player.Setting(rob_need_energy_num))
        {
            var piece = Raid(player, order.target, item).Piece;
            sweep.rewards_l.Add(player.GrantOrMail(RwdUtil.CombineCSRewards(piece, Rivalry.Rewards(player, rob_reward_id), Box(player))));
        }
        return sweep;
    }

    static bool IsRobot(cs_rob_targetIndex target) => target.npc_hero_num != 0 || target.npc_hero_index != 0;

    static cs_rewards Box(Player player) => Draws.Reward(Draws.From(player, player.Setting(rewards_system_id_rob_box)));

    /// <summary>One raid. It ends the raider's own protection, and his very first raid always wins the fragment.</summary>
    static (bool IsWon, cs_rewards Piece) Raid(Player robber, cs_rob_targetIndex target, ushort item)
    {
        var server = robber.Server;
        var luck = robber.Data.Feature<RobLuck>();
        robber.PayEnergy(E_g_energy_type.pvp, (uint)robber.Setting(rob_need_energy_num));
        robber.State.rob.ts_antiEnd = 0;
        robber.Track(TrackedAction.RobBattle);
        bool isLucky = !luck.HasRobbed;
        luck.HasRobbed = true;

        bool isWon = true, hasPiece;
        if (IsRobot(target))
            hasPiece = isLucky || server.Random.NextDouble() < RobotDropChance / Math.Pow(2, Math.Max(server.Tables.g_item_k[item].rarity - CommonRarity, 0));
        else
        {
            var victim = server.Player(target.player_id);
            Refusal.Unless(victim != robber && CanBeRobbed(victim, item), cs_error.rob_target_invalid);
            isWon = Rivalry.IsWon(server.Tables.Replay(new() { bf_info = RaidSetup(robber, victim) }));
            hasPiece = isWon && (isLucky || server.Random.NextDouble() < PlayerDropChance);
            Settle(robber, victim, isWon, hasPiece ? item : (ushort)0);
        }
        return (isWon, hasPiece ? RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.item, item, 1) : new());
    }

    static cs_battle_field_info RaidSetup(Player robber, Player victim) => Rivalry.AutoBattleSetup(robber.Server, rob_battle_id, E_g_battle_type.rob,
        Rivalry.Side(robber, cs_ba_type.offensive), Rivalry.Side(victim, cs_ba_type.offensive));

    /// <summary>Takes the item (0: none) from the victim, and reports to both.</summary>
    static void Settle(Player robber, Player victim, bool isWon, ushort taken)
    {
        if (taken != 0) victim.PayItem(taken, 1);
        Report(robber, victim, isWon);
        Report(victim, robber, !isWon);

        void Report(Player reader, Player other, bool hasWon)
        {
            if (reader.IsBot) return;
            var report = new cs_rob_report
            {
                target_player_id = Rivalry.CopyPlayerInfo(other), is_robber = reader == robber, is_win = hasWon, piece_item_id = taken, ts = reader.Server.Now,
            };
            Rivalry.AddReport(reader.State.rob_reports, report, ReportsKept);
            reader.Push(cs_s_push_type.rob_battle_report, report);
        }
    }

    /// <summary>Uses the item if the player has one; the hours are added to a protection that is still running.</summary>
    [HandlesRequest(cs_request_type.rob_anti)]
    static void Protect(Player player, cs_rob_anti order)
    {
        Refusal.Unless(player.Server.Tables.g_rob_anti_k.TryGetValue(order.type, out var row));
        Refusal.If(player.Model().robState.canRobAnti(order.type) is RobState.E_CanRobAnti.AboveMaxTime);
        if (player.CountOf(row.item_id) > 0) player.PayItem(row.item_id, 1);
        else player.PayWithFallback((E_g_res_type)row.price_type, row.price_value);
        player.State.rob.ts_antiEnd = Math.Max(player.State.rob.ts_antiEnd, player.Server.Now) + (uint)(row.time * Hour);
    }

    /// <summary>Nobody can buy a longer protection, except while the clock is ahead.</summary>
    [On(PlayerEvent.Login)]
    static void LimitProtection(Player player) =>
        player.State.rob.ts_antiEnd = Math.Min(player.State.rob.ts_antiEnd, player.Server.Now + (uint)(player.Setting(rob_anti_hour_max) * Hour));

    /// <summary>Each day a bot holds a different selection of fragments, with fewer of the rare ones.</summary>
    [BotsDaily]
    static void StockPieces(Player bot)
    {
        var tables = bot.Server.Tables;
        foreach (var piece in tables.g_hero_magic_weapon_piece_k.Values.Select(p => tables.g_item_k[p.piece_item_id]))
        {
            bot.PayItem(piece.id, bot.CountOf(piece.id));
            if (bot.Server.Random.Next(piece.rarity) == 0) bot.ReceiveItem(piece.id, 1);
        }
    }

    /// <summary>
    /// Starts only after the player's own first raid. It spares the last fragment of a treasure, without which he could not keep collecting it.
    /// </summary>
    [BotsDaily(Needs = E_g_function.rob)]
    static void RobPerson(Player bot, Player person)
    {
        Refusal.If(IsProtected(person) || !person.Data.Feature<RobLuck>().HasRobbed);
        person.Server.Fight(RaidSetup(bot, person), result =>
        {
            var spare = person.Model().robState.g_treasurePiece.Values.Where(pieces => pieces.Sum(p => person.CountOf(p.id)) > 1)
                .SelectMany(pieces => pieces).Where(p => person.CountOf(p.id) > 0);
            ushort taken = Rivalry.IsWon(result) ? spare.MinBy(p => p.rarity)?.id ?? 0 : (ushort)0;
            Settle(bot, person, Rivalry.IsWon(result), taken);
            if (taken != 0) bot.ReceiveItem(taken, 1);
        });
    }
}
