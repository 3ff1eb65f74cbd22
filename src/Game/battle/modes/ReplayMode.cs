namespace Banners;

[BattleModeFor(E_g_battle_type.replay, E_g_battle_type.first_battle)]
sealed class ReplayMode : BattleMode
{
    public override bool HasFormation => false;

    public override void Start(bool isFully) => Manager.InitializeRunTimeBattle(Info.cs_battle_replay_info!, Info.resultCB);
}
