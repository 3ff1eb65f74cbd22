using Banners.Engine;

namespace Banners.Tools;

/// <summary>Prerenders the sprites of distant soldiers, so that battles start at once.</summary>
sealed class SoldierStep : IContentStep
{
    public string Name => "soldiers";

    public string Run(ContentFolders folders)
    {
        var client = new Client();
        using var scope = client.Enter();
        _ = new World(client);
        return $"{SoldierSheets.draw(folders.Assets)} sprite sheets rendered";
    }
}
