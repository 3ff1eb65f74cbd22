/*
 * Checks the asset store's general rules with a fake kind of asset that counts its loads: caching,
 * placeholders, refused paths, background loading and unloading. TestAssetKind is registered in
 * the constructor, and its answer depends on how the path begins. The tests compare its counter
 * and the world's log with what they asked for.
 */
using System.Runtime.CompilerServices;

namespace Banners.Engine.Tests;

public class AssetTests : TestWorld
{
    sealed record TestAsset(string Name) : IAsset;

    sealed class TestAssetKind : AssetKind<TestAsset>
    {
        public int Loads;

        public override TestAsset? Load(string path)
        {
            // Counted before the outcome is known, so failed loads count as well.
            Loads++;
            // "broken" throws, "no" gives null as for a missing asset, and other paths succeed.
            return path.StartsWith("broken") ? throw new InvalidDataException("bad header") : path.StartsWith("no") ? null : new(path);
        }

        public override TestAsset Placeholder(string path) => new("?");
        public override IEnumerable<string> List(string folder) => [folder + "/a", folder + "/b"];
    }

    readonly TestAssetKind kind_ = new();

    public AssetTests() => World.Assets.Register(kind_);

    [Fact]
    public void An_asset_is_loaded_once_and_a_missing_one_is_reported_once_and_gets_a_placeholder()
    {
        Assert.Same(World.Assets.Get<TestAsset>("a"), World.Assets.Get<TestAsset>("a"));
        Assert.Equal(["?", "?", "?"], new[] { "no", "no", "broken" }.Select(p => World.Assets.Get<TestAsset>(p).Name));
        Assert.Null(World.Assets.Find<TestAsset>("no"));
        // One load each for "a", "no" and "broken". Failures are remembered too, so the second Get
        // and the Find of "no" load nothing.
        Assert.Equal(3, kind_.Loads);
        Assert.Equal(
            ["Error: TestAsset 'no' is missing.", "Error: TestAsset 'broken' can't be read: bad header", "Error: TestAsset 'broken' is missing."], Logged);
        Assert.Equal(["f/a", "f/b"], World.Assets.All<TestAsset>("f").Select(t => t.Name));
    }

    [Theory]
    [InlineData("../x"), InlineData("/etc/passwd"), InlineData("a/../../x"), InlineData("c:x"),
        InlineData("a\\b"), InlineData(""), InlineData("a//b"), InlineData("a\0")]
    public void Paths_outside_the_asset_folders_are_never_loaded(string path)
    {
        Assert.Null(World.Assets.Find<TestAsset>(path));
        // The path must be refused before the kind sees it, so not even an attempt is counted.
        Assert.Equal(0, kind_.Loads);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Background_loading_calls_back_once_and_immediately_if_cached(bool isAside)
    {
        World.Assets.LoadsInBackground = isAside;
        var answers = new List<string?>();
        var load = World.Assets.LoadAsync<TestAsset>("a");
        load.Then(t => answers.Add(t?.Name));
        // Even without background loading, the callback must not run inside Then for an asset that
        // is not loaded yet.
        Assert.Empty(answers);
        SpinWait.SpinUntil(() => { Step(); return load.IsDone; }, 5000);
        // The asset is cached now, so the callback must run without another step.
        World.Assets.LoadAsync<TestAsset>("a").Then(t => answers.Add(t?.Name));
        Assert.Equal(["a", "a"], answers);
        Assert.Equal(1, kind_.Loads);
    }

    [Fact]
    public void Only_unused_assets_are_unloaded()
    {
        // The assertion after the collection still uses this reference, which keeps "a" alive.
        var used = World.Assets.Get<TestAsset>("a");
        Use("b");
        World.Assets.UnloadUnused();
        GC.Collect();
        Assert.Same(used, World.Assets.Get<TestAsset>("a"));
        Use("b");
        // "a" was loaded once and "b" twice, before and after it was unloaded.
        Assert.Equal(3, kind_.Loads);

        // Without inlining, the reference to "b" ends with the call. Otherwise it could linger in
        // the caller's frame and keep the asset alive through the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void Use(string path) => World.Assets.Get<TestAsset>(path);
    }
}
