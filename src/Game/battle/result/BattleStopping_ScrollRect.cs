namespace Banners;

/// <summary>The battle's rewards, revealed one by one in a scrolling row.</summary>
public sealed class BattleStopping_ScrollRect : UiComponent
{
    /// <summary>This many fit without scrolling.</summary>
    const int Fitting = 6;

    public BattleStopping_Reward ui_item = null!;
    public SceneObject m_Grid = null!, m_BtnUp = null!, m_BtnDown = null!;
    public ScrollView m_scrollbar = null!;

    protected override void Created() => ui_item.Object.IsActive = m_BtnUp.IsActive = m_BtnDown.IsActive = false;

    /// <param name="cb_showEnd">Called when the last reward is shown.</param>
    public void Initialize(cs_rewards rewards, Action? cb_showEnd)
    {
        var entries = RwdUtil.ToListingRwd(rewards, true, true);
        if (entries.Count == 0) cb_showEnd?.Invoke();
        else Run(Reveal(entries, cb_showEnd));
    }

    IEnumerator<Wait> Reveal(List<ListingRwd> entries, Action? cb_showEnd)
    {
        foreach (var entry in entries)
        {
            var cell = ui_item.Copy(m_Grid, isActive: true);
            cell.item.InitByReward(entry);
            yield return Wait.Game(0.7 * cell.Length);
        }
        yield return Wait.Game(0.3 * ui_item.Length);
        cb_showEnd?.Invoke();
    }

    protected override void LateUpdate()
    {
        bool scrolls = m_Grid.Children.Count > Fitting;
        float x = m_scrollbar.PositionX;
        m_BtnUp.IsActive = scrolls && x > 0.02f;
        m_BtnDown.IsActive = scrolls && x < 0.98f;
    }
}

/// <summary>A reward icon that drops in with a flash.</summary>
public sealed class BattleStopping_Reward : UiComponent
{
    public UIItem item = null!;
    public Animator animator = null!;

    public float Length => animator.Length;
}
