using Banners.Engine;

namespace Banners.Tools;

/// <summary>A battle with the given number of legions a side, at one moment from its formation screen on.</summary>
abstract class ArmySizeShot(int legions, string moment) : IShot
{
    protected const string Intro = "intro", Formation = "formation", Start = "start", Melee = "melee";

    static readonly ushort[] own_ = [13052, 12003, 15001, 12002, 12005, 13009, 14005, 13002, 15003];
    static readonly ushort[] enemies_ = [50001, 50002, 50003, 50004, 50007, 51002, 51004, 50008, 51001];
    static readonly byte[] boxes_ = [2, 3, 1, 7, 0, 8, 11, 4, 12];

    readonly IGraphicsDevice nothing_ = new NoGraphicsDevice();
    IGraphicsDevice? device_;
    int? readyAt_;

    public string Name => $"battle-{legions}v{legions}-{moment}";

    public void Build(SceneObject root, bool isEnglish)
    {
        var world = root.World;
        SampleGame.Begin(world, isEnglish, Edit);
        UIWindowMgr.showScene("UIS_Battle");
        world.Scenes.Load("hills", isAdded: true);
        world.Scenes.Load("battle", isAdded: true);
        var setup = BattleSetup.Make(E_g_battle_type.story_battle, new Random(1));
        setup.off_player = BattleSetup.PlayerSide(GameMgr.inst.playerState, GameMgr.inst.playerState.BAOffensive!);
        setup.def_player = BattleSetup.Side("hero_name_50015", "qun");
        setup.def_player.legions =
            [.. Enumerable.Range(0, legions).Select(i => new NpcHero(new() { hero_id = enemies_[i], pos = boxes_[i], quality_id = 120 }).csBattleLegionInfo)];
        new EmbattleInfo { cs_battle_field_info = setup, remotePower = (uint)setup.def_player.legions.Sum(l => l.power) }.enter();
        if (moment != Intro) Battle_Embattle.inst!.emBattleAnim.Skip();
    }

    void Edit(cs_player_state player)
    {
        var lineUp = new ulong[BattleSetup.Boxes];
        for (int i = 0; i < legions; i++) lineUp[boxes_[i]] = (ulong)i + 1;
        player.player_info.level = 60;
        player.heros = [.. own_.Select((id, i) => new cs_hero { guid = (ulong)i + 1, id = id, level = 20 })];
        player.bas = [new() { type = cs_ba_type.offensive, heros = [.. lineUp] }];
        player.guide.current_index = new() { guide_stage = (byte)(legions < 3 ? 1 : 3), index = 2 };
    }

    public bool Step(World world, int frame)
    {
        var manager = BattleMgr.inst!;
        if (frame == 60 && moment is Start or Melee)
        {
            manager.battle_EmBattle.DestoryObjects();
            manager.InitializeRunTimeBattle(manager.info.cs_battle_field_info!, null);
        }
        bool isReady = moment switch
        {
            Start => manager.bf.frameId >= 14,
            Melee => manager.bf.frameId >= 90 && !manager.bf.isPause,
            _ => frame >= 45,
        };
        if (isReady) readyAt_ ??= frame;
        // Only the last frames are worth drawing.
        device_ ??= world.Device;
        world.Device = readyAt_ is null ? nothing_ : device_;
        return readyAt_ is null || frame < readyAt_ + 3;
    }
}

sealed class FiveIntroShot() : ArmySizeShot(5, Intro);
sealed class TwoFormationShot() : ArmySizeShot(2, Formation);
sealed class TwoStartShot() : ArmySizeShot(2, Start);
sealed class TwoMeleeShot() : ArmySizeShot(2, Melee);
sealed class FiveStartShot() : ArmySizeShot(5, Start);
sealed class FiveMeleeShot() : ArmySizeShot(5, Melee);
sealed class NineFormationShot() : ArmySizeShot(9, Formation);
sealed class NineStartShot() : ArmySizeShot(9, Start);
sealed class NineMeleeShot() : ArmySizeShot(9, Melee);
