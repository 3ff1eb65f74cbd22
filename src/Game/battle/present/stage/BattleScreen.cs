namespace Banners;

/// <summary>The battle UI: nameplates, edge panels and field input.</summary>
public sealed class BattleScreen : Component
{
    public BattleHUDMgr hudMgr = null!;
    public BattlePanel_Top panel_top = null!;
    public BattlePanel_Bottom panel_bottom = null!;
    public BattleStarting starting = null!;
    public BattleCountdown countdown = null!;
    public BattleUITipsMgr uiTipsMgr = null!;
    public Battle2DEffectMgr effects = null!;

    /// <summary>The battle is over once the player has left it.</summary>
    public BattleStopping stopping = null!;

    public void init(BattleField bf)
    {
        panel_bottom.init(bf);
        panel_top.init(bf);
        starting.init(bf);
        countdown.init(bf);
        stopping.init(bf);
    }
}
