/*
 * Edits how players join, the level they need and the declaration. Mode and level are kept in
 * joinState_ and level_ and reach the alliance only with OnButtonOK, so closing the window
 * discards them.
 */
namespace Banners;

/// <summary>How players may join, from which level, and what they are told.</summary>
public sealed class UI_AllianceSetting : UI_HalfScreenWindow
{
    public UIInput m_InputField = null!;
    public InputField m_ConditionIF = null!;
    public UIText m_WayText = null!;

    AllianceState as_ = null!;
    cs_to_join joinState_;
    byte level_;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        as_ = alliance;
        joinState_ = alliance.join_state;
        level_ = alliance.need_player_level;
        m_InputField.text = alliance.declaration;
        m_ConditionIF.Value = level_.ToString();
        m_ConditionIF.EndEdit.Add(_ => ReadLevelInput());
        // A step of 0 changes nothing and only writes the label.
        ChangeJoinMode(0);
    }

    /// <summary>Input that is not a number leaves the level unchanged.</summary>
    void ReadLevelInput()
    {
        // Clamped before the cast to byte: "-5" becomes 0, and a number above the highest player
        // level becomes that level.
        if (int.TryParse(m_ConditionIF.Value, out int typed)) level_ = (byte)Math.Clamp(typed, 0, AllianceWindows.Player.maxPlayerLevel);
        m_ConditionIF.Value = level_.ToString();
    }

    public void OnButtonWayLeft() => ChangeJoinMode(-1);
    public void OnButtonWayRight() => ChangeJoinMode(1);

    void ChangeJoinMode(int step)
    {
        // The ends do not wrap: a step left from can_join stays there.
        joinState_ = (cs_to_join)Math.Clamp((int)joinState_ + step, (int)cs_to_join.can_join, (int)cs_to_join.cannot_join);
        m_WayText.TranslateText = "ui_alliance_cs_to_join_" + (int)joinState_;
    }

    public void OnButtonOK()
    {
        // Takes in a typed level even if EndEdit has not run yet.
        ReadLevelInput();
        // A refusal or a server error shows a message and leaves the window open; only success
        // closes it.
        this.Request("ui_alliance_settings_same",
            (refuse, answer) => as_.ChangeAllianceJoinState(refuse, answer, joinState_, m_InputField.text, level_), close);
    }
}
