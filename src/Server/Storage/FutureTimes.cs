using System.Runtime.CompilerServices;
using System.Text.Json.Serialization.Metadata;

namespace Banners.Server;

/// <summary>
/// Corrects what was saved while the computer's clock was ahead, whenever a document is read: what a record says has happened or begun did so by now at the
/// latest. Otherwise a day that "began" next year would last until then. Periods are kept as a start and a duration, so their length stays.
/// If the clock is behind instead, the save looks the same. So the file keeps the former time too, which counts again once the clock has reached it.
/// </summary>
static class FutureTimes
{
    /// <summary>Some stamps are a few seconds ahead on purpose, to tell apart what happened at the same time.</summary>
    public const uint Tolerance = 60;

    const uint Day = 24 * 3600;

    /// <summary>A smaller correction is final, because a day or two without playing look the same as a clock that is set forward.</summary>
    const uint MinUndone = 2 * Day;

    sealed record Correction(uint From, uint To);

    /// <summary>
    /// Such as a day's limits. Their correction is final, too: what was taken on a day that was played ahead must not count as taken when that day comes.
    /// A timer without a duration is a date, such as the beginning of an event.
    /// </summary>
    static bool IsOfOneDay(object record) => record is cs_timer { dur: > 0 and <= Day };

    /// <summary>A <see cref="DefaultJsonTypeInfoResolver.Modifiers">modifier</see> for the records' stamps, which are called "ts" or "…_ts".</summary>
    public static void Correct(JsonTypeInfo type)
    {
        if (!type.Type.IsAssignableTo(typeof(IRecord))) return;
        foreach (var stamp in type.Properties.Where(p => p.PropertyType == typeof(uint) && $"_{p.Name}".EndsWith("_ts", StringComparison.Ordinal)).ToList())
            Correct(type, stamp);
    }

    /// <summary>The correction is saved beside its stamp, and only as long as nothing else has changed the stamp.</summary>
    static void Correct(JsonTypeInfo type, JsonPropertyInfo stamp)
    {
        var corrections = new ConditionalWeakTable<object, Correction>();
        var saved = type.CreateJsonPropertyInfo(typeof(Correction), stamp.Name + "_corrected");
        saved.Get = record => !IsOfOneDay(record) && corrections.TryGetValue(record, out var known) && known?.To == (uint)stamp.Get!(record)! ? known : null;
        saved.Set = (record, known) => corrections.AddOrUpdate(record, (Correction)known!);
        type.Properties.Add(saved);
        type.OnDeserialized += record =>
        {
            if (Client.CurrentOrNull is not { } server) return;
            uint now = (uint)server.Clock.Now.ToUnixTimeSeconds(), time = (uint)stamp.Get!(record)!;
            var known = (Correction?)saved.Get(record);
            // Who sets the date by hand may miss the hour.
            if (known?.From <= now + Day)
            {
                time = known.From;
                stamp.Set!(record, time);
            }
            // The clock has gone half of the way by itself, so it was ahead before and is right now.
            else if ((long)now - time > known?.From - now) corrections.Remove(record);
            if (time <= now + Tolerance) return;
            uint former = known?.From ?? time;
            stamp.Set!(record, now);
            if (former - now > MinUndone) saved.Set(record, new Correction(former, now));
        };
    }
}
