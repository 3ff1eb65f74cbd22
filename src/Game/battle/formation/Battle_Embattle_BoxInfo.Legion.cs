/*
 * Builds, moves and removes the models that preview a slot's hero and his soldiers. createLegion
 * loads the models, works out their offsets from the slot and creates a figure at each offset;
 * later moves only add the same offsets to a new position. Since names, figures and offsets sit
 * together in one Army, two slots can trade armies by swapping references. The slot's pos must be
 * set before the first createLegion, because the offsets are measured from it.
 */
using Banners.MassiveRender;

namespace Banners;

/// <summary>A slot's army: the hero in front, the soldier groups behind, and the flags.</summary>
public sealed partial class Battle_Embattle_BoxInfo
{
    const float HeroRadius = 2.5f, DustSeconds = 1, DustHeight = 5;
    const string DustEffect = "BuZhen_fankui", FlagModel = "flag_faction";

    /// <summary>The models that move with a hero between slots.</summary>
    sealed class Army
    {
        public string heroModel = "", soldierModel = "", flagName = "";

        /// <summary>The hero first, then his men.</summary>
        public readonly List<MeshInstance> models = [], flags = [];

        /// <summary>Offsets of each model and of each group's centre from the slot.</summary>
        public readonly List<Vector3> offset = [], clusterOffsetPos = [];

        /// <summary>
        /// Filled by getSoldiersClusterPos with the groups that carry a flag. With [0, 2], flags[1]
        /// stands at clusterOffsetPos[2].
        /// </summary>
        public readonly List<int> flagIndexes = [];
    }

    readonly List<RenderNode> dust_ = [];
    Army army_ = new();

    /// <summary>Where the army stands now: at <see cref="pos"/>, unless it is dragged or marches in.</summary>
    public Vector3 armyPosition => army_.models.Count > 0 ? army_.models[0].position - army_.offset[0] : pos;

    /// <summary>
    /// Appends to the current army, so an old one must be removed first, as changeLegion does. An
    /// empty slot gets no figures.
    /// </summary>
    public void createLegion()
    {
        if (hero is null) return;
        var meshes = Crowds.meshes;
        initInfo();
        var forward = new Vector2(0, isOffensive ? 1 : -1);
        // Index 0 is the hero, because calculateOffset adds his place before those of the
        // soldiers.
        foreach (var (i, offset) in army_.offset.Index())
            army_.models.Add(InitFigure(i == 0
                ? meshes.createModel(army_.heroModel, pos + offset, forward)
                : meshes.createSpriteModel(army_.soldierModel, pos + offset, forward)));
        foreach (int group in army_.flagIndexes)
            army_.flags.Add(InitFigure(meshes.createSpriteModel(army_.flagName, pos + army_.clusterOffsetPos[group], Vector2.UnitY)));
        RefresHeroIcon();
    }

    MeshInstance InitFigure(MeshInstance figure)
    {
        figure.colorId = isOffensive ? 0 : 1;
        figure.playAnim(ANIM_IDLE, true, true);
        return figure;
    }

    /// <summary>
    /// Fills in the names and offsets that createLegion reads, and loads the models before figures
    /// are made from them.
    /// </summary>
    void initInfo()
    {
        var row = hero!.heroStat;
        var meshes = Crowds.meshes;
        army_.heroModel = row.model;
        army_.soldierModel = hero.npcSoldierModel;
        // Each faction has its own flag name: faction 2 gives flag_faction_2.
        army_.flagName = $"{FlagModel}_{row.faction}";
        meshes.loadModel(army_.heroModel);
        meshes.loadSpriteModel(army_.soldierModel);
        meshes.loadSpriteModel(army_.flagName, FlagModel, army_.flagName);
        calculateOffset();
    }

