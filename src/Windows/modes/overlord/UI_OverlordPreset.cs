/*
 * Lists the first circle's pairings, one cell each, and rebuilds them whenever the clash update
 * event is raised. Each cell reuses the bracket's contestant slots, but a tap there opens the
 * line-up, and the cell's button plays the replay.
 */
namespace Banners;

/// <summary>The pairings of the contest's first round, which takes no bets.</summary>
public sealed class UI_OverlordPreset : UI_HalfScreenWindow
{
    public UI_Overlord_PresetCell m_CellTemplate = null!;
    public SceneObject m_Cells = null!;

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen()
    {
        Fill();
        Follow(Player, p => ref p.eventRichClashUpdate, Fill);
    }

    void Fill()
    {
        // Fill also runs on updates, so the old cells must go first or the pairings would be
        // listed twice.
        m_Cells.DestroyChildren();
        foreach (var clash in Player.richManPKCircleDict[1].richPlayerClashL) m_CellTemplate.Copy(m_Cells, isActive: true).Init(clash);
    }
}

public sealed class UI_Overlord_PresetCell : UiComponent
{
    public UI_OverInfo_Side m_Left = null!, m_Right = null!;
    public Button m_Button = null!;
    public UIText m_Caption = null!;

    RichManPKPlayerClash Rp = null!;

    public void Init(RichManPKPlayerClash rp)
    {
        // Has to be set before the slots are shown, because Show reads it for the outcome.
        Rp = rp;
        Show(m_Left, rp.richPlayer1);
        Show(m_Right, rp.richPlayer2);
        // A bye is won without a battle.
        m_Button.Object.IsActive = rp.winPlayerId == 0 || rp.replayId != 0;
        // Undecided, the button is visible but disabled; decided, it can be pressed.
        m_Button.IsInteractable = rp.winPlayerId != 0;
        m_Caption.TranslateText = rp.winPlayerId != 0 ? "ui_Overlord_canvideo" : "ui_Overlord_Vote";
    }

    void Show(UI_OverInfo_Side side, RichManPKPlayer contestant)
    {
        side.Show(contestant, _ => UI_OverEvent.ShowLineUp(this, contestant, isPrepare: true));
        side.ShowOutcome(Rp);
    }

    public void OnBtnClick() => UI_OverEvent.WatchReplay(this, Rp);
}
