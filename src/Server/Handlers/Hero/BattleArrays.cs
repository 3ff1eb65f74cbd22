namespace Banners.Server;

static class BattleArrays
{
    [HandlesRequest(cs_request_type.change_battleArray, MayRefuse = "the server checks the cost limit")]
    static void Change(Player player, cs_ba lineUp)
    {
        Refusal.Unless(lineUp.heros.Count == BattleSetup.Boxes && player.Model().ValidBA(lineUp));
        player.State.bas.Put(lineUp, b => b.type == lineUp.type);
    }

    /// <summary>Another player's offensive line-up.</summary>
    [HandlesRequest(cs_request_type.query_battleArray, MayRefuse = "the player may not exist")]
    static cs_hero_full_info_l Query(Player player, cs_uint32 target)
    {
        Refusal.If(target.value == player.Id);
        return FullLineUp(player.Server.Player(target.value), cs_ba_type.offensive);
    }

    public static cs_hero_full_info_l FullLineUp(Player owner, cs_ba_type type)
    {
        var state = owner.Peek.State;
        var model = new PlayerState(owner.Server.Tables, state);
        var heroes = Rivalry.LineUp(state, type).heros.Select(guid => state.heros.Find(h => h.guid == guid)).OfType<cs_hero>().ToList();
        return new() { heros = heroes.ConvertAll(h => FullHero(state, h)), powers = heroes.ConvertAll(h => model.heroStates[h.guid]!.power) };
    }

    /// <summary>A hero with everything that he wears.</summary>
    public static cs_hero_full_info FullHero(cs_player_state owner, cs_hero hero) => new()
    {
        hero = hero,
        equips = owner.hero_equip_l.FindAll(e => hero.equip_l.Exists(slot => slot.guid == e.guid)),
        weapons = owner.hero_magic_weapon_l.FindAll(w => hero.weapon_l.Exists(slot => slot.guid == w.guid)),
    };
}
