using static Banners.E_g_battle_prop;

namespace Banners;

/// <summary>The ready-made row sets for a hero or a profession, and their previews.</summary>
public sealed partial class UI_BattleAttr
{
    public enum BattleAttrType
    {
        HeroStat, HeroUpgrade, HeroBreak, EquipMeatery, InlayUpgrade, TroopsUpgrade, TroopsBreak, TreasureUpgrade, TreasureBreak,
        CurCorpsEducate, NextCorpsEducate,
    }

    static readonly (E_g_battle_prop Prop, E_g_battle_prop Bonus)[] statRows_ =
        [(hp_max, hp_max_percent), (atk, atk_percent), (s_dfn, s_dfn_percent), (dfn, dfn_percent)];

    static readonly E_g_battle_prop[] equipRows_ = [hp_max, atk, dfn, s_dfn, atk_dist, evade, critical], troopsRows_ = [hp_max, atk];

    HeroState? _h;
    BattleAttrType type_;
    bool _listen;

    /// <summary>The treasure and corps types make no rows here: use <see cref="InitializeByCustom"/> or the profession overload.</summary>
    /// <param name="listen">Redraw whenever the hero's properties change.</param>
    public void Initialize(HeroState h, BattleAttrType type, bool listen)
    {
        TryClear();
        _h = h;
        type_ = type;
        _listen = listen;
        OnHeroPropertyUpdate();
        MarkBeReady();
        TryListen();
    }

    protected override void Appear()
    {
        base.Appear();
        if (!_listen) return;
        Follow(_h, h => ref h.eventUpdatePropertyPower, OnHeroPropertyUpdate);
        OnHeroPropertyUpdate();
    }

    void OnHeroPropertyUpdate()
    {
        var hero = _h!;
        switch (type_)
        {
            case BattleAttrType.HeroStat: InitByHeroStat(hero); break;
            case BattleAttrType.HeroUpgrade or BattleAttrType.HeroBreak: ShowTotals(hero, HeroUi.MainProps); break;
            case BattleAttrType.EquipMeatery: InitByEquipMastery(hero); break;
            case BattleAttrType.InlayUpgrade: ShowTotals(hero, equipRows_); break;
            case BattleAttrType.TroopsUpgrade or BattleAttrType.TroopsBreak: ShowTotals(hero, troopsRows_); break;
        }
    }

    void ShowTotals(HeroState hero, IEnumerable<E_g_battle_prop> props) => InitializeByCustom(props, hero.heroPropertyDict, hero.atkType);

    /// <summary>The four main properties with their percent bonuses.</summary>
    void InitByHeroStat(HeroState hero)
    {
        ShowTotals(hero, statRows_.Select(r => r.Prop));
        foreach (var (prop, bonus) in statRows_) _cells[prop].Imbue(hero.heroPropertyDict.GetValueOrDefault(bonus), customType: bonus);
    }

    /// <summary>The main properties are shown without the share of the worn equipment.</summary>
    void InitByEquipMastery(HeroState hero)
    {
        ShowTotals(hero, equipRows_);
        foreach (var prop in HeroUi.MainProps)
            _cells[prop].SetValue(hero.heroPropertyDict.GetValueOrDefault(prop) - hero.heroPropertyHeroEquip.GetValueOrDefault(prop));
    }

    /// <summary>The hero without his equipment, and the equipment's share as the gain. Nothing calls it.</summary>
    public void InitByHeroEquip(HeroState hero)
    {
        InitByEquipMastery(hero);
        foreach (var prop in HeroUi.MainProps) _cells[prop].Imbue(hero.heroPropertyHeroEquip.GetValueOrDefault(prop));
    }

    /// <summary>What a breakthrough stage gives, with the gain over the hero's current stage.</summary>
    public void InitByHeroBreach(HeroState hero, byte stage)
    {
        var values = hero.heroPropertyStage(stage);
        InitializeByCustom(HeroUi.MainProps, values, hero.atkType);
        ImbueByCustom(values, hero.heroPropertyStage(hero.stage), showUp: true);
    }

    public void ImbueHeroPropUpdate(HeroState curSta, HeroState hisSta) => ImbueByCustom(curSta.heroPropertyLevelUp, hisSta.heroPropertyLevelUp);

    public void ImbuHeroBreak(HeroState curSta, HeroState hisSta) =>
        ImbueByCustom(curSta.heroPropertyStage(curSta.stage), hisSta.heroPropertyStage(hisSta.stage));

    /// <summary>A profession's promotion bonus. The attack row is named after the panel's hero, if it was given one.</summary>
    public void Initialize(ProfessionState state, BattleAttrType type)
    {
        if (type is BattleAttrType.CurCorpsEducate) InitByCurCorpsEducate(state);
        else if (type is BattleAttrType.NextCorpsEducate) InitByNextCorpsEducate(state);
    }

    void InitByCurCorpsEducate(ProfessionState state) => InitializeByCustom(HeroUi.MainProps, state.propertyDict, _h?.atkType ?? E_g_hero_atk_type.atk);

    /// <summary>Adds the gain of the next promotion level, unless the profession is at its last.</summary>
    void InitByNextCorpsEducate(ProfessionState state)
    {
        InitByCurCorpsEducate(state);
        if (state.promotionStat is not { } current || state.getPromotionStat((byte)(state.promotionLevel + 1)) is not { } next) return;
        _cells[hp_max].Imbue(next.hero_hp - current.hero_hp);
        _cells[atk].Imbue(next.hero_atk - current.hero_atk);
        _cells[dfn].Imbue(next.hero_dfn - current.hero_dfn);
        _cells[s_dfn].Imbue(next.hero_s_dfn - current.hero_s_dfn);
    }
}
