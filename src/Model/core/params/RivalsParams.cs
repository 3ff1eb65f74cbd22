namespace Banners;

/// <summary>The common rank lists, beginning with this one.</summary>
public sealed class UI_Rank_OpenParam(E_g_ranks_type firstShowType = E_g_ranks_type.power) : OpenData
{
    public readonly E_g_ranks_type firstShowType_ = firstShowType;
}

/// <summary>The rank lists of a camp war's two camps.</summary>
public sealed class UI_Rank_OpenParam1(JueZhanState jueZhanSta) : OpenData
{
    public readonly JueZhanState jueZhanSta = jueZhanSta;
}

/// <summary>The rank list of the real-time duel.</summary>
public sealed class UI_Rank_OpenTop : OpenData;
