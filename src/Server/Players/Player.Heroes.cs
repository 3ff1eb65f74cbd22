namespace Banners.Server;

/// <summary>
/// His heroes and their gear with the client's own rules. They work on the records of the state: what a handler changes
/// there they see at once, except for prices paid and strength.
/// </summary>
public sealed partial class Player
{
    /// <summary>Refuses the request when he has no such hero.</summary>
    public HeroState Hero(ulong guid) => Model().heroStates.GetValueOrDefault(guid) ?? throw new Refusal(cs_error.invalid_xxx);

    public HeroEquipState Equip(ulong guid) => Model().heroEquipStates.GetValueOrDefault(guid) ?? throw new Refusal(cs_error.invalid_xxx);

    public HeroMagicWeaponState Treasure(ulong guid) => Model().heroMagicWeaponStates.GetValueOrDefault(guid) ?? throw new Refusal(cs_error.invalid_xxx);

    /// <summary>Takes heroes away, also from line-ups. What they wore is free again.</summary>
    public void Consume(params List<ulong> heroes)
    {
        Refusal.Unless(heroes.Distinct().Count() == heroes.Count && heroes.TrueForAll(guid => State.heros.Exists(h => h.guid == guid)));
        State.heros.RemoveAll(h => heroes.Contains(h.guid));
        foreach (var lineUp in State.bas)
            for (int i = 0; i < lineUp.heros.Count; i++)
                if (heroes.Contains(lineUp.heros[i])) lineUp.heros[i] = 0;
    }
}
