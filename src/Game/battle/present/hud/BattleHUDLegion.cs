/*
 * Sets up a legion's nameplate and keeps it in place on the screen. initialize fills in the parts
 * and must come first, since the other methods rely on bl, screen_ and the chosen widgets. In each
 * LateUpdate, place projects the point above the legion, setPos limits it to the screen and moveTo
 * applies it, unless the legion is in a join. The text nodes hang under a separate parent and are
 * moved along by hand.
 */
namespace Banners;

/// <summary>
/// The nameplate over a legion: hero, troop type, health, fury, intercept icons and floating text. It follows the legion, or is stacked beside its melee.
/// </summary>
public sealed partial class BattleHUDLegion : UiComponent
{
    const float HUDOffsetY = 2.5f, LiftSpeed = 120;

    /// <summary>A longer name leaves less room for the bars.</summary>
    const int LongName = 4;

    public SceneObject Node = null!, m_BossBox = null!, m_IndicatingArrow = null!, m_SelectTarget = null!, m_SelectSelf = null!;
    public SceneObject m_NodePos = null!, m_TextNode = null!, m_ImageNode = null!;
    public SpriteSet m_SoldierTypeDB = null!, m_HeroIconDB = null!;
    public BattleHeroNameColorAsset hudHeroNameColorAsset = null!;
    public UIText m_Hero_Name3 = null!, m_Hero_Name4 = null!;
    public Image SoldierType3 = null!, SoldierType4 = null!, HeroIcon = null!;
    public BattleHUDLegion_Buff m_Buff = null!;

    readonly OrderedDictionary<string, string> skills_ = [];
    BattleScreen screen_ = null!;
    Sprite? skillHeroIcon_;
    /// <summary>
    /// lift_ is the height already added to Node, so that lift can work in differences and keep the
    /// node's own offset.
    /// </summary>
    float graduallyMoveTimer_, graduallyMoveSpeed_, lift_;
    bool isActive_, isInSight_;

    public Camera cam { get; private set; } = null!;
    public BattleLegion bl { get; private set; } = null!;
    public BattleInputPanel_LegionsSkill_Cell? legionSkillCell { get; private set; }
    public UIText m_Hero_Name { get; private set; } = null!;

    public BattleHUDMgr hudMgr => screen_.hudMgr;

    public void initialize(BattleLegion legion, BattleScreen screen)
    {
        bl = legion;
        screen_ = screen;
        cam = screen.hudMgr.hudCamera;
        var info = legion.info;
        var hero = GameMgr.inst.g_hero_k[(ushort)info.template_id];
        ushort legionsId = legion.isReinforcement ? (ushort)0 : legion.player.info.legions_id;
        string name = BattleUITools.GetHeroFullName(info, legionsId);
        // Selects the widgets that the name, initBars and later updates use, so it comes before
        // them.
        chooseParts(name.Length >= LongName);
        m_Hero_Name.PlainText = name;
        m_Hero_Name.style = hudHeroNameColorAsset.getUITextStyle(hero.init_rarity);
        SoldierType3.Show(m_SoldierTypeDB, hero.prof.ToString());
        SoldierType4.Show(m_SoldierTypeDB, hero.prof.ToString());
        HeroIcon.Show(m_HeroIconDB, BattleUITools.GetHeroIcon(info, legionsId));
        m_Ka_touxiang.Show(BattleUITools.inst!.HeroIcon_RoundDB, hero.icon);
        m_SelectTarget.IsActive = m_SelectSelf.IsActive = m_IndicatingArrow.IsActive = false;
        // The frame needs a row with a non-zero hero_isShowkilledAnim that also belongs to this
        // very hero.
        m_BossBox.IsActive = BattleUITools.findRow(info, legionsId) is { hero_isShowkilledAnim: not 0 } row && row.hero_id == info.template_id;
        initBars(legion.isOwnActiveSkill);
        initDeath();
        updateInterceptInfo();
        nameSkills(info);
        // The portrait arrives through a callback, so skillHeroIcon_ can still be null when a
        // skill is announced.
        BattleUITools.inst.Run(BattleUITools.inst.loadHeroPortrait_337424_sprite(hero.icon, sprite => skillHeroIcon_ = sprite));
        // From here on the two nodes no longer move or die with the plate: moveTo positions them
        // and doKillHeroEffect_ destroys them.
        m_TextNode.SetParent(hudMgr.m_Legion_Text, keepWorld: false);
        m_ImageNode.SetParent(hudMgr.m_Legion_Text, keepWorld: false);
        SetActive(true);
        // Gives the plate its position now instead of at the next LateUpdate.
        place();
        // Comes last, so the cell receives a plate that is set up. Without a button
        // legionSkillCell stays null, which its users allow for.
        if (hasCell) legionSkillCell = screen.panel_bottom.legionSkill.createOneCell(this);
    }

    /// <summary>Pre-battle skills have no button.</summary>
    bool hasCell => bl.player.isLocal && !bl.player.bf.isReplay && bl.activeSkill is { level: not 0 } skill
        && GameMgr.inst.g_hero_skill_k.GetValueOrDefault(skill.id) is not { is_lead_in_skill: 1 };

