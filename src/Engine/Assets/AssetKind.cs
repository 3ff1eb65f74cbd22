namespace Banners.Engine;

/// <summary>The loader for one kind of asset. The part of the engine that owns the kind registers it.</summary>
public abstract class AssetKind<T> where T : class
{
    /// <summary>Whether loading may run on a background thread, without a client.</summary>
    public virtual bool LoadsInBackground => true;

    /// <summary>The asset of that path, or null if there is none.</summary>
    public abstract T? Load(string path);

    /// <summary>The placeholder for a missing or broken asset.</summary>
    public abstract T Placeholder(string path);

    /// <summary>The paths of all assets in a folder.</summary>
    public virtual IEnumerable<string> List(string folder) => [];
}

/// <summary>Loads files from the asset folders as plain text.</summary>
sealed class TextKind(AssetFiles files) : AssetKind<string>
{
    public override string? Load(string path) => files.Find(path) is { } file ? File.ReadAllText(file) : null;
    public override string Placeholder(string path) => "";
    public override IEnumerable<string> List(string folder) => files.List(folder);
}

sealed class BytesKind(AssetFiles files) : AssetKind<byte[]>
{
    public override byte[]? Load(string path) => files.Read(path);
    public override byte[] Placeholder(string path) => [];
    public override IEnumerable<string> List(string folder) => files.List(folder);
}
