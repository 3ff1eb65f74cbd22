/*
 * Compares each row of the tables that have both an enumeration and a code_name column with the
 * enumeration member of the same number.
 */
namespace Banners.Content;

/// <summary>Tables made from enumerations hold their members, under their names, and no others.</summary>
sealed class EnumerationRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        foreach (var format in content.Sources.Tables.Select(content.Sources.Format).Where(f => f.Enum is not null && f.Has("code_name")))
            foreach (var row in content.Sources.Rows(format.Table))
            {
                // The first column holds the member's value. For a value without a member GetName
                // returns null, which differs from the row's name, so the message says "no row".
                string? member = Enum.GetName(format.Enum!, Convert.ToInt32(format.Columns[0].GetValue(row.Row)));
                string name = (string)format.Column("code_name").GetValue(row.Row)!;
                if (member != name)
                    content.ReportError(row.Location, $"{format.Table} {format.KeyText(row.Row)} is '{name}' but should be '{member ?? "no row"}'");
            }
    }
}