    /// <summary>
    /// Maps scripts to the skill names that skillTipsEffect shows. If two skills share a script,
    /// the first one found keeps it; a skill without a row is logged and left out.
    /// </summary>
    void nameSkills(cs_battle_legion_info info)
    {
        foreach (var skill in info.skills)
            if (skills_.ContainsKey(skill.script)) continue;
            else if (GameMgr.inst.g_hero_skill_k.GetValueOrDefault(skill.id) is { } row) skills_[skill.script] = Localization.findLocText(row.name);
            else BattleDebug.log($"template_id :{info.template_id}not find skill:{skill.id}");
    }

    public void SetActive(bool r)
    {
        if (r == isActive_) return;
        // Switches Node and not Object, so hiding the plate doesn't itself stop LateUpdate from
        // moving it.
        Node.IsActive = isActive_ = r;
    }

    protected override void LateUpdate()
    {
        place();
        // Must follow place, because moveTo sets the alpha that fade then overwrites.
        if (isDestroyedHero_) fade();
    }

    void place()
    {
        if (!hudMgr.isLegionInJoin(bl)) setPos(bl.topPos + new Vector3(0, HUDOffsetY, 0));
    }

    /// <summary>Nameplates of off-screen legions are clamped to the screen edge.</summary>
    public void setPos(Vector3 world)
    {
        var s = cam.WorldToScreen(world);
        if (s.Z <= 0)
        {
            // The point is behind the camera, where a projection is of no use. It is pushed 1000
            // units forward, so one 50 units behind ends up 950 in front, and is pinned to the
            // bottom edge. If even that is behind, the plate stays where it was.
            s = cam.WorldToScreen(world + cam.Forward * 1000) with { Y = 0 };
            if (s.Z <= 0)
            {
                BattleDebug.log($"setPos error!!!{s.Z}");
                return;
            }
        }
        float scale = hudMgr.uiScale;
        float width = World.Device.Width;
        // Math.Max keeps the upper limits from falling below the lower ones, for which Math.Clamp
        // would throw, for example on a screen narrower than a plate.
        var at = new Vector3(
            Math.Clamp(s.X, BattleHUDMgr.HUDWith / 2 * scale, Math.Max(width - BattleHUDMgr.HUDWith / 2 * scale, BattleHUDMgr.HUDWith / 2 * scale)),
            Math.Clamp(s.Y, 0, Math.Max(hudMgr.highestPlate, 0)), s.Z);
        // A legion counts as in sight while the clamping shifts its plate by less than half a
        // plate's width. A point exactly on the left edge is shifted by that half and no longer
        // counts.
        moveTo(at, isInSight: Vector3.Distance(at, s) < BattleHUDMgr.HUDWith / 2 * scale);
    }

    /// <summary>
    /// Moves to a screen point: immediately, or gliding while the nameplate joins or leaves a stack. Nameplates of legions far off screen are faint.
    /// </summary>
    public void moveTo(Vector3 target, bool isInSight = true)
    {
        isInSight_ = isInSight;
        m_cg.Alpha = isInSight ? 1 : 0.4f;
        if (graduallyMoveTimer_ > 0)
        {
            float step = World.Clock.Delta * graduallyMoveSpeed_;
            graduallyMoveTimer_ -= World.Clock.Delta;
            var delta = target - Object.Position;
            // At a speed of 600 and 60 frames a second, a step is at most 10 pixels. Since the
            // length must exceed the step, a zero vector is never normalized.
            if (delta.Length() > step) target = Object.Position + Vector3.Normalize(delta) * step;
        }
        Object.Position = target;
        m_TextNode.Position = m_ImageNode.Position = m_NodePos.Position;
    }

    /// <summary>Glides the visible part of the nameplate to this height above its position.</summary>
    public void lift(float height)
    {
        float max = LiftSpeed * World.Clock.RealDelta;
        // At 60 frames a second the limit is 2 units, so a lift of 10 takes about 5 frames. Real
        // time keeps it independent of the battle's speed.
        float step = Math.Clamp(height - lift_, -max, max);
        if (step == 0) return;
        lift_ += step;
        Node.LocalPosition += new Vector3(0, step, 0);
    }

    public void startGraduallyMove(float time, float speed)
    {
        // The time limits the glide: once it is over, the next moveTo jumps whatever distance is
        // left.
        graduallyMoveTimer_ = time;
        graduallyMoveSpeed_ = speed;
    }

    public void setDisableActiveSkill(float t) => legionSkillCell.Live()?.setDisableActiveSkill(t);

    public void skillTipsEffect(string script)
    {
        // Scripts that nameSkills didn't record show no tip.
        if (skills_.TryGetValue(script, out var name)) screen_.uiTipsMgr.initTipsHeroSkill(bl.player.isOffensive, skillHeroIcon_, name, m_Hero_Name.Value);
    }
}
