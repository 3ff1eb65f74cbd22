namespace Banners;

/// <summary>
/// The names by which the forced guide finds the controls that it points at. Windows give them to their controls again
/// whenever they build them. Some are shared: their controls are never on screen together.
/// </summary>
public partial class UIForceGuide
{
    const string namePrefix = "<ForceGuide>";

    static string Name(string word, object? value = null) => namePrefix + word + value;

    // Everywhere
    public static string getName_Window_CloseBtn() => Name("CloseBtn");
    public static string getName_MainButton_Button(E_g_function func) => Name("", func);
    public static string getName_MainGuide() => Name("MainGuide");
    public static string getName_Loot_OKBtn() => Name("OKBtn");
    public static string getName_ItemSelect_Cell(ushort id) => Name("HeroEquipWearCell_", id);

    // World map and story
    public static string getName_Story_Stage(int stage) => Name("StoryStageName", stage);
    public static string getName_Story_Index(int battle) => Name("StoryStageIndex", battle);
    public static string getName_Elite_Battle_Btn() => Name("StoryBattleElite");
    public static string getName_Story_Battle() => Name("StoryBattleName");
    public static string getName_story_battle_start() => Name("StoryBattleStart");
    public static string getName_GuideBoxBtn() => Name("GuideBoxBtn");
    public static string getName_GuideBoxBtnBtn() => Name("getName_GuideBoxBtnBtn");

    // Before a battle
    public static string getName_HeroSelect_Hero(ushort id) => Name("", id);
    public static string getName_Embattle_HeroIndex(int box) => Name("UI_Embattle_HeroIndex", box);
    public static string getName_Embattle_Explain() => Name("Embattle_Explain");
    public static string getName_Embattle_FateBtn() => Name("Embattle_FateBtn");
    public static string getName_BattlePrepare_GuideIndex(int index) => Name("UI_Battle_GuideIndex", index);
    public static string getName_BattlePrepare_YuanJunGuideIndex(int index) => Name("UI_Battle_YuanJunGuideIndex", index);
    public static string getName_BattlePrepare_StartBtn() => Name("UI_Battle_Start");
    public static string getName_Battle_Study_Open() => Name("Battle_Study_Open");
    public static string getName_Battle_Study_Close() => Name("Battle_Study_Close");

    // Other modes
    public static string getName_Trial_OpenBtn(E_g_trial_type type) => Name("TrialOpenBtn", type);
    public static string getName_Trial_BattleStartBtn(byte difficulty) => Name("TrialBattleStart", difficulty);
    public static string getName_RobList() => Name("RobListFirst");
    public static string getName_RobPiece() => Name("RobBattle");
    public static string getName_RobChallenger() => Name("RobChallengerFirst");
    public static string getName_Arean_Rival() => Name("Arean_Rival");

    // Heroes
    public static string getName_CardBag_Hero() => Name("FirstHero");
    public static string getName_CardBag_Explode() => Name("Explode");
    public static string getName_CardBag_ExplodeBtn() => Name("ExplodeBtn");
    public static string getName_CardBag_HeroVanishBtnOk() => Name("HeroVanishBtnOk");
    public static string getName_CardBag_TogglePiece() => Name("HeroCardTogglePiece");
    public static string getName_CardBag_PieceCell(ushort id) => Name("GuidePiece", id);
    public static string getName_PieceCompound_Get() => Name("PieceCompound_Get");
    public static string getName_Lineup_Hero(ushort id) => Name("LineupHero", id);
    public static string getName_LineupFirstCost() => Name("getName_LineupFirstCost");
    public static string getName_LineupAllCost() => Name("getName_LineupAllCost");
    public static string getName_LineupReplace(uint id) => Name("getName_LineupReplace", id);
    public static string getName_HeroInfo_heroEquipmentTag() => Name("Tag_Equipment");
    public static string getName_HeroInfo_heroEquipment(E_g_hero_equip_type type) => Name("EquipmentSlot_", type);
    public static string getName_HeroInfo_Cultivate() => Name("LevelupBtn");
    public static string getName_HeroInfo_UpgradeTag() => Name("HeroInfoUpgradeTag");
    public static string getName_HeroInfo_PromotionTag() => Name("HeroInfoPromoteTag");
    public static string getName_HeroInfo_Promotion_MuntionItem(int index) => Name("HeroInfoPromoteMuntion_", index);
    public static string getName_HeroInfo_Promotion_ButtonAddMuntion() => Name("HeroInfoPromoteButtonAddMuntion");
    public static string getName_HeroInfo_Promotion_ButtonUpLevel() => Name("HeroInfoPromoteButtonUpLevel");
    public static string getName_HeroEducate_Tab(E_g_function func) => Name("HeroEducate_Tab_", func);
    public static string getName_HeroLevelup_AutoSelectBtn() => Name("AutoSelectBtn");
    public static string getName_HeroLevelup_LevelupBtn() => Name("LevelupBtn");
    public static string getName_HeroUpgrade_UpgradeBtn() => Name("UpgradeBtn");
    public static string getName_UI_HeroPromotion_PromotionBtn() => Name("PromotionBtn");
    public static string getName_BreachHeroNeedPanel() => Name("BreachHeroNeedPanel");

