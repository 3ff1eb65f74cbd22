namespace Banners;

/// <summary>
/// The manual skill bar. Tapping a ready skill pauses the battle and previews its targets; a second tap casts it, a tap on the field cancels.
/// </summary>
public sealed class BattleInputPanel_LegionsSkill : UiComponent
{
    static readonly BattlePreference automation_ = new("~BattleAutomation");

    public Sprite m_Sprite_AutoOn = null!, m_Sprite_AutoOff = null!;
    public Image m_Auto = null!;
    public Button m_AutoButton = null!;
    public BattleInputPanel_LegionsSkill_Cell cell = null!;

    /// <summary>Cell parts are grouped in layers: icons, names, markers and the rest.</summary>
    public SceneObject m_Grid = null!, m_Grid_Name = null!, m_Grid_Image = null!, m_Grid_Select = null!, m_Grid_Other = null!;

    readonly List<BattleInputPanel_LegionsSkill_Cell> cells_ = [], waiting_ = [];
    BattleInputPanel_LegionsSkill_Cell? selectCell_;
    BattleField bf_ = null!;
    IDisposable? pause_;
    bool canAutomate_;

    public IReadOnlyList<BattleInputPanel_LegionsSkill_Cell> cells => cells_;

    /// <summary>Auto-cast: ready skills are cast without a tap.</summary>
    public bool isAutomation { get; private set; }

    E_g_battle_type type => (E_g_battle_type)bf_.info.battle_type;

    protected override void Created()
    {
        cell.Object.IsActive = false;
        m_Auto.Sprite = m_Sprite_AutoOff;
    }

    protected override void Started() => BattleSceneInput.inst.Live()?.addListener(Object);

    protected override void Destroyed()
    {
        if (canAutomate_) automation_.set(isAutomation ? 1 : 0);
    }

    public void init(BattleField bf)
    {
        bf_ = bf;
        canAutomate_ = type is E_g_battle_type.battleED
            || !bf.isReplay && GameMgr.inst.playerState is { } player && player.FuncIsOpen(E_g_function.automation_battle)
            && type is not (E_g_battle_type.replay or E_g_battle_type.first_battle or E_g_battle_type.study or E_g_battle_type.rich);
        m_AutoButton.Object.IsActive = canAutomate_;
        if (canAutomate_) setAutoCast(automation_.get(0) == 1);
    }

    /// <summary>Switching it on also ends the choice of a skill, which keeps the battle paused.</summary>
    public void ClickAutomation()
    {
        setAutoCast(!isAutomation);
        if (isAutomation) cancel();
    }

    void setAutoCast(bool isOn)
    {
        isAutomation = isOn;
        m_Auto.Sprite = isOn ? m_Sprite_AutoOn : m_Sprite_AutoOff;
    }

    public BattleInputPanel_LegionsSkill_Cell createOneCell(BattleHUDLegion hud)
    {
        var made = cell.Copy(m_Grid, isActive: true);
        made.m_ObjName.SetParent(m_Grid_Name, keepWorld: false);
        made.m_ObjImage.SetParent(m_Grid_Image, keepWorld: false);
        made.m_ObjSelect.SetParent(m_Grid_Select, keepWorld: false);
        made.m_ObjOther.SetParent(m_Grid_Other, keepWorld: false);
        made.init(hud, this);
        cells_.Add(made);
        return made;
    }

    public void updateFrame()
    {
        cells_.RemoveAll(c => c == null);
        foreach (var one in cells_) one.updateFrame();
    }

    public void select(BattleInputPanel_LegionsSkill_Cell chosen)
    {
        if (mustWait)
        {
            waiting_.Add(chosen);
            if (waiting_.Count == 1) Run(selectWaiting());
            return;
        }
        if (selectCell_ == chosen || type is E_g_battle_type.pvp)
        {
            chosen.tryCastLegionActiveSkill();
            if (type is not E_g_battle_type.pvp) Run(restoreCamera());
            return;
        }
        if (selectCell_ != null) selectCell_.delSelect();
        else
        {
            pause_ = Borrow(bf_.pause, true);
            strategyView();
        }
        selectCell_ = chosen;
        chosen.showFlag();
    }

    /// <summary>During a cutscene, and in a live duel until the other player's device has answered the last order.</summary>
    bool mustWait => bf_.display.dialog.isExec || bf_.netWork?.pendingLocalInput is not null;

    IEnumerator<Wait> selectWaiting()
    {
        while (waiting_.Count > 0)
        {
            if (mustWait) yield return Wait.For(() => !mustWait);
            if (waiting_.Count == 0) yield break;
            var chosen = waiting_[0];
            waiting_.RemoveAt(0);
            if (chosen == null) continue;
            // The cutscene may have decided the battle, which a choice would pause.
            if (chosen.isCanCast && hasArmy(bf_.offensive) && hasArmy(bf_.defensive)) chosen.select();
            else chosen.delSelect();
        }
    }

    static bool hasArmy(BattlePlayer player) => player.legions.Exists(legion => !legion.isDead);

    public void unSelect()
    {
        pause_?.Dispose();
        selectCell_ = null;
    }

    /// <summary>The skill is cast in the next logic frame. Its cutscene starts from the overview and then restores the normal view.</summary>
    IEnumerator<Wait> restoreCamera()
    {
        uint frame = bf_.frameId;
        yield return Wait.For(() => bf_.frameId > frame + 1 || bf_.display.dialog.isExec || bf_.isDecided);
        if (selectCell_ == null && !bf_.display.dialog.isExec) normalView();
    }

    /// <summary>Switches the camera to the overview.</summary>
    public void strategyView() => bf_.dlgMgr.Live()?.strategyView();

    public void normalView() => bf_.dlgMgr.Live()?.normalView();

    public void cancel()
    {
        foreach (var one in waiting_)
            if (one != null) one.delSelect();
        waiting_.Clear();
        if (selectCell_ is not { } chosen) return;
        normalView();
        unSelect();
        chosen.delSelect();
    }

    /// <summary>A drag that ends on the field only moves the view of the targets.</summary>
    void OnSceneClick(PointerEvent e)
    {
        if (!e.IsDragging) cancel();
    }
}
