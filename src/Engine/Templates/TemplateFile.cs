using System.Xml;
using System.Xml.Linq;

namespace Banners.Engine;

/// <summary>A template as it was written.</summary>
sealed class TemplateFile
{
    TemplateFile(string path, XElement root)
    {
        (Path, Root) = (path, root);
        Parameters = [.. root.DescendantsAndSelf().Attributes().SelectMany(a => TemplateText.Names(a.Value))];
    }

    public string Path { get; }

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public XElement Root { get; }

    /// <summary>What its user may give besides the settings of its top object.</summary>
    public HashSet<string> Parameters { get; }

    /// <exception cref="XmlException">The file is not well formed.</exception>
    public static TemplateFile Read(string path, string file)
    {
        using var reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        return new(path, XDocument.Load(reader, LoadOptions.SetLineInfo).Root!);
    }
}
