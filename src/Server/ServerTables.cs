namespace Banners.Server;

/// <summary>The tables of a resource folder, as the models' code wants them: in a manager that has no connection.</summary>
public sealed class ServerTables : GameMgr
{
    readonly string resources_;

    public ServerTables(string resources)
    {
        resources_ = resources;
        readTables();
    }

    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));
}
