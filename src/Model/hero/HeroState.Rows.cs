/*
 * Looks up the hero's rows in the game tables by his id, level and stage. Rows that depend only on
 * hero_id are kept after the first read, so it must not change after that; level and stage rows
 * are looked up each time. The npc properties prefer a value from the battle's setup and otherwise
 * fall back on the hero's own data.
 */
namespace Banners;

/// <summary>The hero's table data, and overrides from a battle's setup.</summary>
public sealed partial class HeroState
{
    /// <summary>
    /// Left at their initial values, these mean that there is no override.
    /// </summary>
    readonly string npcHeroName_ = "", npcHeroIcon_ = "", npcSoldierModel_ = "";
    readonly byte npcProfession_;

    public g_hero heroStat => field ??= GameMgr.inst.g_hero_k.RowOrEmpty(hero_id);
    public byte rarity => heroStat.init_rarity;
    public E_g_hero_type type => (E_g_hero_type)heroStat.type;
    public E_g_hero_atk_type atkType => (E_g_hero_atk_type)heroStat.atk_type;
    public ushort unique_id => heroStat.unique_id;
    public string name => StringUtil.GetHeroFullName(hero_id);

    public g_hero_rarity rarityStat => field ??= GameMgr.inst.g_hero_rarity_k.RowOrEmpty(rarity);
    public g_hero_aptitude aptitudeStat => field ??= GameMgr.inst.g_hero_aptitude_k.RowOrEmpty(heroStat.aptitude_id);
    public g_profession professionStat => field ??= GameMgr.inst.g_profession_k.RowOrEmpty(heroStat.prof);
    public g_battle_unit_model modelStat => field ??= GameMgr.inst.g_battle_unit_model_k.RowOrEmpty(heroStat.model); // Nothing reads it.

    /// <summary>
    /// Null for a level without a row; needExp turns that into 0.
    /// </summary>
    public g_hero_level? getLvlStat(byte lv) => GameMgr.inst.g_hero_level_k.GetValueOrDefault(lv);
    public g_hero_level? levelStat => getLvlStat(level);
    public uint needExp => levelStat?.need_exp ?? 0;

    public g_hero_stage? getStageStat(byte s) => GameMgr.inst.g_hero_stage_k.GetValueOrDefault(GameMgr.combineIndex(hero_id, s));
    public g_hero_stage? stageStat => getStageStat(stage);
    /// <summary>
    /// Null when the table has no row for the next stage, as at the top stage.
    /// </summary>
    public g_hero_stage? nextStageStat => getStageStat((byte)(stage + 1));
    public g_hero_stage_condition? stageConditionStat => GameMgr.inst.g_hero_stage_condition_k.GetValueOrDefault(stage);

    public string npcHeroName => npcHeroName_ == "" ? name : Localization.findLocText(npcHeroName_);
    public string npcHeroIcon => npcHeroIcon_ == "" ? heroStat.icon : npcHeroIcon_;
    public string npcSoldierModel => npcSoldierModel_ == "" ? StringUtil.GetSoldierModel(hero_id) : npcSoldierModel_;
    public byte npcProfession => npcProfession_ == 0 ? heroStat.prof : npcProfession_;
    public string emBattleTalk { get; } = "";
}
