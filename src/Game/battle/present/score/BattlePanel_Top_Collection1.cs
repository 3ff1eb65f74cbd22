/*
 * Turns the defenders' losses or the number of kills into a score and shows it as text, as a bar
 * and as opened chests. init measures the bar, places the chests through compileRewards and sums
 * up the defenders' full health. After that updateFrame computes the score for the battle's
 * collection type, and show maps it onto the bar. A chest's position in boxInfos ties everything
 * together: its place on the bar, its click index and the segment that leads to it.
 */
using Collect = Banners.E_g_battle_data_collect_type;

namespace Banners;

/// <summary>Score progress bar with reward chests along it.</summary>
public sealed class BattlePanel_Top_Collection1 : UiComponent
{
    public sealed record BoxInfo(cs_rewards rewards, long need_score, BattleCollection_Calibration calibration);

    public BattleCollection_Calibration m_Calibration = null!;
    public SceneObject m_Grid = null!;
    public UIText m_Text = null!;
    public SceneObject m_Bar1 = null!, m_Bar2 = null!;

    BattleField bf_ = null!;
    g_battle battle_ = null!;
    float hpMax_, fullWidth_;

    public List<BoxInfo> boxInfos { get; } = [];

    /// <summary>What the score is called.</summary>
    public string str { get; private set; } = "";

    public float allScore { get; private set; }

    Collect kind => (Collect)bf_.info.data_collection_type;
    E_g_battle_type type => (E_g_battle_type)bf_.info.battle_type;

    protected override void Created() => m_Calibration.Object.IsActive = false;

    public void init(BattleField bf, g_battle battle)
    {
        bf_ = bf;
        battle_ = battle;
        // Must be read before setBar(0) shrinks this very bar; the chest positions and later
        // widths depend on it.
        fullWidth_ = m_Bar1.Rect!.Width;
        setBar(0);
        if (GameMgr.inst.g_battle_score_box_k.GetValueOrDefault(battle.score_box_id) is { } boxes) compileRewards(boxes);
        // The denominator for lostShare, taken once from the battle's setup: the defending
        // player's legions and the scripted ones.
        hpMax_ = bf.info.def_player.legions.Concat(bf.info.script_legions).Sum(l => (float)new FP.Number(l.fp_hp_max));
        bf.countdown.Live()?.setBattleCollectionPos();
        str = StringUtil.Wildcard(label());
        show(0);
    }

    string label() => (kind, type) switch
    {
        (Collect.kill_legion_score, _) => Localization.findLocText("ui_battle_panel_top_trial_scoreNum"),
        (Collect.kill_hero_hp_percent, E_g_battle_type.trial_money) => Localization.findLocText("ui_battle_panel_top_trial_money_killNum"),
        (Collect.kill_hero_hp_percent, E_g_battle_type.trial_exp) => Localization.findLocText("ui_battle_panel_top_trial_trial_exp"),
        (Collect.kill_hero_hp_percent, E_g_battle_type.trial_hero) => boss() + Localization.findLocText("ui_battleCollectionMgr_activite_hp"),
        _ => "",
    };

    string boss()
    {
        var side = bf_.getLocalPlayer(false);
        // A reinforcement is named with 0 in place of the side's legions_id; a side without
        // legions gives an empty name.
        return side.legions is [var first, ..] ? BattleUITools.GetHeroFullName(first.info, first.isReinforcement ? (ushort)0 : side.info.legions_id) : "";
    }

    /// <summary>The table has columns for five chests; a battle may use fewer.</summary>
    public void compileRewards(g_battle_score_box row)
    {
        ReadOnlySpan<(uint, uint)> boxes =
        [
            (row.rewards1_id, row.rwd_item1_need_score), (row.rewards2_id, row.rwd_item2_need_score), (row.rewards3_id, row.rwd_item3_need_score),
            (row.rewards4_id, row.rwd_item4_need_score), (row.rewards5_id, row.rwd_item5_need_score),
        ];
        foreach (var (id, need) in boxes)
        {
            if (id == 0) continue;
            var mark = m_Calibration.Copy(m_Grid, isActive: true);
            // The index is the place in boxInfos, not the table column, so a click finds the right
            // rewards even after a skipped column.
            mark.Init(boxInfos.Count, need, BoxClickCB);
            boxInfos.Add(new(RwdUtil.RwdId2CSRwds(id), need, mark));
        }
        // Positions count from the bar's middle. Four chests that all need a score stand at -0.25,
        // 0, 0.25 and 0.5 of the width; if the first is free, they stand at -0.5, -0.25, 0 and
        // 0.25. An empty list never enters the loop, which matters because passedAtStart reads the
        // first chest.
        for (int i = 0; i < boxInfos.Count; i++)
            boxInfos[i].calibration.Rect.AnchoredPosition = new(fullWidth_ * ((i + passedAtStart) / (float)boxInfos.Count - 0.5f), 0);
    }

