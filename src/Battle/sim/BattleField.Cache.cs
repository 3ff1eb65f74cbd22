namespace Banners;

/// <summary>
/// Defers the visuals of an active skill. Its logic runs in one frame, its cutscene over seconds: the script records damage numbers, icons and effects in
/// sections, and the cutscene plays them at its chosen moments.
/// </summary>
public sealed partial class BattleField
{
    readonly List<CacheInfo> cacheInfos_ = [];
    bool isCaching_;

    /// <summary>True while visuals must be recorded instead of played.</summary>
    public bool needCache => isCastingActiveSkill && isCaching_;

    public void beginCache()
    {
        if (!isCastingActiveSkill) BattleDebug.error("BattleField.beginShowRecord isCastingActiveSkill is false!!!");
        else if (isCaching_) BattleDebug.error("BattleField.beginShowRecord isShowRecording_ is true!!!");
        else
        {
            isCaching_ = true;
            cacheInfos_.Add(new CacheInfo());
        }
    }

    public void endCache()
    {
        if (!isCastingActiveSkill) BattleDebug.error("BattleField.endShowRecord isCastingActiveSkill is false!!!");
        else if (!isCaching_) BattleDebug.error("BattleField.endShowRecord isShowRecording_ is false!!!");
        else isCaching_ = false;
    }

    /// <summary>A script that forgot to end its section must not defer the next skill's visuals.</summary>
    internal void endCasting()
    {
        isCastingActiveSkill = false;
        isCaching_ = false;
    }

    public void playOneCache()
    {
        if (cacheInfos_.Count == 0)
        {
            BattleDebug.error("BattleField.playOneCache cacheInfos_.Count is 0!!!");
            return;
        }
        var section = cacheInfos_[0];
        cacheInfos_.RemoveAt(0);
        section.playAll();
    }

    void playAllCaches()
    {
        foreach (var section in cacheInfos_) section.playAll();
        cacheInfos_.Clear();
    }

    void cache(CacheKind kind, Action play)
    {
        if (cacheInfos_.Count == 0) cacheInfos_.Add(new CacheInfo());
        cacheInfos_[^1].add(kind, play);
    }

    /// <summary>Plays a visual now, or records it for later.</summary>
    void show(CacheKind kind, Action play)
    {
        if (needCache) cache(kind, play);
        else play();
    }

    internal void cacheHUDEvade(BattleLegion legion) => cache(CacheKind.hudEvades, () => display.hud.CreateCanvasEvade(legion));

    internal void cacheHUDFury(BattleLegion legion, float percent) => cache(CacheKind.hudFurys, () => legion.refreshFury(percent));

    internal void cacheHUDBattleState(BattleLegion legion, bool isAdd, BattleLegion.BattleStateID id, string? textKey, bool isBenefic) =>
        cache(CacheKind.hudBattleStates, () => legion.battleStateChanged(isAdd, id, textKey, isBenefic));

    internal void cacheDamage(BattleLegion legion, int type, string hpStr, float hpPercent, float armyHpPercent, bool isCritical) =>
        cache(CacheKind.damages, () => legion.showLayerTakeDamage(type, hpStr, hpPercent, armyHpPercent, isCritical));

    internal void cacheHeal(BattleLegion legion, int type, string hpStr, float hpPercent, float armyHpPercent, bool isCritical) =>
        cache(CacheKind.heals, () => legion.showLayerTakeHeal(type, hpStr, hpPercent, armyHpPercent, isCritical));

    internal void cacheAddIcon(BattleLegion bl, string icon) => cache(CacheKind.addIcon, () => bl.hudLayer?.addIcon(icon));

    internal void cacheRemoveIcon(BattleLegion bl, string icon) => cache(CacheKind.removeIcon, () => bl.hudLayer?.removeIcon(icon));

    /// <summary>Defers adding ("add") or removing ("remove") a cluster's effect.</summary>
    public void cacheClusterVfx(string type, ICluster cluster, string name, float t, float offsetY, bool fixDir) =>
        cache(CacheKind.clusterVfxes, () =>
        {
            if (cluster.isDestroy) return;
            if (type == "add") cluster.addVFX(name, t, offsetY, fixDir);
            else if (type == "remove") cluster.removeVfx(name);
            else BattleDebug.error("Cache_ClusterVfx.play type is invalid, type is:" + type);
        });

    /// <summary>Defers the melee groups' update for the end of an attack ("cancelAttack") or a death ("legionDie").</summary>
    public void cacheHUDJoin(string type, BattleLegion legion1, BattleLegion? legion2) =>
        cache(CacheKind.hudJoins, () =>
        {
            if (type == "cancelAttack" && legion2 is not null) display.hud.cancelAttack(legion1, legion2);
            else if (type == "legionDie") display.hud.legionDie(legion1);
            else BattleDebug.error("Cache_HUDJoin.play type is invalid, type is:" + type);
        });

    /// <summary>The kinds of recorded calls, in the order in which a section plays them.</summary>
    enum CacheKind
    {
        hudEvades, hudFurys, hudBattleStates, damages, heals, clusterVfxes, hudJoins, showText, showSkillName, addIcon, removeIcon, showShieldText,
    }

    /// <summary>One recorded section, played kind by kind, each in the order of recording.</summary>
    sealed class CacheInfo
    {
        readonly List<(CacheKind kind, Action play)> calls_ = [];

        public void add(CacheKind kind, Action play) => calls_.Add((kind, play));

        public void playAll()
        {
            foreach (var (_, play) in calls_.OrderBy(c => c.kind)) play();
        }
    }
}
