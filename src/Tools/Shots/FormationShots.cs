/*
 * Pictures the formation screen of a story battle and the legion description. FormationShot builds
 * its world by hand: it begins a sample game with the player from Edit, loads the scenes and then
 * enters the battle's line-up. LegionDescriptionShot leaves all that to GameShot and only opens
 * its window.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The formation screen before a battle of the story.</summary>
sealed class FormationShot : IShot
{
    static readonly ushort[] heroes_ = [12002, 13052, 12003, 12005, 13045, 14002];

    public string Name => "formation";

    public void Build(SceneObject root, bool isEnglish)
    {
        var world = root.World;
        var game = SampleGame.Begin(world, isEnglish, Edit);
        UIWindowMgr.showScene("UIS_Battle");
        world.Scenes.Load("hills", isAdded: true);
        world.Scenes.Load("battle", isAdded: true);
        var story = game.playerState.storyBattleStates[GameMgr.combineIndex(1, 5)];
        new EmbattleInfo { sbs = story, map = "hills", remoteTipsInfo = UITools.embattleTips(story.battleInfo.hero_legions_id) }.enter();
    }

    static void Edit(cs_player_state player)
    {
        player.heros = [.. heroes_.Select((id, i) => new cs_hero { guid = (ulong)i + 1, id = id, level = 20 })];
        // The boxes hold guids, which are places in heroes_ plus one, and 0 leaves a box empty.
        // Guid 1 in box 12 is hero 12002, and guid 5 in box 2 is 13045.
        player.bas = [new() { type = cs_ba_type.offensive, heros = [0, 2, 5, 3, 0, 0, 6, 4, 0, 0, 0, 0, 1, 0, 0] }];
        player.guide.current_index = new() { guide_stage = 3, index = 2 };
    }

    public bool Step(World world, int frame) => frame < 60;
}

sealed class LegionDescriptionShot : GameShot
{
    public override string Name => "UI_LegionDescription";

    public override void Open() => UIWindowMgr.open("UI_LegionDescription");
}
