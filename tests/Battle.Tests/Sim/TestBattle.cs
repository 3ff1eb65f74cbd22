/*
 * Builds small battles in memory for tests and runs them. The constructor enters a client scope
 * that lasts until Dispose, so a test must keep the object alive while its battle runs. Off and
 * Def append legions to Setup and return the same object for chaining; Start then creates a
 * BattleField and initializes it from Setup, so both must come first. The field asks Script for
 * its Lua sources, and Frames drives the field forward.
 */
using System.Text;

namespace Banners.Tests;

/// <summary>
/// A battle whose setup and scripts are defined by the test. By default a legion deals 10 per hit and casts nothing. Logged errors are collected in
/// <see cref="Errors"/>.
/// </summary>
sealed class TestBattle : IDisposable
{
    /// <summary>
    /// Damage is dealt only while bl_isAlive holds, but fury is added either way. The medic entry
    /// in Scripts replaces the bl_takeDamage call by its exact text, so rewording that call here
    /// would silently turn medics into attackers.
    /// </summary>
    const string Legion = """
        return function(me)
          bl_setNormalAttackDamageFunc(me, function(a, t)
            if bl_isAlive(t) then bl_takeDamage(a, t, 10, false, 0) end
            bl_normalAttackAddFury(a)
          end)
        end
        """;

    readonly Client client_ = new();
    readonly Client.Scope scope_;

    public readonly StaticTables Tables = new();
    public readonly List<string> Errors = [];

    /// <summary>By name, such as "skill/strike.lua".</summary>
    public readonly Dictionary<string, string> Scripts = new()
    {
        ["legion/legion_melee.lua"] = Legion,
        ["legion/legion_ranged.lua"] = Legion,
        ["legion/legion_medic.lua"] = Legion.Replace("bl_takeDamage(a, t, 10, false, 0)", "bl_takeHeal(a, t, 10, 2, false)"),
    };

    public readonly cs_battle_field_info Setup = new() { duration = 180, isPlayerOff = true };

    public TestBattle()
    {
        scope_ = client_.Enter();
        client_.Log.Written += (text, _, kind) =>
        {
            // Anything that is neither a message nor a warning counts as an error.
            if (kind is not (LogKind.Message or LogKind.Warning)) Errors.Add(text);
        };
        Tables.g_battle_unit_model_k.Add("hero", new() { name = "hero" });
        // A fixed sequence keeps battles repeatable. 37 and 101 share no factor, so the 100 values
        // are distinct and lie within 0 to 100: 0, 37, 74, 10 (111 - 101) and so on.
        for (int i = 0; i < 100; i++) Setup.randoms.Add((byte)(i * 37 % 101));
    }

    public void Dispose() => scope_.Dispose();

    /// <summary>
    /// Ranged and medic professions get an attack distance of 40, the others 2. The model "hero"
    /// must match the one that the constructor adds to Tables.
    /// </summary>
    public static cs_battle_legion_info Hero(E_g_profession prof, int line = 2, int row = 0, int id = 1, int hp = 1000)
    {
        bool isRemote = BattleLegion.IsRanged((byte)prof) || BattleLegion.IsMedic((byte)prof);
        return new cs_battle_legion_info
        {
            template_id = (ushort)id,
            line = (sbyte)line,
            line_row = (sbyte)row,
            prof = (byte)prof,
            fp_atk_interval = Raw(1),
            fp_atk_speed = Raw(1),
            fp_hp_max = Raw(hp),
            fp_currentHeroHP = Raw(hp),
            fp_motion = Raw(10),
            fp_atk_dist = Raw(isRemote ? 40 : 2),
            fp_hero_fury_up_per_atk = Raw(5),
            hero_info = new cs_battle_unit_info { model = "hero", fp_radius = Raw(3), fp_height = Raw(4) },
            soldier_info = new cs_battle_unit_info { model = "soldier", fp_radius = Raw(1), fp_height = Raw(2) },
        };
    }

    /// <summary>
    /// Converts a whole number to the fixed-point form of the fp_ fields, in which FRACTION stands
    /// for 1.
    /// </summary>
    public static long Raw(int value) => value * FP.Number.FRACTION;

    public TestBattle Off(params ReadOnlySpan<cs_battle_legion_info> legions)
    {
        Setup.off_player.legions.AddRange(legions);
        return this;
    }

    public TestBattle Def(params ReadOnlySpan<cs_battle_legion_info> legions)
    {
        Setup.def_player.legions.AddRange(legions);
        return this;
    }

    public BattleField Field(IBattleDisplay? display = null) => new(Tables, Script, display);

    public BattleField Start(IBattleDisplay? display = null)
    {
        var bf = Field(display);
        bf.Initialize(Setup);
        return bf;
    }

    /// <summary>
    /// Looks the name up at each call, so a test can replace a script until the field asks for it.
    /// An unknown name gives null.
    /// </summary>
    public byte[]? Script(string name) => Scripts.TryGetValue(name, out string? text) ? Encoding.UTF8.GetBytes(text) : null;
}

static class TestBattles
{
    /// <summary>Runs that many logic frames, or to the end of the battle.</summary>
    public static BattleField Frames(this BattleField bf, uint count)
    {
        // The end is fixed before the loop and compared with frameId, not with the number of
        // updates. A battle that already has a result is not updated.
        for (uint end = bf.frameId + count; bf.frameId < end && bf.result is null;) bf.update(0.125f);
        return bf;
    }
}
