/*
 * Shows a line-up in nine cells with its total power, and lets the player change his own. OnOpen
 * picks the panels by type and calls Reload, which sorts the heroes and fills the cells. For the
 * player's own line-up a tap on a cell leads to SelectHero, then SaveLineup sends the new order.
 * The window redraws only when the player's events call ReadAgain or Reload, not from the save
 * itself.
 */
using LineupType = Banners.UI_Lineup_Data.LineupType;

namespace Banners;

/// <summary>A line-up as nine cards, strongest first. The player's own is changed here and saved at once.</summary>
public sealed class UI_Lineup : UiComponent
{
    public const int MAXLINEUPHERO = 9;

    public List<UI_LineupCell> Cells = [];
    public UI_PowerShow Power = null!;
    public UI_BattleArrayCost CostPanel = null!;
    public SceneObject NormalPanel = null!, RichManPKPanel = null!, BetPanel = null!;
    public UIText HeroCount = null!, RankText = null!, NameText = null!, BetText = null!;

    UI_Lineup_Data _data = null!;

    static PlayerState Player => HeroUi.Player;

    /// <summary>
    /// Free places are null in the battle array, and OfType drops them.
    /// </summary>
    List<HeroState> Heroes => [.. _data.BattleArray.OfType<HeroState>()];

    void OnOpen(UI_Lineup_Data? data = null)
    {
        _data = data ?? new();
        RichManPKPanel.IsActive = _data.Type is LineupType.RichManPK;
        NormalPanel.IsActive = _data.Type is not LineupType.RichManPK;
        CostPanel.Object.IsActive = _data.Type is LineupType.Mine;
        CostPanel.Object.Name = UIForceGuide.getName_LineupAllCost();
        if (_data.RichManPkBa is { } contestant)
        {
            RankText.format("ui_lineupRichManPK_Rank", contestant.rank);
            NameText.format("ui_lineupRichManPK_PlayerName", _data.PlayerName);
            BetText.Number = _data.BetCount;
            BetPanel.IsActive = !_data.IsPrepare;
        }
        Reload();
        if (_data.Type is not LineupType.Mine) return;
        Follow(Player, p => ref p.eventUpdateBattleArray, ReadAgain);
        Follow(Player.playerInfo, i => ref i.eventUpdateLevel, Reload);
    }

    /// <summary>A battle above this window may store another line-up too.</summary>
    void ReadAgain(cs_ba changed)
    {
        _data = new();
        Reload();
    }

    /// <summary>The cards stay where they were while a hero was trained; only the sum follows.</summary>
    void OnForeground() => RefreshPower();

    /// <summary>
    /// Sorting and the sum both go through here, so the order of the cards and the total rest on
    /// the same figure.
    /// </summary>
    uint PowerOf(HeroState hero) => _data.Type is LineupType.RichManPK ? hero.RichManPKPower : hero.power;

    void RefreshPower() => Power.Initialize(Heroes.Sum(h => PowerOf(h)), UI_PowerShow.DescType.FullPower);

    void Reload()
    {
        // Equal powers are ordered by hero id, so that cards don't swap places between two
        // reloads.
        var heroes = Heroes.OrderByDescending(PowerOf).ThenBy(h => h.hero_id).ToList();
        // With 5 heroes and a heroCnt of 7, cells 0 to 4 hold cards, 5 and 6 are free, and 7 and 8
        // are locked.
        int usable = _data.Type is LineupType.Mine ? Player.heroCnt : heroes.Count;
        for (int i = 0; i < MAXLINEUPHERO; i++)
        {
            if (i < heroes.Count) Cells[i].Initialize(heroes[i], i, _data.Type);
            else Cells[i].InitEmpty(i >= usable, _data.Type, i);
        }
        HeroCount.PlainText = $"{heroes.Count}{StringUtil.Slash(18)}{usable}";
        CostPanel.ForceUpdate();
        RefreshPower();
    }

    public void OnAddHero() => SelectHero(null);

    public void OnReplaceHero(HeroState hero) => SelectHero(hero);

    /// <summary>
    /// The filter skips the hero being replaced when it looks for duplicates, so another card with
    /// his unique_id may take his place, but not one that matches a hero elsewhere in the line-up.
    /// </summary>
    void SelectHero(HeroState? current) => UIWindowMgr.open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.SingleSelect)
    {
        SelectedCallback = new SeResultSingle<HeroState?>(chosen => SaveLineup(current, chosen)),
        ShowCost = true,
        ShowLeaveLegion = current is not null && Heroes.Count > 1,
        ClickTraceAction = static () => HeroUi.OpenTrace(E_g_trace_type.hero),
        Filter = h => h.isNormal && h != current && !_data.BattleArray.Exists(placed => placed != current && placed?.unique_id == h.unique_id),
        CheckCanSelected = h => CanSelect(current, h),
    });

    static bool CanSelect(HeroState? old, HeroState? h)
    {
        // The replaced hero's cost is given back first: with 50 used, 8 given back and a limit of
        // 54, a cost of 12 fits and 13 is refused. Null, which removes a hero, passes.
        if (h is null || Player.GetCurrentBaCost(cs_ba_type.offensive) - (old?.cost ?? 0) + h.cost <= Player.GetCurrentMaxCost()) return true;
        UIDlgMgr.showMessage("ui_failTips_costFull");
        return false;
    }

    /// <summary>The change is made in a copy, so that a refusal leaves the window as it is.</summary>
    void SaveLineup(HeroState? old, HeroState? chosen)
    {
        var guids = _data.BattleArray.ConvertAll(h => h?.hero_guid ?? 0);
        // The place is that of the replaced hero, otherwise the first free one. It is -1 when
        // there is neither, and the hero is then appended.
        int place = _data.BattleArray.IndexOf(_data.BattleArray.Contains(old) ? old : null);
        if (place >= 0) guids[place] = chosen?.hero_guid ?? 0;
        else guids.Add(chosen?.hero_guid ?? 0);
        HeroUtil.HeroSound(chosen, true);
        // The power must be cached before the request, so that PowerCacher.Show has the old value
        // to compare with.
        PowerCacher.Cache();
        this.Request((Action<cs_error> answer) => Player.SaveBA(answer, new() { type = cs_ba_type.offensive, heros = guids }), PowerCacher.Show);
    }
}
