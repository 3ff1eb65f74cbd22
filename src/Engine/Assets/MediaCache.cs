using System.Collections.Concurrent;
using Banners.Engine.Art;

namespace Banners.Engine;

/// <summary>
/// A thread-safe, process-wide cache of decoded art and sound: tests and tools make hundreds of worlds, and decoding was the largest part of each. A world uses
/// it when its client has it before the world is made. Nothing is ever unloaded.
/// </summary>
public sealed class MediaCache
{
    public MediaCache(AssetFiles files, string cache)
    {
        Directory.CreateDirectory(cache);
        Art = new(files, () => cache);
        Textures = new CachedKind<Texture>(new TextureKind(Art, files));
        Sounds = new CachedKind<SoundClip>(new SoundKind(files, () => cache));
    }

    internal ArtStore Art { get; }

    internal AssetKind<Texture> Textures { get; }

    internal AssetKind<SoundClip> Sounds { get; }

    sealed class CachedKind<T>(AssetKind<T> kind) : AssetKind<T> where T : class
    {
        readonly ConcurrentDictionary<string, Lazy<T?>> loaded_ = [];

        public override T? Load(string path) => loaded_.GetOrAdd(path, p => new(() => kind.Load(p))).Value;

        public override T Placeholder(string path) => kind.Placeholder(path);

        public override IEnumerable<string> List(string folder) => kind.List(folder);
    }
}
