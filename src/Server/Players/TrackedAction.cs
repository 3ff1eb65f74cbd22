namespace Banners.Server;

/// <summary>
/// A player action that daily tasks, the seven-day event or activities count. Report it with <see cref="Player.Track"/>. The amount is the number of times,
/// unless a member says otherwise.
/// </summary>
public enum TrackedAction
{
    // Heroes and their gear
    EquipLevelUp,
    EquipInlay,
    EquipCultivate,

    /// <summary>An attempt to replace or raise a passive skill, successful or not.</summary>
    PassiveSkillTraining,
    DestinyRoll,

    /// <summary>Any treasure combined from fragments; a purple or golden one is also reported as such.</summary>
    TreasureCompound,
    PurpleTreasureCompound,
    GoldenTreasureCompound,

    // Battles. A sweep counts like the battle it stands for.
    StoryWin,
    EliteWin,
    ArenaBattle,
    RobBattle,
    MoneyTrial,
    ExpTrial,
    HeroTrial,
    ClimbSweep,
    ExpeditionReset,
    EasyExpeditionWin,
    HardExpeditionWin,
    WorldBossBattle,

    /// <summary>The amount is the damage dealt in one battle.</summary>
    WorldBossDamage,

    /// <summary>The amount is the rank reached, from 1.</summary>
    WorldBossRank,
    ContestBet,

    // Shopping
    /// <summary>The amount is the number of cards drawn, from any set.</summary>
    CardDraw,

    /// <summary>Stamina bought, or restored with rations. Who has rations can't buy any.</summary>
    StaminaRefill,

    /// <summary>Coins bought in the mall or collected as salary.</summary>
    CoinPurchase,
    RecruitShopPurchase,
    RecruitShopRefresh,
    EquipShopPurchase,

    /// <summary>The amount is the price of mall goods that are paid in either kind of diamonds.</summary>
    MallDiamondsSpent,

    /// <summary>The amount is the price, in either kind of diamonds. <see cref="Player.Pay"/> reports it, and an auction reports the bid that wins.</summary>
    DiamondsSpent,

    /// <summary>The amount is what <see cref="Player.Refund"/> has given back of them.</summary>
    DiamondsReturned,

    /// <summary>A purchase with real money. The amount is its worth in paid diamonds.</summary>
    Payment,
    Share,

    // Alliance
    AllianceDonation,
    AllianceWish,
    AllianceBossWin,
}

/// <summary>Marks a static method (player, action, amount) that counts tracked actions. It runs as part of the request that reports them.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnTrackedActionAttribute : Attribute;

public sealed partial class Player
{
    static readonly Action<Player, TrackedAction, uint>[] actionTrackers_ =
        [.. Handlers.Marked<OnTrackedActionAttribute>().Select(m => m.Method.CreateDelegate<Action<Player, TrackedAction, uint>>())];

    /// <summary>Reports an action to everything that counts it. A later refusal of the request rolls the counting back too.</summary>
    public void Track(TrackedAction action, long amount = 1)
    {
        if (amount <= 0) return;
        foreach (var count in actionTrackers_) count(this, action, (uint)Math.Min(amount, uint.MaxValue));
    }
}
