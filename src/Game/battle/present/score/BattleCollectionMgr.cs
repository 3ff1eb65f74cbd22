/*
 * Chooses the display for a scored battle and passes each frame on to it. init looks up the
 * battle's table row: with a score box it uses collection1, otherwise, even if the row is missing,
 * the kill count of collection0. The choice is kept in updateAction_, so updateFrame need not
 * decide again.
 */
namespace Banners;

/// <summary>Score display of scored battles: a kill count, or a progress bar with reward chests.</summary>
public sealed class BattleCollectionMgr : UiComponent
{
    public BattlePanel_Top_Collection0 collection0 = null!;
    public BattlePanel_Top_Collection1 collection1 = null!;
    public BattlePlayerNameMgr names = null!;

    Action<float>? updateAction_;

    /// <summary>The battle has reward chests, along a bar.</summary>
    public bool hasBoxes { get; private set; }

    protected override void Created() => collection0.Object.IsActive = collection1.Object.IsActive = false;

    public void init(BattleField bf)
    {
        names.init(bf);
        var battle = GameMgr.inst.g_battle_k.GetValueOrDefault(bf.info.battle_id);
        hasBoxes = battle is { score_box_id: not 0 };
        collection0.Object.IsActive = !hasBoxes;
        collection1.Object.IsActive = hasBoxes;
        // hasBoxes implies that the row was found, so battle is not null here.
        if (hasBoxes) collection1.init(bf, battle!);
        else collection0.init(bf);
        updateAction_ = hasBoxes ? collection1.updateFrame : collection0.updateFrame;
    }

    /// <summary>
    /// Before init there is no action, and the call does nothing.
    /// </summary>
    public void updateFrame(float deltaTime) => updateAction_?.Invoke(deltaTime);
}

/// <summary>How many legions the attackers have destroyed.</summary>
public sealed class BattlePanel_Top_Collection0 : UiComponent
{
    public UIText killHeroText = null!, killSoldierText = null!;

    BattleField bf_ = null!;
    int killHeroNum_;

    public void init(BattleField bf)
    {
        bf_ = bf;
        killHeroText.PlainText = killSoldierText.PlainText = "0";
    }

    public void updateFrame(float deltaTime)
    {
        int kills = bf_.getPlayerBSAllKillNum(true);
        // The stored count starts at 0, like the text from init, so the text is rewritten only on
        // a change.
        if (kills == killHeroNum_) return;
        killHeroNum_ = kills;
        killHeroText.PlainText = kills.ToString();
    }
}
