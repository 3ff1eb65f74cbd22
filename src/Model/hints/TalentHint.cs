/*
 * Joins four independent dots under the recruit button: the free draw, the multiple draw and two
 * reward chests. Each reads the player's state when checked, and the hub has no condition of its
 * own.
 */
namespace Banners;

/// <summary>The red dot of the recruit hub: a free draw, coins for ten, or a draw chest to take.</summary>
public sealed class TalentHint : HintSystem, IAutoCheckHintSystem
{
    public readonly DrawCardHint drawCardHint = new();
    public readonly DrawCardCall drawCardCall = new();
    public readonly DrawCardBox drawCardBoxHint = new(E_g_card_set_rewards_type.diamondReal);
    public readonly DrawCardBox drawCardActiveBox = new(E_g_card_set_rewards_type.activity);

    public TalentHint()
    {
        SetFunction(E_g_function.talent, checkLock: true);
        // Set on the chests alone, so the two draw dots are still evaluated in each pass while the
        // hub is open.
        drawCardBoxHint.SetForceCheck(false);
        drawCardActiveBox.SetForceCheck(false);
        AddChildSystems(drawCardHint, drawCardCall, drawCardBoxHint, drawCardActiveBox);
    }
}

public sealed class DrawCardHint : HintSystem
{
    public DrawCardHint() => SetFunction(E_g_function.draw_diamond, checkLock: true);

    protected override bool Check() => GameMgr.inst.playerState.cardSetState.cardSetDict.GetValueOrDefault(E_g_card_set.permanent) is { FreeTimes: > 0 };
}

public sealed class DrawCardCall : HintSystem
{
    public DrawCardCall() => SetFunction(E_g_function.draw_diamondReal, checkLock: true);

    protected override bool Check()
    {
        var player = GameMgr.inst.playerState;
        // Compares the amount held with the number of draws, one unit for each; exactly
        // DrawMoreCnt is enough. A missing card set leaves the dot dark.
        return player.cardSetState.cardSetDict.TryGetValue(E_g_card_set.diamond_real, out var set)
            && player.getResourceValue(set.NeedResType_Once) >= CardSet.DrawMoreCnt;
    }
}

/// <summary>
/// Has no feature lock of its own, so only the hub's applies. A series without an entry is dark.
/// </summary>
public sealed class DrawCardBox(E_g_card_set_rewards_type series) : HintSystem
{
    protected override bool Check() => GameMgr.inst.playerState.ActivityCardSetBoxStates.GetValueOrDefault(series) is { canGetCardSetRewards: true };
}
