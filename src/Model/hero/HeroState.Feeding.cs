namespace Banners;

/// <summary>Which heroes are consumed for experience, and the result. The training tab, its red dot and the server all use this.</summary>
public sealed partial class HeroState
{
    /// <summary>Ascending: training cards go first, then the least valuable heroes.</summary>
    public static CommonInfoType[] MaterialOrder => [CommonInfoType.isNormal, CommonInfoType.rarity, CommonInfoType.id, CommonInfoType.guid];

    /// <summary>He is in no line-up and is not protected.</summary>
    public bool IsSpare => CanDelete && !InArenaBattleArray;

    public bool CanConsume(HeroState other) => other.hero_guid != hero_guid && other.CanByTrain && other.IsSpare;

    /// <summary>All experience cards, and the heroes whom the player's settings allow.</summary>
    public List<HeroState> AutoPickedMaterial()
    {
        bool takesTrained = SettingUtil.Get<bool>(SettingUtil.HeroPromote_AutoChoice_Educated);
        var rarities = GameMgr.inst.g_hero_rarity_k.Keys.Where(r => SettingUtil.IsAutoChosen(SettingUtil.HeroPromote_AutoChoice, r)).ToHashSet();
        return ps_!.heroStates.Values.FindAll(h =>
            (h.type is E_g_hero_type.exp || rarities.Contains(h.rarity) && (takesTrained || !h.HasEducated)) && CanConsume(h));
    }

    public uint ExpToReach(byte target) => HeroUtil.ExpToReach(level, exp, target, LevelNeed);

    /// <summary>At the level cap set by the player's level, experience stops when the bar is full.</summary>
    public (byte Level, uint Exp) AfterGaining(uint gain) => HeroUtil.AfterGaining(level, exp, gain, HeroUtil.GetCanLevelUpMaxLevel(this), LevelNeed);

    public uint LevelNeed(byte lv) => getLvlStat(lv)?.need_exp ?? 0;
}
