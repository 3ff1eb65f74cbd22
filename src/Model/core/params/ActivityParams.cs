namespace Banners;

public sealed class UI_Activity_ActivityData(E_g_activity_type type) : OpenData
{
    public readonly E_g_activity_type type = type;
}

/// <summary>The rewards for the first and the second payment.</summary>
public sealed class UI_FirstPay_firstOpenData : OpenData;

public sealed class UI_FirstPay_secondOpenData : OpenData;

public sealed class UITips_NewAchievement_OD(cs_achievement achievement) : OpenData
{
    public readonly cs_achievement CSAchievement = achievement;
}

public sealed class UI_CreateRoleBox_Show_CreateRoleBoxdata(g_createRoleBonus state) : OpenData
{
    public readonly g_createRoleBonus state = state;
}

/// <summary>One day of the monthly sign-in.</summary>
public sealed class UI_LoginBonus_Show_Data(g_login_bonus day) : OpenData
{
    public readonly g_login_bonus day = day;
}
