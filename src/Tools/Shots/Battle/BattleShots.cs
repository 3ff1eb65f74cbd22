using Banners.Engine;

namespace Banners.Tools;

/// <summary>A battle of the story with all that its player sees, at a moment of its course.</summary>
abstract class BattleShot(string name, int frames, byte level = 24) : IShot
{
    static readonly ushort[] heroes_ = [12002, 13052, 12003, 12005, 13045, 14002, 15001, 15003];

    protected BattleField battle { get; private set; } = null!;

    public string Name => name;

    public void Build(SceneObject root, bool isEnglish)
    {
        var world = root.World;
        var game = SampleGame.Begin(world, isEnglish, Edit);
        UIWindowMgr.showScene("UIS_Battle");
        world.Assets.Register(new MassiveRender.EffectKind(world.Assets));
        BattleGround.build("plain");
        var row = Choose(game);
        var info = BattleSetup.Make(row, (E_g_battle_type)row.type, new Random(2));
        info.off_player = BattleSetup.PlayerSide(game.playerState, game.playerState.BAS[cs_ba_type.offensive]!);
        info.isPlayerOff = true;
        Edit(info);
        battle = new BattleField(game, CompiledContent.Scripts(), new BattleDisplay());
        Begin(info);
        world.On(Phase.Update, battle.update);
    }

    void Edit(cs_player_state player)
    {
        player.heros = [.. heroes_.Select((id, i) => new cs_hero { guid = (ulong)i + 1, id = id, level = level })];
        player.bas = [new() { type = cs_ba_type.offensive, heros = [1, 2, 3, 4, 5, 6, 0, 7, 0, 8, 0, 0, 0, 0, 0] }];
        player.player_exp = 500;
        player.guide.current_index = new() { guide_stage = 3, index = 1 };
    }

    protected virtual g_battle Choose(StaticTables tables) => tables.g_battle_k[10014];
    protected virtual void Edit(cs_battle_field_info setup) { }
    protected virtual void Begin(cs_battle_field_info setup) => battle.Initialize(setup);
    protected virtual void Act(int frame) { }

    protected virtual bool IsOver(int frame) => false;

    public bool Step(World world, int frame)
    {
        Act(frame);
        return frame < frames && !IsOver(frame);
    }
}

sealed class OpeningShot() : BattleShot("battle-opening", 28);

sealed class MarchingShot() : BattleShot("battle-march", 130)
{
    protected override void Act(int frame)
    {
        if (frame != 100) return;
        var own = battle.offensive.legions;
        var enemies = battle.defensive.legions;
        battle.display.hud.createLine(enemies[0].pos2D, own[0]);
        battle.display.hud.createTurnLine(enemies[^1].pos2D, own[1]);
        battle.display.hud.createLine(own[2].pos2D, enemies[1]);
    }
}

sealed class FightingShot() : BattleShot("battle-fight", 620);

sealed class PreviewShot() : BattleShot("battle-preview", 1200)
{
    int? chosenAt_;

    /// <summary>An area skill, half a second after it was selected.</summary>
    protected override void Act(int frame)
    {
        if (frame == chosenAt_ + 18) battle.panel_bottom!.legionSkill.cells.First(c => c != null && c.isSelect).DescShowTips();
        if (chosenAt_ is not null || battle.panel_bottom!.legionSkill.cells.FirstOrDefault(c =>
            c != null && c.isCanCast && c.bl.activeSkill!.targetType is 7 or 15 or 29) is not { } ready) return;
        ready.select();
        chosenAt_ = frame;
    }

    protected override bool IsOver(int frame) => frame > chosenAt_ + 20;
}

/// <summary>A skill's announcement and cutscene.</summary>
sealed class CastingShot() : BattleShot("battle-skill", 1200)
{
    int? castAt_;

    protected override void Act(int frame)
    {
        if (castAt_ is not null || battle.panel_bottom!.legionSkill.cells.FirstOrDefault(c => c != null && c.isCanCast) is not { } ready) return;
        ready.bl.player.uiTryCastLegionActiveSkill(ready.bl);
        castAt_ = frame;
    }

    protected override bool IsOver(int frame) => frame > castAt_ + 22;
}

/// <summary>The opening battle that a new player watches.</summary>
sealed class FirstShot() : BattleShot("battle-first", 400)
{
    protected override g_battle Choose(StaticTables tables) => tables.g_battle_k[9100];
    protected override void Edit(cs_battle_field_info setup)
    {
        setup.off_player = BattleSetup.NpcSide(9101, Localization.findLocText("ui_firstBattle_lords"), "shu");
        setup.def_player.name = Localization.findLocText(setup.def_player.name);
    }
    protected override void Begin(cs_battle_field_info setup) => battle.Initialize(HeadlessBattle.replayOf(setup, new()));
}

/// <summary>A battle for a score, with its chests along the bar.</summary>
sealed class TrialShot() : BattleShot("battle-trial", 500)
{
    protected override g_battle Choose(StaticTables tables) => tables.g_battle_k.Values.First(b => (E_g_battle_type)b.type is E_g_battle_type.trial_money);
}

sealed class LastSecondsShot() : BattleShot("battle-last-seconds", 420)
{
    protected override void Edit(cs_battle_field_info setup) => setup.duration = 17;
}

sealed class BuffDescriptionShot : GameShot
{
    public override string Name => "UI_BuffDescription";

    public override void Open() => UIWindowMgr.open("UI_BuffDescription");
}