    // Their skills
    /// <param name="tab">The name of the tab.</param>
    public static string getName_HeroSkill_Tab(object tab) => Name("Hero", tab);
    public static string getName_HeroSkillAttend() => Name("HeroSkillAttend");
    public static string getName_HeroPassivelyCell1() => Name("UI_HeroPassivelyCell1");
    public static string getName_InheritHeropassivelyCell() => Name("UI_InheritHeroPassivelyCell");
    public static string getName_insight() => Name("insight");
    public static string getName_AddHeroSkill_Btn() => Name("Add");
    public static string getName_InheritDesc() => Name("InheritDesc");
    public static string getName_Archive() => Name("Archive");
    public static string getName_UI_PlayerSkill_BtnOK() => Name("UI_PlayerSkill_BtnOK");

    // Their equipment
    public static string getName_HeroEquipWear_BtnOK() => Name("HeroEquipWearBtnOk");
    public static string getName_HeroEquipEducate_ItensifyTag() => Name("HeroEquipIntensifyTag");
    public static string getName_HeroEquipEducate_Inlay_Gam(int index) => Name("getName_HeroEquipEducate_Inlay_Gam", index);
    public static string getName_HeroEquipEducate_AutoInlay() => Name("getName_HeroEquipEducate_AutoInlay");
    public static string getName_HeroEquipment_LevelupBtn() => Name("LevelupBtn");
    public static string getName_HeroEquipment_UpgradeTag() => Name("HeroEquipUpgradeTag");
    public static string getName_HeroEquipmentLevelup_LevelupBtn() => Name("getName_HeroEquipmentLevelup_LevelupBtn");
    public static string getName_HeroEquipmentUpgrade_UpgradeBtn() => Name("UpgradeBtn");

    // The player, his alliance and the shops
    public static string getName_PlayerHeadBtn() => Name("PlayerHeadBtn");
    public static string getName_PlayerInfo_GuideBtn() => Name("PlayerInfo_GuideBtn");
    public static string getName_PlayerInfo_Equipment() => Name("PlayerInfo_Equipment");
    public static string getName_PlayerEquip_Cell(ushort id) => Name("PlayerEquip_", id);
    public static string getName_PlayerEquip_BtnPutOn() => Name("PlayerEquipBtnPutOn");
    public static string getName_AllianceList_JoinAllBtn() => Name("JoinAllBtn");
    public static string getName_Recruit_DrawBtn() => Name("DrawBtn");
    public static string getName_Draw_OnceBtn() => Name("DrawOnceBtn");
    public static string getName_RecruitHero() => Name("BtnBuy");
    public static string getName_PrestigeShopItem() => Name("Prestige");
    public static string getName_UI_ShopItemSale_Buy() => Name("ShopItemSale_Buy");
    public static string getName_NpcStore_Btn() => Name("UI_Battle_Store");
    public static string getName_NpcStore_Item() => Name("UI_Battle_Store_Item");
    public static string getName_NpcStore_BuyItem() => Name("UI_Battle_Store_BuyItem");
    public static string getName_NpcList() => Name("UI_NPCList");
    public static string getName_NpcList_Npc() => Name("UI_GuideNpc");
}
