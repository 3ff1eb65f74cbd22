namespace Banners;

/// <summary>The static tables of a resource folder.</summary>
public sealed class FolderTables(string resources) : StaticTables
{
    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources, "tables", name + ".bytes"));
}
