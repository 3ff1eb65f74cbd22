/*
 * Shows both sides of a replay or a rich battle without asking the server or playing a banner.
 * start calls rich, which gives the attacker the left panel and the defender the right. The
 * continue button stays hidden here, so back accepts the active panel instead.
 */
namespace Banners;

/// <summary>Result panel for a watched battle: the survivors and their remaining health.</summary>
public sealed partial class BattleStopping
{
    public SceneObject m_RichObj = null!;
    public BattleStopping_Rich m_RichLeft = null!, m_RichRight = null!;

    void rich()
    {
        m_RichObj.IsActive = true;
        bool isLeftWin = result_.type is cs_battle_result_type.off_win;
        m_RichLeft.Show(bf_, true, isLeftWin);
        m_RichRight.Show(bf_, false, !isLeftWin);
    }
}

public sealed class BattleStopping_Rich : UiComponent
{
    const double CountTime = 1;

    public BattleSideAvatar icon = null!;
    public UIText playerName = null!, hp = null!;
    public SceneObject winObj = null!;
    public UITextStyle winStyle = null!, loseStyle = null!;

    public void Show(BattleField bf, bool isOff, bool isWinner)
    {
        var side = bf.getOffPlayer(isOff);
        icon.Show(side.info);
        playerName.PlainText = PersonBarMgr.nameOf(bf.info, isOff);
        hp.style = isWinner ? winStyle : loseStyle;
        // Counts evenly from 0 to the side's remaining health, so 1500 shows 750 halfway; the
        // winner's mark appears only at the end.
        World.Tweens.Make(hp, _ => 0f, (t, left) => t.PlainText = ((long)left).ToString(), side.legions.Sum(l => (float)l.hp), CountTime)
            .Ease(Ease.Linear).OnDone(() => winObj.IsActive = isWinner);
    }
}
