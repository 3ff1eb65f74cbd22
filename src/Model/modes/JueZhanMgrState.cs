namespace Banners;

/// <summary>The camp wars that are on.</summary>
public sealed class JueZhanMgrState(PlayerState ps, cs_jueZhan_mgr s)
{
    readonly PlayerState ps_ = ps;

    public OrderedDictionary<byte, JueZhanState> jueZhans { get; } = s.id_list.Select(id => new JueZhanState(id)).ByKey(j => j.id);
}

public sealed class JueZhanState(byte id)
{
    public byte id { get; } = id;
}
