/*
 * Fills the victory or defeat panel once the banner has faded. Win and Lose are the callbacks
 * given to InResultAnim, and they read bf_, result_, rewards_ and pvpResult, so the server's reply
 * must be stored before. Win starts two coroutines that meet in isAniamtorShowEnd: ShowRewards
 * sets it when the rewards and the MVP have been shown, and WaitAnimatorShowEnd_Buttons waits for
 * it before it shows the buttons. Lose needs only the second. ExitBattle does nothing while the
 * flag is false.
 */
namespace Banners;

/// <summary>The panels of victory and defeat.</summary>
public sealed partial class BattleStopping
{
    /// <summary>
    /// ShowStars indexes its condition texts and stars up to this count, so the template's lists
    /// need at least as many entries.
    /// </summary>
    const int StarNum = 3;

    /// <summary>
    /// The values are indices into m_BiographyGo_Titles, so the order must match the template's
    /// list.
    /// </summary>
    enum Title { Won, Over, Lost }

    public SceneObject m_WinGo = null!, m_LoseGo = null!, m_DrawGo = null!;
    public UIText m_LoseWords = null!;

    /// <summary>In the order of <see cref="Title"/>.</summary>
    public List<SceneObject> m_BiographyGo_Titles = [];

    /// <summary>The star conditions, for battles that have them.</summary>
    public SceneObject m_BiographyGo_Cell_Top = null!;
    public List<UIText> m_BiographyGo_Condition = [];
    public List<SceneObject> m_BiographyGo_star = [];
    public UITextStyle m_BiographyGo_Condition_reach = null!, m_BiographyGo_Condition_unreached = null!;

    public SceneObject m_BiographyGo_Cell_Grid = null!, m_Lose_Top_Grid = null!;
    public BattleStopping_InfoCell m_InfoCell = null!, m_LoseInfoCell = null!;
    public BattleStopping_ScrollRect m_ScrollRect = null!, m_LoseScrollRect = null!;

    public BattleStopping_MVP m_RightGo = null!;

    /// <summary>Rounded up: a battle that was too slow for its star by a fraction of a second must not seem to have been in time.</summary>
    public string GetExpendTimer()
    {
        // For example, 61.2 seconds become 62 and are shown as 01:02. Hours are dropped, so 3600
        // seconds show 00:00.
        int seconds = (int)MathF.Ceiling((float)bf_.expendTimer);
        return $"{seconds / 60 % 60:D2}:{seconds % 60:D2}";
    }

    void Win()
    {
        // Must come before the coroutines start: the flag is true from the beginning, and the
        // buttons would otherwise appear before the rewards.
        isAniamtorShowEnd = false;
        m_WinGo.IsActive = true;
        ShowTitle();
        m_RightGo.Init(bf_);
        foreach (var (t, texts) in InfoLines()) InstantiateInfoCell(m_BiographyGo_Cell_Grid, m_InfoCell, t, texts);
        Run(ShowRewards());
        Run(WaitAnimatorShowEnd_Buttons());
    }

    /// <summary>The panel of a draw, for a template to call. The game's own modes count a draw as a defeat.</summary>
    public void Draw() => m_DrawGo.IsActive = true;

    /// <summary>The victory panel without a verdict, for a template to call: stars, time and kills.</summary>
    public void None()
    {
        m_WinGo.IsActive = true;
        ShowTitle(Title.Over);
        m_BiographyGo_Cell_Top.IsActive = true;
        ShowStars();
        m_RightGo.Init(bf_);
        foreach (string[] line in (string[][])[TimeLine(), KillLine()])
            InstantiateInfoCell(m_BiographyGo_Cell_Grid, m_InfoCell, BattleStopping_InfoCell.type.text, line);
        Run(ShowRewards());
    }

    /// <summary>Trials and lessons have the neutral title, but "Battle over" would read like a defeat when all enemies are beaten.</summary>
    void SayVictory()
    {
        // ShowOutcome calls this before the banner and the title are activated, so the search has
        // to include hidden texts.
        foreach (var title in (SceneObject[])[m_JieShuObj.Object, m_BiographyGo_Titles[(int)Title.Over]])
            title.GetInChildren<UIText>(hidden: true)!.TranslateText = "ui_result_victory";
    }

    void ShowTitle(Title title)
    {
        for (int i = 0; i < m_BiographyGo_Titles.Count; i++) m_BiographyGo_Titles[i].IsActive = i == (int)title;
    }

