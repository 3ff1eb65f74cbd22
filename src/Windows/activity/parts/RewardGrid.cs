namespace Banners;

/// <summary>One cell for each item of a reward, in the grid's cell size.</summary>
public sealed class RewardGrid : UiComponent
{
    public UIItem ItemCell = null!;

    public void Show(cs_rewards rewards)
    {
        Object.DestroyChildren();
        foreach (var reward in RwdUtil.ToListingRwd(rewards, true, true)) Add().InitByReward(reward);
    }

    public UIItem Add() => ItemCell.Copy(Object, isActive: true);
}
