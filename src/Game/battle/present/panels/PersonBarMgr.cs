/*
 * Shows each side's name, portrait and health bar. init takes their current state from the battle,
 * and refresh then animates one bar at a time towards a new value. nameOf decides whether a name
 * is shown as written or looked up as a text key; it is static, and BattlePlayerNameMgr uses it
 * too.
 */
namespace Banners;

/// <summary>Both sides' names and remaining army health.</summary>
public sealed class PersonBarMgr : UiComponent
{
    public SceneObject Off_BG = null!, Def_BG = null!;
    public UIText OffPlayerName = null!, DefPlayerName = null!;
    public Image offBar = null!, defBar = null!, OffHPBar_Effect = null!, DefHPBar_Effect = null!;
    public BattleSideAvatar m_OffPlayerIcon = null!, m_DefPlayerIcon = null!;

    BattleField? bf_;

    protected override void Created() => offBar.Fill = defBar.Fill = OffHPBar_Effect.Fill = DefHPBar_Effect.Fill = 1;

    public void init(BattleField bf)
    {
        bf_ = bf;
        (offBar.Fill, defBar.Fill) = (bf.offensive.getHpPercent(), bf.defensive.getHpPercent());
        (OffPlayerName.PlainText, DefPlayerName.PlainText) = (nameOf(bf.info, true), nameOf(bf.info, false));
        bool hasFaces = (E_g_battle_type)bf.info.battle_type is not E_g_battle_type.battleED;
        m_OffPlayerIcon.Object.IsActive = m_DefPlayerIcon.Object.IsActive = hasFaces;
        // Without portraits there is no need to hand the players to the icons.
        if (!hasFaces) return;
        m_OffPlayerIcon.Show(bf.info.off_player);
        m_DefPlayerIcon.Show(bf.info.def_player);
    }

    /// <summary>A side's display name.</summary>
    public static string nameOf(cs_battle_field_info info, bool isOffensive)
    {
        var type = (E_g_battle_type)info.battle_type;
        if (type is E_g_battle_type.battleED) return Localization.findLocText(isOffensive ? "ui_battle_editor_mine" : "ui_battle_editor_enemy");
        string name = isOffensive ? info.off_player.name : info.def_player.name;
        // Outside the types in isPlayersName, a defender's name that is a known key is translated,
        // and an unknown one is shown as it stands. In pvp a name that happens to equal a key is
        // still shown as written.
        return isOffensive || isPlayersName(type) || !Localization.containsKey(name) ? RichText.Escape(name) : Localization.findLocText(name);
    }

    /// <summary>Other defenders' names are text keys, except in the battle editor's setups, which hold the translated name.</summary>
    static bool isPlayersName(E_g_battle_type type) => type is E_g_battle_type.pvp or E_g_battle_type.first_battle or E_g_battle_type.arena
        or E_g_battle_type.juezhan or E_g_battle_type.rob or E_g_battle_type.rich or E_g_battle_type.expediton or E_g_battle_type.arena_revenge;

    public void refresh(bool isOffensive, float percent)
    {
        // Still null in scored battles, where BattlePanel_Top initializes the score display
        // instead.
        if (bf_ is null) return;
        var bar = isOffensive ? offBar : defBar;
        // Completes a running animation, so that the next one starts from the previous target and
        // not from midway.
        bar.FinishTweens();
        bar.FillTo(percent, 0.25);
    }
}
