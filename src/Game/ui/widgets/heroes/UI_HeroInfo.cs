/*
 * Shows a hero's data, either from a HeroState or from a table row alone. ShowRow fills what the
 * row determines, while OnHeroUpdate fills what can change, such as level, stage and lock; Appear
 * calls it and, if asked to listen, follows the hero's eventUpdate with it. SetExpOrPower chooses
 * between experience and power, and runs only from Initialize within this class. The flags taken
 * from the options must be set before any of these methods run.
 */
namespace Banners;

/// <summary>A hero's name, level, power and icons. A template binds only the fields that it shows.</summary>
public sealed class UI_HeroInfo : EventBehaviour
{
    public UIText? HeroName, HeroLevel, HeroBreach, CharacterDesc, HeroAtkType, ExpNum, ExpNumUnit, CostNum;
    public SceneObject? LevelPanel, BreachPanel, LockState, PowerBackdrop, ExpPanel, OnLegion, InBattleArrayText, InArenaBattleArrayText, CostPne;
    public Image? HeroFaction, SoldierType;
    public SpriteSet? DBFaction, DBSoldierType;
    public UI_PowerShow? HeroPower;

    HeroState? _h;
    bool _listen, _showExp, _showOnLegion, _isRichManPK, _showCostNum = true;

    /// <param name="listen">Update when the hero changes.</param>
    public void Initialize(HeroState h, bool listen, HeroCardOptions options = HeroCardOptions.None)
    {
        TryClear();
        _h = h;
        _listen = listen;
        _showExp = options.HasFlag(HeroCardOptions.ShowExp);
        _showOnLegion = options.HasFlag(HeroCardOptions.ShowOnLegion);
        _isRichManPK = options.HasFlag(HeroCardOptions.RichManPKPower);
        _showCostNum = !options.HasFlag(HeroCardOptions.HideCost);
        // Appear uses _h and _listen without a check, and SetCost reads _showCostNum, so all of
        // them are stored before this point.
        MarkBeReady();
        ShowRow(h.heroStat);
        TryListen();
        SetExpOrPower();
    }

    /// <summary>Fills only the fields that come from the table row.</summary>
    public void Initialize(g_hero heroStat)
    {
        TryClear();
        // A row brings no HeroState that Appear could draw or follow. Level, power and the like
        // stay as they were.
        beReady = false;
        ShowRow(heroStat);
    }

    void ShowRow(g_hero row)
    {
        SetHeroName(row);
        SetHeroFaction(row);
        SetCharacterDesc(row);
        SetSoldierType(row);
        SetCost(row);
        SetAtkType(row);
    }

    static bool IsNormal(g_hero row) => row.type == (byte)E_g_hero_type.normal;

    /// <summary>A hero in a list of rewards has neither level nor power yet.</summary>
    static bool HasLevel(HeroState h) => IsNormal(h.heroStat) && h.level > 0;

    public void SetHeroName(g_hero row) => HeroName.Write(StringUtil.GetHeroFullName(row.id));

    public void SetHeroFaction(g_hero row) => HeroFaction.ShowIf(IsNormal(row), DBFaction, GameMgr.inst.g_faction_k.GetValueOrDefault(row.faction)?.icon);

    public void SetCharacterDesc(g_hero row) =>
        CharacterDesc.Write(StringUtil.ToLocal(GameMgr.inst.g_hero_aptitude_k.GetValueOrDefault(row.aptitude_id)?.character_desc ?? ""));

    /// <summary>
    /// The three overloads form a chain from row to profession to icon name, so a caller can enter
    /// with whichever he has. An unknown profession ends up as an empty icon name.
    /// </summary>
    public void SetSoldierType(g_hero row) => SetSoldierType(row.prof, IsNormal(row));

    public void SetSoldierType(byte prof, bool isNormal) => SetSoldierType(GameMgr.inst.g_profession_k.GetValueOrDefault(prof)?.icon ?? "", isNormal);

    public void SetSoldierType(string icon, bool isNormal) => SoldierType.ShowIf(isNormal, DBSoldierType, icon);

    public void SetCost(g_hero row)
    {
        // Only the panel depends on the flag and the hero type; the number is written in any case.
        CostPne.ShowIf(_showCostNum && IsNormal(row));
        CostNum.Write(row.hero_cost.ToString());
    }

    public void SetAtkType(g_hero row)
    {
        // The name of the enum member becomes part of the translation key, so renaming a member
        // changes the key that is looked up.
        if (HeroAtkType is { } label) label.TranslateText = "ui_hero_stat_AtkType_" + (E_g_hero_atk_type)row.atk_type;
    }

    public void SetHeroLevel(HeroState h)
    {
        LevelPanel.ShowIf(HasLevel(h));
        HeroLevel.Write(h.level.ToString());
    }

    public void SetHeroBreach(HeroState h)
    {
        BreachPanel.ShowIf(IsNormal(h.heroStat) && h.stage > 0);
        // Stage 3 reads "+3". At stage 0 the old text stays, hidden along with its panel.
        if (h.stage > 0) HeroBreach.Write("+" + h.stage);
    }

    public void SetOnLegion(HeroState h)
    {
        OnLegion.ShowIf(_showOnLegion && (h.InBattleArray || h.InArenaBattleArray));
        InBattleArrayText.ShowIf(h.InBattleArray);
        // For a hero in both line-ups only the ordinary one is named.
        InArenaBattleArrayText.ShowIf(h.InArenaBattleArray && !h.InBattleArray);
    }

    public void SetLockState(HeroState h) => LockState.ShowIf(h.isProtect);

    public void SetExpOrPower()
    {
        // Three cases: experience if requested, otherwise power for a hero with a level, otherwise
        // neither. The backdrop serves both kinds, so it goes only in the last case.
        bool isPowerShown = !_showExp && HasLevel(_h!);
        ExpPanel.ShowIf(_showExp);
        PowerBackdrop.ShowIf(_showExp || isPowerShown);
        if (HeroPower is not { } power) return;
        power.Object.IsActive = isPowerShown;
        if (_showExp) return;
        // The recorded power is passed as a plain value, whereas the other branch hands over the
        // hero himself.
        if (_isRichManPK) power.Initialize(_h!.RichManPKPower, UI_PowerShow.DescType.Power);
        else power.Initialize(_h!, UI_PowerShow.DescType.Power);
    }

    public void OnHeroUpdate(HeroState h)
    {
        SetHeroLevel(h);
        SetHeroBreach(h);
        SetOnLegion(h);
        SetLockState(h);
        // The number and its unit are written together, so the experience needs both labels.
        if (_showExp && ExpNum is { } number && ExpNumUnit is { } unit) UITools.convertResourceCnt(number, unit, h.GetHeroExp(), "");
    }

    protected override void Appear()
    {
        base.Appear();
        // The event reports only later changes, so the current state is drawn first. Without
        // listening, this is the only drawing per appearance.
        OnHeroUpdate(_h!);
        if (_listen) Follow(_h, h => ref h.eventUpdate, OnHeroUpdate);
    }
}
