namespace Banners.Tools;

/// <summary>A battle with a custom setup for a screenshot. The server doesn't know of it, so it must not be fought to its end.</summary>
static class StagedBattle
{
    const ushort DefaultBattle = 10014;

    /// <summary>The player's line-up against a battle's enemies.</summary>
    public static cs_battle_field_info Setup(Playtest game, ushort battle = DefaultBattle)
    {
        var row = GameMgr.inst.g_battle_k[battle];
        var setup = BattleSetup.Make(row, (E_g_battle_type)row.type, new Random(2));
        setup.off_player = BattleSetup.PlayerSide(game.Model, game.Model.BAOffensive!);
        setup.isPlayerOff = true;
        return setup;
    }

    /// <summary>Ends when the formation screen begins its intro.</summary>
    public static void Enter(Playtest game, cs_battle_field_info setup)
    {
        uint enemyPower = (uint)setup.def_player.legions.Sum(legion => legion.power);
        GameMgr.inst.initBattle(new EmbattleInfo { cs_battle_field_info = setup, map = setup.map, remotePower = enemyPower });
        game.Find<Battle_Embattle>();
        game.Settle();
    }

    /// <summary>Ends in the battle's first frame.</summary>
    public static BattleField Start(Playtest game, cs_battle_field_info? setup = null)
    {
        setup ??= Setup(game);
        Enter(game, setup);
        RivalBattles.SkipIntro(game);
        var manager = BattleMgr.inst!;
        // A lesson ends with the click that starts the battle.
        manager.battleGuideMgr.hide();
        manager.battle_EmBattle.DestoryObjects();
        manager.InitializeRunTimeBattle(setup, null);
        game.Step();
        return manager.bf;
    }
}
