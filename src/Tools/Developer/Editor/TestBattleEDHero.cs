using System.Globalization;
using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>One slot of the editor's form.</summary>
public sealed class TestBattleEDHero : Component
{
    public InputField heroId = null!, heroLevel = null!, heroStage = null!;

    /// <summary>An empty input is an empty slot.</summary>
    public ushort GetId() => heroId.Value == "" ? (ushort)0 : heroId.Number<ushort>();
    public byte GetLevel() => heroLevel.Number<byte>();
    public byte GetStage() => heroStage.Number<byte>();

    public void SetId(ushort id) => heroId.Value = $"{id}";
    public void SetLevel(byte level) => heroLevel.Value = $"{level}";
    public void SetStage(byte stage) => heroStage.Value = $"{stage}";

    public BattleEDHero? GetEDHero() => heroId.Value == "" ? null : new()
    {
        id = GetId(), level = GetLevel(), stage = GetStage(), soldier_column = 6, soldier_num = 24, use_sprite = true, move_speed = 1,
    };
}

/// <summary>The buttons that change all used slots of one side at once.</summary>
public sealed class TestBattleEDOptions : Component
{
    public TestBattleED testBattleED = null!;
    public InputField paramsInput = null!;
    public bool isMine;

    public void SetId() => NumberInput.Try(() => testBattleED.SetId(isMine, paramsInput.Number<ushort>()));
    public void SetLv() => NumberInput.Try(() => testBattleED.SetLevel(isMine, paramsInput.Number<byte>()));
    public void SetStage() => NumberInput.Try(() => testBattleED.SetStage(isMine, paramsInput.Number<byte>()));
    public void SetNum() => NumberInput.Try(() => testBattleED.SetNum(isMine, paramsInput.Number<int>()));
    public void SetDefault() => testBattleED.SetDefault(isMine);
}

static class NumberInput
{
    /// <exception cref="FormatException">The input holds no number of that range.</exception>
    public static T Number<T>(this InputField input) where T : struct, IBinaryInteger<T>, IMinMaxValue<T> =>
        T.TryParse(input.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"{input.Name}: '{input.Value}' is not a number from 0 to {T.MaxValue}.");

    /// <summary>An input that holds no number ends the action, with a line in the log.</summary>
    public static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (FormatException e)
        {
            Log.Error(e.Message);
        }
    }
}
