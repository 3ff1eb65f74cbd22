namespace Banners;

/// <summary>A duel between two players who met in town. The server has sent its set-up with the invitation.</summary>
sealed class TownDuelMode : BattleMode
{
    public override bool HasFormation => false;

    public override void Start(bool isFully) => Manager.InitializeRunTimeBattle(Info.cs_battle_pvp_info!.bf_info, Info.resultCB);
}
