/*
 * Picks the chest's picture from the battle's boxState, and turns on the dot and animation while
 * it can be claimed. InitBox must come first, because InitRewardBox, which also serves as an event
 * handler, redraws the stored state.
 */
namespace Banners;

/// <summary>The chest after a battle.</summary>
public sealed class UI_Story_Battle_Cell_Box : UiComponent
{
    public Image m_Icon = null!;
    public Sprite m_CloseBox = null!, m_CanGetBox = null!, m_AlreadyGetBox = null!;
    public SceneObject m_Reddot = null!, m_Animator = null!;

    readonly StoryBattleBoxHint? storyBattleBoxHint_ = HintMgr.Instance?.GetHintSystem<BattleHint>()?.StoryBattleBoxHint;
    StoryBattleState? state_;

    protected override void Created() => storyBattleBoxHint_?.delegate_story_battle_state_showTips += showTips;

    public void InitBox(StoryBattleState state)
    {
        state_ = state;
        InitRewardBox();
    }

    public void InitRewardBox()
    {
        m_Icon.Sprite = state_!.boxState switch
        {
            RewardBoxState.Open => m_CanGetBox,
            RewardBoxState.AlreadyRwd => m_AlreadyGetBox,
            _ => m_CloseBox,
        };
        m_Reddot.IsActive = m_Animator.IsActive = state_.boxState is RewardBoxState.Open;
    }

    public void showTips(StoryBattleState s, bool isShown)
    {
        // Hints for other battles arrive here too and are ignored.
        if (s == state_) m_Reddot.IsActive = isShown;
    }

    /// <summary>
    /// Created subscribed with a plain +=, so it must be undone by hand, or the hint system would
    /// keep calling a destroyed component.
    /// </summary>
    protected override void Destroyed() => storyBattleBoxHint_?.delegate_story_battle_state_showTips -= showTips;
}