    /// <summary>The number of bar segments already passed at the start: the first chest may need no score.</summary>
    int passedAtStart => boxInfos[0].need_score == 0 ? 0 : 1;

    public void updateFrame(float deltaTime)
    {
        if (kind is Collect.kill_hero_hp_percent)
        {
            // Despite its name, left is the lost share, except in trial_hero, where it is the
            // health that remains.
            float ratio = lostShare(), left = type is E_g_battle_type.trial_hero ? 1 - ratio : ratio;
            bool isShare = type is E_g_battle_type.trial_money or E_g_battle_type.trial_exp or E_g_battle_type.trial_hero;
            // With a quarter of the health lost and a data_collect_value0 of 4, the score is 0.25
            // * 4 * 100 = 100.
            float score = ratio * battle_.data_collect_value0 * 100;
            m_Text.PlainText = isShare ? $"{str}{(int)(left * 100)}%" : ((long)score).ToString();
            show(score);
        }
        else if (kind is Collect.kill_legion_score)
        {
            long score = (long)bf_.getPlayerBSAllKillNum(true) * battle_.data_collect_value0;
            m_Text.PlainText = score.ToString();
            show(score);
        }
        else show(0);
    }

    /// <summary>
    /// With 1000 health in all, a dead legion of 600 and one of 400 with 300 left give (600 + 100)
    /// / 1000 = 0.7.
    /// </summary>
    float lostShare()
    {
        if (hpMax_ <= 0) return 0;
        float lost = 0;
        foreach (var legion in bf_.getPlayerBS(false).Keys)
        {
            float full = (float)legion.getStatBase(BattleLegion.StatID.hp_max);
            // Health above the base value counts as no loss instead of reducing the loss of the
            // others.
            lost += legion.isDead ? full : Math.Max(full - (float)legion.hp, 0);
        }
        return Math.Clamp(lost / hpMax_, 0, 1);
    }

    /// <summary>The milestones are evenly spaced, regardless of their scores.</summary>
    void show(float score)
    {
        allScore = MathF.Floor(score);
        if (boxInfos.Count == 0) return;
        // Relies on ascending scores: this is the first chest not reached yet, or -1 when all are.
        int next = boxInfos.FindIndex(b => score < b.need_score);
        // Each chest is set anew on every call, so one closes again if the score falls.
        for (int i = 0; i < boxInfos.Count; i++) boxInfos[i].calibration.open(next < 0 || i < next);
        float steps = boxInfos.Count;
        if (next >= 0)
        {
            long before = next == 0 ? 0 : boxInfos[next - 1].need_score, need = boxInfos[next].need_score - before;
            // Chests at 100, 300 and 600 with a score of 200: next is 1 and one segment is passed,
            // plus (200 - 100) / 200 = 0.5 of the second. The bar is filled to 1.5 / 3 = 0.5,
            // midway between the first two chests.
            int passed = next == 0 ? 0 : next - 1 + passedAtStart;
            steps = (need > 0 ? (score - before) / need : 0) + passed;
        }
        // The bar glides for the length of one battle frame, but is set at once when all chests
        // are reached.
        setBar(steps / boxInfos.Count, next < 0 ? 0 : (float)bf_.deltaTime);
    }

    void setBar(float share, double seconds = 0)
    {
        foreach (var bar in (ReadOnlySpan<SceneObject>)[m_Bar1, m_Bar2])
        {
            // An earlier animation would otherwise go on changing the width set here.
            bar.StopTweens();
            if (seconds > 0) bar.SizeTo(Only.X(fullWidth_ * share), seconds);
            else bar.Rect!.Width = fullWidth_ * share;
        }
    }

    public void BoxClickCB(int index) => UIWindowMgr.open("UI_Reward_Box",
        new UI_RewardBox_OpenParam(boxInfos[index].rewards, RewardBoxState.Open, null, false, "ui_com_btn_yes", "ui_reward_box_title", false));
}

/// <summary>A reward chest on the bar and the score that it needs.</summary>
public sealed class BattleCollection_Calibration : UiComponent
{
    public UI_BoxCell m_BoxCell = null!;
    public UIText m_ScoreText = null!;

    public bool isOpenable => m_BoxCell.getState is UI_BoxCell.state.openable;

    public void Init(int index, long need_score, Action<int> clickCB)
    {
        m_ScoreText.PlainText = need_score.ToString();
        m_BoxCell.init(UI_BoxCell.state.unopened, () => clickCB(index));
    }

    public void open(bool isOpen) => m_BoxCell.setState(isOpen ? UI_BoxCell.state.openable : UI_BoxCell.state.unopened);
}
