/*
 * Registers under the achievement function with its lock check, and lights when CanGetRewards is
 * OK for at least one achievement.
 */
namespace Banners;

/// <summary>Lit while an achievement can be claimed.</summary>
public sealed class AchievementHint : HintSystem, IAutoCheckHintSystem
{
    public AchievementHint() => SetFunction(E_g_function.achievement, checkLock: true);

    protected override bool Check() =>
        GameMgr.inst.playerState.achievementState.achievements.AnyValue(a => a.CanGetRewards is Achievement.E_CanGetRewards.OK);
}
