/*
 * Works out where an army's soldier groups stand and where single soldiers stand within a group.
 * getSoldiersClusterPos turns the formation table's rows into positions on the ground plane, for
 * the constructor and again for the dance; soldierOffsets gives places relative to a group's
 * middle. Neither keeps state, but both add random jitter, so equal arguments give different
 * results.
 */
namespace Banners;

/// <summary>Where the soldiers stand behind their hero.</summary>
public sealed partial class BattleLegionShow
{
    const int Columns = 25;
    /// <summary>
    /// Columns lie 4.33 apart (2 * 2.5 * 0.866). With odd columns moved ahead by 2.5, neighbours in
    /// adjacent columns are 5 apart, the same as neighbours within a column.
    /// </summary>
    const float ColumnSpace = 2 * ClusterRadius * Hexagon.H;

    static readonly Vector2[] riderPlaces_ = [new(0, 0.866f), new(-0.866f, -0.5f), new(0.866f, -0.5f)];

    /// <summary>Positions of a formation's soldier groups and which carry flags: a hexagonal grid with random jitter.</summary>
    public static List<Vector2> getSoldiersClusterPos(float heroRadius, Vector2 legionSpawPos, bool isOffensive,
        List<int>? flagIndexes, byte formationId, E_g_battle_type battle)
    {
        List<Vector2> result = [];
        if (!isOffensive && battle is (E_g_battle_type.trial_hero or E_g_battle_type.trial_money)) return result;
        Vector2 forward = isOffensive ? Vector2.UnitY : -Vector2.UnitY, right = isOffensive ? Vector2.UnitX : -Vector2.UnitX;
        // Columns / 2 is 12, so column 12 lands straight behind the hero, with twelve columns on
        // each side.
        var start = legionSpawPos - forward * (heroRadius + ClusterRadius) - right * (Columns / 2 * ColumnSpace);
        foreach (var row in GameMgr.inst.g_formation_k.Values)
        {
            if (row.id != formationId) continue;
            for (int i = 0; i < Columns; i++)
            {
                byte cell = cellOf(row, i);
                if (cell == 0) continue;
                // Taken before the position is added, so the index is this group's own; the
                // constructor fills soldierClusters_ in the same order.
                if (cell == 2) flagIndexes?.Add(result.Count);
                float ahead = (i % 2 == 1 ? ClusterRadius : 0) - (row.row - 1) * 2 * ClusterRadius;
                result.Add(start + right * (i * ColumnSpace) + forward * ahead + Client.Current.Random.insideUnitCircle());
            }
        }
        return result;
    }

    static byte cellOf(g_formation row, int column) => column switch
    {
        0 => row.column1, 1 => row.column2, 2 => row.column3, 3 => row.column4, 4 => row.column5,
        5 => row.column6, 6 => row.column7, 7 => row.column8, 8 => row.column9, 9 => row.column10,
        10 => row.column11, 11 => row.column12, 12 => row.column13, 13 => row.column14, 14 => row.column15,
        15 => row.column16, 16 => row.column17, 17 => row.column18, 18 => row.column19, 19 => row.column20,
        20 => row.column21, 21 => row.column22, 22 => row.column23, 23 => row.column24, _ => row.column25,
    };

    /// <summary>Each soldier's place in his group.</summary>
    internal static List<Vector2> soldierOffsets(bool isHero, bool isRider, int rings, float radius)
    {
        if (isHero) return [Vector2.Zero];
        var places = isRider ? [.. riderPlaces_] : Hexagon.sample(rings);
        return places.ConvertAll(p => p * radius * 0.8f + Client.Current.Random.insideUnitCircle() * 0.2f);
    }
}
