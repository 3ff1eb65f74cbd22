namespace Banners;

public enum ResourcesType { Res = 0, Energy = 1 }

/// <summary>One counter of a resource bar.</summary>
public sealed record Resources_OneInfo(ResourcesType type, E_g_res_type type_res, E_g_energy_type type_energy, bool isShowAdd);
