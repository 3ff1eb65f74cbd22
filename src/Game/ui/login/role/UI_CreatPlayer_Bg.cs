namespace Banners;

/// <summary>Drifts slowly to one side and back while the player creates his character.</summary>
public sealed class UI_CreatPlayer_Bg : Component
{
    /// <summary>The other end of the way, and the seconds that it takes.</summary>
    public float targetPos, time;

    protected override void Created() => Object.MoveTo(Only.X(targetPos), time).Ease(Ease.Linear).Loop(Loop.PingPong);
}
