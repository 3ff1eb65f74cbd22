namespace Banners;

public enum RewardBoxState
{
    /// <summary>Earned, and can be claimed.</summary>
    Open = 0,
    Close = 1,
    AlreadyRwd = 2,
}
