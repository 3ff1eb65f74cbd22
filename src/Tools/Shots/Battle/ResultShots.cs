namespace Banners.Tools;

/// <summary>The result screen after a battle, some time after its end.</summary>
abstract class ResultShot(string name, double seconds, bool isWon = true) : BattleShot(name, Fought + (int)(seconds * 30), isWon ? (byte)24 : (byte)1)
{
    /// <summary>The frames in which the opening is over, and in which the battle ends, whether or not it is decided.</summary>
    const int Opened = 100, Fought = 160, StepsAFrame = 8;

    protected BattleStopping result => battle.stopping!;

    protected override void Act(int frame)
    {
        if (frame is < Opened or > Fought || result.isStart) return;
        ((SampleGame)GameMgr.inst).Answers[cs_request_type.story_battle_result] = () => new cs_rewards
        {
            player_exp = 120, resources =
            [
                new() { type = (byte)E_g_res_type.money, value = 2400 }, new() { type = (byte)E_g_res_type.diamond_real, value = 10 },
            ],
            items = [new() { id = 801, count = 3 }, new() { id = 411, count = 1 }, new() { id = 601, count = 2 }], heros = [new() { id = 18002 }],
        };
        for (int i = 0; i < StepsAFrame && !battle.display.dialog.isExec; i++) battle.update((float)battle.deltaTime);
        if (frame == Fought)
            battle.display.startStopping(new() { type = isWon ? cs_battle_result_type.off_win : cs_battle_result_type.def_win, star = (byte)(isWon ? 2 : 0) });
    }
}

sealed class VictoryBannerShot() : ResultShot("result-victory", 1.4);

sealed class VictoryShot() : ResultShot("result-win", 9);

sealed class DefeatBannerShot() : ResultShot("result-defeat", 1.6, isWon: false);

sealed class DefeatShot() : ResultShot("result-lose", 5, isWon: false);

sealed class DefeatAdviceShot() : ResultShot("result-advice", 5, isWon: false)
{
    protected override void Act(int frame)
    {
        base.Act(frame);
        if (frame == 140) result.Object.FindDescendant("Why")!.Get<Engine.Button>()!.Click.Raise();
    }
}

/// <summary>The two panels that no mode shows by itself, in place of the defeat's.</summary>
abstract class SparePanelShot(string name, Action<BattleStopping> show) : ResultShot(name, 9, isWon: false)
{
    protected override void Act(int frame)
    {
        base.Act(frame);
        if (frame != 290) return;
        result.m_LoseGo.IsActive = false;
        show(result);
    }
}

sealed class DrawShot() : SparePanelShot("result-draw", static result => result.Draw());

sealed class NoVerdictShot() : SparePanelShot("result-none", static result => result.None());

sealed class ReportShot() : ResultShot("result-report", 9)
{
    protected override void Act(int frame)
    {
        base.Act(frame);
        if (frame == 400) result.OnButtonState();
    }
}

/// <summary>After a battle that was only watched.</summary>
sealed class WatchedShot() : ResultShot("result-watched", 2.5)
{
    protected override void Act(int frame)
    {
        if (frame == 159)
        {
            battle.info.battle_type = (byte)E_g_battle_type.rich;
            battle.info.def_player.name = Localization.findLocText(battle.info.def_player.name);
        }
        base.Act(frame);
    }
}
