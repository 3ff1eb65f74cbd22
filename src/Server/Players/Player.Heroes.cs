namespace Banners.Server;

/// <summary>
/// Access to heroes and gear through the client's model classes. These share the state's records, so they see a handler's changes at once, except for prices
/// paid and power.
/// </summary>
public sealed partial class Player
{
    /// <summary>Refuses the request when he has no such hero.</summary>
    public HeroState Hero(ulong guid) => Model().heroStates.GetValueOrDefault(guid) ?? throw new Refusal(cs_error.invalid_xxx);

    public HeroEquipState Equip(ulong guid) => Model().heroEquipStates.GetValueOrDefault(guid) ?? throw new Refusal(cs_error.invalid_xxx);

    public HeroMagicWeaponState Treasure(ulong guid) => Model().heroMagicWeaponStates.GetValueOrDefault(guid) ?? throw new Refusal(cs_error.invalid_xxx);

    /// <summary>Removes heroes, also from line-ups, and frees their equipment.</summary>
    public void Consume(params List<ulong> heroes)
    {
        Refusal.Unless(heroes.Distinct().Count() == heroes.Count && heroes.TrueForAll(guid => State.heros.Exists(h => h.guid == guid)));
        State.heros.RemoveAll(h => heroes.Contains(h.guid));
        foreach (var lineUp in State.bas)
            for (int i = 0; i < lineUp.heros.Count; i++)
                if (heroes.Contains(lineUp.heros[i])) lineUp.heros[i] = 0;
    }
}
