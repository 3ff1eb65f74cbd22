/*
 * Builds the strings that tie a tutorial step to the control it points at. A control is given one
 * of these names, and a step keeps the same string in FocusRectName or DragTargetRectName;
 * UIForceGuide then looks below the step's root for an active object of that name. The strings
 * must match exactly, so a word changed here must also change wherever a template has it written
 * out. The methods share no state and differ only in the word and value they hand to Named.
 */
namespace Banners;

/// <summary>
/// Control names by which the forced tutorial finds its targets. Windows reassign them whenever they rebuild their controls. Some names are shared by
/// controls that are never on screen together. Nothing calls those whose names are written out in the templates.
/// </summary>
public partial class UIForceGuide
{
    /// <summary>
    /// Keeps the guide's names apart from ordinary object names: a control called just "OKBtn"
    /// doesn't match a step that looks for "&lt;ForceGuide&gt;OKBtn".
    /// </summary>
    const string namePrefix = "<ForceGuide>";

    /// <summary>
    /// The value is appended as its text: null adds nothing, a number adds its digits, an enum its
    /// member's name. Named("GuidePiece", 14001) gives "&lt;ForceGuide&gt;GuidePiece14001". No
    /// separator is put in between, so a word that wants an underscore must bring it along.
    /// </summary>
    static string Named(string word, object? value = null) => namePrefix + word + value;

    // Everywhere
    public static string getName_Window_CloseBtn() => Named("CloseBtn");
    /// <summary>
    /// With an empty word, the enum member's name alone follows the prefix. Renaming a member of
    /// E_g_function therefore renames the button too. InTown searches this name below the main
    /// buttons.
    /// </summary>
    public static string getName_MainButton_Button(E_g_function func) => Named("", func);
    public static string getName_MainGuide() => Named("MainGuide");
    /// <summary>
    /// StepInfo.NeedAnim compares against this name: a step that targets it is neither dimmed nor
    /// animated. Changing the word here keeps that working, but giving the name to another control
    /// takes the dimming from its step as well.
    /// </summary>
    public static string getName_Loot_OKBtn() => Named("OKBtn");
    /// <summary>
    /// Points at the cell of one particular id. If no such cell is active, the step searches until
    /// SearchTimeout and the whole guide gives up.
    /// </summary>
    public static string getName_ItemSelect_Cell(ushort id) => Named("HeroEquipWearCell_", id);

    // World map and story
    public static string getName_Story_Stage(int stage) => Named("StoryStageName", stage);
    public static string getName_Story_Index(int battle) => Named("StoryStageIndex", battle);
    public static string getName_Elite_Battle_Btn() => Named("StoryBattleElite");
    public static string getName_Story_Battle() => Named("StoryBattleName");
    public static string getName_story_battle_start() => Named("StoryBattleStart");
    public static string getName_GuideBoxBtn() => Named("GuideBoxBtn");
    /// <summary>
    /// The word itself begins with "getName_", and that is part of the control's name. It differs
    /// from the name of getName_GuideBoxBtn, so both controls can be visible at once.
    /// </summary>
    public static string getName_GuideBoxBtnBtn() => Named("getName_GuideBoxBtnBtn");

    // Before a battle
    public static string getName_HeroSelect_Hero(ushort id) => Named("", id);
    public static string getName_Embattle_HeroIndex(int box) => Named("UI_Embattle_HeroIndex", box);
    public static string getName_Embattle_Explain() => Named("Embattle_Explain");
    public static string getName_Embattle_FateBtn() => Named("Embattle_FateBtn");
    public static string getName_BattlePrepare_GuideIndex(int index) => Named("UI_Battle_GuideIndex", index);
    public static string getName_BattlePrepare_YuanJunGuideIndex(int index) => Named("UI_Battle_YuanJunGuideIndex", index);
    public static string getName_BattlePrepare_StartBtn() => Named("UI_Battle_Start");
    public static string getName_Battle_Study_Open() => Named("Battle_Study_Open");
    public static string getName_Battle_Study_Close() => Named("Battle_Study_Close");

    // Other modes
    public static string getName_Trial_OpenBtn(E_g_trial_type type) => Named("TrialOpenBtn", type);
    public static string getName_Trial_BattleStartBtn(byte difficulty) => Named("TrialBattleStart", difficulty);
    /// <summary>
    /// Takes no index, so one visible control at a time should bear it; with several, the search
    /// order would decide which one the guide picks.
    /// </summary>
    public static string getName_RobList() => Named("RobListFirst");
    public static string getName_RobPiece() => Named("RobBattle");
    public static string getName_RobChallenger() => Named("RobChallengerFirst");
    public static string getName_Arean_Rival() => Named("Arean_Rival");

