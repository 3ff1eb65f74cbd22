using System.Collections.Concurrent;

namespace Banners.Tools;

static class Jobs
{
    /// <summary>Runs jobs of very different lengths in parallel on half of the cores, handed out one by one. The results keep their order.</summary>
    public static List<TResult> InParallel<T, TResult>(this IList<T> jobs, Func<T, TResult> run) =>
    [
        .. Partitioner.Create(jobs, loadBalance: true).AsParallel().AsOrdered()
            .WithDegreeOfParallelism(Math.Max(Environment.ProcessorCount / 2, 1)).Select(run),
    ];
}
