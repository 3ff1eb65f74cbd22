using Banners.Engine;

namespace Banners.Tools;

/// <summary>The dialogue of two generals before their battle: the enemy's line, or the player's answer.</summary>
abstract class BattleTalkShot(string name, int taps) : BattleShot(name, 2000)
{
    int? readyAt_;
    int taps_;

    protected override g_battle Choose(StaticTables tables) => tables.g_battle_k[10018];

    protected override void Act(int frame)
    {
        if (battle.dlgMgr is not { } shows || !shows.dlgBackgroud.IsActiveInHierarchy) return;
        readyAt_ ??= frame;
        if (taps_ < taps && frame == readyAt_ + 10 * (taps_ + 1))
        {
            taps_++;
            shows.Object.Send("OnSceneUp");
        }
    }

    protected override bool IsOver(int frame) => frame > readyAt_ + 30;
}

sealed class ChallengeShot() : BattleTalkShot("battle-talk", 0);

sealed class AnswerShot() : BattleTalkShot("battle-talk-answer", 1);

/// <summary>A general's death, wounding or retreat animation, at its peak.</summary>
abstract class FateShot(string name, string fate, int frames) : BattleShot(name, 80 + frames)
{
    protected override void Act(int frame)
    {
        if (frame == 80) battle.dlgMgr!.play_card_anim(fate, "14073");
    }
}

sealed class SlainShot() : FateShot("battle-slain", "zhansha", 30);

sealed class WoundedShot() : FateShot("battle-wounded", "zhongshang", 14);

sealed class WithdrawsShot() : FateShot("battle-withdraws", "chetui", 32);

sealed class OathShot() : BattleShot("battle-oath", 2000)
{
    int? since_;

    protected override g_battle Choose(StaticTables tables) => tables.g_battle_k[10011];

    protected override void Act(int frame)
    {
        if (battle.display.dialog.isExec) since_ ??= frame;
    }

    protected override bool IsOver(int frame) => frame > since_ + 110;
}
