namespace Banners;

/// <summary>Common sorting and display data of anything that the player owns.</summary>
public interface IComItemInfo
{
    object? GetCommonInfo(CommonInfoType type);
}

/// <summary>Sortable by one key.</summary>
public interface ISortable<T>
{
    int Compare(T other, CommonInfoType type);
}

public enum CommonInfoType { rarity, level, breach, isNormal, id, guid, onlegion, heroGuid, name, nameKey }

public enum SortOrder { Ascending, Descending }
