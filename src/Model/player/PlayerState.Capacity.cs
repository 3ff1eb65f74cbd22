/*
 * Works out how much room the player has left and how far heroes may be levelled. Each remaining
 * count is a limit from the global variables minus what is held now, computed anew on every read.
 * IsFullOfCSRewards compares the rewards with these counts.
 */
namespace Banners;

/// <summary>Inventory capacity and hero level caps.</summary>
public sealed partial class PlayerState
{
    public enum FullType { None, FullHero, FullPlayerEquipment, FullHeroEquip, FullHeroMagicWeapon }

    public int remainCanGetHeroCnt => TableUtil.GetGlobalVarInt(E_g_global_var.max_card_num) - heroStates.Count;
    /// <summary>
    /// Equips also lists pieces that are not owned, so these are left out of the count.
    /// </summary>
    public int remainCanGetPlayerEquipmentCnt =>
        TableUtil.GetGlobalVarInt(E_g_global_var.max_player_equipment_cnt) - Equips.Values.Count(p => p.State is not cs_player_equip_state.notPossess);
    public int remainCanGetHeroEquipCnt => TableUtil.GetGlobalVarInt(E_g_global_var.max_hero_equip_cnt) - heroEquipStates.Count;
    public int remainCanGetHeroMagicWeaponCnt => TableUtil.GetGlobalVarInt(E_g_global_var.max_hero_magic_weapon_cnt) - heroMagicWeaponStates.Count;
    public bool IsFullHero => remainCanGetHeroCnt < 1;

    /// <summary>The first inventory that the rewards would overflow.</summary>
    public FullType IsFullOfCSRewards(cs_rewards csRwds) =>
        ExceedsCapacity(csRwds.heros.Count, remainCanGetHeroCnt) ? FullType.FullHero
        : ExceedsCapacity(csRwds.equipments.Count, remainCanGetPlayerEquipmentCnt) ? FullType.FullPlayerEquipment
        : ExceedsCapacity(csRwds.hero_equips.Count, remainCanGetHeroEquipCnt) ? FullType.FullHeroEquip
        : ExceedsCapacity(csRwds.hero_magic_weapons.Count, remainCanGetHeroMagicWeaponCnt) ? FullType.FullHeroMagicWeapon
        : FullType.None;

    /// <summary>
    /// The first test matters when the player is already over a limit: with -2 places left and no
    /// such reward, -2 &lt; 0 alone would report a full inventory. Three rewards for three places
    /// still fit.
    /// </summary>
    static bool ExceedsCapacity(int count, int remaining) => count > 0 && remaining < count;

    /// <summary>Nothing calls it.</summary>
    public byte getSkillMaxLevel(uint skill_id) =>
        mgr_.g_hero_skill_level_k.Values.Where(l => l.id == skill_id).Select(l => l.level).DefaultIfEmpty().Max();

    /// <summary>The highest level that heroes of a player of this level may have.</summary>
    public int heroMaxLevel(byte playerLevel)
    {
        // Relies on the rows being in ascending order of level. If the last allowed row is level
        // 20, the cap is 21, but never more than the table's highest key. No allowed row gives 0.
        var allowed = mgr_.g_hero_level_k.Values.LastOrDefault(l => l.need_player_level <= playerLevel);
        return allowed is null ? 0 : Math.Min(allowed.level + 1, mgr_.g_hero_level_k.Keys.Max());
    }
}
