namespace Banners;

/// <summary>An expedition's battle: both sides bring the health and fury that earlier battles have left them.</summary>
[BattleModeFor(E_g_battle_type.expediton)]
sealed class ExpeditionMode : BattleMode
{
    static ExpeditionState Expedition => Player.expeditionState;

    public override g_battle? Row => GameMgr.inst.g_battle_k[(ushort)TableUtil.GetGlobalVarInt(E_g_global_var.expedition_battle_id)];

    public override bool IsListed(HeroState hero) => hero.remainHp > 0;

    public override void OpenHeroSelect(UI_HeroSelect.SelectOptions options)
    {
        options.IsExpedition = true;
        base.OpenHeroSelect(options);
    }

    public override (float Hp, float Fury) CardBars(Battle_Embattle_BoxInfo box, HeroState hero)
    {
        if (box.isOffensive && Expedition.GetHeroInfo(hero.hero_guid) is { } mine)
            return (Share(Value(mine.fp_remain_hp), hero.fullTroops), LuckFury(hero) + Value(mine.fp_remain_fury));
        if (!box.isOffensive && Info.remoteExpedition?.legions.Find(l => l.line == box.line.lineId && l.line_row == box.row) is { } rival)
            return (Share(Value(rival.fp_currentHeroHP), Value(rival.fp_hp_max)), Value(rival.fp_currentFury));
        return base.CardBars(box, hero);

        static float Value(long raw) => (float)new FP.Number(raw);
        static float Share(float left, float max) => max > 0 ? Math.Clamp(left / max, 0, 1) : 0;
    }

    public override bool CanSelect(HeroState hero)
    {
        if (hero.level < Expedition.needHeroLevel) UIDlgMgr.showMessage("ui_expedition_hero_level", true, Expedition.needHeroLevel);
        return hero.level >= Expedition.needHeroLevel;
    }

    public override bool CanFight(HeroState hero) => IsListed(hero) && hero.level >= Expedition.needHeroLevel;

    public override bool CanStart()
    {
        Expedition.SetLocalLegions(Info.battleArray.heros);
        bool isValid = Expedition.canStart(Info.battleArray) is not ExpeditionState.E_CanStart.invalidBattleArray;
        if (!isValid) UIDlgMgr.showMessage("ui_expedition_start_tip_nullArray");
        return isValid;
    }

    public override void Start(bool isFully) =>
        Expedition.start(Info.battleArray, Info.resultCB, reason => Info.showTips("ui_failTips_expedition_", reason), Info.shoTips);
}
