namespace Banners;

/// <summary>
/// One of the five lanes: where each side's rows spawn, and which legions are still on it. A legion leaves it permanently when it first seeks enemies over the
/// whole field. Without a battle it only provides its positions.
/// </summary>
public sealed class BattleLine
{
    public enum State { Normal = 0, OffBrokethrough = 1, DefBrokethrough = 2 }

    readonly List<BattleLegion> offensiveLegions_ = [], defensiveLegions_ = [];
    readonly FP.Vector2 centerPos_;
    readonly FP.Vector2[] offensiveSpawnPos_, defensiveSpawnPos_;

    public State state => State.Normal;
    public BattleField? bf { get; }
    public int lineId { get; }

    /// <summary>That side's ambushes on the lane have been revealed, so it can't hide there.</summary>
    public bool isOffensiveSawThrough { get; private set; }
    public bool isDefensiveSawThrough { get; private set; }

    public BattleLine(BattleField? bf, int id)
    {
        this.bf = bf;
        lineId = id;
        centerPos_ = calcCenterPos();
        offensiveSpawnPos_ = [.. Enumerable.Range(0, BattleField.LEGION_INIT_MAX_ROW + 1).Select(row => calcSpawnPos(true, row))];
        defensiveSpawnPos_ = [.. Enumerable.Range(0, BattleField.LEGION_INIT_MAX_ROW + 1).Select(row => calcSpawnPos(false, row))];
    }

    public FP.Vector2 getCenter() => centerPos_;

    public FP.Vector2 getSpawnPos(bool isOffensive, int row) => (isOffensive ? offensiveSpawnPos_ : defensiveSpawnPos_)[row];

    /// <summary>The other side's last row.</summary>
    public FP.Vector2 getBrokethroughPos(bool isOffensive) => getSpawnPos(!isOffensive, BattleField.LEGION_INIT_MAX_ROW);

    public FP.Vector2 calcCenterPos()
    {
        var width = FP.Number.fromInt(BattleField.LINE_SPACE * (BattleField.LINE_NUM - 1));
        return new(FP.Number.fromInt(BattleField.LINE_SPACE * lineId) - width * FP.Number.N05, FP.Number.N0);
    }

    public FP.Vector2 calcSpawnPos(bool isOffensive, int row)
    {
        var depth = FP.Number.fromInt(BattleField.LENGTH) * FP.Number.N05 + FP.Number.fromInt(BattleField.LEGION_INIT_SPACE * row);
        return calcCenterPos() - BattleField.getDir(isOffensive) * depth;
    }

    public void addLegion(BattleLegion l) => getLegions(l.player.isOffensive).Add(l);

    public void leave(BattleLegion l)
    {
        if (!offensiveLegions_.Remove(l) && !defensiveLegions_.Remove(l))
            BattleDebug.error("Legion wants leave the line, but it is not in the line!!!");
    }

    public List<BattleLegion> getLegions(bool isOffensive) => isOffensive ? offensiveLegions_ : defensiveLegions_;

    /// <summary>Those of this lane, then of the lower and of the higher neighbour.</summary>
    public List<BattleLegion> getLegions_thisAndNeighbour(bool isOffensive)
    {
        List<BattleLegion> legions = [.. getLegions(isOffensive)];
        if (neighbour(-1) is { } lower) legions.AddRange(lower.getLegions(isOffensive));
        if (neighbour(1) is { } higher) legions.AddRange(higher.getLegions(isOffensive));
        return legions;
    }

    /// <summary>Nothing calls it.</summary>
    public int getLegionsCount_thisAndNeighbour(bool isOffensive) =>
        getLegions(isOffensive).Count + (neighbour(-1)?.getLegions(isOffensive).Count ?? 0) + (neighbour(1)?.getLegions(isOffensive).Count ?? 0);

    BattleLine? neighbour(int offset) =>
        bf?.lines is { } lines && lineId + offset >= 0 && lineId + offset < lines.Count ? lines[lineId + offset] : null;

    /// <summary>Drops the dead, but not those whose death is still to be completed.</summary>
    public void updateFrame()
    {
        dropDead(offensiveLegions_);
        dropDead(defensiveLegions_);
    }

    /// <summary>Ends every ambush that the side has laid on this lane.</summary>
    public void seeThrough(bool isOffensive)
    {
        if (isOffensive) isOffensiveSawThrough = true;
        else isDefensiveSawThrough = true;
        var legions = getLegions(isOffensive);
        for (int i = 0; i < legions.Count; i++)
            if (legions[i] is { isDead: false, ambushing: true } legion) legion.ambush_end();
    }

    static void dropDead(List<BattleLegion> legions)
    {
        for (int i = legions.Count - 1; i >= 0; i--)
            if (legions[i] is { isDead: true, dieDelaying: false }) legions.RemoveAt(i);
    }
}
