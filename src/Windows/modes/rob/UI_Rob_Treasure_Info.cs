/*
 * Fills the text panel of a treasure and, in a separate component, shows the remaining protection
 * and the dot for unread reports. The treasure panel is filled once per Init, while the protection
 * panel redraws itself on an event and on a timer.
 */
namespace Banners;

/// <summary>What a treasure is and gives.</summary>
public sealed class UI_Rob_Treasure_Info : UiComponent
{
    public UIText m_Name = null!, m_Type = null!, m_Desc = null!;
    public List<UI_BattleAttrCell> m_Props = [], m_UpgradeProps = [];
    public SceneObject m_UpgradeTitle = null!;

    public void Init(g_hero_magic_weapon row)
    {
        m_Name.TranslateText = row.name;
        m_Type.TranslateText = GameMgr.inst.g_hero_magic_weapon_type_k[row.type].type_name;
        m_Desc.TranslateText = row.desc;
        Fill(m_Props, (row.prop0_type, row.prop0_value), (row.prop1_type, row.prop1_value), (row.prop2_type, row.prop2_value));

        // Treasures of the exp type, and those without an upgradeStat, get a blank stat object, so
        // the code below needs no null check.
        var upgrade = (row.type == (byte)E_g_hero_magic_weapon_type.exp ? null : new HeroMagicWeaponState(row).upgradeStat) ?? new();
        Fill(m_UpgradeProps, (upgrade.prop0_type, upgrade.prop0_value), (upgrade.prop1_type, upgrade.prop1_value), (upgrade.prop2_type, upgrade.prop2_value));
        // Must come after Fill, which decides which lines are active; the title goes when none is.
        m_UpgradeTitle.IsActive = m_UpgradeProps.Exists(line => line.Object.IsActive);
    }

    static void Fill(List<UI_BattleAttrCell> lines, params (byte Type, float Value)[] properties)
    {
        // Zip stops at the shorter side, so a list with more than three lines keeps its extra ones
        // unchanged.
        foreach (var (line, (type, value)) in lines.Zip(properties))
        {
            // Type 0 marks an unused property slot, whose line is hidden and not initialised.
            line.Object.IsActive = type != 0;
            if (type != 0) line.Initialize((E_g_battle_prop)type, value, 0);
        }
    }
}

/// <summary>The time left of the player's protection, and the buttons to buy it and to read the reports.</summary>
public sealed class UI_Rob_Treasure_OtherInfo : UiComponent
{
    /// <summary>The preference with the time of the newest report that the player has seen.</summary>
    const string SeenKey = "RobRecord";

    public SceneObject m_Btn_ReportRedDot = null!;
    public UIText m_RemainProtectTime = null!;

    static PlayerState Player => GameMgr.inst.playerState;
    /// <summary>
    /// Max throws on an empty sequence, hence the separate 0 for a player without reports.
    /// </summary>
    static uint NewestReport => Player.robReports.Count == 0 ? 0 : Player.robReports.Max(report => report.ts);

    protected override void Enabled()
    {
        FollowWhileEnabled(Player.robState, rob => ref rob.event_update_protect, Redraw);
        Run(KeepCurrent());
    }

    /// <summary>
    /// The time left shrinks without an event, so the text is rewritten every half second. The same
    /// pass updates the report dot.
    /// </summary>
    IEnumerator<Wait> KeepCurrent()
    {
        while (true)
        {
            Redraw();
            yield return Wait.Real(0.5);
        }
    }

    void Redraw()
    {
        var rob = Player.robState;
        m_RemainProtectTime.Write(rob.isProtected
            ? StringUtil.ToLocal("ui_rob_protected", StringUtil.TimeDurationStr(rob.ts_antiEnd - Player.curServerTS))
            : null);
        m_Btn_ReportRedDot.IsActive = World.Storage.Preferences.GetLong(SeenKey) < NewestReport;
    }

    public void OnButtonReport()
    {
        // With no reports the stored time is left as it is. Otherwise the dot goes out at the next
        // Redraw, as the two times are then equal.
        if (NewestReport != 0) World.Storage.Preferences.Set(SeenKey, NewestReport);
        UIWindowMgr.open("UI_Rob_Reports");
    }

    public void OnButtonBuyProtect() => UIWindowMgr.open("UI_Rob_BuyProtect");
}
