/*
 * Reads terms from the glossary's tables and tests them against all texts. Each term must occur in
 * at least one text in both languages at once, and each text that uses a ruled-out synonym is
 * reported at its own row.
 */
using System.Text.RegularExpressions;

namespace Banners.Content;

/// <summary>
/// The texts use the words that docs/glossary.md has chosen, and none that it rules out: its tables with the columns "English", "Chinese" and "Never".
/// </summary>
public sealed class GlossaryRule : IContentRule
{
    /// <summary>
    /// Hides System.IO.File within this class, which is why Terms writes that name in full.
    /// </summary>
    const string File = "docs/glossary.md";

    static readonly string[] columns_ = ["English", "Chinese", "Never"];

    public void Check(ContentCheck content)
    {
        var texts = content.Rows<loc_text>().ToList();
        foreach (var (location, english, chinese, never) in Terms(Path.Combine(content.Folders.Project, File)))
        {
            Regex inEnglish = Word(english), inChinese = Word(chinese);
            content.Require(texts.Exists(t => inEnglish.IsMatch(t.Row.english) && inChinese.IsMatch(t.Row.chinese)), location,
                $"no text has '{english}' in English and '{chinese}' in Chinese");
            foreach (string synonym in never)
            {
                var word = Word(synonym);
                // Both languages are searched for each synonym, since the "Never" column doesn't
                // say which one it belongs to.
                foreach (var (text, place) in texts.Where(t => word.IsMatch(t.Row.english) || word.IsMatch(t.Row.chinese)))
                    content.ReportError(place, $"'{text.id}' says '{synonym}' where {File} has '{english}' and '{chinese}'");
            }
        }
    }

    static IEnumerable<(SourceLocation Location, string English, string Chinese, string[] Never)> Terms(string path)
    {
        bool isTerm = false;
        foreach (var (index, line) in System.IO.File.ReadLines(path).Index())
        {
            // One column of any name must precede the three known ones, so the terms are in cells
            // 1 to 3. An empty last cell needs a space between its bars, or Trim would remove it.
            string[] cells = [.. line.Trim('|').Split('|', StringSplitOptions.TrimEntries)];
            // The header switches term reading on and is not itself a term; the first line without
            // a leading bar switches it off. The separator row is skipped only if it starts with
            // "|-".
            if (cells is [_, .. var words] && words.SequenceEqual(columns_)) isTerm = true;
            else if (!line.StartsWith('|')) isTerm = false;
            else if (isTerm && !line.StartsWith("|-", StringComparison.Ordinal))
                yield return (new SourceLocation(File, index + 1), cells[1], cells[2], cells[3].Split(", ", StringSplitOptions.RemoveEmptyEntries));
        }
    }

    /// <summary>English words match as a whole, Chinese ones anywhere.</summary>
    static Regex Word(string word) => new($"(?<![A-Za-z]){Regex.Escape(word)}(?![A-Za-z])", RegexOptions.IgnoreCase);
}
