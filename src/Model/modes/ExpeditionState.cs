namespace Banners;

/// <summary>The player's expedition: a chain of levels held by rivals, through which his heroes carry their wounds and fury.</summary>
public sealed partial class ExpeditionState(PlayerState ps, cs_expedition s)
{
    readonly PlayerState ps_ = ps;
    cs_expedition_battle_index battleIndex_ = s.battle_index;

    /// <summary>A new run has begun.</summary>
    public Action eventReset = delegate { };

    public Action eventUpdateInfo = delegate { };

    /// <summary>The heroes who have fought in this run. A hero with no health is dead; one without a record is unhurt.</summary>
    public List<cs_expedition_player_hero> heros { get; private set; } = s.heros;

    /// <summary>By the combined difficulty and number of their level.</summary>
    public OrderedDictionary<ulong, cs_player_id> rivals { get; private set; } = new(s.rival_l.Select(r => KeyValuePair.Create(KeyOf(r), r.player_info)));

    /// <summary>The remaining army of the current level's rival.</summary>
    public cs_battle_player_info rivalBattlePlayerInfo { get; private set; } = s.rival_battle_player_info;

    /// <summary>The power of the legions that are left in it.</summary>
    public uint rivalPower => (uint)rivalBattlePlayerInfo.legions.Sum(legion => legion.power);

    public ServerTimer resetTimer { get; private set; } = new(ps, s.reset_timer);

    /// <summary>The level whose chest is unclaimed; 0 for none.</summary>
    public byte getIndex { get; private set; } = s.get_index;

    public bool isGetFinal { get; private set; } = s.is_get_final == 1;
    public bool isPassedEasy { get; private set; } = s.is_passed_easy == 1;
    public E_g_expedition_battle_type type => (E_g_expedition_battle_type)battleIndex_.type;

    /// <summary>The level to fight, from 1; 0 when all are passed.</summary>
    public byte index => battleIndex_.index;

    public bool isFinish => index == 0;

    /// <summary>Starting over would cost the player what he has achieved, or the rival's wounds.</summary>
    public bool isUnderWay => !isFinish && (index > 1 || heros.Count > 0);

    public byte needHeroLevel => (byte)TableUtil.GetGlobalVarInt(E_g_global_var.expedition_hero_put_level);

    public cs_rewards finalCSRewards => RwdUtil.RwdId2CSRwds(type switch
    {
        E_g_expedition_battle_type.easy => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.expedition_easy_final_rewards_id),
        E_g_expedition_battle_type.hard => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.expedition_hard_final_rewards_id),
        _ => 0,
    });

    static ulong KeyOf(cs_expedition_rival rival) => GameMgr.combineIndex(rival.battle_index.type, rival.battle_index.index);

    public cs_expedition_player_hero? GetHeroInfo(ulong guid) => heros.Find(h => h.hero_guid == guid);

    /// <summary>After a step down to easy, the levels behind the player keep their hard rivals.</summary>
    public cs_player_id? GetRival(g_expedition_battle level) => rivals.GetValueOrDefault(GameMgr.combineIndex(level.type, level.index))
        ?? rivals.GetValueOrDefault(GameMgr.combineIndex((uint)E_g_expedition_battle_type.hard, level.index));

    public void updateBattleIndex(cs_expedition_battle_index battleIndex)
    {
        battleIndex_ = battleIndex;
        if (isFinish) eventUpdateInfo();
    }

    /// <summary>The rival of level 1 begins a new run. No push says that its final chest is unopened, so that is reset here too.</summary>
    public void updateRival(cs_expedition_rival rival)
    {
        bool isNewRun = rival.battle_index.index == 1;
        if (isNewRun)
        {
            heros = [];
            rivals = [];
            isGetFinal = false;
        }

        rivals[KeyOf(rival)] = rival.player_info;
        if (isNewRun) eventReset();
        else eventUpdateInfo();
    }

    public void updateHero(cs_expedition_player_hero hero) => heros.Put(hero, h => h.hero_guid == hero.hero_guid);

    public void updateBattlePlayerInfo(cs_battle_player_info info)
    {
        rivalBattlePlayerInfo = info;
        eventUpdateInfo();
    }

    public void updateResetTimer(cs_timer timer) => resetTimer = new(ps_, timer);
    public void updateGetIndex(cs_uint8 level) => getIndex = level.value;
    public void updatePassed(cs_uint8 passed) => isPassedEasy = passed.value == 1;

    public void updateGet(cs_expedition_get_info info)
    {
        if (info.is_final == 1) isGetFinal = true;
        else getIndex = 0;
    }
}
