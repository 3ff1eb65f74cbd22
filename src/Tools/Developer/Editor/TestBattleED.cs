using System.Globalization;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The battle editor's form: nine slots a side, which become the first nine slots of its line-ups.</summary>
public sealed class TestBattleED : Component
{
    const int Slots = 9;

    public BattleED edInst = null!;
    public SceneObject mineEDHeroContainer = null!, enemyEDHeroContainer = null!;
    public TestBattleEDHero edHero = null!;
    public Text textureSize = null!;

    readonly TestBattleEDHero[] _mineEDHeros = new TestBattleEDHero[Slots], _enemyEDHeros = new TestBattleEDHero[Slots];
    [Template] ushort[] _mineDefaultHeros = [11001, 11002, 11003, 11007, 11008, 11013, 11014, 11036, 11070];
    [Template] ushort[] _enemyDefaultHeros = [12001, 12002, 12003, 12013, 12041, 12056, 13001, 13002, 13004];
    int _mineEDHeroCount = Slots, _enemyEDHeroCount = Slots;
    ulong _textureSize;

    public static TestBattleED? testEDInst => Client.Current.Find<TestBattleED>().Live();

    /// <summary>Nine hero ids with spaces between them, by which a scene replaces the default heroes: a template only appends to an array.</summary>
    public string mineDefaults { get => string.Join(' ', _mineDefaultHeros); set => _mineDefaultHeros = Ids(value); }
    public string enemyDefaults { get => string.Join(' ', _enemyDefaultHeros); set => _enemyDefaultHeros = Ids(value); }

    /// <summary>The line-ups before the editor has shuffled or replaced them; the form shows it again afterwards.</summary>
    sealed record LastLineUps(List<BattleEDHero> Mine, List<BattleEDHero> Enemy);

    static ushort[] Ids(string text) => [.. text.Split(' ').Select(id => ushort.Parse(id, CultureInfo.InvariantCulture))];

    protected override void Created() => Client.Current.Set(this);

    protected override void Started()
    {
        if (Client.Current.Find<LastLineUps>() is { } last) (edInst.mine, edInst.enemy) = last;
        MakeSlots(_mineEDHeros, mineEDHeroContainer, edInst.mine);
        MakeSlots(_enemyEDHeros, enemyEDHeroContainer, edInst.enemy);
    }

    void MakeSlots(TestBattleEDHero[] slots, SceneObject container, List<BattleEDHero> lineUp)
    {
        while (lineUp.Count < Slots) lineUp.Add(new());
        for (int i = 0; i < Slots; i++)
        {
            var slot = slots[i] = edHero.Copy(container, isActive: true);
            slot.Object.Name = $"Slot{i + 1}";
            slot.SetId((ushort)lineUp[i].id);
            slot.SetLevel(lineUp[i].level);
            slot.SetStage(lineUp[i].stage);
        }
    }

    public TestBattleEDHero[] GetEDHeros(bool isMine) => isMine ? _mineEDHeros : _enemyEDHeros;

    TestBattleEDHero[] Used(bool isMine) => GetEDHeros(isMine)[..(isMine ? _mineEDHeroCount : _enemyEDHeroCount)];

    public void SetId(bool isMine, ushort id) => Array.ForEach(Used(isMine), slot => slot.SetId(id));
    public void SetLevel(bool isMine, byte level) => Array.ForEach(Used(isMine), slot => slot.SetLevel(level));
    public void SetStage(bool isMine, byte stage) => Array.ForEach(Used(isMine), slot => slot.SetStage(stage));

    public void SetDefault(bool isMine)
    {
        foreach (var (slot, id) in Used(isMine).Zip(isMine ? _mineDefaultHeros : _enemyDefaultHeros)) slot.SetId(id);
    }

    public void SetNum(bool isMine, int num)
    {
        num = Math.Clamp(num, 0, Slots);
        (isMine ? ref _mineEDHeroCount : ref _enemyEDHeroCount) = num;
        foreach (var slot in GetEDHeros(isMine)[num..]) slot.SetId(0);
    }

    /// <summary>The form stays open while a slot's input is not a number.</summary>
    public void ReadyOK() => NumberInput.Try(() =>
    {
        Write(_mineEDHeros, edInst.mine);
        Write(_enemyEDHeros, edInst.enemy);
        Client.Current.Set(new LastLineUps([.. edInst.mine], [.. edInst.enemy]));
        Object.IsActive = false;
        edInst.Object.IsActive = true;
    });

    static void Write(TestBattleEDHero[] slots, List<BattleEDHero> lineUp)
    {
        foreach (var (slot, hero) in slots.Zip(lineUp))
        {
            hero.id = slot.GetId();
            hero.level = slot.GetLevel();
            hero.stage = slot.GetStage();
        }
    }

    /// <summary>Adds a texture of that many pixels to the shown total.</summary>
    public void AddSize(int x, int y)
    {
        _textureSize += (ulong)(4f * x * y / 1024 / 1024);
        textureSize.Value = $"{_textureSize} MB";
    }
}
