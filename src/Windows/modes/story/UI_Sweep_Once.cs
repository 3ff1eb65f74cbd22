namespace Banners;

using SweepType = UI_Sweep_Sweepdata.SweepType;

/// <summary>What one battle of a sweep has brought, or all of them together.</summary>
public sealed class UI_Sweep_Once : UiComponent
{
    const int LastOneDigit = 9, PlaceOfSpace = 2;

    public UIText m_title_No = null!, m_title_Value = null!;
    public UIItem m_ItemTemplate = null!;
    public SceneObject m_Items = null!;
    public UI_ComRes m_exp = null!;

    public void Init(SweepType type, int index, cs_rewards rewards)
    {
        m_title_Value.Object.IsActive = type is SweepType.climb;
        switch (type)
        {
            case SweepType.climb:
                m_title_No.format("ui_sweep_title_climb", true, index);
                m_title_Value.TranslateText = GameMgr.inst.g_climb_k.GetValueOrDefault((byte)index)?.name ?? "";
                break;
            case SweepType.Pve:
                m_title_No.format("ui_sweep_title", true, index);
                break;
            case SweepType.Rob:
                m_title_No.format("ui_sweep_title_rob", true, index);
                break;
            case SweepType.Obtp:
                string title = StringUtil.ToLocal("ui_back_box_number", index);
                m_title_No.PlainText = index <= LastOneDigit && title.Length >= PlaceOfSpace ? title.Insert(PlaceOfSpace, StringUtil.NoBreakSpace) : title;
                break;
        }
        InitRewards(rewards);
    }

    /// <summary>Its title is set in the template.</summary>
    public void InitAll(cs_rewards rewards) => InitRewards(rewards);

    void InitRewards(cs_rewards rewards)
    {
        m_exp.Object.IsActive = rewards.player_exp != 0;
        if (rewards.player_exp != 0) m_exp.InitByExp(rewards.player_exp);
        foreach (var reward in RwdUtil.ToListingRwd(rewards, true, true).OrderByDescending(r => r.GetRarity()))
        {
            var cell = m_ItemTemplate.Copy(m_Items, isActive: true);
            cell.Setting.ShowBottomName = true;
            cell.InitByReward(reward);
        }
    }
}
