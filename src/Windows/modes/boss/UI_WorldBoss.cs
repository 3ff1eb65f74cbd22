namespace Banners;

/// <summary>The world boss: one panel while a round is open, another between rounds. It keeps asking the server for the state.</summary>
public sealed class UI_WorldBoss : UI_FullScreenWindow
{
    /// <summary>Seconds between requests: as a rule, and while the server has not yet begun the phase that is due.</summary>
    const double RefreshInterval = 30, RetryInterval = 1;

    static readonly string[] List_Sound = ["ui_battle_button", "ui_Com_forge_1stclass", "ui_Com_forge_2ndclass"];

    public UI_PlayerState m_Resources = null!;
    public UI_WorldBoss_IsOpen m_Open = null!;
    public UI_WorldBoss_IsClose m_Closed = null!;
    public UI_WorldBoss_ResetCD m_ResetCD = null!;

    bool isRequesting_, isStale_;
    double requestedAt_;

    static WorldBossState Model => GameMgr.inst.playerState.worldBosses;

    void OnOpen()
    {
        Follow(GameMgr.inst.playerState, p => ref p.eventWorldBossCoolDownUpdate, (ServerTimer _) => isStale_ = true);
        Follow(Model, m => ref m.eventStateUpdate, () => isStale_ = true);
        m_Resources.Add(E_g_res_type.diamond, false);
        m_Resources.Add(E_g_res_type.diamond_real, true);
        m_Resources.Show();
    }

    void OnForeground() => isStale_ = true;

    protected override void Enabled()
    {
        isStale_ = true;
        requestedAt_ = double.NegativeInfinity;
        Run(DoRandomUISound());
    }

    /// <summary>These requests show no waiting overlay: it would block the windows above this one.</summary>
    protected override void Update()
    {
        double interval = isStale_ || Model.timer.isTimeout ? RetryInterval : RefreshInterval;
        if (isRequesting_ || World.Clock.RealTime - requestedAt_ < interval) return;
        isRequesting_ = true;
        isStale_ = false;
        Model.getWorldBossState(isOk =>
        {
            if (IsDestroyed) return;
            isRequesting_ = false;
            requestedAt_ = World.Clock.RealTime;
            if (isOk) updateUI();
            else isStale_ = true;
        });
    }

    /// <summary>Asks for the state behind the overlay, as before an attack.</summary>
    public void updateWorldBossState(Action event_update) => this.Request(Model.getWorldBossState, () =>
    {
        updateUI();
        event_update();
    });

    void updateUI()
    {
        m_Open.Object.IsActive = Model.state;
        m_Closed.Object.IsActive = !Model.state;
        if (Model.state) m_Open.init();
        else m_Closed.init();
    }

    IEnumerator<Wait> DoRandomUISound()
    {
        while (true)
        {
            yield return Wait.Game(World.Client.Random.Next(5, 11));
            UISoundMgr.Play(UISoundPlayType.OneShotSound, List_Sound[World.Client.Random.Next(List_Sound.Length)]);
        }
    }

    public void OnClickRank() => UIWindowMgr.open("UI_WorldBoss_Rank");

    public void OnClickRule() => UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("ui_worldBoss_rule_title", "ui_worldBoss_rule_desc"));
}
