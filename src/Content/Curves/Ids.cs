namespace Banners.Tools;

/// <summary>Items that rules name. Their rows stand in content/tables/g_item.</summary>
static class Ids
{
    public const ushort BreakthroughPill = 301;
}
