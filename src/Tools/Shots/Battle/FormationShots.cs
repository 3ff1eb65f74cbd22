using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The formation screen before a battle of the story.</summary>
class FormationShot : IShot
{
    static readonly ushort[] heroes_ = [12002, 13052, 12003, 12005, 13045, 14002];

    public virtual string Name => "formation";

    public void Build(SceneObject root, bool isEnglish)
    {
        var world = root.World;
        var game = SampleGame.Begin(world, isEnglish, Edit);
        UIWindowMgr.showScene("UIS_Battle");
        world.Scenes.Load("hills", isAdded: true);
        world.Scenes.Load("battle", isAdded: true);
        new BattlePreference("~StartAnimKey").set(ushort.MaxValue);
        var story = game.playerState.storyBattleStates[GameMgr.combineIndex(1, 5)];
        new EmbattleInfo { sbs = story, map = "hills", remoteTipsInfo = UITools.embattleTips(story.battleInfo.hero_legions_id) }.enter();
    }

    static void Edit(cs_player_state player)
    {
        player.heros = [.. heroes_.Select((id, i) => new cs_hero { guid = (ulong)i + 1, id = id, level = 20 })];
        player.bas = [new() { type = cs_ba_type.offensive, heros = [0, 2, 5, 3, 0, 0, 6, 4, 0, 0, 0, 0, 1, 0, 0] }];
        player.guide.current_index = new() { guide_stage = 3, index = 2 };
    }

    public virtual bool Step(World world, int frame) => frame < 60;
}

/// <summary>An enemy's tooltip, while one of the player's heroes is being moved.</summary>
sealed class FormationTipsShot : FormationShot
{
    public override string Name => "formation-tips";

    public override bool Step(World world, int frame)
    {
        var screen = Battle_Embattle.inst!;
        if (frame == 60) world.Input.Down(Place(1));
        if (frame == 62) world.Input.Move(Place(10));
        if (frame == 66) screen.m_Tips.init(screen.info.remoteTipsInfo.OfType<SkillTipsInfo>().MaxBy(t => t.passivity.Count + (t.active is null ? 0 : 1))!);
        return frame < 70;
    }

    static Vector2 Place(int box)
    {
        var at = Battle_Embattle.inst!.camera_.WorldToScreen(Battle_Embattle.inst.getBoxInfo(true, box)!.Object.Position);
        return new(at.X, at.Y);
    }
}

sealed class LegionDescriptionShot : GameShot
{
    public override string Name => "UI_LegionDescription";

    public override void Open() => UIWindowMgr.open("UI_LegionDescription");
}
