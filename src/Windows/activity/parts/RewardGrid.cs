namespace Banners;

/// <summary>One cell for each thing of a reward, as large as the grid says.</summary>
public sealed class RewardGrid : UiComponent
{
    public UIItem ItemCell = null!;

    public void Show(cs_rewards rewards)
    {
        Object.DestroyChildren();
        foreach (var thing in RwdUtil.ToListingRwd(rewards, true, true)) Add().InitByReward(thing);
    }

    public UIItem Add() => ItemCell.Copy(Object, isActive: true);
}
