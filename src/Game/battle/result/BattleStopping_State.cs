namespace Banners;

/// <summary>Battle statistics: all legions of both sides, by damage dealt or taken.</summary>
public sealed class BattleStopping_State : UiComponent
{
    public BattleStopping_State_Cell cell = null!;
    public BattleStopping_State_Army m_Off = null!, m_Def = null!;

    public cs_battle_result result { get; set; } = new();

    /// <summary>
    /// The battle is over, so the numbers are read only once. Whoever attacks must win in time, or the defenders have won; but nobody has when the time
    /// for a score is up.
    /// </summary>
    protected override void Started()
    {
        cell.Object.IsActive = false;
        var battle = BattleField.inst!;
        bool isLeftWin = result.type is cs_battle_result_type.off_win;
        bool hasWinner = result.type is not cs_battle_result_type.draw || battle.panel_top is not { hasScore: true };
        m_Off.init(battle, true, isLeftWin, cell);
        m_Def.init(battle, false, hasWinner && !isLeftWin, cell);
    }

    public void setInfo(bool isAtk)
    {
        m_Off.Sort(isAtk);
        m_Def.Sort(isAtk);
    }

    public void Hide() => Object.IsActive = false;
}

/// <summary>One side, those with the largest numbers first.</summary>
public sealed class BattleStopping_State_Army : UiComponent
{
    public BattleSideAvatar icon = null!;
    public UIText playerName = null!;
    public UI_PowerShow power = null!;
    public SceneObject win = null!, grid = null!;

    readonly List<BattleStopping_State_Cell> cells_ = [];

    public void init(BattleField bf, bool isOff, bool isWinner, BattleStopping_State_Cell template)
    {
        var side = bf.getOffPlayer(isOff).info;
        icon.Show(side);
        playerName.PlainText = PersonBarMgr.nameOf(bf.info, isOff);
        win.IsActive = isWinner;
        power.Initialize(GetPower(bf, side, isOff), UI_PowerShow.DescType.Power);
        var legions = bf.getPlayerBS(isOff);
        float damage = legions.Values.Sum(i => (float)(i.dmg + i.heal)), hurt = legions.Values.Sum(i => (float)i.hurt);
        foreach (var (legion, info) in legions)
        {
            var row = template.Copy(grid, isActive: true);
            row.init(legion, info, damage, hurt);
            cells_.Add(row);
        }
        Sort(true);
    }

    /// <summary>Uses the power from the formation screen, if there was one.</summary>
    static long GetPower(BattleField bf, cs_battle_player_info side, bool isOff) =>
        !bf.isReplay && BattleMgr.inst is { } mgr && mgr.GetPower(isOff) is not 0 and var known ? known : side.legions.Sum(l => (long)l.power);

    public void Sort(bool isAtk)
    {
        foreach (var row in cells_)
            if (isAtk) row.showDamage();
            else row.showHurt();
        foreach (var row in cells_.OrderByDescending(r => r.current)) row.Object.MoveLast();
    }
}
