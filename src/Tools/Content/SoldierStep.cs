using Banners.Engine;

namespace Banners.Tools;

/// <summary>Draws the pictures of far soldiers, so that battles begin at once.</summary>
sealed class SoldierStep : IContentStep
{
    public string Name => "soldiers";

    public string Run(ContentFolders folders)
    {
        var client = new Client();
        using var scope = client.Enter();
        _ = new World(client);
        return $"{SoldierSheets.draw(folders.Assets)} figures drawn anew";
    }
}
