using Banners.MassiveRender;

namespace Banners;

/// <summary>One formation slot: its ground marker and a preview of its army.</summary>
public sealed partial class Battle_Embattle_BoxInfo : UiComponent
{
    const string ANIM_IDLE = "idle";
    const float BeforeArmy = 25;

    /// <summary>The card's distance behind the slot's centre, clear of the soldiers. Enemy soldiers extend upwards on screen, towards their card.</summary>
    const float OwnCardBehind = 8, EnemyCardBehind = 18;

    public Color LocalColor = Color.Hex("#005EB0F8"), RemoteColor = Color.Hex("#B00000F8");
    public Color LocalTweenColor = Color.Hex("#005EB07C"), RemoteTweenColor = Color.Hex("#B000007C");
    public Image m_CircleIcon = null!;
    public SceneObject m_AddIcon = null!, m_Arrow = null!;
    public Battle_EmBattle_Lead_In m_EmBattleLeadIn = null!;

    /// <summary>The info card over the army; it belongs to the slot, not to the hero.</summary>
    public Battle_Embattle_Hero m_EmbattleHero { get; internal set; } = null!;

    internal Camera m_Cam { get; set; } = null!;

    public bool isOffensive { get; private set; }
    public BattleLine line { get; private set; } = null!;

    /// <summary>0 is the front row.</summary>
    public int row { get; private set; }

    public HeroState? hero { get; private set; }
    public Vector3 pos { get; private set; }

    /// <summary>The slot is empty and the hero limit has not been reached.</summary>
    public bool isCanAdd { get; private set; }

    public int id => line.lineId + row * BattleField.LINE_NUM;

    static EmbattleInfo Battle => BattleMgr.inst!.info;
    static BattleCrowds Crowds => BattleMgr.inst!.crowds;

    /// <summary>The player's own side.</summary>
    public bool isLocal => isOffensive == Battle.isOffensive;

    public Color effectColor => isOffensive ? LocalColor : RemoteColor;
    public Color getTweenColor => isOffensive ? LocalTweenColor : RemoteTweenColor;

    public void Initialize(BattleLine line, int row, bool isOffensive, HeroState? hero)
    {
        this.line = line;
        this.row = row;
        this.isOffensive = isOffensive;
        this.hero = hero;
        m_AddIcon.IsActive = m_Arrow.IsActive = false;
        int forward = isOffensive ? 1 : -1;
        m_Arrow.LocalAngles = new(0, 0, 90 * forward);
        m_Arrow.LocalPosition = new(0, BeforeArmy * forward, 0);
    }

    /// <summary>Called once the slot is at its final position.</summary>
    public void InitPosition()
    {
        pos = Object.Position with { Y = 0 };
        createLegion();
    }

    public void changeLegion(HeroState? h)
    {
        destroyLegion();
        hero = h;
        createLegion();
    }

    protected override void LateUpdate()
    {
        foreach (var node in dust_) node.update(0);
        dust_.RemoveAll(DestroyIfExpired);
        PlaceCard();
    }

    /// <summary>The card goes with the army while that is dragged.</summary>
    void PlaceCard()
    {
        m_EmbattleHero.Object.IsActive = army_.models.Count > 0;
        if (army_.models.Count == 0) return;
        float behind = isLocal ? OwnCardBehind : EnemyCardBehind;
        var screen = m_Cam.WorldToScreen(armyPosition + new Vector3(0, 0, isOffensive ? -behind : behind));
        m_EmbattleHero.Object.Position = new(screen.X, screen.Y, 0);
    }

    protected override void Destroyed()
    {
        foreach (var node in dust_) node.destroy();
        dust_.Clear();
    }

    static bool DestroyIfExpired(RenderNode node)
    {
        if (!node.isExpire) return false;
        node.destroy();
        return true;
    }

    /// <summary>Highlights the slot as a drop target during a drag.</summary>
    public void ShowO()
    {
        m_AddIcon.IsActive = false;
        m_CircleIcon.Object.IsActive = true;
        m_CircleIcon.StopTweens();
        m_CircleIcon.Color = effectColor;
        m_CircleIcon.ColorTo(getTweenColor, 2).Ease(Battle_Embattle.inst!.curve).Loop(Loop.Restart);
    }

    public void unSelect()
    {
        m_CircleIcon.StopTweens();
        m_CircleIcon.Object.IsActive = false;
    }

    public void setState(bool canAdd) => isCanAdd = canAdd;

    protected override void Enabled() => unSelect();
}
