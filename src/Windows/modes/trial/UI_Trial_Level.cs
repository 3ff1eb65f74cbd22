/*
 * Shows one difficulty as a row and starts its battle. Init binds the row to a TrialData and has
 * RefreshUI run again whenever the trial's progress or the player's level changes. RefreshUI
 * writes either the best reward or the first unmet condition. A press asks TrialData again through
 * isLock, then either explains the refusal or hands the battle to GameMgr.
 */
namespace Banners;

/// <summary>One difficulty of a trial: its best reward or what unlocks it, and the button that starts it.</summary>
public sealed class UI_Trial_Level : UiComponent
{
    /// <summary>More experience cards than this are named as chests.</summary>
    const int MaxCards = 10;

    public Image m_Diff = null!;
    public UIText m_Title = null!, m_Desc = null!;
    public SceneObject m_Passed = null!;
    public SpriteSet m_DB = null!;
    public UIComButton buttn = null!;
    public UITextStyle lockedStyle = null!, unlockedStyle = null!;

    TrialData trialData = null!;

    g_trial Row => trialData.trialInfo;

    public void Init(TrialData level)
    {
        trialData = level;
        Object.Name = "Difficulty" + Row.diff;
        m_Diff.Show(m_DB, "difficulty-" + Row.diff);
        m_Title.TranslateText = "ui_trial_tips_needDiff_" + Row.diff;
        // The level group reuses its rows for other trials. Without this, events of the earlier
        // trial would still refresh the row, and each Init would add another pair of handlers.
        UnfollowAll();
        Follow(level.trialState, s => ref s.event_updatePassedIndex, RefreshUI);
        Follow(GameMgr.inst.playerState.playerInfo, p => ref p.eventUpdateLevel, RefreshUI);
        RefreshUI();
    }

    public void RefreshUI()
    {
        bool isUnlocked = trialData.isPassedLast && trialData.isEnoughLevel;
        // When both conditions are unmet, only the missing pass is told. Difficulty 3 then names
        // difficulty 2 as the one to pass.
        m_Desc.PlainText = isUnlocked ? StringUtil.ToLocal("ui_trial_best_reward", bestRewardDesc)
            : trialData.isPassedLast ? StringUtil.ToLocal("ui_trial_tips_openCondition_need_level", trialData.needLevel)
            : StringUtil.ToLocal("ui_trial_tips_openCondition_pass_last", StringUtil.ToLocal("ui_trial_tips_needDiff_" + (Row.diff - 1)));
        m_Desc.style = isUnlocked ? unlockedStyle : lockedStyle;
        m_Diff.IsGrey = !isUnlocked;
        m_Passed.IsActive = trialData.isPassed;
        buttn.ChangeState(isUnlocked);
    }

    public string bestRewardDesc
    {
        get
        {
            var type = (E_g_trial_type)Row.type;
            var rewards = trialData.rewardsInfo;
            // Only the first entry of the matching list is named, and an empty list ends in "???".
            // For experience the count is the length of the card list: 13 cards give one line with
            // 10 cards and a second with 3 chests.
            return (type, rewards) switch
            {
                (E_g_trial_type.hero, { items: [var item, ..] }) => Line(StringUtil.ToLocal(GameMgr.inst.g_item_k[item.id].name), item.count),
                (E_g_trial_type.money, { resources: [var coins, ..] }) => Line(StringUtil.ToLocal(GameMgr.inst.g_res_type_k[coins.type].name), coins.value),
                (E_g_trial_type.exp, { heros: [var card, ..] cards }) => Line(StringUtil.GetHeroFullName(card.id), Math.Min(cards.Count, MaxCards))
                    + (cards.Count > MaxCards ? Line(ChestOf(card.id), cards.Count - MaxCards) : ""),
                _ => "???",
            };

            string Line(string name, long count) => StringUtil.ToLocal("ui_trial_final_reward_" + type, name, count);
            // The key ends in the card's initial rarity less one, so rarity 4 gives
            // "item_box_hero_exp_name3".
            static string ChestOf(ushort card) => StringUtil.ToLocal("item_box_hero_exp_name" + (GameMgr.inst.g_hero_k[card].init_rarity - 1));
        }
    }

    public void OnButtonEnterBattlePrepare()
    {
        // Asked at the press, since isLock can refuse for reasons that RefreshUI does not look at,
        // such as used-up attempts.
        if (trialData.isLock is not TrialData.E_CanStart.OK and var reason)
        {
            // Out of attempts, the message names the next open day. Any other reason becomes part
            // of the text key, with the needed level as its argument.
            if (reason is TrialData.E_CanStart.notEnoughTimes)
                UIDlgMgr.showMessage("ui_trial_noAttempts", true, StringUtil.ToLocal("ui_trial_day_" + trialData.trialState.NextOpenDay));
            else UIDlgMgr.showMessage("ui_failTips_common_" + reason, true, trialData.needLevel);
            return;
        }

        var battle = trialData.battleInfo!;
        GameMgr.inst.initBattle(new EmbattleInfo
        {
            type = trialData.battleType, map = battle.map, td = trialData, remoteTipsInfo = UITools.embattleTips(battle.hero_legions_id),
        });
    }
}
