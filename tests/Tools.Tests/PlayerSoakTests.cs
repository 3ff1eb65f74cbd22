namespace Banners.Tools;

public sealed class PlayerSoakTests
{
    /// <summary>A short version of ./dev soak player.</summary>
    [Fact]
    public void The_client_predicts_what_the_server_grants() => Assert.Null(new PlayerSoak().Run(7));
}
