/*
 * Checks general helpers: an ordered map, sorting, stored settings, confirmation dialogs and the
 * window for automatic choices. The tests run inside a TestGame, whose recorded log lines and
 * dialogs they inspect, except for the sorting test, which needs none. The settings test opens
 * several games in turn over one preference store to show that values outlive a game.
 */
namespace Banners;

public sealed class ToolTests
{
    [Fact]
    public void A_map_keeps_its_order_and_its_keys_in_step()
    {
        using var game = new TestGame();
        CollectionLAK<byte, string> map = new() { };
        // Values run against the keys (1 is v3, 3 is v1), so that sorting by value reverses the
        // order and a mix-up of position and key would show.
        foreach (byte key in (byte[])[1, 2, 3]) map.Add(key, $"v{4 - key}");
        Assert.True(map.Remove((byte)2));
        Assert.False(map.Remove((byte)2));
        Assert.Throws<ArgumentException>(() => map.Add(1, "again"));
        Assert.Equal(["v3", "v1"], map.Values);
        map.SortValues(string.CompareOrdinal);
        // An int index selects by position and gives the pair; a byte index selects by key and
        // gives the value.
        Assert.Equal(("v1", "v3", "v1"), (map[0].Value, map[1].Value, map[(byte)3]));
        Assert.Null(map[(byte)7]);
        // Unlike the indexer this lookup logs nothing, which is why exactly one error line is
        // expected below.
        Assert.Null(map.GetValueOrDefault(7));
        Assert.Equal(["Error: key 7 not found"], game.Lines);
        // Pairs with different keys but the same value are equal; a different key type makes them
        // unequal.
        Assert.Equal<object>(new KVP<byte, string>(1, "same"), new KVP<byte, string>(2, "same"));
        Assert.NotEqual<object>(new KVP<byte, string>(1, "same"), new KVP<uint, string>(1, "same"));

        map[(byte)9] = "only found by its key";
        Assert.True(map.Remove((byte)9));
        Assert.Equal(["v1", "v3"], map.Values);
    }

    [Fact]
    public void Sorting_is_stable_and_accepts_missing_entries()
    {
        // Things 1 and 2 and those from the range share rarity 5; 3 is highest and 4 lowest. The
        // list is long because an unstable sort can leave a short one in order by chance.
        Thing?[] things =
        [
            null, new(1, 5), new(2, 5), null, new(3, 9), null, new(4, 1), .. Enumerable.Range(5, 40).Select(i => i % 3 == 0 ? null : new Thing(i, 5)),
        ];
        List<Thing?> list = [.. things];
        SortUtil.Sort(list, SortOrder.Descending, CommonInfoType.rarity);
        Assert.Equal(things.Count(t => t is null), list.TakeWhile(t => t is null).Count());
        var rest = list.OfType<Thing>().ToList();
        Assert.Equal((3, 4), (rest[0].Id, rest[^1].Id));
        // Between the first and last all rarities are equal, so ascending ids prove that ties kept
        // their input order.
        Assert.Equal(rest[1..^1].Select(t => t.Id).Order(), rest[1..^1].Select(t => t.Id));
        Assert.Equal(0, SortUtil.SortComparison(null, null, SortOrder.Ascending));
    }

    sealed record Thing(int Id, int Rarity) : IComItemInfo
    {
        public object? GetCommonInfo(CommonInfoType type) => Rarity;
    }

    [Fact]
    public void Settings_persist()
    {
        var store = new MemoryPreferences();
        Run(() =>
        {
            // The same key read as two types gives separate settings: the byte defaults to 2, the
            // bool to false.
            Assert.Equal(2, SettingUtil.Get<byte>(SettingUtil.ChatAutoPlayVoiceChannel));
            Assert.False(SettingUtil.Get<bool>(SettingUtil.ChatAutoPlayVoiceChannel));
            Assert.False(SettingUtil.Get<bool>(SettingUtil.System_Music));
            Assert.True(SettingUtil.Get<bool>("HeroTrain_AutoChoice_white"));
            SettingUtil.Set("HeroTrain_AutoChoice_white", false);
        });
        Run(() => Assert.False(SettingUtil.Get<bool>("HeroTrain_AutoChoice_white")));
        Assert.Equal("False", store.Get("HeroTrain_AutoChoice_white_Boolean"));
        // The stored key is the setting name, an underscore and the type name. A value that cannot
        // be parsed reads as 0.
        store.Set("broken_Byte", "x");
        Run(() => Assert.Equal(0, SettingUtil.Get<byte>("broken")));

        // Gives the action a new game but the same store, which must be in place before the action
        // reads or writes settings.
        void Run(Action inside)
        {
            using var game = new TestGame();
            Client.Current.Set<IPreferences>(store);
            inside();
        }
    }

    [Fact]
    public void Valuable_items_are_consumed_only_after_every_confirmation()
    {
        using var game = new TestGame();
        int done = 0;
        // Adds 1 to done when the action is carried out: at once without a warning, otherwise
        // after the dialogs are accepted.
        void Ask(bool gold, bool educated) =>
            HeroUtil.DestroyWarning<int>(n => done += n, DlgTypeWithIgnore.hero_train_precious,
                DlgTypeWithIgnore.hero_train_educated, gold, false, educated, 1);
        Ask(false, false);
        Assert.Empty(game.Ui.Shown);
        Ask(true, true);
        Assert.Equal(2, done);
        game.Ui.Answer = false;
        Ask(false, true);
        Assert.Equal(2, done);
        Assert.Equal(["ui_warning_hero_train_precious_gold", "ui_warning_hero_train_educated", "ui_warning_hero_train_educated"], game.Ui.Shown);
    }

    [Fact]
    public void The_choice_window_offers_rarities_and_special_cards()
    {
        using var game = new TestGame();
        HeroUtil.OpenAutoChoiceOption(SettingUtil.HeroRecycle_AutoChocie, true);
        var data = Assert.IsType<UI_PickBox_Data>(game.Ui.Param);
        // Cuts off the setting name, leaving the rarity suffix of the key.
        Assert.Equal(["white", "green", "blue", "purple", "gold"], data.PickDatas.Select(p => p.Key[SettingUtil.HeroRecycle_AutoChocie.Length..]));
        Assert.Equal(["HeroRecycle_AutoChocie_Educated", "HeroRecycle_AutoChocie_SpecialCard"], data.SpecialDatas.Select(p => p!.Key));
    }
}
