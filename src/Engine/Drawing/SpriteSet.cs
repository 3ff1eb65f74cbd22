namespace Banners.Engine;

/// <summary>Where sprites are found by name.</summary>
public interface ISpriteSource
{
    Sprite? Find(string name);
}

/// <summary>A named group of sprites, such as the item icons. If two share a name, the later one wins.</summary>
public class SpriteSet(string name, IEnumerable<Sprite> sprites) : IAsset, ISpriteSource
{
    readonly OrderedDictionary<string, Sprite> sprites_ = Index(sprites);

    public string Name => name;

    public IReadOnlyList<string> Names => sprites_.Keys;

    public Sprite? Find(string name) => sprites_.GetValueOrDefault(name);

    static OrderedDictionary<string, Sprite> Index(IEnumerable<Sprite> sprites)
    {
        var index = new OrderedDictionary<string, Sprite>();
        foreach (var sprite in sprites) index[sprite.Name] = sprite;
        return index;
    }
}
