namespace Banners.Tools;

/// <summary>The result screen after a battle that was really fought, some time after its end.</summary>
abstract class ResultShot(string name, double seconds, byte level = 24) : BattleShot(name, Opened + (int)(seconds * 30), level)
{
    /// <summary>The frame in which the opening is over.</summary>
    const int Opened = 100;

    protected BattleStopping result => (BattleStopping)battle.stopping!;

    protected override void Act(int frame)
    {
        if (frame != Opened) return;
        ((SampleGame)GameMgr.inst).Answers[cs_request_type.story_battle_result] = () => new cs_rewards
        {
            player_exp = 120, resources = [new() { type = (byte)E_g_res_type.money, value = 2400 }, new() { type = (byte)E_g_res_type.diamond_real, value = 10 }],
            items = [new() { id = 801, count = 3 }, new() { id = 411, count = 1 }, new() { id = 601, count = 2 }], heros = [new() { id = 18002 }],
        };
        while (!result.isStart) battle.update((float)battle.deltaTime);
    }
}

sealed class VictoryBannerShot() : ResultShot("result-victory", 1.4);

sealed class VictoryShot() : ResultShot("result-win", 12);

sealed class DefeatBannerShot() : ResultShot("result-defeat", 1.6, level: 1);

sealed class DefeatShot() : ResultShot("result-lose", 5, level: 1);

sealed class ReportShot() : ResultShot("result-report", 12)
{
    protected override void Act(int frame)
    {
        base.Act(frame);
        if (frame == 440) result.OnButtonState();
    }
}
