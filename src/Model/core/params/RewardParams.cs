namespace Banners;

/// <summary>Shows a chest's contents, with a claim button.</summary>
public sealed class UI_RewardBox_OpenParam(cs_rewards rs, RewardBoxState state, Action? getRwd,
    bool isStar, string btnName, string title, bool isDarkBtn) : OpenData
{
    public readonly cs_rewards rs = rs;
    public readonly RewardBoxState state = state;

    /// <summary>Called when the player claims the chest, which must be unlocked.</summary>
    public readonly Action? getRwd = getRwd;
    public readonly bool isStar = isStar;

    /// <summary>Button caption; if empty, the button shows the chest's state.</summary>
    public readonly string btnName = btnName;
    public readonly string Title = title;
    public readonly bool IsDarkBtn = isDarkBtn;
}

/// <summary>The player picks one hero from each of several chests of one kind.</summary>
public sealed class UI_ChooseReward_chooseReward(ushort boxId, uint number) : OpenData
{
    public readonly ushort boxId = boxId;
    public readonly uint number = number;
}

/// <summary>The rewards of a sweep, or of opening several chests.</summary>
public sealed class UI_Sweep_Sweepdata : OpenData
{
    public enum SweepType { climb = 0, Pve = 1, Rob = 2, Obtp = 3, None = 4, All = 5 }

    public cs_rewards_sweep sweepData = new();
    public SweepType type;
}
