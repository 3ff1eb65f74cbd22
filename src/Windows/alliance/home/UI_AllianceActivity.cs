namespace Banners;

/// <summary>The page that leads to the alliance's activities.</summary>
public sealed class UI_AllianceActivity : UI_Alliance_Page
{
    public UI_AllianceFeature_Cell m_Cell = null!;

    protected override void Fill(AllianceState alliance)
    {
        var hint = AllianceWindows.Hints?.activityHint;
        CellList.Chequered(m_Cell).Show(GameMgr.inst.g_alliance_activity_list_k.Values, (cell, row) =>
        {
            cell.Init(row.name, row.desc, row.icon, row.function);
            switch ((E_g_alliance_activity_list)row.id)
            {
                case E_g_alliance_activity_list.donate:
                    Follow(hint, h => ref h.delegate_donate_showTips, cell.m_HintIcon.ShowIf);
                    break;
                case E_g_alliance_activity_list.wishing:
                    Follow(hint, h => ref h.delegate_wishing_showTips, cell.m_HintIcon.ShowIf);
                    break;
                case E_g_alliance_activity_list.task:
                    Follow(hint, h => ref h.delegate_task_all_showTips, cell.m_HintIcon.ShowIf);
                    break;
            }
        });
        hint?.TryCheck();
    }
}

/// <summary>The page that leads to the members' benefits.</summary>
public sealed class UI_AllianceWeal : UI_Alliance_Page
{
    public UI_AllianceFeature_Cell m_Cell = null!;

    protected override void Fill(AllianceState alliance)
    {
        var hint = AllianceWindows.Hints?.wealHint;
        CellList.Chequered(m_Cell).Show(GameMgr.inst.g_alliance_weal_list_k.Values, (cell, row) =>
        {
            cell.Init(row.name, row.desc, row.icon, row.function);
            Follow(hint, h => ref h.delegate_showTips, (id, isLit) =>
            {
                if ((byte)id == row.id) cell.m_HintIcon.IsActive = isLit;
            });
        });
        hint?.TryCheck();
    }
}

/// <summary>A cell of the activity or the welfare page, which opens its feature.</summary>
public sealed class UI_AllianceFeature_Cell : UiComponent
{
    public SceneObject m_HintIcon = null!;
    public SpriteSet m_IconDB = null!;
    public Image m_Icon = null!;
    public UIText m_Title = null!, m_Desc = null!;

    E_g_function function_;

    public void Init(string title, string desc, string icon, byte function)
    {
        function_ = (E_g_function)function;
        Object.Name = function_.ToString();
        m_Title.TranslateText = title;
        m_Desc.TranslateText = desc;
        m_Icon.Show(m_IconDB, icon);
    }

    public void OnButtonClick() => FuncUtil.OpenWindowByFunctionType(function_);
}
