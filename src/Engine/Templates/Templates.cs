using System.Reflection;
using System.Xml;

namespace Banners.Engine;

/// <summary>
/// The templates of windows, parts and scenes: one XML file each, named by its file name. Each is built once, as a detached object that is cloned on demand.
/// See docs/templates.md.
/// </summary>
public sealed class Templates
{
    static readonly string[] folders_ = ["windows", "parts", "scenes"];

    readonly World world_;
    readonly Dictionary<string, TemplateFile?> files_ = [];
    readonly Dictionary<string, SceneObject> built_ = [], missing_ = [];
    readonly HashSet<string> underConstruction_ = [];
    Dictionary<string, string>? paths_;

    internal Templates(World world)
    {
        world_ = world;
        Types.Add(typeof(Component).Assembly);
        world.Assets.Register(new TemplateKind(this));
    }

    internal ComponentTypes Types { get; } = new();

    /// <summary>Reads all file names on first use: add the asset folders before.</summary>
    Dictionary<string, string> Paths => paths_ ??= FindAll();

    internal TemplateText Text => field ??= new(ReadShared());

    /// <summary>Receives template errors; without a handler they are logged.</summary>
    internal Action<string>? Problem { get; set; }

    public IEnumerable<string> Names => Paths.Keys;

    public string PathOf(string name) => Paths[name];

    /// <summary>Lets templates use the components of an assembly.</summary>
    public void Use(Assembly assembly) => Types.Add(assembly);

    /// <summary>Adds an asset folder whose templates are found even if others have been used already.</summary>
    public void AddFolder(string folder)
    {
        world_.Assets.Files.Add(folder);
        paths_ = null;
    }

    /// <summary>The template as an object to copy, or null if there is none of that name.</summary>
    public SceneObject? Find(string name)
    {
        if (built_.TryGetValue(name, out var built) && built != null) return built;
        if (Read(name) is not { } file) return null;
        if (!underConstruction_.Add(name))
        {
            Report($"{file.Path}: '{name}' refers to itself.");
            return null;
        }
        try
        {
            return built_[name] = new TemplateBuilder(world_, this).Build(file);
        }
        finally
        {
            underConstruction_.Remove(name);
        }
    }

    /// <summary>The template; a missing one is reported and replaced by a placeholder.</summary>
    public SceneObject Get(string name)
    {
        if (Find(name) is { } found) return found;
        if (missing_.TryGetValue(name, out var missing)) return missing;
        Report($"There is no template '{name}'.");
        return missing_[name] = Placeholder(name);
    }

    /// <summary>A new copy of a template.</summary>
    public SceneObject New(string name, SceneObject? parent = null, bool? isActive = null) => Get(name).Copy(parent, isActive);

    internal TemplateFile? Read(string name)
    {
        if (!Paths.TryGetValue(name, out string? path)) return null;
        if (files_.TryGetValue(name, out var file)) return file;
        try
        {
            file = TemplateFile.Read(path, world_.Assets.Files.Find(path)!);
        }
        catch (XmlException e)
        {
            Report($"{path}({e.LineNumber}): {e.Message}");
        }
        return files_[name] = file;
    }

    internal void Report(string problem)
    {
        if (Problem is { } onMessage) onMessage(problem);
        else Log.Error(problem);
    }

    SceneObject Placeholder(string name)
    {
        var o = new SceneObject(world_, name, isActive: true);
        o.MakeRect().SizeDelta = new(100, 100);
        ShowMissing(o, name);
        return o;
    }

    /// <summary>Shows a conspicuous placeholder on an object that could not be built.</summary>
    internal static void ShowMissing(SceneObject o, string name)
    {
        o.Add<Image>().Color = new(0.9f, 0.1f, 0.5f, 0.5f);
        var text = new SceneObject("Missing", o).Add<Text>();
        text.Rect.Stretch();
        text.Value = name;
        text.IsRich = false;
        text.Wrap = true;
        text.SmallestSize = 8;
    }

    Dictionary<string, string> FindAll()
    {
        var paths = new Dictionary<string, string>();
        foreach (string path in folders_.SelectMany(f => world_.Assets.Files.List(f, ".xml")))
            if (!paths.TryAdd(Path.GetFileNameWithoutExtension(path), path))
                Report($"{path}: there is another template of this name in {paths[Path.GetFileNameWithoutExtension(path)]}.");
        return paths;
    }

    /// <summary>The attributes of the file Shared: colours and measures that all templates may use.</summary>
    Dictionary<string, string> ReadShared() =>
        Read("Shared") is { } file ? file.Root.Attributes().ToDictionary(a => a.Name.LocalName, a => a.Value) : [];

    /// <summary>Windows request templates by a longer path; only its last segment counts.</summary>
    sealed class TemplateKind(Templates templates) : AssetKind<SceneObject>
    {
        public override bool LoadsInBackground => false;
        public override SceneObject? Load(string path) => templates.Find(path[(path.LastIndexOf('/') + 1)..]);
        public override SceneObject Placeholder(string path) => templates.Placeholder(path);
    }
}
