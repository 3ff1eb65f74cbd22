namespace Banners;

/// <summary>The cost of the player's line-up beside his limit. It follows the saved line-ups by itself.</summary>
public sealed class UI_BattleArrayCost : UiComponent
{
    public UIText CostNum = null!, MaxNum = null!;

    protected override void Created()
    {
        if (GameMgr.inst.playerState is not { } player) return;
        Follow(player, p => ref p.eventUpdateBattleArray, UpdateCostNum);
        ForceUpdate();
    }

    /// <summary>Shows the offensive line-up again.</summary>
    public void ForceUpdate() => UpdateCostNum(GameMgr.inst.playerState.BAOffensive ?? new());

    public void UpdateCostNum(cs_ba ba)
    {
        CostNum.Number = GameMgr.inst.playerState.GetBaCost(ba);
        MaxNum.Number = GameMgr.inst.playerState.GetCurrentMaxCost();
    }
}
