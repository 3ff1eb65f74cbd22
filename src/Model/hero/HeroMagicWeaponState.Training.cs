/*
 * Covers feeding treasures to a treasure, raising its stage, and dismantling it for a refund.
 * canLevelup and canUpgrade test the chosen guids against the player's treasures, and levelup and
 * upgrade send the request with that verdict. AutoPickedMaterial and SparesToConsume propose the
 * material. DisintegrateCSRewards adds up the condition and upgrade rows already passed to find
 * what was spent.
 */
namespace Banners;

/// <summary>Feeding treasures to a treasure, and breaking through to its next stage.</summary>
public sealed partial class HeroMagicWeaponState
{
    public enum E_CanLevelup { OK, NotEquiped, NotEnoughPlayerLevel, NotHave, HaveEquiped, NotEnoughMoney, AlreadyMaxLevel, NotEnoughHero }
    public enum E_CanUpgrade { OK, NotEnoughPlayerLevel, NotEnoughItem, NotEnoughMoney, CntError, NotHave, HaveEquiped, AlreadyMaxStage }

    /// <summary>The money cost of adding that much experience.</summary>
    public uint LevelupPrice(uint gain) => HeroUtil.RarityConsumeValue(stat.rarity, gain);

    /// <summary>
    /// A level without a row needs 0. The HeroUtil calculations below take this method as their
    /// source of needs.
    /// </summary>
    public uint LevelNeed(byte lv) => LevelupCondition(lv)?.need_exp ?? 0;

    public uint ExpToReach(byte target) => HeroUtil.ExpToReach(level, exp, target, LevelNeed);

    public (byte Level, uint Exp) AfterGaining(uint gain) =>
        HeroUtil.AfterGaining(level, exp, gain, HeroUtil.GetCanLevelUpMaxHeroTreasureLevel(this), LevelNeed);

    /// <summary>The player's other copies of this treasure that nobody wears.</summary>
    public IEnumerable<HeroMagicWeaponState> Spares => ps_!.heroMagicWeaponStates.Values.Where(t => t.id == id && t.guid != guid && !t.isOnHero);

    /// <summary>As many spares as the next stage takes, the least trained first; fewer if there are not enough.</summary>
    public List<HeroMagicWeaponState> SparesToConsume() => [.. Spares.OrderBy(t => (t.stage, t.level, t.exp)).Take((int)(upgradeStat?.need_same_cnt ?? 0))];

    /// <summary>All spare experience treasures, and the others that the player's settings allow.</summary>
    public IEnumerable<HeroMagicWeaponState> AutoPickedMaterial()
    {
        const string Setting = SettingUtil.HeroTreasurePromote_AutoChoice;
        bool takesTrained = SettingUtil.Get<bool>(Setting + SettingUtil.EducatedStr);
        // Read now, while the filter below runs when the result is enumerated: the settings are
        // those of the call, the treasures those of the enumeration.
        var rarities = GameMgr.inst.g_hero_rarity_k.Keys.Where(r => SettingUtil.IsAutoChosen(Setting, r)).ToHashSet();
        // Experience treasures pass whatever their rarity or training. canLevelup demands a worn
        // target, so leaving out worn treasures also keeps the target out of its own food.
        return ps_!.heroMagicWeaponStates.Values.Where(t => !t.isOnHero
            && (t.type is E_g_hero_magic_weapon_type.exp || rarities.Contains(t.stat.rarity) && (takesTrained || !t.HasEducated)));
    }

    public E_CanLevelup canLevelup(List<ulong> guidL)
    {
        // The next level needs a bonus row, and the current level a condition row below; without
        // either, the treasure counts as fully levelled.
        if (getLevelupStat((byte)(level + 1)) is null) return E_CanLevelup.AlreadyMaxLevel;
        if (!isOnHero) return E_CanLevelup.NotEquiped;
        if (levelupConditionStat is not { } need) return E_CanLevelup.AlreadyMaxLevel;
        if (ps_!.playerInfo.level < need.need_player_level) return E_CanLevelup.NotEnoughPlayerLevel;
        if (guidL.Count == 0) return E_CanLevelup.NotEnoughHero;
        uint sum = 0;
        foreach (ulong other in guidL)
        {
            if (!ps_.heroMagicWeaponStates.TryGetValue(other, out var fed)) return E_CanLevelup.NotHave;
            // Also stops the treasure being fed to itself, since it is worn at this point.
            if (fed.isOnHero) return E_CanLevelup.HaveEquiped;
            sum += fed.stat.afford_exp;
        }
        // Comes last because the price depends on the summed experience.
        return ps_.isEnoughResource(E_g_res_type.money, LevelupPrice(sum)) ? E_CanLevelup.OK : E_CanLevelup.NotEnoughMoney;
    }

    /// <summary>The button "Upgrade": feeds treasures for experience.</summary>
    public void levelup(List<ulong> guidL, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canLevelup(guidL) is E_CanLevelup.OK, cs_request_type.hero_magic_weapon_levelup,
            new cs_hero_magic_weapon_levelup { guid = guid, guid_l = guidL }, cb);

