namespace Banners.Tools.Tests;

public sealed class PlayerSoakTests
{
    /// <summary>One short run of what ./dev soak player does at length.</summary>
    [Fact]
    public void TheClientForeseesWhatTheServerGrants() => Assert.Null(new PlayerSoak().Run(7));
}
