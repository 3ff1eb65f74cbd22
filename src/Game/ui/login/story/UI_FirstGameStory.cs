namespace Banners;

/// <summary>One of the two opening stories: how the age of chaos began, or the dialogue in which the player wakes up.</summary>
public sealed partial class UI_FirstGameStory : UiComponent
{
    public enum StoryType { first = 0, second = 1, none = 2 }

    const uint Awakening = 1;

    public StoryType type = StoryType.none;

    /// <summary>The template of the dialogue window.</summary>
    public SceneObject m_Talk = null!;

    public Action event_showEnd = static () => { };

    protected override void Created() => story_arrow.MoveLocalTo(Only.Y(story_arrow.LocalPosition.Y - 5), 0.5).Ease(Ease.Linear).Loop(Loop.PingPong);

    public void Show()
    {
        Object.IsActive = true;
        if (type is StoryType.first) PlayNarration();
        else if (type is StoryType.second) Talk(Awakening, Object.Parent!, () =>
        {
            event_showEnd();
            Object.IsActive = false;
        });
        else Log.Warning("未选择剧情类型");
    }

    /// <summary>Plays a dialogue before the window manager exists.</summary>
    public void Talk(uint id, SceneObject place, Action ended)
    {
        narration.IsActive = false;
        var talk = m_Talk.Copy(place, isActive: true);
        talk.Get<UI_Talk>()!.OnOpen(new UI_Talk_TalkData(id, () =>
        {
            ended();
            talk.Destroy();
        }));
    }

    public void OnClikdSkip() => Object.IsActive = false; // Nothing calls it.
}