    void ShowTitle()
    {
        // Win also runs for trials, bosses and lost real-time matches, so the title is chosen here
        // and not by the caller. A real-time match that was not won is neutral only if the
        // battle's own result is a draw.
        bool isOver = isTrial || type is E_g_battle_type.study or E_g_battle_type.worldBoss or E_g_battle_type.alliance_boss
            || pvpResult is { isWin: false } && result_.type is cs_battle_result_type.draw;
        ShowTitle(isOver ? Title.Over : isWin ? Title.Won : Title.Lost);
        m_BiographyGo_Cell_Top.IsActive = type is E_g_battle_type.story_battle or E_g_battle_type.battleED or E_g_battle_type.alliance_boss;
        if (m_BiographyGo_Cell_Top.IsActive) ShowStars();
    }

    /// <summary>Achieved conditions are listed first, beside their stars.</summary>
    void ShowStars()
    {
        // Whole seconds of half the battle's duration, the limit for the third star: 180 gives 90,
        // and 181 also gives 90.
        string half = StringUtil.TimeDurHourStr((uint)bf_.info.duration / 2);
        string[] conditions =
        [
            Localization.findLocText("ui_battle_Result_Win"),
            Localization.findLocText(type is E_g_battle_type.story_battle ? "ui_battle_Result_NoHeroDie" : "ui_battle_Result_NormalWin"),
            StringUtil.ToLocal("ui_battle_Result_PerfectWin", half),
        ];
        // False sorts before true and the sort is stable, so achieved ids come first and each
        // group stays ascending. With starIds 1 and 3 the order is 1, 3, 2.
        byte[] order = [.. Enumerable.Range(1, StarNum).Select(id => (byte)id).OrderBy(id => !bf_.starIds.Contains(id))];
        for (int i = 0; i < StarNum; i++)
        {
            // The star count decides the style and starIds decides the text, so both must agree:
            // two stars with the order 1, 3, 2 mark conditions 1 and 3 as reached.
            bool isReached = i < result_.star;
            m_BiographyGo_Condition[i].PlainText = conditions[order[i] - 1];
            m_BiographyGo_Condition[i].style = isReached ? m_BiographyGo_Condition_reach : m_BiographyGo_Condition_unreached;
            m_BiographyGo_star[i].IsActive = isReached;
        }
    }

    /// <summary>
    /// Yields the time first, then at most one line for the mode, then the experience if there is
    /// any. A real-time match stops after its score. The arena line compares rank_, saved by init,
    /// with the rank now in the player state.
    /// </summary>
    IEnumerable<(BattleStopping_InfoCell.type, string[])> InfoLines()
    {
        const BattleStopping_InfoCell.type text = BattleStopping_InfoCell.type.text;
        yield return (text, TimeLine());
        if (pvpResult is { } verdict)
        {
            // A positive number is formatted without a sign, so a win adds the plus itself.
            var (color, sign) = verdict.isWin ? ("#36C723FF", "+") : ("#C90F0FFF", "");
            yield return (text, [Localization.findLocText("ui_battleStopping_pvp_exp_desc"),
                StringUtil.ToLocal("ui_battleStopping_pvp_exp", Player!.pvpStateNew.score, color, sign + verdict.scoreDelta)]);
            yield break;
        }
        // Splits the counter shown during the battle into caption and value: the text "Kills 12"
        // with str "Kills" gives "Kills" and " 12". A trial without such a counter falls through
        // to the kill line.
        if (isTrial && bf_.shown?.screen.panel_top.battleCollectionMgr.collection1 is { str: not "" } score)
            yield return (BattleStopping_InfoCell.type.jinDu, [score.str, score.m_Text.text.Replace(score.str, "", StringComparison.Ordinal)]);
        else if (type is E_g_battle_type.arena)
            yield return (BattleStopping_InfoCell.type.rankings,
                [Localization.findLocText("ui_battle_battleStopping_rankings"), rank_.ToString(), Player!.arenaState.rank.ToString()]);
        else if (type is not E_g_battle_type.story_battle) yield return (text, KillLine());
        if (rewards_ is { player_exp: not 0 } rewards)
            yield return (BattleStopping_InfoCell.type.exps, [Localization.findLocText("ui_battle_battleStopping_playerEXP"), "+" + rewards.player_exp]);
    }

