namespace Banners;

/// <summary>The expedition's own line-up, which the device keeps for the last player who used it.</summary>
public sealed partial class ExpeditionState
{
    const string OwnerKey = "ExpeditionPlayerId", LineUpKey = "ExpeditionLocalLegions";

    bool HasNeededLevel(ulong guid) => ps_.heroStates.GetValueOrDefault(guid)?.level >= needHeroLevel;
    bool IsDead(ulong guid) => GetHeroInfo(guid) is { fp_remain_hp: 0 };

    public void SetLocalLegions(IEnumerable<ulong> guids)
    {
        IPreferences.Current.Set(OwnerKey, ps_.playerId.ToString());
        IPreferences.Current.Set(LineUpKey, string.Join('|', guids));
    }

    /// <summary>One hero for each slot, 0 for none. It starts as the attacking line-up without the heroes whose level is too low.</summary>
    public List<ulong> GetLocalLegionsGuid()
    {
        var preferences = IPreferences.Current;
        if (preferences.Get(OwnerKey) != ps_.playerId.ToString() || string.IsNullOrEmpty(preferences.Get(LineUpKey)))
            SetLocalLegions((ps_.BAOffensive?.heros ?? [.. new ulong[BattleSetup.Boxes]]).Select(guid => HasNeededLevel(guid) ? guid : 0));
        return [.. preferences.Get(LineUpKey)!.Split('|').Select(part => ulong.TryParse(part, out ulong guid) && ps_.heroStates.ContainsKey(guid) ? guid : 0)];
    }

    /// <param name="isGetDeath">Whether dead heroes keep their slots.</param>
    public List<HeroState?> GetLocalLegionsHeroSta(bool isGetDeath) =>
        GetLocalLegionsGuid().ConvertAll(guid => guid == 0 || !isGetDeath && IsDead(guid) ? null : ps_.heroStates[guid]);

    /// <summary>The remaining state of the hero in each slot; null for an empty slot and for an unhurt hero. Nothing calls it.</summary>
    public List<cs_expedition_player_hero?> GetLocalLegions() =>
        GetLocalLegionsGuid().ConvertAll(guid => IsDead(guid) || HasNeededLevel(guid) ? GetHeroInfo(guid) : null);
}
