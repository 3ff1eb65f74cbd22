namespace Banners;

/// <summary>The base of the activity centre's panels. They fill themselves each time they are shown.</summary>
public abstract class ActivityPanel : UiComponent
{
    public ActivityHeading Heading = null!;

    protected E_g_activity_type Type { get; private set; }

    protected static PlayerState ps => GameMgr.inst.playerState;

    /// <summary>What the activity's description says.</summary>
    protected virtual string Description => StringUtil.ToLocal(GameMgr.inst.g_activity_type_k[(byte)Type].desc);

    /// <summary>Called before the panel is first shown.</summary>
    public void Bind(E_g_activity_type type) => Type = type;

    protected override void Enabled()
    {
        Heading.Show(Type, Description);
        Fill();
    }

    protected abstract void Fill();
}

/// <summary>The image at the top of a panel, with the description and the time left.</summary>
public sealed class ActivityHeading : UiComponent
{
    public TextureLoader Picture = null!;
    public UIText Title = null!, Desc = null!;
    public Countdown EndTimer = null!;

    /// <summary>Otherwise the activity centre draws the title over the panel.</summary>
    public static bool HasOwnTitle(E_g_activity_type type) => type >= E_g_activity_type.once_pay;

    public void Show(E_g_activity_type type, string description)
    {
        Picture.SetPath($"headings/{type}");
        Title.Object.IsActive = HasOwnTitle(type);
        Title.TranslateText = GameMgr.inst.g_activity_type_k[(byte)type].title;
        Desc.PlainText = description;
        EndTimer.Show(() => GameMgr.inst.playerState.ActivityStates.GetValueOrDefault(type)?.EndTimer);
    }
}

/// <summary>A panel that is one list of goals.</summary>
public abstract class TierPanel : ActivityPanel
{
    public TierList RewardList = null!;
}
