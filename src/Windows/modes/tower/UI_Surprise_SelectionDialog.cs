/*
 * Fills the dialog from the event's row, and on an answer requests the reward, closes and shows
 * the loot. OnOpen must run first, because the button handler works on the event kept in sta.
 */
namespace Banners;

/// <summary>An encounter in the tower. Whatever the player answers, he gets its reward.</summary>
public sealed class UI_Surprise_SelectionDialog : UI_HalfScreenWindow
{
    public TextureLoader m_Portrait = null!;
    public UIText m_Name = null!, m_Talk = null!;
    public List<UIText> m_Answers = [];

    ClimbEvent sta = null!;

    void OnOpen(UI_Surprise_SelectionDialog_SelectionDialog data)
    {
        sta = data.data;
        if (sta.gEvent is not { } row) return;
        m_Name.TranslateText = row.name;
        m_Talk.TranslateText = row.main_talk;
        m_Portrait.SetPath("UI/HeroPortrait_337424/" + row.icon);
        // Zip stops at the shorter side, so a label beyond the third keeps its old text.
        foreach (var (label, answer) in m_Answers.Zip([row.selection_talk1, row.selection_talk2, row.selection_talk3])) label.TranslateText = answer;
    }

    public void OnButtonSelection() => this.Request<cs_rewards>(sta.GetEventRwd, rewards =>
    {
        close();
        if (!RwdUtil.IsEmpty(rewards)) UI_Loot.Show(rewards);
    });
}
