namespace Banners;

/// <summary>The interface of a battle: plates over the legions, panels at the edges, and the field itself, which takes touches.</summary>
public sealed class BattleScreen : Component
{
    public BattleHUDMgr hudMgr = null!;
    public BattlePanel_Top panel_top = null!;
    public BattlePanel_Bottom panel_bottom = null!;
    public BattleStarting starting = null!;
    public BattleCountdown countdown = null!;
    public BattleUITipsMgr uiTipsMgr = null!;
    public Battle2DEffectMgr effects = null!;

    public IBattleStopping? stopping { get; private set; }

    protected override void Created() =>
        stopping = World.Templates.Find("BattleStopping")?.Copy(Object).GetBelow<IBattleStopping>(hidden: true);

    public void init(BattleField bf)
    {
        panel_bottom.init(bf);
        panel_top.init(bf);
        starting.init(bf);
        countdown.init(bf);
        stopping?.init(bf);
    }
}
