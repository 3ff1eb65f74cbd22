namespace Banners;

/// <summary>
/// A hero: one of the player's own, updated by pushes, or a display-only one for a window, a chat link or a battle. Only the player's own heroes have a player
/// model, and with it line-ups, equipment sets and bonds.
/// </summary>
public sealed partial class HeroState : IComItemInfo, ISocialShareData, ISortable<HeroState>
{
    readonly PlayerState? ps_;

    /// <summary>The player whose bonuses for all his heroes count: the owner, or who can get the hero.</summary>
    readonly PlayerState? patron_;

    readonly ProfessionState? _edProfession;
    cs_hero cs_hero_;
    bool? inBattleArray_;

    public Action<HeroState> eventUpdate = delegate { };
    public Action eventUpdatePropertyPower = delegate { };

    /// <summary>At login all heroes are built first; their power is computed once all its sources exist.</summary>
    public HeroState(PlayerState? ps, cs_hero h, bool isInit)
    {
        ps_ = patron_ = ps;
        setState(h);
        if (!isInit) UpdateHeroPropertyPower();
    }

    /// <summary>A hero with explicitly supplied equipment and profession.</summary>
    public HeroState(cs_hero h, IReadOnlyDictionary<E_g_hero_equip_type, cs_hero_equip> equips,
        IReadOnlyDictionary<E_g_hero_magic_weapon_slot, cs_hero_magic_weapon> treasures, cs_profession? prof)
    {
        setState(h);
        foreach (var (type, equip) in equips) equipStates[type] = new HeroEquipState(null, equip);
        foreach (var (slot, treasure) in treasures) weaponStates[slot] = new HeroMagicWeaponState(null, treasure);
        if (prof is not null) _edProfession = new ProfessionState(null, prof);
        calcHeroProperty();
    }

    /// <summary>Another player's hero.</summary>
    /// <param name="power">As the server knows it. The record alone lacks the bonuses that come from his owner.</param>
    public HeroState(cs_hero_full_info info, uint? power = null)
    {
        setState(info.hero);
        foreach (var equip in info.equips)
        {
            var state = new HeroEquipState(null, equip);
            equipStates[state.type] = state;
        }
        foreach (var weapon in info.weapons)
            if (weapon.guid != 0 && info.hero.weapon_l.Find(w => w.guid == weapon.guid) is { } worn)
                weaponStates[(E_g_hero_magic_weapon_slot)worn.slot] = new HeroMagicWeaponState(null, weapon);
        UpdateHeroPropertyPower();
        if (power is { } known) this.power = known;
    }

    /// <summary>A hero whom this player can get, as strong as he would be in his list.</summary>
    public HeroState(cs_hero h, PlayerState? patron)
    {
        patron_ = patron;
        setState(h);
        UpdateHeroPropertyPower();
    }

    /// <summary>A hero as his table row describes him.</summary>
    /// <param name="patron">The player who can get him.</param>
    public HeroState(g_hero h, PlayerState? patron = null) : this(
        new cs_hero { id = h.id, level = 1, passively_skill_l = [new() { skill_id = h.passively_skill, skill_level = 1 }, new(), new()] }, patron)
    {
    }

    /// <summary>A display-only hero from a battle's setup.</summary>
    public HeroState(ushort heroId, string heroName, string heroIcon, string soldierModel, byte profession, string emBattleTalk)
    {
        cs_hero_ = new cs_hero { id = heroId };
        npcHeroName_ = heroName;
        npcHeroIcon_ = heroIcon;
        npcSoldierModel_ = soldierModel;
        npcProfession_ = profession;
        this.emBattleTalk = emBattleTalk;
    }

    /// <summary>An NPC hero who joins the player's side in a story battle.</summary>
    public HeroState(ushort npcHeroId)
    {
        var row = GameMgr.inst.g_npc_hero_k[npcHeroId];
        isMineNpcHero = true;
        setState(new cs_hero { id = row.hero_id, level = row.hero_lvl, stage = row.hero_stage });
        UpdateHeroPropertyPower();
    }

    public ushort hero_id => cs_hero_.id;
    public ulong hero_guid => cs_hero_.guid;
    public byte level => cs_hero_.level;
    public uint exp => cs_hero_.exp;
    public byte stage => cs_hero_.stage;
    public uint stageExp => cs_hero_.stage_exp;
    public bool isLock => cs_hero_.is_lock == 1;
    public bool isProtect => ps_ is not null && cs_hero_.is_protect == 1;
    public bool haveOwned => ps_ is not null;

    /// <summary>His owner, or for a hero whom a window only shows, the client's player.</summary>
    internal PlayerState Player => ps_ ?? GameMgr.inst.playerState;
    public bool isMineNpcHero { get; }

    /// <summary>Power override shown in the Overlord contest.</summary>
    public uint RichManPKPower { get; set; }

    public cs_hero GetRawData() => cs_hero_;

    /// <summary>
    /// Keeps today's values for a comparison after a change. Its construction marks the worn pieces as worn by this hero, so copy only the current record.
    /// </summary>
    public HeroState Copy() => new(Player, cs_hero_, false);

    public void update(cs_hero h)
    {
        setState(h);
        UpdateHeroPropertyPower();
        eventUpdate(this);
        ps_?.eventSevenDayHeroUpdate();
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(cs_hero_))]
    void setState(cs_hero h)
    {
        cs_hero_ = h;
        stageItemNeeds_ = null;
        PutOn();
        updateEquipSuits();
    }

    /// <summary>Whether he is in the player's offensive line-up; updated on every line-up change.</summary>
    public bool InBattleArray
    {
        get => inBattleArray_ ??= ps_?.BAOffensive?.heros.Contains(hero_guid) == true;
        set => inBattleArray_ = value;
    }

    public bool InArenaBattleArray => ps_?.BADefensive?.heros.Contains(hero_guid) == true;

    cs_expedition_player_hero? expeditionInfo => Player.expeditionState.GetHeroInfo(hero_guid);

    /// <summary>Remaining HP in the expedition, as a raw fixed-point number; full HP before the hero's first fight.</summary>
    public long remainHp => expeditionInfo?.fp_remain_hp ?? (long)(fullTroops * 4096f);

    public long remainFury => expeditionInfo?.fp_remain_fury ?? 0;
}
