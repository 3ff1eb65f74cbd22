/*
 * Draws one place of a line-up, either as a hero's card or as an empty panel that may offer adding
 * a hero or show a lock. UI_Lineup calls Initialize or InitEmpty on each reload, and both set the
 * card and the empty panel so that only one of them is visible. Taps on the add and replace
 * controls go back up to UI_Lineup, while the card opens the hero's details itself.
 */
using LineupType = Banners.UI_Lineup_Data.LineupType;

namespace Banners;

/// <summary>One line-up slot: a hero's card, a free slot, or one that a later level unlocks.</summary>
public sealed class UI_LineupCell : UiComponent
{
    public UI_LineupCell_Card Card = null!;
    public SceneObject EmptyPanel = null!, LockPanel = null!, AddIcon = null!;
    public UIText LockTips = null!;

    UI_Lineup Mgr => Object.GetInParents<UI_Lineup>()!;

    public void Initialize(HeroState hero, int index, LineupType type)
    {
        EmptyPanel.IsActive = false;
        Card.Object.IsActive = true;
        Card.Initialize(hero, type);
        // UI_Lineup sorts by power, so index 0 is the strongest hero. Only his cost label gets the
        // name for the guide.
        if (index == 0) Card.HeroInfo.CostPne!.Name = UIForceGuide.getName_LineupFirstCost();
    }

    public void InitEmpty(bool isLock, LineupType type, int index)
    {
        Card.Clear();
        EmptyPanel.IsActive = true;
        AddIcon.IsActive = type is LineupType.Mine && !isLock;
        LockPanel.IsActive = type is LineupType.Mine && isLock;
        // Finds the lowest player level that opens this place. For index 5, if level 10 allows 5
        // heroes and level 12 allows 6, the result is 12. If no level allows enough, the text says
        // that the place isn't open.
        var opening = GameMgr.inst.g_player_level_k.Values.Where(l => l.hero_cnt > index).MinBy(l => l.level);
        LockTips.format(opening is null ? "ui_com_notOpen" : "ui_lineup_slotunlock_tips", opening?.level);
    }

    public void OnClickEmpty() => Mgr.OnAddHero();

    public void OnButtonReplace() => Mgr.OnReplaceHero(Card.heroState);
}

/// <summary>A hero in a line-up. A tap opens his details.</summary>
public sealed class UI_LineupCell_Card : UI_HeroDetails_BaseWithoutEvent
{
    public UI_HeroInfo HeroInfo = null!;
    public TextureLoader Portrait = null!;
    public UI_HeroCardCutter Cutter = null!;
    public SpriteSet DBRarity = null!;
    public Image RarityFrame = null!;
    public SceneObject ReplaceButton = null!;
    public UI_HintDot Prompt = null!;

    LineupType type_;

    public void Initialize(HeroState hero, LineupType type)
    {
        // Must be set before the hero is initialized, since Appear and OnListenPrompt read it.
        type_ = type;
        Object.Name = UIForceGuide.getName_Lineup_Hero(hero.hero_id);
        ReplaceButton.Name = UIForceGuide.getName_LineupReplace(hero.hero_id);
        Initialize(hero);
    }

    /// <summary>A hidden card must not keep the name by which the guide looks for its former hero.</summary>
    public void Clear()
    {
        Object.Name = "Card";
        Object.IsActive = false;
        Prompt.ListenHint(null);
    }

    protected override void Appear()
    {
        base.Appear();
        HeroInfo.Initialize(heroState, type_ is LineupType.Mine, type_ is LineupType.RichManPK ? HeroCardOptions.RichManPKPower : HeroCardOptions.None);
        Portrait.SetPath(UI_HeroCard.Portraits + heroState.heroStat.icon);
        Cutter.Cut(heroState);
        RarityFrame.Show(DBRarity, "formation_" + heroState.rarityStat.color);
        ReplaceButton.IsActive = type_ is LineupType.Mine;
    }

    /// <summary>
    /// Hints belong to the player's own heroes; for other line-ups null is passed, as in Clear.
    /// </summary>
    protected override void OnListenPrompt() => Prompt.ListenHint(type_ is LineupType.Mine ? heroHint : null);

    public void OnClick()
    {
        if (type_ is not LineupType.RichManPK)
            UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(heroState, UI_HeroDetails_Data.HeroDetailsTab.Stat, true));
    }
}
