namespace Banners.Server;

/// <summary>A player's power is that of the heroes in his offensive line-up, by the client's own rules.</summary>
static class Power
{
    public static void Update(GameMgr tables, object document)
    {
        if (document is not PlayerData { State: var state }) return;
        var model = new PlayerState(tables, state);
        state.player_info.power = (uint)Math.Min(model.OnLegionHeros.Sum(h => (long)h.power), uint.MaxValue);
        Achievements.Award(model, state);
        SevenDays.CountTrials(model, state);
    }
}
