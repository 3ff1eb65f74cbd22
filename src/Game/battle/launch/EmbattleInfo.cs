namespace Banners;

/// <summary>
/// Describes a battle about to be fought. A mode's window fills it, the formation screen arranges it, and <see cref="start"/> asks the mode for the setup.
/// </summary>
public sealed partial class EmbattleInfo : IBattleToEnter
{
    public E_g_battle_type type { get; set; } = E_g_battle_type.story_battle;

    /// <summary>The arena's defence is arranged and saved; no battle follows.</summary>
    public bool isArenaChangeBA;

    /// <summary>The number of the battle, or of the lesson.</summary>
    public ushort battleId;

    public string map { get; set; } = "chibizhizhan";

    /// <summary>Tooltip data for the opponent's heroes, by slot.</summary>
    public List<SkillTipsInfo?> remoteTipsInfo = [];

    /// <summary>The heroes of both sides, slot by slot.</summary>
    public List<HeroState?> offensive = [], defensive = [];

    public cs_battle_player_info? remoteExpedition;
    public JuezhanPlayerState? jzps;

    /// <summary>An option of the camp war.</summary>
    public bool isFully;

    public StoryBattleState? sbs;

    /// <summary>The player commands the attackers.</summary>
    public bool isOffensive = true;

    public uint arenaRevengePower;
    public ulong arenaRevengeGuid;
    public byte bossId;

    /// <summary>Prebuilt setup supplied by a replay, the first battle, the battle editor or a duel.</summary>
    public cs_battle_replay_info? cs_battle_replay_info;
    public cs_battle_field_info? cs_battle_field_info;
    public cs_battle_pvp_info? cs_battle_pvp_info;

    public Action<cs_battle_result>? resultCB;
    public Action? peerDisconnCb;
    public Action? disconnCb; // Nothing reads it.

    /// <summary>The opponent's power where the mode knows it.</summary>
    public uint remotePower;

    /// <summary>The battle has been started and the formation is locked.</summary>
    public bool isStart { get; set; }

    /// <summary>Against another player in real time. With a complete setup, from the battle editor, a duel is fought automatically.</summary>
    public bool isRealTime => type is E_g_battle_type.pvp && cs_battle_pvp_info is null;

    /// <summary>Chosen on first use, so the description must be complete by then.</summary>
    public BattleMode mode => field ??= BattleMode.For(this);

    public List<HeroState?> localHeros
    {
        get => isOffensive ? offensive : defensive;
        set => (isOffensive ? ref offensive : ref defensive) = value;
    }

    public List<HeroState?> remoteHeros
    {
        get => isOffensive ? defensive : offensive;
        set => (isOffensive ? ref defensive : ref offensive) = value;
    }

    /// <summary>Borrowed heroes are not the player's own, so their slots are left empty.</summary>
    public cs_ba battleArray => new() { type = cs_ba_type.offensive, heros = [.. localHeros.Select(h => h?.hero_guid ?? 0)] };

    /// <summary>Where the lent hero stands; 0 without one.</summary>
    public byte npcHeroPos => (byte)Math.Max(localHeros.FindIndex(h => h is { isMineNpcHero: true }), 0);

    /// <summary>The table row of the enemy in that slot, in a battle against the game's own legions.</summary>
    public g_battle_legions? LegionRow(HeroState hero, int box) => mode.Row is { } battle
        ? GameMgr.inst.g_battle_legions_k.Values.FirstOrDefault(l => l.id == battle.hero_legions_id && l.pos == box && l.hero_id == hero.hero_id)
        : null;

    public void enter() => BattleMgr.inst!.InitializeBattleEmBattle(this);

    /// <summary>One side of a setup, for the formation screen. If two legions share a slot, the first is shown.</summary>
    public static List<HeroState?> cs_battle_player_info_to_heroState(cs_battle_player_info info) =>
        [.. Enumerable.Range(0, BattleSetup.Boxes).Select(box => info.legions.Find(l => boxOf(l) == box) is { } legion ? shown(legion) : null)];

    static int boxOf(cs_battle_legion_info legion) => legion.line + legion.line_row * BattleField.LINE_NUM;

    static HeroState shown(cs_battle_legion_info legion)
    {
        var row = GameMgr.inst.g_hero_k[(ushort)legion.template_id];
        return new(row.id, row.name1, row.icon, legion.soldier_info.model, legion.prof, "");
    }
}
