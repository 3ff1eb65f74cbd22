/*
 * Checks what ShippedResources.Install does to an installed copy when the program brings other
 * resources. Shipped and installed files live in temporary folders, new for each case because
 * xUnit creates one instance per case.
 */
using Banners.App;

namespace Banners.Tools;

public sealed class ShippedResourcesTests : IDisposable
{
    readonly string shipped_ = Directory.CreateTempSubdirectory().FullName, data_ = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        Directory.Delete(shipped_, true);
        Directory.Delete(data_, true);
    }

    [Theory]
    [InlineData(true, "newer")]
    [InlineData(false, "older")]
    public void Only_a_client_of_the_own_server_gets_the_resources_of_a_newer_program(bool hasOwnServer, string expected)
    {
        string installed = Path.Combine(data_, "resources");
        Directory.CreateDirectory(Path.Combine(shipped_, "tables"));
        // The first pass finds nothing installed, so both kinds of client get "older". The second
        // meets that copy: with hasOwnServer it ends as "newer", without it "older" stays.
        foreach (string version in (string[])["older", "newer"])
        {
            File.WriteAllText(Path.Combine(shipped_, "tables", "a"), version);
            ShippedResources.Install(shipped_, installed, hasOwnServer);
            if (version == "older") Assert.Equal(version, File.ReadAllText(Path.Combine(installed, "tables", "a")));
        }
        Assert.Equal(expected, File.ReadAllText(Path.Combine(installed, "tables", "a")));
    }
}
