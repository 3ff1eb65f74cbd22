/*
 * Declares the battle state that the script bridge reads: identity, life flags, side, lane number
 * and event types.
 */
namespace Banners;

// The simulation's classes as far as scripts see them, until they land: delete this file then.

public abstract class BattleObject
{
    public int guid { get; protected init; }
    public bool isDestroyed { get; protected set; }
}

public class BattleLegion : BattleObject
{
    /// <summary>
    /// ScriptTimer checks this after each callback of a legion's timer and stops the pass once it
    /// is true.
    /// </summary>
    public bool isDead { get; protected set; }
}

public class BattleDynObj : BattleObject;

public sealed class BattlePlayer
{
    public bool isOffensive { get; init; }
}

public sealed class BattleLine
{
    public int lineId { get; init; }
}

public sealed class BattleField
{
    /// <summary>
    /// Scripts receive and send these as plain numbers, so changing a value changes the meaning of
    /// existing scripts.
    /// </summary>
    public enum EventType
    {
        CreateReinforcement = 0, StartStun = 1, StopStun = 2, ActiveSkillClosed = 3, StopActiveSkillClosed = 4,
        EvadeDamag = 5, Destroy = 6, NormalAttack = 7, Damage = 8, Heal = 9, Death = 10, Kill = 11, Reach = 12,
        SeekEnemy = 13, Attacked = 14, AttackedCancle = 15, NormalAttackStart = 16, NormalAttackCancel = 17,
        CastActiveSkill = 18, BattleResult = 19,
    }

    /// <summary>
    /// Empty by default, so ScriptStackOp.get_BattleLine then finds no lane at any position.
    /// </summary>
    public IReadOnlyList<BattleLine> lines { get; init; } = [];
    public BattleObject? findObject(int guid) => null;
    public BattlePlayer getOffPlayer(bool isOffensive) => new() { isOffensive = isOffensive };
}
