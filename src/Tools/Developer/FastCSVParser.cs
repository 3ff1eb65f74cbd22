using System.Text;

namespace Banners.Tools;

/// <summary>Splits comma-separated text into lines of fields. Only CR LF ends a line; a bare LF is part of its field.</summary>
public sealed class FastCSVParser
{
    public delegate void ReadLineDelegate(int lineIndex, List<string> line);

    readonly string content_;

    /// <summary>The first character that has not been read.</summary>
    int curPos_;

    int lineIndex_;

    FastCSVParser(string content) => content_ = content;

    public static void ParseFile(string file, Encoding encoding, ReadLineDelegate callback) => ParseContent(File.ReadAllText(file, encoding), callback);

    /// <exception cref="FormatException">A line breaks the rules; all lines before it have been handed over.</exception>
    public static void ParseContent(string content, ReadLineDelegate callback)
    {
        for (var parser = new FastCSVParser(content); !parser.IsAtEnd; parser.lineIndex_++) callback(parser.lineIndex_, parser.parseLine());
    }

    bool IsAtEnd => curPos_ >= content_.Length;

    bool Take(string expected)
    {
        if (!content_.AsSpan(curPos_).StartsWith(expected, StringComparison.Ordinal)) return false;
        curPos_ += expected.Length;
        return true;
    }

    List<string> parseLine()
    {
        List<string> line = [field()];
        while (Take(",")) line.Add(field());
        return IsAtEnd || Take("\r\n") ? line : throw new FormatException($"syntax error in line:{lineIndex_}");
    }

    string field() => Take("\"") ? escaped() : non_escaped();

    string non_escaped()
    {
        int start = curPos_, end = content_.IndexOfAny([',', '\r'], start);
        curPos_ = end < 0 ? content_.Length : end;
        return content_[start..curPos_];
    }

    /// <summary>Without a closing quote the field runs to the end of the text.</summary>
    string escaped()
    {
        var text = new StringBuilder();
        while (!IsAtEnd)
        {
            if (Take("\"\"")) text.Append('"');
            else if (Take("\"")) break;
            else text.Append(content_[curPos_++]);
        }
        return text.ToString();
    }
}
