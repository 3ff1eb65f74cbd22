namespace Banners;

/// <summary>One of the alliance's buildings, which officers raise with its funds.</summary>
public sealed class AllianceBuilding(AllianceState mgr, cs_alliance_building s)
{
    public Action<AllianceBuilding> eventUpdate = delegate { };

    public E_g_alliance_building_type type { get; } = (E_g_alliance_building_type)s.building_id;
    public byte level { get; private set; } = s.level;

    public g_alliance_building_type? gBuilding =>
        LogIfMissing(GameMgr.inst.g_alliance_building_type_k.GetValueOrDefault((byte)type), () => $"g_alliance_building_type not find :{(byte)type}");

    /// <summary>The row of the current level: its effects, and what the next upgrade needs.</summary>
    public g_alliance_building_level? curLvl => LogIfMissing(nextLvl, () => $"g_alliance_building_level not find type:{(byte)type}  level:{level}");

    /// <summary>What the next upgrade needs: the same row as <see cref="curLvl"/>.</summary>
    public g_alliance_building_level? nextLvl => Row(level);

    public bool isMaxLevel => Row(level + 1u) is null;

    g_alliance_building_level? Row(uint at) => GameMgr.inst.g_alliance_building_level_k.GetValueOrDefault(GameMgr.combineIndex((uint)type, at));

    static T? LogIfMissing<T>(T? row, Func<string> missing) where T : class
    {
        if (row is null) DebugMgr.Log(missing(), "");
        return row;
    }

    /// <summary>A row that names no building requires the level of every building.</summary>
    public bool meetsBuildingLevel => nextLvl is { } need && (need.need_building_type == 0
        ? mgr.buildings.Values.All(b => b.level >= need.need_building_level)
        : mgr.getBuildingLevel((E_g_alliance_building_type)need.need_building_type) >= need.need_building_level);

    public client_error CanUpgrade
    {
        get
        {
            if (mgr.mine.gRank.upgrade_building == 0) return client_error.allianceRankNotEnough;
            if (nextLvl is not { } need || mgr.funds < need.need_funds) return client_error.notEnoughResource;
            return meetsBuildingLevel ? client_error.none : client_error.notEnoughBuildingLvl;
        }
    }

    public void Upgarde(Action<client_error> cb) =>
        AllianceRequests.SendIf(CanUpgrade, cs_request_type.alliance_building_upgrade, new cs_uint8 { value = (byte)type }, cb);

    public void update(cs_alliance_building record)
    {
        level = record.level;
        eventUpdate(this);
    }
}
