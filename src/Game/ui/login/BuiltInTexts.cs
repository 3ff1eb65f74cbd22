/*
 * Reads the bundled text table into a dictionary by id, in the order of its rows. Problems are
 * logged, not thrown, so the caller gets a dictionary in any case.
 */
namespace Banners;

/// <summary>Built-in texts for messages shown before the tables are downloaded.</summary>
public static class BuiltInTexts
{
    public static OrderedDictionary<string, loc_text> Read(Assets assets)
    {
        var texts = new OrderedDictionary<string, loc_text>();
        byte[] bytes = assets.Files.Read("LocalText/loc_text.bytes") ?? [];
        var table = (IRecordTable<loc_text>)Records.Create("loc_text_table");
        if (!table.deserialize(new RecordReader(bytes, 0, bytes.Length))) Log.Error("The built-in texts are damaged.");
        // Runs even after a failed read, with whatever rows the table holds. Of two rows with the
        // same id, the first stays.
        foreach (var row in table.Rows)
            if (!texts.TryAdd(row.id, row)) Log.Error($"The built-in text {row.id} is defined twice.");
        return texts;
    }
}
