/*
 * Brings the prerendered sprite files in the assets' art folder in line with the catalog. The file
 * name that the store gives a set decides: a set whose file is there is skipped, a missing one is
 * rendered, and a file that no set claims is deleted.
 */
using Banners.Engine;
using Banners.Engine.Art;

namespace Banners.Tools;

/// <summary>Downloads the art's inputs and prerenders all sprite sets, so that the game need not render them at startup.</summary>
sealed class ArtStep : IContentStep
{
    public string Name => "art";

    /// <summary>
    /// After the tables (0) and before steps that keep the default of 100.
    /// </summary>
    public int Order => 10;

    public string Run(ContentFolders folders)
    {
        // Has to come first, since the store below reads the fetched icons through the assets
        // folder.
        ArtPackages.Fetch(folders);
        var files = new AssetFiles();
        files.Add(folders.Sources);
        files.Add(folders.Assets);
        string kept = Directory.CreateDirectory(Path.Combine(folders.Assets, "art")).FullName;
        var store = new ArtStore(files, () => kept);
        if (store.Catalog.Problems.Count > 0) throw new InvalidDataException(string.Join('\n', store.Catalog.Problems));
        var wanted = store.Catalog.Sets.ToDictionary(store.FileOf);
        var there = Directory.EnumerateFiles(kept, "*.art").Select(f => Path.GetFileName(f)).ToHashSet();
        try
        {
            Parallel.ForEach(wanted.Where(w => !there.Contains(w.Key)), w => store.Find(w.Value));
        }
        catch (AggregateException e) when (e.InnerExceptions.All(fault => fault is InvalidDataException))
        {
            // Joins the faults of all failed sets, one per line, as ContentCommand expects. If any
            // fault is of another type, the filter lets the whole exception pass.
            throw new InvalidDataException(string.Join('\n', e.InnerExceptions.Select(fault => fault.Message)));
        }
        // Comes after rendering, so a failed run deletes nothing.
        foreach (string old in there.Where(f => !wanted.ContainsKey(f))) File.Delete(Path.Combine(kept, old));
        return $"{store.Catalog.Sets.Count} sets with {store.Catalog.Sets.Sum(s => store.Catalog.Find(s)!.Count)} sprites";
    }
}
