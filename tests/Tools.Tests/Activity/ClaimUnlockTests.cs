using Banners.Server;
using static Banners.cs_request_type;

namespace Banners.Tools;

public sealed class ClaimUnlockTests
{
    static readonly (E_g_function Feature, cs_request_type Request, IRecord? Param)[] claims_ =
    [
        (E_g_function.activity_bonus, login_bonus_req, null),
        (E_g_function.activity_bonus, get_energy_activite, new cs_uint8 { value = 1 }),
        (E_g_function.activity_bonus, activity_levelup_get_rewards, new cs_uint8 { value = 1 }),
        (E_g_function.fund, fund_welfare_reward, new cs_uint8 { value = 1 }),
        (E_g_function.salary, get_salary_reward, new cs_uint8 { value = 1 }),
        (E_g_function.achievement, achievement_get_rewards, new cs_achievement()),
        (E_g_function.sevenDayActivities, sevenDay_activity_reward, new cs_uint32_double()),
        (E_g_function.sevenDayActivities, sevenDay_buy_discount, new cs_uint8 { value = 1 }),
        (E_g_function.friendinvite, invite_invited, new cs_invite_code { code = "HB1" }),
        (E_g_function.friendinvite, invite_get_rewards, new cs_invite()),
    ];

    [Fact]
    public void A_claim_is_refused_as_not_open_until_its_feature_unlocks()
    {
        using var game = Playtest.InTown();
        foreach (var (feature, request, param) in claims_)
            foreach (bool isLocked in new[] { true, false })
            {
                var unlock = FuncUtil.FindConditions((byte)feature)!;
                var error = game.FromServer(player => player.Server.Do(() =>
                {
                    if (unlock.unlock_player_level != 0) player.State.player_info.level = (byte)(unlock.unlock_player_level - (isLocked ? 1 : 0));
                    else if (isLocked)
                        player.State.guide.current_index = new() { guide_stage = unlock.unlock_guide_stage, index = unlock.unlock_guide_index };
                    player.Request(request, param);
                    // Rolls the case back, so that the next one starts from the same player.
                    throw new Refusal(cs_error.ok);
                }));
                Assert.True(isLocked == (error is cs_error.function_not_open), $"{request}, locked: {isLocked}, answered {error}");
            }
    }
}
