namespace Banners.Tools.Tests;

public sealed class PlayerSoakTests
{
    /// <summary>A short version of ./dev soak player.</summary>
    [Fact]
    public void TheClientPredictsWhatTheServerGrants() => Assert.Null(new PlayerSoak().Run(7));
}
