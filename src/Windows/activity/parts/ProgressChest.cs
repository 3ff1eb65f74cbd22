namespace Banners;

/// <summary>A chest on a bar, which opens at a number of points. A tap shows what it holds, with the button to claim it.</summary>
public abstract class ProgressChest : UiComponent
{
    public SpriteSet BoxSpriteList = null!;
    public Image Box = null!;
    public SceneObject Glow = null!;
    public UIText Need = null!;

    RewardBoxState? shown_;

    protected abstract RewardBoxState State { get; }
    protected abstract uint RewardId { get; }
    protected abstract (string Closed, string Ready, string Opened) Sprites { get; }

    protected abstract void Claim(Action<bool, cs_rewards?> answer);

    /// <summary>Positions the chest along its parent, which is as long as the bar.</summary>
    protected void Place(uint need, uint max)
    {
        Object.Name = $"Chest{need}";
        Need.Number = need;
        Rect.AnchorMin = Rect.AnchorMax = new((float)need / Math.Max(max, 1), 0.5f);
        Update();
    }

    protected override void Update()
    {
        if (shown_ == State) return;
        shown_ = State;
        Box.Show(BoxSpriteList, State switch { RewardBoxState.Open => Sprites.Ready, RewardBoxState.Close => Sprites.Closed, _ => Sprites.Opened });
        Glow.IsActive = State is RewardBoxState.Open;
    }

    public void BoxOnClick() => UIWindowMgr.open("UI_Reward_Box", new UI_RewardBox_OpenParam(RwdUtil.RwdId2CSRwds(RewardId), State,
        TryClaim, false, "", "ui_reward_box_title", false));

    /// <summary>The day that filled the bar may have ended while the player looked at the rewards.</summary>
    void TryClaim()
    {
        if (State is RewardBoxState.Open) this.Request<cs_rewards>(Claim, rewards => UI_Loot.Show(rewards));
        else UIDlgMgr.showMessage("NotReach");
    }
}
