/*
 * Shows one boss and turns a tap into the action that fits his state. The state is not stored:
 * stat works it out from the boss and the shared cooldown timer whenever it is asked for.
 * UI_WorldBoss_IsOpen calls init with each new server state, and Update repeats ShowState in
 * between, because the cooldown runs out without a call to init. Attacks go through
 * UI_WorldBossChooseType, and the cooldown question belongs to the window above.
 */
namespace Banners;

/// <summary>One boss on the field. A tap attacks him, offers to end the cooldown, or makes him talk while he is out of reach.</summary>
public sealed class UI_WorldBoss_Boss : UiComponent
{
    public enum E_BossStat { Lock, Fighting, Kill, CD }

    const double TalkTime = 5;

    public TextureLoader m_Portrait = null!;
    public Image m_Bar = null!;
    public UIText m_Points = null!, m_Name = null!, m_Level = null!, m_Talk = null!, m_CoolDown = null!;
    public SceneObject m_Bubble = null!, m_Fighting = null!, m_Resting = null!, m_Killed = null!, m_Locked = null!;
    public UI_BoxCell m_Box = null!;
    public UI_WorldBossChooseType m_Choose = null!;

    WorldBoss sta = null!;

    static ServerTimer CDTimer => GameMgr.inst.playerState.worldBossCoolDownTimer;

    /// <summary>
    /// The order decides: a locked boss is Lock whatever his score, and a dead one stays Kill
    /// during the cooldown. The timer matters only for a boss who can be fought.
    /// </summary>
    public E_BossStat stat => sta.isLock ? E_BossStat.Lock
        : sta.surplus_score == 0 ? E_BossStat.Kill
        : CDTimer.isTimeout ? E_BossStat.Fighting
        : E_BossStat.CD;

    public void init(WorldBoss boss)
    {
        var row = boss.gWorldBoss;
        // The portrait is set only when the cell gets another boss. The comparison needs the old
        // value, so it must come before the assignment; on the first call that is null and differs
        // from any id.
        if (sta?.id != boss.id) m_Portrait.SetPath("UI/HeroPortrait_337424/" + GameMgr.inst.g_hero_k[row.hero_id].icon);
        sta = boss;
        Object.Name = "Boss" + boss.id;
        Rect.AnchoredPosition = new(row.x, row.y);
        m_Portrait.GraphicComp.IsGrey = stat is E_BossStat.Kill;
        // The cast keeps the fraction: 250 of 1000 points fill 0.25 of the bar. A maximum of 0
        // gives an empty bar instead of a division by zero.
        m_Bar.Fill = boss.max_score == 0 ? 0 : (float)boss.surplus_score / boss.max_score;
        m_Points.Number = boss.surplus_score;
        m_Name.TranslateText = boss.battleInfo.name;
        m_Level.Number = row.level;
        m_Box.init(stat is E_BossStat.Kill ? UI_BoxCell.state.opened : UI_BoxCell.state.unopened, OnButtonClickBox);
        ShowState();
    }

    protected override void Enabled()
    {
        // A bubble or a choice that was open when the boss was disabled does not come back with
        // him.
        m_Bubble.IsActive = m_Choose.Object.IsActive = false;
        Run(ShakePeriodically());
    }

    protected override void Update() => ShowState();

    void ShowState()
    {
        var now = stat;
        m_Fighting.IsActive = now is E_BossStat.Fighting && !m_Choose.Object.IsActive;
        m_Resting.IsActive = now is E_BossStat.CD;
        m_Killed.IsActive = now is E_BossStat.Kill;
        m_Locked.IsActive = now is E_BossStat.Lock;
        if (now is E_BossStat.CD) m_CoolDown.format("ui_worldBoss_resting", true, CDTimer.remainStr);
        // The choice closes as soon as the boss can't be fought, for example when he is killed
        // while it is open.
        if (now is not E_BossStat.Fighting) m_Choose.Object.IsActive = false;
    }

    IEnumerator<Wait> ShakePeriodically()
    {
        while (true)
        {
            yield return Wait.Game(World.Client.Random.Next(10, 16));
            // The state is read after the pause, so a boss who died meanwhile stays still.
            if (stat is E_BossStat.Fighting or E_BossStat.CD) m_Portrait.Object.Shake(new(5, 3, 0), 0.8, 100, 1, isWhole: false, fadesOut: false);
        }
    }

    public void OnButtonClick()
    {
        switch (stat)
        {
            // While the bubble shows, a tap on a locked boss matches no case. A second talk would
            // otherwise be cut short when the first one hides the bubble. A killed boss has no
            // case either.
            case E_BossStat.Lock when !m_Bubble.IsActive:
                Run(DoTalk());
                break;
            case E_BossStat.Fighting when sta.isSweep:
                m_Choose.Init(sta);
                break;
            case E_BossStat.Fighting:
                UI_WorldBossChooseType.Fight(this, sta);
                break;
            case E_BossStat.CD:
                Object.GetInParents<UI_WorldBoss>()!.m_ResetCD.Object.IsActive = true;
                break;
        }
    }

    void OnButtonClickBox() => UIWindowMgr.open("UI_WorldBoss_KillBossBox", new UI_WorldBoss_KillBossBox_OpenParam(sta));

    IEnumerator<Wait> DoTalk()
    {
        var lines = GameMgr.inst.g_world_boss_talk_k;
        // With no lines there is nothing to pick, and the bubble stays hidden.
        if (lines.Count == 0) yield break;
        m_Talk.TranslateText = lines.GetAt(World.Client.Random.Next(lines.Count)).Value.content;
        m_Bubble.IsActive = true;
        yield return Wait.Game(TalkTime);
        m_Bubble.IsActive = false;
    }
}
