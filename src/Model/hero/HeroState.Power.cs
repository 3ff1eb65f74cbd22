using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>The hero's power rating.</summary>
public sealed partial class HeroState
{
    public uint power { get; private set; }

    /// <summary>Power in the line-up being edited, and the part of it that comes from the other heroes.</summary>
    public uint EmbattlePower { get; private set; }

    public float EmbattlePowerRelationPercent { get; private set; }

    public void UpdateHeroPropertyPower()
    {
        calcHeroProperty();
        calcHeroPower(heroPropertyDict);
        eventUpdatePropertyPower();
    }

    public void calcHeroPower(Properties propDict) => power = calcHeroPower_(propDict);

    public uint calcHeroPower_(Properties propDict) => HeroUtil.calcHeroPower(propDict, UnlockedSkills);

    public void updateEmbattlePower(List<ushort> heroIdL)
    {
        EmbattlePower = calcHeroPower_(getHeroPropertyDict(heroIdL));
        float alone = calcHeroPower_(getHeroPropertyDict([]));
        EmbattlePowerRelationPercent = (EmbattlePower - alone) / alone;
    }
}
