namespace Banners.Content;

/// <summary>Ids of items that code refers to. Their rows are in content/tables/g_item.</summary>
static class Ids
{
    public const ushort BreakthroughPill = 301;
}
