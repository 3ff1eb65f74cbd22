namespace Banners;

/// <summary>The player's expedition run.</summary>
public sealed class ExpeditionState(PlayerState ps, cs_expedition s)
{
    public Action eventInfoUpdate = delegate { };

    public ServerTimer resetTimer { get; private set; } = new(ps, s.reset_timer);

    public void updateBattleIndex(cs_expedition_battle_index index)
    {
        s.battle_index = index;
        if (index.index == 0) eventInfoUpdate();
    }

    public void updateRival(cs_expedition_rival rival)
    {
        if (rival.battle_index.index == 1) s.rival_l.Clear();
        s.rival_l.Add(rival);
    }

    public void updateHero(cs_expedition_player_hero hero) => s.heros.Put(hero, h => h.hero_guid == hero.hero_guid);

    /// <summary>What the run has left of a hero; none before he has fought.</summary>
    public cs_expedition_player_hero? GetHeroInfo(ulong guid) => s.heros.Find(h => h.hero_guid == guid);

    public void updateBattlePlayerInfo(cs_battle_player_info info) => s.rival_battle_player_info = info;

    public void updateResetTimer(cs_timer timer) => resetTimer = new ServerTimer(ps, timer);

    public void updateGet(cs_expedition_get_info info)
    {
        if (info.is_final != 0) s.is_get_final = 1;
        else s.get_index = 0;
    }

    public void updateGetIndex(cs_uint8 index) => s.get_index = index.value;

    public void updatePassed(cs_uint8 passed) => s.is_passed_easy = passed.value;
}
