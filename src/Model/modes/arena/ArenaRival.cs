namespace Banners;

/// <summary>One row of the arena's offer: a player, his rank and his defence.</summary>
public sealed class ArenaRival(cs_arena_rank state)
{
    public uint rank => state.rank;
    public PlayerInfo rivalPlayerId { get; private set; } = new(state.player_id);
    public uint power => rivalPlayerId.power;
    public List<cs_hero_full_info> heroFullInfoL => state.heros;
    public List<uint> heroPowers => state.powers;

    /// <summary>The defence line-up by slot, null for an empty slot. Empty until the rival has been queried.</summary>
    public List<HeroState?> heros { get; private set; } = [];

    public cs_arena_desc? desc { get; private set; }

    public void updateDesc(cs_arena_desc s)
    {
        desc = s;
        rivalPlayerId = new(s.rivalPlayerId);
        heros = HerosOf(s);
    }

    public static List<HeroState?> HerosOf(cs_arena_desc desc) => desc.heros.ConvertAll(hero => hero.guid == 0 ? null : new HeroState(null, hero, false));

    /// <summary>Gives up the arena battle that is running.</summary>
    public static void quit(Action cb) => GameMgr.inst.netRequest(cs_request_type.arena_battle_quit, null, (cs_error _) => cb());
}
