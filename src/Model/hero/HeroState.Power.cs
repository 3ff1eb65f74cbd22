using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>How strong the hero is, in one number.</summary>
public sealed partial class HeroState
{
    public uint power { get; private set; }

    /// <summary>His power in the line-up being made, and the share of it that he owes to the heroes beside him.</summary>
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
