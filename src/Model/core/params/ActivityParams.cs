namespace Banners;

public sealed class UI_Activity_ActivityData(E_g_activity_type type) : OpenData
{
    public readonly E_g_activity_type type = type;
}

/// <summary>The rewards for the first and the second payment.</summary>
public sealed class UI_FirstPay_firstOpenData : OpenData;

public sealed class UI_FirstPay_secondOpenData : OpenData;
