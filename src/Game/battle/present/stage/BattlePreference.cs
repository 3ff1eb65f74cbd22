namespace Banners;

/// <summary>A per-player preference stored on the device, such as the battle speed. Nothing is stored without a logged-in player.</summary>
public readonly record struct BattlePreference(string name)
{
    public string key => GameMgr.inst?.playerState is { } player ? $"{player.playerInfo.ServerID}|{player.playerId}{name}" : "";

    public int get(int fallback) => key is var k and not "" ? World.Current.Storage.Preferences.GetInt(k, fallback) : fallback;

    public void set(int value)
    {
        if (key is var k and not "") World.Current.Storage.Preferences.Set(k, value);
    }
}
