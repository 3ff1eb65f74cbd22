namespace Banners;

/// <summary>What all legions made from one record share: the record and the functions of its scripts.</summary>
public sealed class BattleLegionData
{
    ScriptFunc? initFunc_legion_;

    public cs_battle_legion_info info { get; }

    /// <summary>Returned by the legion's script; takes the legion.</summary>
    public ScriptFunc? initFunc_legion => initFunc_legion_;

    /// <summary>One for each skill of the record, in its order; null if the script gave none.</summary>
    public List<ScriptFunc?> skillInitFuncs { get; } = [];

    public BattleLegionData(BattleField bf, cs_battle_legion_info info)
    {
        this.info = info;
        initFunc_legion_ = bf.seDoScript("legion/" + scriptName(info.prof), 1)?[0];
        foreach (var skill in info.skills) skillInitFuncs.Add(bf.seDoScript("skill/" + skill.script, 1)?[0]);
        loadModels(bf);
    }

    void loadModels(BattleField bf)
    {
        string hero = getHeroModelName(), flag = "flag_faction_" + info.faction;
        bf.display.loadModel(hero);
        bf.display.loadSpriteModel(getSoldierModelName());
        bf.display.loadSpriteModel(flag, "flag_faction", flag);
        if (!bf.tables.g_battle_unit_model_k.TryGetValue(hero, out var model))
        {
            BattleDebug.error($"Hero {info.template_id} has an unknown model: \"{hero}\".");
            return;
        }
        if (model.effect_normalAtk1 != "") bf.display.effects.load(model.effect_normalAtk1);
        if (model.effect_normalAtk2 != "") bf.display.effects.load(model.effect_normalAtk2);
    }

    public string getHeroModelName() => info.hero_info.model;

    /// <summary>The plain name, by which the model is loaded.</summary>
    public string getSoldierModelName() => info.soldier_info.model;

    public void unref()
    {
        ScriptFunc.unref(ref initFunc_legion_);
        foreach (var func in skillInitFuncs) func?.unref();
    }

    static string scriptName(byte prof)
    {
        if (BattleLegion.IsMelee(prof)) return "legion_melee.lua";
        if (BattleLegion.IsRanged(prof)) return "legion_ranged.lua";
        if (BattleLegion.IsMedic(prof)) return "legion_medic.lua";
        BattleDebug.error("Invalid prof:" + prof);
        return "INVALID";
    }
}
