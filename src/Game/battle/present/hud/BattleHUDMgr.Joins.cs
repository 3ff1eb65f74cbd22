/*
 * Legions that fight hand to hand form groups, and the nameplates of a group are stacked at a
 * common anchor over the fight. attack creates, extends or merges groups and links the two
 * fighters; cancelAttack and legionDie undo links and let regroup split what no longer hangs
 * together. LateUpdate calls placeJoins, which turns the groups into screen positions in every
 * frame. joins_ and legionAndJoin_ describe the same groups and must agree.
 */
namespace Banners;

/// <summary>Stacks the nameplates of a melee beside it so that they do not overlap: attackers on the left, defenders on the right.</summary>
public sealed partial class BattleHUDMgr
{
    /// <summary>What the health bars or the reward chests cover at the top of the screen, and how far a nameplate reaches above its position.</summary>
    const float HealthBars = 66, ChestBar = 98, PlateTop = 38;

    readonly List<HUDJoin> joins_ = [];
    /// <summary>
    /// Only read here. Each HUDJoin is given this same dictionary when it is made.
    /// </summary>
    readonly Dictionary<BattleLegion, HUDJoin> legionAndJoin_ = [];

    public int joinCount => joins_.Count;

    /// <summary>Nameplates stay below the bars.</summary>
    public float highestPlate => barsBottom - PlateTop * uiScale;

    /// <summary>
    /// Screen heights count upwards from the bottom. On a screen 1080 high with a uiScale of 2, the
    /// health bars leave 1080 - 132 = 948 and the chests 1080 - 196 = 884.
    /// </summary>
    float barsBottom => World.Device.Height - (bf_.panel_top is { battleCollectionMgr.hasBoxes: true } ? ChestBar : HealthBars) * uiScale;

    public HUDJoin? getLegionJoin(BattleLegion legion) => legionAndJoin_.GetValueOrDefault(legion);
    public bool isLegionInJoin(BattleLegion legion) => legionAndJoin_.ContainsKey(legion);

    public void attack(BattleLegion attacker, BattleLegion attackee)
    {
        if (!attacker.isMelee()) return;
        var own = getLegionJoin(attacker);
        var other = getLegionJoin(attackee);
        // An attacker that is already in a group may only turn to a target in the same group,
        // unless that target provoked it. A target without a group counts as a different one.
        if (own is not null && own != other && attacker.provoker != attackee)
        {
            BattleDebug.log("BattleHUDMgr.attack error!!! attackerJoin and attackeeJoin are not equal.");
            return;
        }
        var join = own ?? other;
        if (join is null) joins_.Add(join = new(legionAndJoin_));
        if (own is null) join.add(attacker);
        if (other is null) join.add(attackee);
        else if (other != join)
        {
            // Only a provoked attacker gets here, with both legions in different groups. Its own
            // group absorbs the target's, which must then leave joins_ or its plates would still
            // be placed as a group.
            join.merge(other);
            joins_.Remove(other);
        }
        join.link(attacker, attackee);
    }

    public void cancelAttack(BattleLegion attacker, BattleLegion attackee)
    {
        if (!attacker.isMelee()) return;
        // While the field asks for caching, the change is handed to it under the method's name and
        // the groups stay as they are.
        if (bf_.needCache)
        {
            bf_.cacheHUDJoin("cancelAttack", attacker, attackee);
            return;
        }
        var join = getLegionJoin(attacker);
        // Two legions without any group also compare equal, and then nothing happens.
        if (join != getLegionJoin(attackee)) BattleDebug.log("BattleHHUDMgr.cancelAttack error!!!");
        else if (join is not null) regroup(join, join.cancelNodeTarget(attacker));
    }

    public void legionDie(BattleLegion legion)
    {
        if (getLegionJoin(legion) is not { } join) return;
        if (bf_.needCache) bf_.cacheHUDJoin("legionDie", legion, null);
        else regroup(join, join.removeNode(legion));
    }

