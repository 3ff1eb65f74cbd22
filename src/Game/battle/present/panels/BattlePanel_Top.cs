/*
 * Shows one of two displays at the top of the battle: health bars, which change when refresh is
 * called, or a score, which updateFrame keeps current. init must come before the other calls,
 * because hasScore reads the battle stored there. show and hide slide the whole panel and switch
 * the timer and the score with it. Sharing hides the panel and borrows the pause and the bottom
 * panel's place until the share has ended.
 */
namespace Banners;

/// <summary>Top HUD panel: both sides' health or the score, the timer, and the camera and share buttons.</summary>
public sealed class BattlePanel_Top : UiComponent
{
    const float Outside = 220, OutsideForSharing = 100;

    public PersonBarMgr personBarMgr = null!;
    public BattleCollectionMgr battleCollectionMgr = null!;
    public BattleCountdown BattleTime = null!;
    public SceneObject m_DoubleClickCameraBtn = null!, m_Buttons = null!, m_Share_Btn = null!;

    BattleField bf_ = null!;

    /// <summary>The battle is fought for a score, which the panel shows instead of both sides' health.</summary>
    public bool hasScore =>
        (E_g_battle_data_collect_type)bf_.info.data_collection_type is not (E_g_battle_data_collect_type.none or E_g_battle_data_collect_type.juezhan);

    protected override void Created()
    {
        m_Share_Btn.IsActive = ShareMgr.CanShareBattle;
        personBarMgr.Object.IsActive = battleCollectionMgr.Object.IsActive = false;
        Rect.AnchoredPosition = new(0, Outside);
    }

    public void init(BattleField bf)
    {
        bf_ = bf;
        var type = (E_g_battle_type)bf.info.battle_type;
        // The button is only switched off here, so the answer of CanShareBattle in Created stands
        // for other types.
        if (type is E_g_battle_type.pvp) m_Share_Btn.IsActive = false;
        m_DoubleClickCameraBtn.IsActive = type is not E_g_battle_type.first_battle;
        personBarMgr.Object.IsActive = !hasScore;
        battleCollectionMgr.Object.IsActive = hasScore;
        if (hasScore) battleCollectionMgr.init(bf);
        else personBarMgr.init(bf);
    }

    /// <summary>
    /// In a scored battle personBarMgr has not been initialized and ignores the call.
    /// </summary>
    public void refresh(bool isOffensive, float fraction) => personBarMgr.refresh(isOffensive, fraction);

    public void updateFrame(float deltaTime)
    {
        if (hasScore) battleCollectionMgr.updateFrame(deltaTime);
    }

    public void show(float duration)
    {
        Object.StopTweens();
        Object.SlideTo(Only.Y(0), duration);
        showParts(true);
    }

    /// <summary>
    /// offset pushes the panel further out: for sharing it goes to 220 + 100 = 320.
    /// </summary>
    public void hide(float duration, float offset = 0)
    {
        Object.StopTweens();
        Object.SlideTo(Only.Y(Outside + offset), duration);
        showParts(false);
    }

    /// <summary>
    /// personBarMgr stays active and merely slides along with the panel.
    /// </summary>
    void showParts(bool isShown)
    {
        BattleTime.Object.IsActive = isShown;
        battleCollectionMgr.Object.IsActive = isShown && hasScore;
    }

    public void DoubleClickCamera() => BattleField.inst?.camera.Live()?.OnDoubleClick(false, true);

    public void Share()
    {
        if (ShareMgr.inst is { isProgress: false } share) Run(Sharing(share));
    }

    /// <summary>Stops the battle and clears the screen for the screenshot.</summary>
    IEnumerator<Wait> Sharing(ShareMgr share)
    {
        using var pause = bf_.pause.Borrow(true);
        using var skills = bf_.panel_bottom!.place.Borrow((false, 0));
        hide(0, OutsideForSharing);
        m_Buttons.IsActive = false;
        // The panel is restored even if the preview or the wait throws. The borrowed values go
        // back after that in reverse order, the pause last.
        try
        {
            share.ShowBattlePreview(null);
            yield return Wait.For(() => !share.isProgress);
        }
        finally
        {
            show(0);
            m_Buttons.IsActive = true;
        }
    }
}
