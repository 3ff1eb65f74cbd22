namespace Banners;

/// <summary>The cost of the player's line-up beside his limit. It follows the saved line-ups by itself.</summary>
public sealed class UI_BattleArrayCost : UiComponent
{
    const float CentringShare = 0.75f;

    /// <summary>The labels in a window.</summary>
    public UIText? CostNum, MaxNum;

    /// <summary>The labels of a sign in the 3D scene, which the component sizes and lines up itself.</summary>
    public UIText? m_Desc, m_CostNum, m_MaxNum;

    protected override void Created()
    {
        if (GameMgr.inst.playerState is not { } player) return;
        Follow(player, p => ref p.eventUpdateBattleArray, UpdateCostNum);
        ForceUpdate();
    }

    /// <summary>Shows the offensive line-up again.</summary>
    public void ForceUpdate() => UpdateCostNum(GameMgr.inst.playerState.BAOffensive ?? new());

    /// <summary>Shows the line-up on the formation screen, which is not saved yet.</summary>
    public void UpdateCostNum(Battle_Embattle be) => UpdateCostNum(new cs_ba { heros = [.. be.local_BoxsInfo.Select(box => box.hero?.hero_guid ?? 0)] });

    public void UpdateCostNum(cs_ba ba)
    {
        if (GameMgr.inst.playerState is not { } player) return;
        string cost = player.GetBaCost(ba).ToString(), limit = player.GetCurrentMaxCost().ToString();
        CostNum.Write(cost);
        MaxNum.Write(limit);
        if (m_Desc == null || m_CostNum == null || m_MaxNum == null) return;

        Fit(m_Desc, StringUtil.ToLocal("ui_lineup_costcount"));
        Fit(m_CostNum, cost);
        Fit(m_MaxNum, limit);
        m_CostNum.Rect.Height = m_Desc.Rect.Height;
        Rect.LayoutNow();
        float span = m_Desc.Object.LocalPosition.X - m_MaxNum.Object.LocalPosition.X + m_MaxNum.Rect.Width;
        Object.LocalPosition = Object.LocalPosition with { X = CentringShare * span };
    }

    static void Fit(UIText label, string text)
    {
        label.PlainText = text;
        label.Rect.Width = getWidth(label);
    }

    /// <summary>A Chinese character is as wide as the font is high, any other half of that.</summary>
    public static float getWidth(UIText label) => label.text.Sum(c => c is >= '\u4e00' and <= '\u9fbb' ? label.FontSize : label.FontSize / 2);
}
