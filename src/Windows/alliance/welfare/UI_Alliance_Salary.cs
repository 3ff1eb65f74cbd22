/*
 * Shows a cell for each salary of the member, through which he claims it or goes to the function
 * that earns it. News from a salary, from the alliance or from its jinku building sorts and fills
 * the whole list again. A cell can therefore hold another salary after a redraw, and must take all
 * it shows from the one it was last given.
 */
namespace Banners;

/// <summary>The daily salaries; those that are claimed come last.</summary>
public sealed class UI_Alliance_Salary : UI_HalfScreenWindow
{
    public UI_Alliance_Salary_Cell m_Cell = null!;

    void OnOpen()
    {
        if (this.EnterAlliance(needsFunds: true) is not { } alliance) return;
        var salaries = AllianceWindows.Player.allianceMemberData.salaries.Values;
        var cells = new CellList<UI_Alliance_Salary_Cell>(m_Cell);
        foreach (var salary in salaries) Follow(salary, s => ref s.eventUpdate, _ => Redraw());
        Follow(alliance, a => ref a.eventInfoUpdate, _ => Redraw());
        Follow(alliance.findBuilding(E_g_alliance_building_type.jinku), b => ref b.eventUpdate, _ => Redraw());
        Redraw();

        // False sorts before true, and OrderBy is stable, so within each group the salaries keep
        // the order of the collection.
        void Redraw() => cells.Show(salaries.OrderBy(UI_Alliance_Salary_Cell.IsClaimed), (cell, salary) => cell.Show(salary));
    }
}

public sealed class UI_Alliance_Salary_Cell : UiComponent
{
    public SpriteSet m_IconDB = null!;
    public Image m_Icon = null!, m_ButtonImage = null!;
    public Sprite m_ClaimSprite = null!, m_GoSprite = null!;
    public UITextStyle m_ClaimStyle = null!, m_GoStyle = null!;
    public Button m_Button = null!;
    public SceneObject m_HintIcon = null!;
    public UIText m_Title = null!, m_Desc = null!, m_ButtonText = null!;
    public UI_ComRes m_Reward = null!;

    AllianceMemberSalary a_ = null!;

    /// <summary>
    /// Finished work with nothing left to take counts as claimed. Unfinished work does not, even
    /// though it has nothing to take either.
    /// </summary>
    public static bool IsClaimed(AllianceMemberSalary salary) => salary.isWorkDone && !salary.CanGetRwd;

    public void Show(AllianceMemberSalary salary)
    {
        a_ = salary;
        Object.Name = "Salary_" + salary.type;
        m_Icon.Show(m_IconDB, salary.icon);
        m_Title.TranslateText = salary.name;
        m_Desc.PlainText = salary.desc;
        m_ButtonText.TranslateText = salary.CanGetRwd ? "ui_com_btn_get" : IsClaimed(salary) ? "ui_Task_curState_finished" : "ui_alliance_weal_go";
        m_ButtonText.style = salary.CanGetRwd ? m_ClaimStyle : m_GoStyle;
        m_ButtonImage.Sprite = salary.CanGetRwd ? m_ClaimSprite : m_GoSprite;
        // Only a claimed salary locks the button; an unfinished one needs it to lead to its
        // function.
        m_Button.IsInteractable = !IsClaimed(salary);
        m_HintIcon.IsActive = salary.CanGetRwd;
        // Only the first resource is shown here, while the loot window gets all the rewards.
        if (salary.rewards.resources is [var pay, ..]) m_Reward.InitByRes((E_g_res_type)pay.type, pay.value);
        else Log.Error(salary.type + "不奖励资源？");
    }

    public void OnButtonGet()
    {
        // The push that comes before the reply gives this cell another salary.
        var salary = a_;
        if (salary.CanGetRwd) this.Request(salary.GetRwd, () => UI_Loot.Show(salary.rewards));
        else FuncUtil.OpenWindowByFunctionType(salary.gType.function);
    }
}
