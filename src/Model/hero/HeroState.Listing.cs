/*
 * Gives lists of heroes their sort values and order, and packs a hero for a chat link.
 * GetSortParamTypes names the keys in order of weight and Compare settles one key at a time, so a
 * later key matters only when the earlier ones give 0. The orders end with id and guid, so that
 * heroes equal in all else still keep a fixed place.
 */
namespace Banners;

/// <summary>
/// explode has no order of its own; GetSortParamTypes gives it the rarity order.
/// </summary>
public enum HeroSortType { rarity, level, breach, explode }

/// <summary>Sorting and chat link support.</summary>
public sealed partial class HeroState
{
    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => rarity,
        CommonInfoType.level => level,
        CommonInfoType.breach => stage,
        CommonInfoType.isNormal => isNormal,
        CommonInfoType.id => hero_id,
        CommonInfoType.guid => hero_guid,
        CommonInfoType.onlegion => InBattleArray,
        CommonInfoType.name => name,
        CommonInfoType.nameKey => heroStat.name1,
        _ => null,
    };

    /// <summary>
    /// Ascending, and false comes before true: for onlegion, a hero outside the line-up compares as
    /// less than one in it. Types without a case, such as name, return 0 and so count as ties.
    /// </summary>
    public int Compare(HeroState other, CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => rarity.CompareTo(other.rarity),
        CommonInfoType.level => level.CompareTo(other.level),
        CommonInfoType.breach => stage.CompareTo(other.stage),
        CommonInfoType.isNormal => isNormal.CompareTo(other.isNormal),
        CommonInfoType.id => hero_id.CompareTo(other.hero_id),
        CommonInfoType.guid => hero_guid.CompareTo(other.hero_guid),
        CommonInfoType.onlegion => InBattleArray.CompareTo(other.InBattleArray),
        _ => 0,
    };

    /// <summary>Sort keys: line-up membership first, then the selected key, then the rest.</summary>
    public static CommonInfoType[] GetSortParamTypes(HeroSortType sortType) => sortType switch
    {
        HeroSortType.level =>
        [
            CommonInfoType.onlegion, CommonInfoType.level, CommonInfoType.rarity, CommonInfoType.breach, CommonInfoType.id, CommonInfoType.guid,
        ],
        HeroSortType.breach =>
            [CommonInfoType.onlegion, CommonInfoType.breach, CommonInfoType.rarity, CommonInfoType.level, CommonInfoType.id, CommonInfoType.guid],
        _ => [CommonInfoType.onlegion, CommonInfoType.rarity, CommonInfoType.breach, CommonInfoType.level, CommonInfoType.id, CommonInfoType.guid],
    };

    public cs_hero_full_info GetLinkRecord() => new()
    {
        hero = cs_hero_,
        equips = [.. equipStateL.Select(e => e.GetRawData())],
        weapons = [.. magicWeaponStateL.Select(w => w.GetRawData())],
    };

    IRecord ISocialShareData.GetLinkRecord() => GetLinkRecord();
}
