using System.Text.Json.Serialization.Metadata;

namespace Banners.Server;

/// <summary>
/// Corrects what was saved while the computer's clock was ahead, whenever a document is read: what a record says has happened or begun did so by now at the
/// latest. Otherwise a day that "began" next year would last until then. Periods are kept as a start and a duration, so their length stays.
/// </summary>
static class FutureTimes
{
    /// <summary>Some stamps are a few seconds ahead on purpose, to tell apart what happened at the same time.</summary>
    public const uint Tolerance = 60;

    /// <summary>A <see cref="DefaultJsonTypeInfoResolver.Modifiers">modifier</see> for the records' stamps, which are called "ts" or "…_ts".</summary>
    public static void Correct(JsonTypeInfo type)
    {
        if (!type.Type.IsAssignableTo(typeof(IRecord))) return;
        var stamps = type.Properties.Where(p => p.PropertyType == typeof(uint) && $"_{p.Name}".EndsWith("_ts", StringComparison.Ordinal)).ToList();
        if (stamps.Count == 0) return;
        type.OnDeserialized = record =>
        {
            if (Client.CurrentOrNull is not { } server) return;
            uint now = (uint)server.Clock.Now.ToUnixTimeSeconds();
            foreach (var stamp in stamps)
                if ((uint)stamp.Get!(record)! > now + Tolerance) stamp.Set!(record, now);
        };
    }
}