    void calculateOffset()
    {
        // Offsets already present are kept; a second pass would append them again and break the
        // match between models and offsets.
        if (army_.offset.Count > 0) return;
        var at = line.getSpawnPos(isOffensive, row);
        var spawn = new Vector2((float)at.x, (float)at.y);
        Add(army_.offset, spawn);
        var stat = hero!.heroStat;
        byte formation = GameMgr.inst.g_profession_formation_k[GameMgr.combineIndex(stat.prof, stat.init_rarity)].formation_id;
        foreach (var group in BattleLegionShow.getSoldiersClusterPos(HeroRadius, spawn, isOffensive, army_.flagIndexes, formation, Battle.type))
        {
            foreach (var soldier in BattleLegionShow.soldierOffsets(false, BattleLegion.IsRider(stat.prof), 1, BattleLegionShow.ClusterRadius))
                Add(army_.offset, group + soldier);
            Add(army_.clusterOffsetPos, group);
        }

        // Turns a place on the ground into an offset from the slot, with the 2D Y as the world's
        // Z. With pos (10, 0, 20), the place (12, 23) becomes (2, 0, 3).
        void Add(List<Vector3> to, Vector2 place) => to.Add(new Vector3(place.X, 0, place.Y) - pos);
    }

    /// <summary>
    /// Also clears the hero, so changeLegion sets the new one only after this call.
    /// </summary>
    public void destroyLegion()
    {
        foreach (var figure in army_.models.Concat(army_.flags)) figure.destroy();
        army_ = new();
        hero = null;
    }

    /// <summary>Moves the army, not the slot.</summary>
    public void changeLegionPostion(Vector3 to)
    {
        // Relies on models and offset having the same order. Flags find their group through
        // flagIndexes instead.
        for (int i = 0; i < army_.models.Count; i++) army_.models[i].position = to + army_.offset[i];
        for (int i = 0; i < army_.flags.Count; i++) army_.flags[i].position = to + army_.clusterOffsetPos[army_.flagIndexes[i]];
    }

    public void playAnim(string name, bool loop, bool rand)
    {
        foreach (var model in army_.models) model.playAnim(name, loop, rand);
    }

    public void updateAnimSpeed(float speed)
    {
        foreach (var model in army_.models) model.animSpeed = speed;
    }

    /// <summary>Snaps the army back to its slot, with a dust effect.</summary>
    public void SnapToSlot()
    {
        // An empty slot has nothing to move and raises no dust.
        if (army_.models.Count == 0) return;
        changeLegionPostion(pos);
        createFume();
    }

    public void createFume()
    {
        // One cloud for each soldier group, at the slot rather than at a dragged army. LateUpdate
        // advances the nodes and destroys them when they expire.
        foreach (var group in army_.clusterOffsetPos)
        {
            var node = new RenderNode(Crowds.vfx, pos + group, Vector3.UnitZ, DustSeconds);
            node.addVFX(DustEffect, 0, DustHeight, true);
            dust_.Add(node);
        }
    }

    /// <summary>Swaps the armies of two slots. One of them may be empty.</summary>
    public void SwapArmies(Battle_Embattle_BoxInfo other)
    {
        (army_, other.army_) = (other.army_, army_);
        (hero, other.hero) = (other.hero, hero);
    }

    /// <summary>Hands the model instances to the battle for reuse.</summary>
    public void HandOver(BattleMgr to)
    {
        // Each model is registered under the name it was created from, and only the first is the
        // hero's.
        foreach (var (i, model) in army_.models.Index()) to.addLegionModelInfo(i == 0 ? army_.heroModel : army_.soldierModel, model);
        foreach (var flag in army_.flags) to.addLegionModelInfo(army_.flagName, flag);
        // Dropping the references keeps a later destroyLegion from destroying figures that the
        // battle now holds.
        army_ = new();
    }

    public void RefresHeroIcon()
    {
        if (hero is null || army_.models.Count == 0) return;
        // Slots on both sides can have the same id, so only the attacker's cards get this name.
        if (isOffensive) m_EmbattleHero.Object.Name = "<ForceGuide>UI_Embattle_HeroIndex" + id;
        var (hp, fury) = Battle.mode.CardBars(this, hero);
        // Fury stays only if the skill's row exists and is_lead_in_skill is 0; a missing row also
        // gives 0 fury.
        if (GameMgr.inst.g_hero_skill_k.GetValueOrDefault(hero.activelySkillId) is not { is_lead_in_skill: 0 }) fury = 0;
        m_EmbattleHero.Initialize(hero, !isLocal, hp, fury / 100, id);
    }
}
