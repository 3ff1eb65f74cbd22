namespace Banners;

/// <summary>The dot of the line-up: there is a free slot to fill, or one of its heroes can be improved.</summary>
public sealed class HerosHint : HintSystem, IAutoCheckHintSystem
{
    readonly PlayerState ps_ = GameMgr.inst.playerState;

    /// <summary>By guid; only heroes of the offensive line-up have dots.</summary>
    public readonly Dictionary<ulong, HeroHint> HeroHints = [];

    public HerosHint()
    {
        SetFunction(E_g_function.battle_array, checkLock: false);
        SetForceCheck(false);
        OnBattleArrayUpdate(null);
        ps_.eventUpdateBattleArray += OnBattleArrayUpdate;
    }

    public static HeroHint? Of(HeroState hero) =>
        hero.InBattleArray ? HintMgr.Instance?.GetHintSystem<HerosHint>()?.HeroHints.GetValueOrDefault(hero.hero_guid) : null;

    /// <summary>Heroes who stay keep their nodes, because open windows hold references to them.</summary>
    void OnBattleArrayUpdate(cs_ba? changed)
    {
        var heroes = ps_.OnLegionHeros;
        foreach (ulong guid in HeroHints.Keys.Except(heroes.Select(h => h.hero_guid)).ToList())
        {
            HeroHints[guid].Release();
            HeroHints.Remove(guid);
        }
        SetDirty();
        childSystems.Clear();
        foreach (var hero in heroes)
        {
            if (!HeroHints.TryGetValue(hero.hero_guid, out var hint)) HeroHints[hero.hero_guid] = hint = new(hero);
            AddChildSystems(hint);
        }
    }

    protected override bool Check()
    {
        int room = ps_.GetCurrentMaxCost() - ps_.GetCurrentBaCost(cs_ba_type.offensive);
        return ps_.OnLegionHeros.Count < ps_.heroCnt && room > 0 && ps_.heroStates.Values.Exists(h => h.cost <= room && CanJoin(h));
    }

    /// <summary>Training cards and second copies of a general can't be placed, so they must not light the dot.</summary>
    bool CanJoin(HeroState hero) => hero.isNormal && !ps_.OnLegionHeros.Exists(placed => placed.unique_id == hero.unique_id);
}

public abstract class HeroHintBase(HeroState heroState) : HintSystem
{
    protected readonly HeroState _heroState = heroState;
}

/// <summary>The dot on a hero's card in the line-up.</summary>
public sealed class HeroHint : HeroHintBase
{
    public readonly HeroStatTabHint StatTabHint;

    public HeroHint(HeroState hero) : base(hero) => AddChildSystems(StatTabHint = new(hero));
}

public sealed class HeroStatTabHint : HeroHintBase
{
    public readonly HeroEducateHint EducateHint;
    public readonly HeroEquipmentHint EquipmentHint;

    public HeroStatTabHint(HeroState hero) : base(hero) => AddChildSystems(EducateHint = new(hero), EquipmentHint = new(hero));
}