    /// <summary>The old group keeps the last component; each other one becomes a new group.</summary>
    void regroup(HUDJoin join, List<List<HUDJoin.Node>>? parts)
    {
        // Null means that there is nothing to split, an empty list that nobody is left. With one
        // part the group simply stays; with three, the first two become new groups and the old one
        // keeps the third.
        if (parts is null) return;
        if (parts.Count == 0) joins_.Remove(join);
        foreach (var part in parts.SkipLast(1))
        {
            var apart = new HUDJoin(legionAndJoin_);
            apart.take(join, part);
            joins_.Add(apart);
        }
    }

    void placeJoins()
    {
        foreach (var join in joins_)
        {
            var anchor = calcJoinPos(join);
            int ofAttackers = 0, off = 0, def = 0;
            foreach (var legion in join.legionList)
                if (legion.player.isOffensive) ofAttackers++;
            // Both sides get the height of the taller stack, so that they start at the same level:
            // three attackers against one defender give 3 for both.
            int height = Math.Max(ofAttackers, join.legionList.Count - ofAttackers);
            foreach (var legion in join.legionList)
            {
                if (legion.plate is not { } plate) break;
                bool isOff = legion.player.isOffensive;
                setJoinHUDPos(plate, anchor, height, isOff ? off++ : def++, isOff);
            }
        }
    }

    /// <summary>Over the middle of the fight.</summary>
    static Vector3 calcJoinPos(HUDJoin join)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        float height = 0;
        foreach (var legion in join.legionList)
        {
            Vector2 at = legion.pos2D;
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
            height = Math.Max(height, (float)legion.height);
        }
        // The middle of the bounds, not the average, so numbers don't pull it to one side: legions
        // at X 0, 0 and 10 give 5.
        var center = (min + max) * 0.5f;
        return new(center.X, height + 2.5f, center.Y);
    }

    /// <param name="stack">How many nameplates the higher stack has. All of them stay below the armies' health bars.</param>
    void setJoinHUDPos(BattleHUDLegion plate, Vector3 anchor, int stack, int place, bool isOffensive)
    {
        var (width, height) = (World.Device.Width, World.Device.Height);
        var s = hudCamera.WorldToScreen(anchor);
        // The anchor is behind the camera, where its screen position is no use. A point far ahead
        // of it tells which corner of the screen is nearest, and the anchor snaps to that.
        if (s.Z <= 0)
        {
            s = hudCamera.WorldToScreen(anchor + hudCamera.Forward * 1000);
            if (s.Z <= 0)
            {
                BattleDebug.log($"setJoinHUDPos error!!!{s.Z}");
                return;
            }
            s = s with { X = s.X < width / 2 ? 0 : width, Y = s.Y < height / 2 ? 0 : height };
        }
        // Leaves room for a plate on either side. The inner Max keeps the upper limit from falling
        // below the lower one on a narrow screen, for which Math.Clamp would throw.
        float x = Math.Clamp(s.X, HUDWith * uiScale, Math.Max(width - HUDWith * uiScale, HUDWith * uiScale));
        float side = HUDWith / 2 * uiScale * (isOffensive ? -1 : 1);
        float y = Math.Clamp(s.Y, 0, height);
        // The limit for the lowest plate, chosen so that the top one of the taller stack just
        // reaches highestPlate: three plates put it 110 units below.
        float highest = highestPlate - (stack - 1) * HUDHeight * uiScale;
        // In sight means that clamping moved the anchor by less than a plate's width. One at the
        // left edge is moved by the full 110 units and so does not count.
        bool isInSight = Math.Abs(x - s.X) + Math.Abs(y - s.Y) < HUDWith * uiScale;
        plate.moveTo(new(x + side, Math.Min(y, highest) + place * HUDHeight * uiScale, s.Z), isInSight);
    }
}
