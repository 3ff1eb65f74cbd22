/*
 * Draws a hero's small card and passes clicks on it to a callback. Initialize stores the hero,
 * callback and options; Appear then draws the card and follows the hero's eventUpdate, so that
 * Redraw repeats SetInfo with the same options after a change. SetInfo sets every part anew each
 * time, because a card can be given another hero of another type.
 */
namespace Banners;

/// <summary>The card of a hero in lists and line-ups. It follows the hero while it is shown.</summary>
public sealed class UI_HeroSmallCard : EventBehaviour
{
    public SpriteSet DBHeroIcon = null!, DBFaction = null!, DBSoldierType = null!;
    public UIText HeroName = null!;
    public Image RarityBackdrop = null!, HeroIcon = null!;
    public Image? SoldierType, FactionIcon;
    public UIText? LevelText, StageText, PowerText, ExpText, CostNumText;
    public SceneObject? LevelBg, StageBg, LockedIcon, BottomBg, Shadow, PickIcon, NormalBorder,
        OnLegionPanel, InBattleArrayIcon, InArenaBattleArrayIcon, CostIcon;

    Action<HeroState>? _clickCb;
    HeroState? _h;
    bool _prevent, _showExp, _showOnLegion, _showCostNum;

    public void Initialize(HeroState hero, Action<HeroState>? clickCb, HeroCardOptions options = HeroCardOptions.None)
    {
        TryClear();
        _h = hero;
        _clickCb = clickCb;
        _showExp = options.HasFlag(HeroCardOptions.ShowExp);
        // The line-up mark is on unless switched off, the reverse of UI_HeroInfo, where it has to
        // be requested.
        _showOnLegion = !options.HasFlag(HeroCardOptions.HideOnLegion);
        _showCostNum = !options.HasFlag(HeroCardOptions.HideCost);
        MarkBeReady();
        TryListen();
    }

    /// <summary>Material cards show only their name and portrait, and their experience on request.</summary>
    public void SetInfo(HeroState h, bool showExp, bool showCostNum)
    {
        // Until Initialize has run, _showOnLegion is false, so a direct call to SetInfo shows no
        // line-up mark.
        bool isNormal = h.type is E_g_hero_type.normal, isOnLegion = _showOnLegion && isNormal && (h.InBattleArray || h.InArenaBattleArray);
        RarityBackdrop.Show(DBHeroIcon, "small_card_" + h.rarityStat.color);
        HeroIcon.Show(DBHeroIcon, h.npcHeroIcon);
        HeroName.PlainText = h.npcHeroName;
        // The normal border and the line-up panel replace each other; exactly one is meant to be
        // visible.
        NormalBorder.ShowIf(!isOnLegion);
        OnLegionPanel.ShowIf(isOnLegion);
        InBattleArrayIcon.ShowIf(isOnLegion && h.InBattleArray);
        // Since isOnLegion requires one of the two line-ups, not being in the ordinary one means
        // the arena. A hero in both gets only the ordinary icon.
        InArenaBattleArrayIcon.ShowIf(isOnLegion && !h.InBattleArray);
        LevelBg.ShowIf(isNormal);
        LevelText.Write(isNormal ? StringUtil.ToLocal("ui_common_level") + h.level : null);
        StageBg.ShowIf(isNormal && h.stage != 0);
        StageText.Write(isNormal && h.stage != 0 ? "+" + h.stage : null);
        FactionIcon.ShowIf(isNormal, DBFaction, GameMgr.inst.g_faction_k.GetValueOrDefault(h.heroStat.faction)?.icon);
        SoldierType.ShowIf(isNormal, DBSoldierType, h.professionStat.icon);
        LockedIcon.ShowIf(isNormal && h.isProtect);
        CostIcon.ShowIf(isNormal && showCostNum);
        CostNumText.Write(isNormal && showCostNum ? h.heroStat.hero_cost.ToString() : null);
        // The strip lies behind power or experience. A normal hero has one of the two, a material
        // card only experience, so without showExp its strip disappears.
        BottomBg.ShowIf(isNormal || showExp);
        ExpText.Write(showExp ? StringUtil.ToLocal("ui_herosmallcard_exp", StringUtil.ToUnit(h.GetHeroExp(), 14)) : null);
        PowerText.Write(isNormal && !showExp ? h.power.ToString() : null);
    }

    public void SetSelect(bool selected, bool hideShadow)
    {
        // A selected card has the pick icon and no shadow. An unselected one is shaded unless
        // hideShadow is set, which makes no difference to a selected card.
        ShowShadow(!selected && !hideShadow);
        PickIcon.ShowIf(selected);
    }

    public void ShowShadow(bool isShown) => Shadow.ShowIf(isShown);

    public void PreventEvent(bool isPrevented) => _prevent = isPrevented; // Nothing calls it.

    public void SetEvent(Action<HeroState>? clickCb) => _clickCb = clickCb; // Nothing calls it.

    public void OnClick()
    {
        // A click does nothing while events are prevented, before a hero is set or without a
        // callback.
        if (!_prevent && _h is { } hero) _clickCb?.Invoke(hero);
    }

    void Redraw(HeroState h) => SetInfo(h, _showExp, _showCostNum);

    protected override void Appear()
    {
        base.Appear();
        // Drawn before following, because the event brings only later changes. Appear relies on
        // Initialize having set _h.
        Redraw(_h!);
        Follow(_h, h => ref h.eventUpdate, Redraw);
    }
}
