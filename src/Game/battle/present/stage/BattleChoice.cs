namespace Banners;

/// <summary>A number that the device keeps for the logged-in player, such as the speed of his battles. Without a player nothing is kept.</summary>
public readonly record struct BattleChoice(string name)
{
    public string key => GameMgr.inst?.playerState is { } player ? $"{player.playerInfo.ServerID}|{player.playerId}{name}" : "";

    public int get(int otherwise) => key is var k and not "" ? World.Current.Storage.Preferences.GetInt(k, otherwise) : otherwise;

    public void set(int value)
    {
        if (key is var k and not "") World.Current.Storage.Preferences.Set(k, value);
    }
}