    string[] TimeLine() => [Localization.findLocText("ui_battle_battleStopping_expendTimer"), GetExpendTimer()];

    string[] KillLine()
    {
        string caption = type is E_g_battle_type.worldBoss ? "ui_battle_panel_top_trial1_killHero" : "ui_battle_battleStopping_killSoldierHero";
        return [Localization.findLocText(caption), bf_.getPlayerBSAllKillNum(bf_.info.isPlayerOff).ToString()];
    }

    static void InstantiateInfoCell(SceneObject parent, BattleStopping_InfoCell template, BattleStopping_InfoCell.type t, params string[] param) =>
        template.Copy(parent, isActive: true).Initialize(t, param);

    /// <summary>Animates the stars, then the rewards one by one, then the MVP.</summary>
    IEnumerator<Wait> ShowRewards()
    {
        var animator = m_WinGo.Get<Animator>()!;
        yield return Wait.Game(0.98 * animator.Length);
        // Without rewards this starts as true and the wait below passes at once; otherwise the
        // scroll list's callback sets it after the last reward.
        bool hasRewards = !RwdUtil.IsEmpty(rewards_), areAllShown = !hasRewards;
        m_ScrollRect.Object.IsActive = hasRewards;
        if (hasRewards) m_ScrollRect.Initialize(rewards_!, () => areAllShown = true);
        yield return Wait.For(() => areAllShown);
        animator.Set("showMVP");
        // The animator gets a frame to enter the state started by showMVP, so that the length read
        // next can be that state's.
        yield return Wait.Frame;
        yield return Wait.Game(animator.Length);
        isAniamtorShowEnd = true;
    }

    /// <summary>
    /// Leaves isAniamtorShowEnd true, so the buttons wait only for the short delay and not for the
    /// reward list.
    /// </summary>
    void Lose()
    {
        m_LoseGo.IsActive = true;
        // Defeat by the clock replaces the template's words; other defeats keep them.
        if (bf_.timeLeft <= FP.Number.N0) m_LoseWords.TranslateText = "ui_result_time_up";
        const BattleStopping_InfoCell.type power = BattleStopping_InfoCell.type.power;
        // The power of the local player's legions is added up as long, so the sum cannot overflow
        // an int.
        InstantiateInfoCell(m_Lose_Top_Grid, m_LoseInfoCell, power, Localization.findLocText("ui_battle_battleStopping_lose_currentCombat"),
            bf_.getLocalPlayer(true).info.legions.Sum(l => (long)l.power).ToString());
        if (bf_.info.recommend_power != 0)
            InstantiateInfoCell(m_Lose_Top_Grid, m_LoseInfoCell, power, Localization.findLocText("ui_battle_battleStopping_lose_recommendCombat"),
                bf_.info.recommend_power.ToString());
        // Only the lists count here: a reward of nothing but experience leaves the scroll list
        // hidden.
        bool hasRewards = rewards_ is { } r && r.heros.Count + r.items.Count + r.resources.Count + r.equipments.Count + r.hero_magic_weapons.Count > 0;
        m_LoseScrollRect.Object.IsActive = hasRewards;
        if (hasRewards) m_LoseScrollRect.Initialize(rewards_!, null);
        Run(WaitAnimatorShowEnd_Buttons());
    }

    IEnumerator<Wait> WaitAnimatorShowEnd_Buttons()
    {
        yield return Wait.For(() => isAniamtorShowEnd);
        yield return Wait.Game(0.2);
        // The statistics button stays hidden after the defeat banner but appears after the victory
        // and the neutral one.
        m_StateBtn.IsActive = resultType_ is not InResultAnimType.Lose;
        m_CotinueBtn.IsActive = true;
        // Stops if there is no experience, no player state, or the level computed from the gained
        // experience equals the current one, since then there is no new level to announce.
        if (rewards_ is not { player_exp: not 0 and var exp } || Player is not { } player || RwdUtil.CalcChangeFromLevel(exp) == player.playerInfo.level)
            yield break;
        // Created without a callback, unlike the loot window of ExitBattle, so this one does not
        // lead away from the result screen.
        var levels = new Loots();
        levels.InitBy_BattleRewards(new() { player_exp = exp });
        UIWindowMgr.openWithoutFade("UI_Loot", levels);
    }

    public void OnButtonState() => m_State.Object.IsActive = true;
}
