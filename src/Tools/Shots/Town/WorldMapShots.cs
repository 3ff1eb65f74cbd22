using Banners.Engine;

namespace Banners.Tools;

/// <summary>The world map of a player in the second chapter.</summary>
class WorldMapShot : IShot
{
    public virtual string Name => "world-map";

    protected virtual byte Stage => 2;

    public void Build(SceneObject root, bool isEnglish)
    {
        SampleGame.Begin(root.World, isEnglish, Edit);
        HintMgr.CreateInstance();
        root.World.Scenes.Load("world_map", isAdded: true);
        UIWindowMgr.showScene("UIS_WorldMap");
    }

    void Edit(cs_player_state player)
    {
        player.money = 864_000;
        player.diamond = 2_480;
        player.diamond_real = 60;
        player.pve_energy = new() { audit_val = 96, max_val = 120 };
        player.guide.current_index = new() { guide_stage = Stage, index = 4 };
        player.story_battls = StorySample.Battles();
    }

    public bool Step(World world, int frame) => frame < 60;
}

/// <summary>The same at the beginning, when most of the land lies under clouds.</summary>
sealed class NewWorldMapShot : WorldMapShot
{
    public override string Name => "world-map-new";
    protected override byte Stage => 1;
}

/// <summary>A player who has won the first chapter and stands in the second.</summary>
static class StorySample
{
    public static List<cs_story_battle> Battles() =>
    [
        Won(1, 1, 3), Won(1, 2, 3), Won(1, 3, 2), Won(1, 4, 3), Won(1, 5, 3), Won(2, 1, 3), Won(2, 2, 2),
    ];

    static cs_story_battle Won(byte stage, byte index, byte stars) => new() { battle_index = new() { stage_id = stage, index = index }, star = stars };
}
