/*
 * Takes the player from the start button into the battle. start turns away an empty line-up and
 * asks the mode, then doStart launches at once or first asks about a hero who could still join.
 * Launch takes the screen down if the mode starts a battle, then calls info.start.
 */
namespace Banners;

/// <summary>Starting the battle.</summary>
public sealed partial class Battle_Embattle
{
    public void start()
    {
        if (CurrentLocalHerosCount == 0)
        {
            UIDlgMgr.showMessage("ui_failTips_StartBattle_notHero");
            return;
        }
        if (!Mode.CanStart()) return;
        doStart(info.isFully);
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_battle_attack");
    }

    /// <summary>Asks for confirmation if another hero could still be deployed.</summary>
    public void doStart(bool isFully)
    {
        if (info.isStart) DebugMgr.LogError("已经点过开始战斗了！", "");
        // A battleED battle counts as full with any number of heroes, so it starts without the
        // question.
        bool isFull = info.type is E_g_battle_type.battleED || CurrentLocalHerosCount >= maxHeroNum;
        if (isFull) Launch(isFully);
        else if (HasSpareHero()) UIDlgMgr.messageBoxWithIgnore(LaunchWaiting, DlgTypeWithIgnore.embattle_click_start, "ui_embattle_emptyBox_Tips");
        else LaunchWaiting();

        void LaunchWaiting()
        {
            UIDlgMgr.showWaiting(false, 1);
            Launch(isFully);
        }
    }

    bool HasSpareHero()
    {
        // Uses the cost cached by the last UpdateCost. With a limit of 20 and a cost of 17, 3 are
        // left, so a spare hero who costs 4 does not count.
        int left = maxCost - currentCost;
        return left >= 1 && Player is { } player && player.heroStates.Values.Any(h =>
            h.isNormal && h.cost <= left && Mode.CanFight(h) && !isOnField(h, Mode.HidesVariants));
    }

    void Launch(bool isFully)
    {
        if (info.type is E_g_battle_type.study or E_g_battle_type.battleED) Log.Message("Start battle!!!!!!!!!!!!!!");
        // Must come before info.start, because DestoryObjects does nothing once info.isStart is
        // set.
        if (Mode.StartsBattle) DestoryObjects();
        info.start(isFully);
    }

    /// <summary>Destroys the screen and hands its armies over to the battle.</summary>
    public void DestoryObjects()
    {
        if (info.isStart) return;
        StopAllCoroutines();
        startDragBox_ = null;
        m_Tips.Hide();
        // It would lie over the battle's opening.
        if (UIWindowMgr.inst is { } windows)
            foreach (var change in windows.CustomHideTips.GetAllInChildren<UI_FlyPower>(hidden: true)) change.Object.Destroy();
        foreach (var box in AllBoxes)
        {
            // The models are passed on alive; only the card is destroyed with the screen.
            box.HandOver(BattleMgr.inst!);
            box.m_EmbattleHero.Object.Destroy();
        }
        foreach (var part in (ReadOnlySpan<SceneObject>)[emBattleBoxNode, m_NodeGO, Title, m_PowerObj, m_EvenPanel, ground_]) part.Destroy();
    }
}
