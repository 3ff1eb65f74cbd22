using System.Globalization;

namespace Banners.Content;

/// <summary>
/// Clients and servers that have different records must not talk to each other, and they compare only the revision. So it is raised with every change of the
/// records: content/revision.txt also says for which records its number was given.
/// </summary>
sealed class RevisionRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        string[] lines = File.ReadAllLines(content.Folders.RevisionSource);
        string records = "records " + RecordShape.OfAll();
        if (lines.Contains(records)) return;
        int revision = int.Parse(ContentFolders.Digits(lines[0]), CultureInfo.InvariantCulture);
        content.ReportError($"content/revision.txt: the records have changed since revision {revision}, so write into its two lines: "
            + $"\"revision {revision + 1}\" and \"{records}\"");
    }
}
