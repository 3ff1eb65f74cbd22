namespace Banners;

/// <summary>The dots of a hero's training window, one for each tab.</summary>
public sealed class HeroEducateHint : HeroHintBase
{
    public readonly Dictionary<E_g_function, HintSystem> EducateHintSystems = [];

    public HeroEducateHint(HeroState hero) : base(hero)
    {
        AddTab(EducateHintSystems, E_g_function.hero_promote, new HeroPromoteHint(hero));
        AddTab(EducateHintSystems, E_g_function.hero_destiny, new HeroDestinyHint(hero));
        AddTab(EducateHintSystems, E_g_function.hero_break, new HeroBreakHint(hero));
    }
}

/// <summary>Lit while the automatic pick would bring a level that the player can pay for.</summary>
public sealed class HeroPromoteHint(HeroState hero) : HeroHintBase(hero)
{
    protected override bool Check()
    {
        var hero = _heroState;
        var ps = GameMgr.inst.playerState;
        if (hero.level >= HeroUtil.GetCanLevelUpMaxLevel(hero)) return false;
        var materials = hero.AutoPickedMaterial();
        SortUtil.SortTemp(materials, SortOrder.Ascending, HeroState.MaterialOrder);
        uint gain = 0;
        foreach (var other in materials.Take(HeroState.stageAddExpUseHeroCntMax))
        {
            gain += other.GetHeroExp();
            if (!ps.isEnoughResource(E_g_res_type.money, hero.AddExpPrice(hero.exp + gain))) return false;
            if (hero.exp + gain >= hero.needExp) return true;
        }
        return false;
    }
}

/// <summary>Lit while a destiny is below the best grade and the items for a roll are there.</summary>
public sealed class HeroDestinyHint(HeroState hero) : HeroHintBase(hero)
{
    protected override bool Check() =>
        GameMgr.inst.playerState.isEnoughItem(HeroState.DestinyItemId, (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_destiny_use_item_count))
        && _heroState.destinyList.Exists(d => _heroState.DestinyGrade(d) is not (null or E_g_hero_destiny_pool_type.veryHigh));
}

/// <summary>Breakthroughs that consume heroes are never marked: that choice is the player's.</summary>
public sealed class HeroBreakHint(HeroState hero) : HeroHintBase(hero)
{
    protected override bool Check() =>
        _heroState is { nextStageStat: not null, stageConditionStat: { need_exp: 0 } need, stageItemNeeds.meet: true }
        && _heroState.level >= need.need_hero_level;
}
