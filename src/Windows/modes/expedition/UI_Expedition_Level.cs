/*
 * Covers the pieces of the expedition map: the levels, the lines between them and the red dots at
 * the edges. Init places a level once; Refresh then derives its state from the expedition's
 * progress, and button, colours, texts and the incoming line all follow from that state. The red
 * dots read the same state to find a waiting chest. A tap claims that chest or starts the battle
 * against the current rival.
 */
namespace Banners;

/// <summary>One level on the expedition's map. A tap starts its battle or opens its chest.</summary>
public sealed class UI_Expedition_Level : UiComponent
{
    public enum LevelType { Lock, Fighting, Pass, RwdBox }

    static readonly Color dimmed_ = new(0.6f, 0.6f, 0.6f);

    public Image m_Plate = null!, m_Icon = null!;
    public SpriteSet m_Icons = null!;
    public Button m_Button = null!;
    public UIText m_Name = null!, m_Level = null!, m_Power = null!;
    public SceneObject m_Box = null!, m_Arrow = null!, m_Lock = null!;

    /// <summary>The line that leads here; the first level has none.</summary>
    UI_Expedition_Line? m_line;

    public g_expedition_battle info { get; private set; } = null!;
    public LevelType levelType { get; private set; }

    static ExpeditionState ESta => GameMgr.inst.playerState.expeditionState;

    /// <summary>The road is lit as far as the player has come, or up to an unclaimed chest.</summary>
    public bool isShowLine => levelType is not LevelType.Lock && (ESta.getIndex == 0 || info.index <= ESta.getIndex);

    public void Init(g_expedition_battle row, UI_Expedition_Line? line)
    {
        info = row;
        m_line = line;
        Object.Name = "Level" + row.index;
        Rect.AnchoredPosition = new(row.pos_x, row.pos_y);
        // Only big levels have an icon of their own; small ones keep what the template shows.
        if (row.is_big == 1) m_Icon.Show(m_Icons, row.icon);
    }

    public void Refresh()
    {
        // The order decides. With index 5 and getIndex 4, level 6 is locked, 5 is to be fought, 4
        // has a chest and 3 is passed. In a finished run no level is locked.
        levelType = info.index > ESta.index && !ESta.isFinish ? LevelType.Lock
            : info.index == ESta.index ? LevelType.Fighting
            : info.index == ESta.getIndex ? LevelType.RwdBox
            : LevelType.Pass;
        m_Plate.IsGrey = levelType is LevelType.Lock;
        m_Plate.Color = m_Icon.Color = levelType is LevelType.Fighting ? Color.White : dimmed_;
        m_Button.IsEnabled = levelType is LevelType.Fighting or LevelType.RwdBox;
        m_Box.IsActive = levelType is LevelType.RwdBox;
        m_Arrow.IsActive = levelType is LevelType.Fighting;
        m_Lock.IsActive = levelType is LevelType.Lock;
        // Needs the levelType just set. With index 5 and getIndex 4, the line to level 5 stays
        // dark until the chest of level 4 is claimed.
        if (m_line is { } line) line.isHighLight.IsActive = isShowLine;

        // A locked level reveals no rival, so its level and power fall back to question marks. The
        // same happens when no rival is found.
        var rival = levelType is LevelType.Lock ? null : ESta.GetRival(info);
        m_Name.TranslateText = levelType is LevelType.Lock ? "ui_expedition_defender" : info.name;
        m_Level.PlainText = rival?.level.ToString() ?? "??";
        // The level to be fought shows the same power that Fight passes to the battle; others use
        // the rival's own record.
        uint? power = levelType is LevelType.Fighting ? ESta.rivalPower : rival?.power;
        m_Power.format("ui_expedition_power", true, power?.ToString() ?? "?????");
    }

    public void OnClick()
    {
        // A waiting chest comes first: until it is claimed, a tap on the next level only gives a
        // reminder. Without a rival's data the tap does nothing.
        if (levelType is LevelType.RwdBox)
            this.Request<cs_rewards>((Action<cs_rewards?> answer) => ESta.getRwd(false, answer), rewards => UI_Loot.Show(rewards));
        else if (ESta.getIndex != 0) UIDlgMgr.showMessage("ui_expedition_waitForGetBox");
        else if (ESta.GetRival(info) is not null) Fight();
    }

    /// <summary>
    /// Takes the rival from the expedition's state and not from the tapped level. This fits because
    /// the button is enabled only for the level to be fought and for a chest, and a chest never
    /// gets here.
    /// </summary>
    static void Fight() => GameMgr.inst.initBattle(new EmbattleInfo
    {
        type = E_g_battle_type.expediton,
        map = GameMgr.inst.g_battle_k[(ushort)TableUtil.GetGlobalVarInt(E_g_global_var.expedition_battle_id)].map,
        offensive = ESta.GetLocalLegionsHeroSta(false),
        remoteExpedition = ESta.rivalBattlePlayerInfo,
        remotePower = ESta.rivalPower,
        remoteTipsInfo = UITools.embattleTips(ESta.rivalBattlePlayerInfo),
    });
}

/// <summary>The road between two levels.</summary>
public sealed class UI_Expedition_Line : UiComponent
{
    public SceneObject isHighLight = null!;

    public UI_Expedition_Line Init(g_expedition_battle from, g_expedition_battle to)
    {
        // The line is as long as the gap, sits at its middle and is turned along it: from (0, 0)
        // to (100, 100) it is about 141 wide, at (50, 50), at 45 degrees.
        var delta = new Vector2(to.pos_x - from.pos_x, to.pos_y - from.pos_y);
        Rect.Width = delta.Length();
        Rect.AnchoredPosition = new Vector2(from.pos_x, from.pos_y) + delta / 2;
        Object.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(delta.Y, delta.X)));
        return this;
    }
}

/// <summary>Red dots at the edges of the map, pointing at an unclaimed chest that is out of view.</summary>
public sealed class UI_Expedition_LevelRedDot : UiComponent
{
    public SceneObject m_Left = null!, m_Right = null!;

    List<UI_Expedition_Level> levels_ = [];

    public void Refresh(List<UI_Expedition_Level> levels) => levels_ = levels;

    protected override void Update()
    {
        // Looked up every frame, because scrolling moves the chest in and out of view without any
        // event.
        var box = levels_.Find(static level => level.levelType is UI_Expedition_Level.LevelType.RwdBox);
        // Without a chest x is 0, the local origin, so both dots stay off as long as the area
        // spans it.
        float x = box == null ? 0 : Object.ToLocal(box.Object.Position).X;
        m_Left.IsActive = x < Rect.Area.X;
        m_Right.IsActive = x > Rect.Area.Right;
    }
}
