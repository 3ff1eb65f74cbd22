/*
 * Tests three developer tools that need no running game: the CSV parser, the grid that finds
 * nearby agents, and the check of command line options. The grid gets agents that keep their
 * values in managed memory, so it works without the native library.
 */
using Banners.Tools.NativeAvoidance;

namespace Banners.Tools;

public sealed class UtilityTests
{
    [Theory]
    [InlineData("", "")]
    [InlineData("a,b\r\nc", "0[a|b]1[c]")]
    [InlineData("a,\r\n\r\nb,", "0[a|]1[]2[b|]")]
    [InlineData("\"a,\"\"b\r\n\",c\"d\r\n", "0[a,\"b\r\n|c\"d]")]
    [InlineData("a\nb,\"\",\"open", "0[a\nb||open]")]
    [InlineData("a\r\n\"b\"c", "0[a]syntax error in line:1")]
    [InlineData("a\r", "syntax error in line:0")]
    public void Comma_separated_text_is_split(string text, string expected)
    {
        string lines = "";
        // Each line is noted as its index and its fields, and an error message is appended. Lines
        // before a syntax error are still delivered, as in "0[a]syntax error in line:1".
        var error = Record.Exception(() => FastCSVParser.ParseContent(text, (index, fields) => lines += $"{index}[{string.Join('|', fields)}]"));
        Assert.Equal(expected, lines + error?.Message);
    }

    /// <summary>
    /// Replaces the properties that would otherwise call the native library.
    /// </summary>
    sealed class PlacedAgent(int id) : Agent(id)
    {
        public override FP.Vector2 position { get; set; }
        public override FP.Number radius { get; set; }
    }

    [Fact]
    public void The_grid_returns_agents_that_may_overlap_a_box_row_by_row()
    {
        var grid = new Grid(4, 4, At(-20, -20), FP.Number.N10);
        // Agents 1 and 5 lie far outside the grid and must still be found from its corner cells.
        grid.buildAgentGrid([Place(1, -99, -99, 1), Place(2, -5, -15, 6), Place(3, -5, -12, 1), Place(4, -15, -5, 1), Place(5, 99, 99, 1)]);
        // Agent 3 spans only x from -6 to -4, yet a query at -15 returns it: the grid answers by
        // whole cells and may return too many. Agents 3 and 2 share a cell of the first row, and 4
        // is in the next row.
        Assert.Equal([1, 3, 2, 4], Query(At(-15, -15), 9));
        Assert.Equal([1, 3], Query(At(-15, -15), 2));
        Assert.Equal([5], Query(At(19, 19), 9));

        static FP.Vector2 At(int x, int y) => new(FP.Number.fromInt(x), FP.Number.fromInt(y));
        static Agent Place(int id, int x, int y, int radius) => new PlacedAgent(id) { position = At(x, y), radius = FP.Number.fromInt(radius) };

        List<int> Query(FP.Vector2 point, int max)
        {
            List<int> found = [];
            grid.queryAgent(point, point, agent =>
            {
                found.Add(agent.id_);
                // Returning false ends the search, so with max = 2 only the first two agents are
                // seen.
                return found.Count < max;
            });
            return found;
        }
    }

    [Fact]
    public void A_bound_call_fails_without_its_library() => Assert.Throws<DllNotFoundException>(() => new Agent(1).position);

    /// <summary>
    /// The cases are an option without its value, an unknown feature and two values that are not
    /// numbers. Each must end with exit code 2.
    /// </summary>
    [Theory]
    [InlineData("soak", "monkey", "--seed")]
    [InlineData("soak", "monkey", "--feature", "nothing")]
    [InlineData("robot", "sweep", "--seed", "one")]
    [InlineData("battle", "seed:1", "--times", "two")]
    public void A_wrong_option_starts_nothing(params string[] args) => Assert.Equal(2, Commands.Run(args));
}
