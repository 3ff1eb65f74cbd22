namespace Banners.Tools.Tests;

public class SoakTests
{
    /// <summary>A short look at what `./dev soak player` does with many seeds.</summary>
    [Fact]
    public void A_players_model_follows_whatever_he_does() => Assert.Null(new PlayerSoak().Run(7));
}
