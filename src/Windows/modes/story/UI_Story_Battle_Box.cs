/*
 * Shows one star bonus as locked, claimable or claimed, and opens its reward window on a tap. Init
 * must run before UpdateBoxState, OnClick or GetReward, since they read bonus_ without a null
 * check. The red dot has two sources, the bonus's own event and the hint system.
 */
namespace Banners;

/// <summary>A chest above the star bar, unlocked by a number of stars.</summary>
public sealed class UI_Story_Battle_Box : UiComponent
{
    public UIText needstars = null!;
    public SceneObject animObj = null!, shine = null!, Reddot = null!;
    public Image Box = null!;
    public Sprite BoxOpen = null!, BoxClose = null!;

    readonly StoryBattleBoxHint? storyBattleBoxHint_ = HintMgr.Instance?.GetHintSystem<BattleHint>()?.StoryBattleBoxHint;
    StoryStageBonus? bonus_;

    protected override void Created()
    {
        Reddot.IsActive = animObj.IsActive = shine.IsActive = false;
        Follow(storyBattleBoxHint_, s => ref s.delegate_story_stage_bonus_showTips, showTips);
    }

    public void Init(StoryStageBonus bonus)
    {
        bonus_ = bonus;
        UpdateBoxState();
        needstars.PlainText = bonus.needStar.ToString();
        Follow(bonus, b => ref b.eventBonusStateUpdate, UpdateBoxState);
    }

    public void UpdateBoxState()
    {
        Reddot.IsActive = animObj.IsActive = shine.IsActive = bonus_!.boxState is RewardBoxState.Open;
        // A claimable chest still has the closed picture; the animation and shine set it apart.
        // The open picture means already claimed.
        Box.Sprite = bonus_.boxState is RewardBoxState.AlreadyRwd ? BoxOpen : BoxClose;
    }

    public void showTips(StoryStageBonus s, bool isShown)
    {
        // The hint event names the bonus it concerns, so the chest reacts to its own and ignores
        // the rest.
        if (s == bonus_) Reddot.IsActive = isShown;
    }

    public void OnClick() => UIWindowMgr.open("UI_Reward_Box",
        new UI_RewardBox_OpenParam(bonus_!.csRewards, bonus_.boxState, GetReward, true, "", "ui_reward_box_title", false));

    public void GetReward() => StoryBoxes.Claim(bonus_!.getStageBonus, bonus_!.csRewards);
}
