/*
 * Checks that Rotate turns clockwise, with y pointing up, for positive degrees and the other way
 * for negative ones.
 */
namespace Banners;

public sealed class ExtMethodsTests
{
    [Theory]
    [InlineData(1, 0, 90, 0, -1)]
    [InlineData(3, 4, -90, -4, 3)]
    public void Positive_degrees_turn_a_vector_clockwise(float x, float y, float degrees, float turnedX, float turnedY) =>
        Assert.InRange(Vector2.Distance(new(turnedX, turnedY), new Vector2(x, y).Rotate(degrees)), 0, 1e-5f);
}
