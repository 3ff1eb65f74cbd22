namespace Banners.Tools;

/// <summary>The heroes to choose from: one, or several.</summary>
class HeroSelectShot : GameShot
{
    public override string Name => "UI_HeroSelect";

    public override void Edit(cs_player_state player)
    {
        var heroes = GameMgr.inst.g_hero_k.Values.Where(h => h.isNPC == 0).OrderByDescending(h => h.init_rarity).ToList();
        for (int i = 0; i < 24; i++)
            player.heros.Add(new()
            {
                guid = (ulong)i + 1, id = heroes[i * 2 % heroes.Count].id, level = (byte)(60 - i * 2), stage = (byte)(i % 6), is_protect = (byte)(i % 4 / 3),
            });
    }

    protected static List<HeroState> Heroes => GameMgr.inst.playerState.heroStates.Values;

    public override void Open() => UIWindowMgr.open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.SingleSelect) { ShowLeaveLegion = true });
}

sealed class HeroesSelectShot : HeroSelectShot
{
    public override string Name => "UI_HeroSelect-several";

    public override void Open() => UIWindowMgr.open("UI_HeroSelect",
        new UI_HeroSelect.SelectOptions(SeMode.MultipleSelect) { MaxSelectNum = 5, AlreadySelectedHeros = [Heroes[0], Heroes[3]] });
}
