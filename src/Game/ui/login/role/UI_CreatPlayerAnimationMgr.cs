/*
 * Chains the scene's stages by events: the end of the cutscene starts m_BeforeFirstStory, whose
 * end starts the story, whose end opens character creation. Each handler activates the next object
 * before it calls Show on it.
 */
namespace Banners;

/// <summary>Runs the character creation scene: cutscene, curtain, dialogue and character selection.</summary>
public sealed class UI_CreatPlayerAnimationMgr : Component
{
    public UIAwakeLoad m_FirstStory = null!;
    public UI_BeforeFirstStory m_BeforeFirstStory = null!;
    public UI_Createplayer m_CreatPlayer = null!;
    public SceneObject m_Camera = null!;

    UI_GameCG? player_;

    /// <summary>
    /// Looked up at each use, so it needs the component to be present by then; the handler below
    /// activates the object first.
    /// </summary>
    UI_FirstGameStory Story => m_FirstStory.Get<UI_FirstGameStory>()!;

    protected override void Started()
    {
        m_FirstStory.Object.IsActive = m_CreatPlayer.Object.IsActive = m_BeforeFirstStory.Object.IsActive = m_Camera.IsActive = false;
        m_BeforeFirstStory.event_showEnd += Event_BeforeStoryShowEnd;
        player_ = UI_GameCG.Inst!;
        player_.Show("CG_OPCG2", isCreateRole: true);
        player_.EventAnimEnd += Event_CGShowEnd;
        // Skipping leads to the same handler as watching to the end.
        player_.EventAnimSkip += Event_CGShowEnd;
    }

    protected override void Destroyed()
    {
        // The player comes from a static instance, so its events could otherwise still call this
        // component after its end. It is null if Started hasn't run.
        if (player_ is not { } player) return;
        player.EventAnimEnd -= Event_CGShowEnd;
        player.EventAnimSkip -= Event_CGShowEnd;
    }

    void Event_CGShowEnd()
    {
        m_Camera.IsActive = m_BeforeFirstStory.Object.IsActive = true;
        m_BeforeFirstStory.Show();
        UISoundMgr.Play(UISoundPlayType.Music, "BGM_Login", true);
    }

    void Event_BeforeStoryShowEnd()
    {
        m_FirstStory.Object.IsActive = true;
        Story.event_showEnd += Event_FirstStoryShowEnd;
        // Set before Show, so that the story starts with this type.
        Story.type = UI_FirstGameStory.StoryType.second;
        Story.Show();
    }

    void Event_FirstStoryShowEnd()
    {
        m_CreatPlayer.Object.IsActive = true;
        m_CreatPlayer.Show();
    }
}