    /// <summary>
    /// Row s holds the cost of leaving stage s. At stage 2, row 3 must exist and row 2 is charged.
    /// </summary>
    public E_CanUpgrade CanUpgradeLimit() =>
        getUpgradeStat((byte)(stage + 1)) is null || upgradeStat is not { } need ? E_CanUpgrade.AlreadyMaxStage
        : ps_!.playerInfo.level < need.need_player_level ? E_CanUpgrade.NotEnoughPlayerLevel
        : E_CanUpgrade.OK;

    /// <summary>A treasure can't be its own upgrade material.</summary>
    public E_CanUpgrade canUpgrade(List<ulong> guidL)
    {
        if (CanUpgradeLimit() is not E_CanUpgrade.OK and var reason) return reason;
        // Not null here, because CanUpgradeLimit gives OK only if this row exists.
        var need = upgradeStat!;
        if (!ps_!.isEnoughItem(need.need_item_id, need.need_item_cnt)) return E_CanUpgrade.NotEnoughItem;
        if (!ps_.isEnoughResource(E_g_res_type.money, need.need_money)) return E_CanUpgrade.NotEnoughMoney;
        if (guidL.Count != need.need_same_cnt) return E_CanUpgrade.CntError;
        foreach (ulong other in guidL)
        {
            // The target may be unworn here, so its own guid needs an explicit test.
            if (other == guid || !ps_.heroMagicWeaponStates.TryGetValue(other, out var consumed)) return E_CanUpgrade.NotHave;
            if (consumed.isOnHero) return E_CanUpgrade.HaveEquiped;
        }
        return E_CanUpgrade.OK;
    }

    /// <summary>The button "Breakthrough": raises the stage.</summary>
    public void upgrade(List<ulong> guidL, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canUpgrade(guidL) is E_CanUpgrade.OK, cs_request_type.hero_magic_weapon_upgrade,
            new cs_hero_magic_weapon_upgrade { guid = guid, guid_l = guidL }, cb);

    /// <summary>The recommended level for the player's level.</summary>
    public byte CurMaxMagicWeaponLevel()
    {
        byte max = 0;
        foreach (var row in GameMgr.inst.g_hero_magic_weapon_levelup_condition_k.Values)
            if (row.weapon_id == id && row.level > max && row.need_player_level - 1 <= ps_!.playerInfo.level) max = row.level;
        return max;
    }

    /// <summary>The stage that the player's level allows.</summary>
    public byte CurMaxMagicWeaponStageLevel()
    {
        // Climbs while the next stage has a row and the player meets the current row's level. With
        // needs of 10, 20 and 30 in rows 0 to 2 and a row 3, player level 25 gives 2. If row 1
        // exists, row 0 must too.
        byte max = 0;
        while (getUpgradeStat((byte)(max + 1)) is not null && getUpgradeStat(max)!.need_player_level <= ps_!.playerInfo.level) max++;
        return max;
    }

    /// <summary>The refund for dismantling the treasure. The server grants exactly this.</summary>
    public cs_rewards DisintegrateCSRewards()
    {
        var rewards = new cs_rewards();
        AddItem(stat.disintegrate_itembox_id, 1);

        // Experience in the current level plus the needs of those passed. Levels are counted from
        // 1, so level 3 with 50 adds rows 1 and 2 to the 50.
        uint gathered = exp;
        for (byte lv = 1; lv < level; lv++) gathered += LevelupCondition(lv)?.need_exp ?? 0;
        // Whole treasures only: 250 gathered at 100 each gives 2. A zero afford_exp gives 0
        // instead of a division by zero.
        if (ExpTreasure(gathered) is { } kind) AddItem(kind.disintegrate_itembox_id, kind.afford_exp == 0 ? 0 : gathered / kind.afford_exp);
        AddMoney(gathered);

        for (byte s = 0; s < stage; s++)
        {
            if (getUpgradeStat(s) is not { } spent) continue;
            AddMoney(spent.need_money);
            AddItem(spent.need_item_id, spent.need_item_cnt);
            // Copies consumed at this stage come back as the same box as the treasure itself.
            AddItem(stat.disintegrate_itembox_id, spent.need_same_cnt);
        }
        return rewards;

        void AddItem(ushort item, uint count) => rewards.items.Add(new() { id = item, count = count });
        void AddMoney(uint value) => rewards.resources.Add(new() { type = (byte)E_g_res_type.money, value = value });
    }

    /// <summary>Experience is refunded as experience treasures, of a rarity that matches the amount.</summary>
    static g_hero_magic_weapon? ExpTreasure(uint gathered)
    {
        // Highest first, and strictly above: with limits of 1000 and 500, exactly 1000 gives
        // rarity 4 and exactly 500 gives 3.
        int rarity = (int)gathered > TableUtil.GetGlobalVarInt(E_g_global_var.magic_weapon_calc_exp_rarity5) ? 5
            : (int)gathered > TableUtil.GetGlobalVarInt(E_g_global_var.magic_weapon_calc_exp_rarity4) ? 4 : 3;
        // Null makes the caller skip the experience boxes, but the money is still refunded.
        return GameMgr.inst.g_hero_magic_weapon_k.Values.FirstOrDefault(w => w.rarity == rarity && w.type == (byte)E_g_hero_magic_weapon_type.exp);
    }
}