    // Heroes
    public static string getName_CardBag_Hero() => Named("FirstHero");
    public static string getName_CardBag_Explode() => Named("Explode");
    public static string getName_CardBag_ExplodeBtn() => Named("ExplodeBtn");
    public static string getName_CardBag_HeroVanishBtnOk() => Named("HeroVanishBtnOk");
    public static string getName_CardBag_TogglePiece() => Named("HeroCardTogglePiece");
    public static string getName_CardBag_PieceCell(ushort id) => Named("GuidePiece", id);
    public static string getName_PieceCompound_Get() => Named("PieceCompound_Get");
    public static string getName_Lineup_Hero(ushort id) => Named("LineupHero", id);
    public static string getName_LineupFirstCost() => Named("getName_LineupFirstCost");
    public static string getName_LineupAllCost() => Named("getName_LineupAllCost");
    /// <summary>
    /// The id is a uint here and a ushort in the other methods, which makes no difference to the
    /// name: 7 ends it with "7" either way.
    /// </summary>
    public static string getName_LineupReplace(uint id) => Named("getName_LineupReplace", id);
    public static string getName_HeroInfo_heroEquipmentTag() => Named("Tag_Equipment");
    /// <summary>
    /// The slot is told by the enum member's name, not its number, so reordering
    /// E_g_hero_equip_type changes nothing here, while renaming a member does.
    /// </summary>
    public static string getName_HeroInfo_heroEquipment(E_g_hero_equip_type type) => Named("EquipmentSlot_", type);
    /// <summary>
    /// Shares "LevelupBtn" with getName_HeroLevelup_LevelupBtn and
    /// getName_HeroEquipment_LevelupBtn. A step can't tell the three apart; it gets whichever is
    /// active below its root.
    /// </summary>
    public static string getName_HeroInfo_Cultivate() => Named("LevelupBtn");
    public static string getName_HeroInfo_UpgradeTag() => Named("HeroInfoUpgradeTag");
    public static string getName_HeroInfo_PromotionTag() => Named("HeroInfoPromoteTag");
    public static string getName_HeroInfo_Promotion_MuntionItem(int index) => Named("HeroInfoPromoteMuntion_", index);
    public static string getName_HeroInfo_Promotion_ButtonAddMuntion() => Named("HeroInfoPromoteButtonAddMuntion");
    public static string getName_HeroInfo_Promotion_ButtonUpLevel() => Named("HeroInfoPromoteButtonUpLevel");
    /// <summary>
    /// The word keeps a tab apart from the main button for the same E_g_function value, whose name
    /// has no word.
    /// </summary>
    public static string getName_HeroEducate_Tab(E_g_function func) => Named("HeroEducate_Tab_", func);
    public static string getName_HeroLevelup_AutoSelectBtn() => Named("AutoSelectBtn");
    public static string getName_HeroLevelup_LevelupBtn() => Named("LevelupBtn");
    /// <summary>
    /// The same string as getName_HeroEquipmentUpgrade_UpgradeBtn, so the two buttons must not be
    /// active below one root together.
    /// </summary>
    public static string getName_HeroUpgrade_UpgradeBtn() => Named("UpgradeBtn");
    public static string getName_UI_HeroPromotion_PromotionBtn() => Named("PromotionBtn");
    public static string getName_BreachHeroNeedPanel() => Named("BreachHeroNeedPanel");

    // Their skills
    /// <param name="tab">The name of the tab.</param>
    public static string getName_HeroSkill_Tab(object tab) => Named("Hero", tab);
    public static string getName_HeroSkillAttend() => Named("HeroSkillAttend");
    public static string getName_HeroPassivelyCell1() => Named("UI_HeroPassivelyCell1");
    public static string getName_InheritHeropassivelyCell() => Named("UI_InheritHeroPassivelyCell");
    public static string getName_insight() => Named("insight");
    public static string getName_AddHeroSkill_Btn() => Named("Add");
    public static string getName_InheritDesc() => Named("InheritDesc");
    public static string getName_Archive() => Named("Archive");
    public static string getName_UI_PlayerSkill_BtnOK() => Named("UI_PlayerSkill_BtnOK");

    // Their equipment
    public static string getName_HeroEquipWear_BtnOK() => Named("HeroEquipWearBtnOk");
    public static string getName_HeroEquipEducate_ItensifyTag() => Named("HeroEquipIntensifyTag");
    public static string getName_HeroEquipEducate_Inlay_Gam(int index) => Named("getName_HeroEquipEducate_Inlay_Gam", index);
    public static string getName_HeroEquipEducate_AutoInlay() => Named("getName_HeroEquipEducate_AutoInlay");
    public static string getName_HeroEquipment_LevelupBtn() => Named("LevelupBtn");
    public static string getName_HeroEquipment_UpgradeTag() => Named("HeroEquipUpgradeTag");
    /// <summary>
    /// Has a word of its own, unlike getName_HeroEquipment_LevelupBtn, so a step can tell these two
    /// buttons apart even when both are visible.
    /// </summary>
    public static string getName_HeroEquipmentLevelup_LevelupBtn() => Named("getName_HeroEquipmentLevelup_LevelupBtn");
    public static string getName_HeroEquipmentUpgrade_UpgradeBtn() => Named("UpgradeBtn");

    // The player, his alliance and the shops
    public static string getName_PlayerHeadBtn() => Named("PlayerHeadBtn");
    public static string getName_PlayerInfo_GuideBtn() => Named("PlayerInfo_GuideBtn");
    public static string getName_PlayerInfo_Equipment() => Named("PlayerInfo_Equipment");
    public static string getName_PlayerEquip_Cell(ushort id) => Named("PlayerEquip_", id);
    public static string getName_PlayerEquip_BtnPutOn() => Named("PlayerEquipBtnPutOn");
    public static string getName_AllianceList_JoinAllBtn() => Named("JoinAllBtn");
    public static string getName_Recruit_DrawBtn() => Named("DrawBtn");
    public static string getName_Draw_OnceBtn() => Named("DrawOnceBtn");
    public static string getName_RecruitHero() => Named("BtnBuy");
    public static string getName_PrestigeShopItem() => Named("Prestige");
    public static string getName_UI_ShopItemSale_Buy() => Named("ShopItemSale_Buy");
    public static string getName_NpcStore_Btn() => Named("UI_Battle_Store");
    public static string getName_NpcStore_Item() => Named("UI_Battle_Store_Item");
    public static string getName_NpcStore_BuyItem() => Named("UI_Battle_Store_BuyItem");
    public static string getName_NpcList() => Named("UI_NPCList");
    public static string getName_NpcList_Npc() => Named("UI_GuideNpc");
}
