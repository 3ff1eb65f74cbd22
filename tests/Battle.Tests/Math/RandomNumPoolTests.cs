/*
 * Checks that the pool hands out its bytes in order and that ranges and shuffles drawn from it are
 * reproducible.
 */
using Banners.FP;

namespace Banners.Tests;

public class RandomNumPoolTests
{
    [Fact]
    public void The_pool_wraps_around_at_its_end()
    {
        var pool = new RandomNumPool([10, 20, 30]);
        Assert.Equal([10, 20, 30, 10, 20], Enumerable.Range(0, 5).Select(_ => (int)pool.rand));
        // An empty pool gives 0 instead of failing.
        Assert.Equal(Number.N0, new RandomNumPool([]).rand);
    }

    /// <summary>
    /// The maximum is inclusive. The value of next shows where the pool stands afterwards: in the
    /// second case it is 5, so two bytes were used.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 7, 42 }, 0, 99, 42, 7)]
    [InlineData(new byte[] { 99, 100, 5 }, 1, 6, 6, 5)]
    [InlineData(new byte[] { 50, 0, 0, 8 }, 0, 100, 51, 8)]
    [InlineData(new byte[] { 1, 99, 1, 99, 1, 50, 77 }, 0, 999, 344, 77)]
    public void Integers_consume_the_exact_number_of_random_bytes(byte[] bytes, int min, int max, int expected, int next)
    {
        var pool = new RandomNumPool(bytes);
        Assert.Equal(expected, pool.range(min, max));
        Assert.Equal(next, (int)pool.rand);
    }

    [Fact]
    public void Ranges_and_shuffles_follow_the_pool()
    {
        // The byte acts as a percentage: 25 gives 2 + 0.25 * 2 = 2.5, raw 10240.
        Assert.Equal(10240, new RandomNumPool([25]).range(Number.N2, Number.N4).raw);
        Assert.Equal([1, 2, 0], new RandomNumPool([34]).randomListIndex(3));
        Assert.Equal([2, 0, 1], new RandomNumPool([255]).randomListIndex(3));
    }
}
