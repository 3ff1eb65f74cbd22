namespace Banners;

/// <summary>The battle HUD over the field: legion nameplates sorted by depth, floating text, damage numbers and target lines.</summary>
public sealed partial class BattleHUDMgr : UiComponent, IBattleHUDMgr
{
    public const float HUDWith = 110, HUDHeight = 55;

    /// <summary>The visible size of a nameplate, and by how many of its heights it may be lifted.</summary>
    const float LabelWidth = 84, LabelHeight = 24, MaxLift = 2;

    public BattleHUDLegion LocalLegion = null!, EnemyLegion = null!;
    public SceneObject m_Legions_Image = null!, m_Legion_Text = null!;
    public BattleHUD_ImageText hudImageText = null!;
    public BattleHUD_Text hudText = null!;
    public BattleHUDLegionShowSkill m_ShowSkill = null!;
    public BattleHUDTalk m_Talk_Off = null!, m_Talk_Def = null!;
    public UIText m_Text = null!;

    readonly List<Vector2> labels_ = [];
    readonly List<BattleHUDLegionShowSkill> skillNames_ = [];
    BattleField bf_ = null!;
    ObjectPool<UIText> texts_ = null!;
    ObjectPool<BattleHUDLegionShowSkill> showSkillNames_ = null!;

    public Camera hudCamera { get; private set; } = null!;

    /// <summary>The lines lie on the ground, so they are not a part of this layer.</summary>
    public BattleHUDLine line { get; private set; } = null!;

    /// <summary>The nameplates of all living legions, farthest first.</summary>
    public List<BattleHUDLegion> herosHUD { get; } = [];

    /// <summary>Fades the nameplates, which would cover a cutscene, and the target lines with them.</summary>
    public OpacityGroup plates => m_Legions_Image.GetOrAdd<OpacityGroup>();

    /// <summary>Pixels per design unit.</summary>
    public float uiScale => Rect.Canvas is { } canvas ? canvas.PixelsPerUnit : 1;

    protected override void Created()
    {
        LocalLegion.Object.IsActive = EnemyLegion.Object.IsActive = m_ShowSkill.Object.IsActive = m_Text.Object.IsActive = false;
        texts_ = new(m_Text, Object);
        showSkillNames_ = new(m_ShowSkill, Object);
    }

    public void init(BattleField bf)
    {
        bf_ = bf;
        hudCamera = bf.camera!.cam;
        m_Talk_Off.init(this);
        m_Talk_Def.init(this);
        line = World.Templates.New(nameof(BattleHUDLine)).Get<BattleHUDLine>()!;
    }

    protected override void Destroyed()
    {
        if (line != null) line.Object.Destroy();
    }

    protected override void LateUpdate()
    {
        placeJoins();
        order();
        separateLabels();
        // Seen from close by, a target line would be a broad band across the cutscene.
        line.Object.GetOrAdd<OpacityGroup>().Alpha = plates.Alpha;
        // A callout would cover the sign of the skill. Those that the skill causes come after its cutscene.
        if (bf_.display.dialog.isExec && plates.Alpha < 1) hudImageText.clear();
    }

    /// <summary>Ranged legions of one lane often stand on the same spot. If two labels would overlap, the farther one is lifted.</summary>
    void separateLabels()
    {
        var size = new Vector2(LabelWidth, LabelHeight) * uiScale;
        labels_.Clear();
        for (int i = herosHUD.Count - 1; i >= 0; i--)
        {
            var plate = herosHUD[i];
            var at = new Vector2(plate.Object.Position.X, plate.Object.Position.Y);
            float home = at.Y;
            for (int k = 0; k < labels_.Count && at.Y - home < MaxLift * size.Y; k++)
            {
                if (Math.Abs(labels_[k].X - at.X) >= size.X || Math.Abs(labels_[k].Y - at.Y) >= size.Y - 0.5f) continue;
                at.Y = labels_[k].Y + size.Y;
                k = -1;
            }
            labels_.Add(at);
            plate.lift((at.Y - home) / uiScale);
        }
    }

