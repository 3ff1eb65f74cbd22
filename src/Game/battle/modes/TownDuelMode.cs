namespace Banners;

/// <summary>
/// A duel whose complete setup is known beforehand: nothing is arranged or picked. The battle editor starts it; duels in the town use
/// <see cref="RealTimeDuelMode"/>.
/// </summary>
sealed class TownDuelMode : BattleMode
{
    public override bool HasFormation => false;

    public override void Start(bool isFully) => Manager.InitializeRunTimeBattle(Info.cs_battle_pvp_info!.bf_info, Info.resultCB);
}
