namespace Banners;

/// <summary>The result popup of a training step: the title pops up, the numbers count from before to after, and then it can be closed.</summary>
public sealed class UI_StrongFeedback : BackKeyEvent
{
    /// <summary>The state before a step and after it, as copies that later updates don't change. The class name picks the title.</summary>
    public abstract class Change<T>(T before, T after) : OpenData
    {
        public readonly T hisData = before, curData = after;
    }

    public sealed class HeroUpgrade(HeroState before, HeroState after) : Change<HeroState>(before, after);

    public sealed class HeroBreak(HeroState before, HeroState after) : Change<HeroState>(before, after);

    public sealed class InlayUpgrade(HeroEquipState before, HeroEquipState after) : Change<HeroEquipState>(before, after);

    public sealed class TreasureUpgrade(HeroMagicWeaponState before, HeroMagicWeaponState after) : Change<HeroMagicWeaponState>(before, after);

    public sealed class TreasureBreak(HeroMagicWeaponState before, HeroMagicWeaponState after) : Change<HeroMagicWeaponState>(before, after);

    public sealed class HeroSkillLvUp(HeroState before, HeroState after, byte slot) : Change<HeroState>(before, after)
    {
        public readonly byte slot = slot;
    }

    /// <summary>The hero has just reached his current mastery level of this kind. Nothing uses it.</summary>
    public sealed class EquipMastery(HeroState before, HeroState after, E_g_hero_mastery_type type) : Change<HeroState>(before, after)
    {
        public readonly g_hero_mastery reached = after.GetCurMasteryStat(type) ?? throw new ArgumentException($"The hero has no mastery of {type}.");
    }

    public sealed class TroopsUpgrade(Troops before, Troops after) : Change<Troops>(before, after);

    public sealed class TroopsBreak(Troops before, Troops after) : Change<Troops>(before, after);

    /// <summary>A copy of a hero with the promotion level of his troops. The levels are shown in stages of equal length, each counted from 1.</summary>
    public sealed record Troops(HeroState hero, byte level)
    {
        static int LevelsPerStage => TableUtil.GetGlobalVarInt(E_g_global_var.hero_promotion_maxstage);

        public static byte GetStage(byte level) => level == 0 ? (byte)0 : (byte)((level - 1) / LevelsPerStage);

        public static byte convertLevel(byte level) => (byte)(level - GetStage(level) * LevelsPerStage);
    }

    /// <summary>All the pieces that a hero wears. Nothing uses it.</summary>
    public sealed class EquipQuickIntensify(List<HeroEquipState> before, List<HeroEquipState> after) : Change<List<HeroEquipState>>(before, after);

    public UIText Title = null!;
    public UI_StrongFeedback_Growth Growth = null!;
    public UI_StrongFeedback_Skill hisSkill = null!, curSkill = null!;
    public UI_StrongFeedback_EquipQuickIntensify_Equip EquipRow = null!;
    public SceneObject Skills = null!, grid_equip = null!, m_Close = null!;

    /// <summary>Cache the player's power before the request: its change flies in when this window closes.</summary>
    public static void Show(OpenData change, string? sound = null)
    {
        if (sound is not null) HeroUi.PlaySound(sound);
        UIWindowMgr.openWithoutFade("UI_StrongFeedback", change);
    }

    void OnOpen(HeroUpgrade data) => Begin(data).ShowLevelUp(data);

    void OnOpen(HeroBreak data) => Begin(data).ShowBreak(data);

    void OnOpen(TroopsUpgrade data) => Begin(data).ShowTroops(data, "ui_strongFeedback_troopsLevel", Troops.convertLevel);

    void OnOpen(TroopsBreak data) => Begin(data).ShowTroops(data, "ui_strongFeedback_troopsStage", static level => (byte)(Troops.GetStage(level) + 1));

    void OnOpen(InlayUpgrade data) => Begin(data).ShowInlay(data);

    void OnOpen(TreasureUpgrade data) => Begin(data).ShowTreasure(data, "ui_herotreasure_leveldesc", static t => t.level);

    void OnOpen(TreasureBreak data) => Begin(data).ShowTreasure(data, "ui_herotreasure_breakdesc", static t => t.stage);

    void OnOpen(EquipMastery data) => Begin(data).ShowMastery(data);

    void OnOpen(EquipQuickIntensify data)
    {
        Begin(data);
        var pairs = data.curData.Join(data.hisData, piece => piece.type, piece => piece.type, (after, before) => (After: after, Before: before));
        grid_equip.ShowCells(EquipRow, pairs.Where(pair => pair.After.level > pair.Before.level), static (row, pair) => row.Init(pair.After, pair.Before));
    }

    void OnOpen(HeroSkillLvUp data)
    {
        Begin(data);
        hisSkill.Show(data.hisData.getHeroPassivelySkill(data.slot));
        curSkill.Show(data.curData.getHeroPassivelySkill(data.slot));
    }

    UI_StrongFeedback_Growth Begin(OpenData data)
    {
        Title.TranslateText = "ui_strongFeedback_title_" + data.GetType().Name;
        Skills.IsActive = data is HeroSkillLvUp;
        Growth.Object.IsActive = data is not (HeroSkillLvUp or EquipQuickIntensify);
        return Growth;
    }

    public void CountUp()
    {
        foreach (var row in Growth.m_Attr.Rows) row.CountUp();
    }

    /// <summary>The guide looks for the name, so the control gets it only when it can be used.</summary>
    [AtAnimationEnd]
    public void AnimationShowEnd()
    {
        m_Close.Name = UIForceGuide.getName_Loot_OKBtn();
        m_Close.IsActive = true;
    }

    public override void OnBackKeyEvent() => OnButtonClose();

    public void OnButtonClose()
    {
        if (!m_Close.IsActive) return;
        m_Close.IsActive = false;
        this.closeWindow();
        PowerCacher.Show();
    }
}
