/*
 * Passes only if `ContentChecks` finds no fault in the default content folders.
 */
namespace Banners.Tools.Tests;

public class CheckTests
{
    [Fact]
    public void The_content_keeps_all_its_rules() => Assert.Equal([], ContentChecks.Run(new ContentFolders()));
}