    /// <summary>The depth order changes rarely, and only between neighbours.</summary>
    void order()
    {
        for (int i = 1; i < herosHUD.Count; i++)
            for (int at = i; at > 0 && depth(herosHUD[at]) > depth(herosHUD[at - 1]); at--)
                (herosHUD[at], herosHUD[at - 1]) = (herosHUD[at - 1], herosHUD[at]);
        for (int rank = 0; rank < herosHUD.Count; rank++)
            if (m_Legions_Image.Children[rank] != herosHUD[rank].Object) herosHUD[rank].Object.SiblingIndex = rank;

        static float depth(BattleHUDLegion plate) => plate.Object.LocalPosition.Z;
    }

    /// <summary>Nothing calls it.</summary>
    public void setHerosHUDState(bool shown)
    {
        foreach (var plate in herosHUD) plate.SetActive(shown);
    }

    /// <summary>Moves a label of which a part would leave the screen or slide under the bars at its top.</summary>
    public void keepInside(UiComponent label, Graphic visible)
    {
        var (min, _, max, _) = visible.Rect.Corners;
        label.Object.Position += new Vector3(Math.Max(-min.X, 0) - Math.Max(max.X - World.Device.Width, 0), -Math.Max(max.Y - barsBottom, 0), 0);
    }

    public void shake() => bf_.camera.Live()?.shake(0.5f, 0.5f);

    public BattleHUDTalk getTalk(bool isOffensive) => isOffensive ? m_Talk_Off : m_Talk_Def;

    public UIText getOneText(SceneObject parent) => texts_.Rent(parent);

    public void releaseText(UIText text)
    {
        if (text == null) return;
        text.Object.StopTweens();
        texts_.Return(text);
    }

    public BattleHUDLegionShowSkill getOneSkowSkillName(SceneObject parent)
    {
        var banner = showSkillNames_.Rent(parent);
        skillNames_.Add(banner);
        banner.endCB = ended =>
        {
            skillNames_.Remove(ended);
            showSkillNames_.Return(ended);
        };
        return banner;
    }

    /// <summary>By how many pixels a label must rise to cover no name of a skill; 0 during a cutscene, which hides them.</summary>
    public float heightAboveSkillNames(Graphic label)
    {
        if (plates.Alpha < 1) return 0;
        var (min, _, max, _) = label.Rect.Corners;
        float height = 0;
        foreach (var name in skillNames_)
        {
            if (name == null) continue;
            var (low, _, high, _) = name.m_Bg.Rect.Corners;
            if (min.X < high.X && max.X > low.X && min.Y < high.Y && max.Y > low.Y) height = Math.Max(height, high.Y - min.Y);
        }
        return height;
    }

    public void createText(int type, string text, BattleLegion legion, bool isCritical) =>
        hudText.showText((BattleHUD_Text.DamageType)type, text, legion, isCritical);

    public void CreateShieldText(BattleLegion legion, string text) => hudText.showText(BattleHUD_Text.DamageType.Shield, text, legion, false);
    public void CreateCanvasEvade(BattleLegion legion) => hudText.showText(BattleHUD_Text.DamageType.Evade, "", legion, false);

    public void CreateText(int index, BattleLegion legion)
    {
        if (index <= 99 && legion is { isDisplayText: true, isDestroyed: false }) CreateText_(index, legion);
    }

    /// <summary>Lines begin and end just above the ground.</summary>
    public void createLine(Vector2 end, BattleLegion legion) => line.createLine(low(legion.pos2D), low(end), legion);

    public void createTurnLine(Vector2 end, BattleLegion legion)
    {
        Vector2 from = legion.pos2D;
        line.createLine(low(from), low(new(from.X, end.Y)), low(end), legion);
    }

    static Vector3 low(Vector2 at) => new(at.X, 0.5f, at.Y);

    void CreateText_(int index, BattleLegion legion)
    {
        switch (index)
        {
            case 0: hudImageText.TuJi(legion); break;
            case 1: hudImageText.YingJi(legion); break;
            case 2: hudImageText.DaDaJi(legion); break;
            case 3: hudImageText.ZhongChuang(legion); break;
            case 4: hudImageText.QiShe(legion); break;
            case 5: hudImageText.DaShangHai(legion); break;
            case 6: hudImageText.QiangJi(legion); break;
            default: BattleDebug.log("battle create text error type:" + index); break;
        }
    }
}
