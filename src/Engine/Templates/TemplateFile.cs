using System.Xml;
using System.Xml.Linq;

namespace Banners.Engine;

/// <summary>A parsed template file.</summary>
sealed class TemplateFile
{
    TemplateFile(string path, XElement root)
    {
        Path = path;
        Root = root;
        Parameters = [.. root.DescendantsAndSelf().Attributes().SelectMany(a => TemplateText.Names(a.Value))];
    }

    public string Path { get; }

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public XElement Root { get; }

    /// <summary>The parameters that its user may pass, besides the settings of its root object.</summary>
    public HashSet<string> Parameters { get; }

    /// <exception cref="XmlException">The file is not well formed.</exception>
    public static TemplateFile Read(string path, string file)
    {
        using var reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        return new(path, XDocument.Load(reader, LoadOptions.SetLineInfo).Root!);
    }
}
