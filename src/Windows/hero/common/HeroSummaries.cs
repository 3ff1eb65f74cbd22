namespace Banners;

/// <summary>A hero's mastery level of one kind with its bonuses. Without a level it is invisible but keeps its space.</summary>
public sealed class UI_HeroEquipMasteryBrief : UI_HeroDetails_BaseWithoutEvent
{
    public UIText MasteryName = null!;
    public UI_BattleAttrCell AttrCell = null!;
    public SceneObject Container = null!;
    public OpacityGroup ContentCanvasGroup = null!;

    E_g_hero_mastery_type type_;

    public void Initialize(HeroState hero, E_g_hero_mastery_type type)
    {
        type_ = type;
        Initialize(hero);
    }

    protected override void Appear()
    {
        base.Appear();
        Follow(heroState, h => ref h.eventUpdatePropertyPower, OnMasteryUpdate);
        OnMasteryUpdate();
    }

    void OnMasteryUpdate()
    {
        var current = heroState.GetCurMasteryStat(type_);
        ContentCanvasGroup.Alpha = current is null ? 0 : 1;
        if (current is null) return;
        MasteryName.format("ui_hero_equip_mastery_" + type_, current.level);
        Container.ShowCells(AttrCell, HeroState.MasteryBonuses(current), (cell, bonus) => cell.ImbueInit(bonus.Key, bonus.Value, heroState.atkType));
    }
}

/// <summary>One mastery bonus as a line of text, for lists that show no values beside it.</summary>
public sealed class UI_HeroEquipMastery_BuffCell : UiComponent
{
    public UIText AttrName = null!;
    public UIText? AttrValue;

    public void Initialize(byte type, float value)
    {
        var prop = GameMgr.inst.g_battle_prop_k[type];
        AttrName.PlainText = StringUtil.ToLocal(prop.local_text) + "：";
        AttrValue.Write(prop.is_percent != 0 ? $"+{value * 100:0.##}%" : $"+{value:f0}");
    }
}

/// <summary>The properties that one breakthrough stage gives a hero, with the gain over his current stage. No window shows it yet.</summary>
public sealed class UI_HeroBreachInfoCell : UiComponent
{
    public UIText HeroName = null!, BreachNum = null!;
    public UI_BattleAttr BattleAttr = null!;
    public SceneObject CurNameAndBreachPne = null!, MaxTips = null!;

    public void Initialize(HeroState h, byte breach)
    {
        var values = h.heroPropertyStage(breach);
        MaxTips.IsActive = values.Count == 0;
        CurNameAndBreachPne.IsActive = BattleAttr.Object.IsActive = values.Count > 0;
        HeroName.PlainText = h.name;
        BreachNum.PlainText = "+" + breach;
        BattleAttr.InitByHeroBreach(h, breach);
    }
}

/// <summary>A talent with all of its bonuses. No window shows it yet.</summary>
public sealed class UI_HeroGeniusDetailsCell : UiComponent
{
    public UIText GeniusName = null!;
    public UIText? UnLockTips;
    public List<UI_BattleAttrCell> AttrCells = [];

    public void Initialize(HeroState.Genius genius, E_g_hero_atk_type atkType)
    {
        GeniusName.TranslateText = genius.GeniusStat.name;
        UnLockTips.Write(genius.IsHave ? null : StringUtil.ToLocal("ui_herogenius_unlockTips", genius.HeroGenius.stage));
        genius.ShowBonuses(AttrCells, atkType);
    }
}
