/*
 * Builds text keys, localised names and asset names from ids and table rows. Some methods return
 * finished text from ToLocal and others only the key, so check which one a caller expects. The
 * soldier methods all derive from GetSoldierModel, so a change to its format alters names, icons
 * and legion scripts together.
 */
namespace Banners;

/// <summary>Text keys and display names of game objects.</summary>
public static partial class StringUtil
{
    /// <summary>
    /// Returns the key, not the text; it ends in the enum member's name, so renaming a member
    /// changes the key.
    /// </summary>
    public static string FuncName(E_g_function func) => "ui_functionName_" + func;
    public static string FuncName(byte func) => FuncName((E_g_function)func);

    public static string GroupChatChannel(cs_groupchat_channel channel) => ToLocal("ui_chatchannel_" + channel);

    public static string VIP(byte level) => ToLocal("ui_vip_level", level);

    /// <summary>The name of the attack property depends on the attack type.</summary>
    public static string BattleAttrName(E_g_battle_prop prop, E_g_hero_atk_type atkType) => ToLocal(prop switch
    {
        E_g_battle_prop.atk => $"ui_battle_prop_{atkType}",
        E_g_battle_prop.atk_percent => $"ui_battle_prop_{atkType}_percent",
        _ => GameMgr.inst.g_battle_prop_k[(byte)prop].local_text,
    });

    public static string BattleAttrName(byte prop, byte atkType) => BattleAttrName((E_g_battle_prop)prop, (E_g_hero_atk_type)atkType);

    /// <summary>
    /// Already localised, unlike the two description methods below, which return keys.
    /// </summary>
    public static string GetHeroFullName(ushort id) => ToLocal(GameMgr.inst.g_hero_k[id].name1);
    public static string GetHeroDesc(ushort id) => $"P_H_{id}_desc";
    public static string GetHeroTipsDesc(ushort id) => $"P_H_{id}_desc_tips";

    public static string GetGuideName(g_guide guide) => "guide_name_" + GuideNumber(guide);
    public static string GetGuideDesc(g_guide guide) => "guide_desc_" + GuideNumber(guide); // Nothing calls it.
    public static string GetGuideDescMainUI(g_guide guide) => "guide_desc_main_ui_" + GuideNumber(guide);

    /// <summary>
    /// The index is padded to two digits: stage 3, index 7 gives 307. This keeps stage 1, index 12
    /// (112) apart from stage 11, index 2 (1102).
    /// </summary>
    static string GuideNumber(g_guide guide) => $"{guide.stage}{guide.index:00}";

    /// <summary>
    /// A rank outside 1 to 3 yields a literal message instead of a key.
    /// </summary>
    public static string GetAllianceRankLocTextKey(E_g_alliance_rank rank) => (int)rank switch
    {
        1 => "alliance_position_president",
        2 => "alliance_position_vice_president",
        3 => "alliance_position_member",
        _ => "没有此职位逻辑",
    };

    public static string GetSoldierModel(byte prof, byte gender) => GameMgr.inst.g_profession_k[prof].soldier_model + (gender == 0 ? "_Male" : "_Female");

    /// <summary>
    /// Takes profession and gender from the hero's row, so the id must be in the hero table.
    /// </summary>
    public static string GetSoldierModel(ushort heroId)
    {
        var hero = GameMgr.inst.g_hero_k[heroId];
        return GetSoldierModel(hero.prof, hero.gender);
    }

    public static string GetLegionScript(ushort heroId) => GetLegionScript(GetSoldierModel(heroId));
    public static string GetLegionScript(string soldierModel) => $"Legion_{soldierModel}.lua";

    public static string GetSoldierName(ushort heroId) => "soldier_name_" + GetSoldierModel(heroId);
    public static string GetSoldierIcon(ushort heroId) => GetSoldierModel(heroId);
    /// <summary>
    /// The argument's type selects the overload: a byte is a profession, a ushort a hero id. A
    /// profession has no gender of its own, so 0 is passed and the male model is used.
    /// </summary>
    public static string GetSoldierName(byte prof) => "soldier_name_" + GetSoldierModel(prof, 0);
    public static string GetSoldierIcon(byte prof) => GetSoldierModel(prof, 0);
}
