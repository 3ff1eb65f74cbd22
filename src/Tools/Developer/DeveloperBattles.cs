namespace Banners.Tools;

/// <summary>What the editor and the replay tools share: records as bytes, and battles without a player.</summary>
static class DeveloperBattles
{
    public static byte[] Encode(IRecord record) => record.ToBytes();

    /// <summary>Null if the bytes are not a valid record.</summary>
    public static T? Decode<T>(byte[] bytes) where T : class, IRecord, new() =>
        new T() is var record && record.deserialize(new RecordReader(bytes, 0, bytes.Length)) ? record : null;

    extension(GameMgr game)
    {
        /// <summary>Never completes if a table is damaged; the manager reports that itself.</summary>
        public Wait loadTables()
        {
            bool isLoaded = false;
            game.initGame(() => isLoaded = true);
            return Wait.For(() => isLoaded);
        }

        /// <summary>A setup that can't be built leads back to the scene, whose log says why.</summary>
        public void initBattleEd(BattleED editor) => game.initGame(() =>
        {
            if (BattleED.TryBuild(editor.describeBattle) is { } battle) game.launch(battle);
            else game.enterHomeTown();
        });

        public void playSetup(cs_battle_field_info setup) => game.launch(Describe(setup));

        public void playReplay(cs_battle_replay_info replay) =>
            game.launch(new() { type = E_g_battle_type.replay, cs_battle_replay_info = replay, map = replay.bf_info.map });

        void launch(EmbattleInfo battle)
        {
            if (game.Missing(battle) is { } missing)
            {
                Log.Error($"There is no {missing}.");
                game.enterHomeTown();
                return;
            }
            battle.resultCB = result =>
            {
                Log.Warning(Summary(result));
                // The result screen exits a fought battle itself, but leaves that to the caller for a replay.
                if (battle.type is E_g_battle_type.replay) game.enterHomeTown();
            };
            game.initBattle(battle);
        }

        /// <summary>What a setup from another version names and this one no longer has; null if it can be played.</summary>
        string? Missing(EmbattleInfo battle)
        {
            if (!BattleMaps.All.Contains(battle.map)) return $"map '{battle.map}'";
            var setup = battle.cs_battle_field_info ?? battle.cs_battle_replay_info?.bf_info ?? battle.cs_battle_pvp_info!.bf_info;
            foreach (var legion in (List<cs_battle_legion_info>)[.. setup.off_player.legions, .. setup.def_player.legions, .. setup.script_legions])
            {
                // An id of 0 keeps a reinforcement's place.
                if (legion.template_id == 0) continue;
                if (!game.g_hero_k.ContainsKey(legion.template_id)) return $"hero {legion.template_id}";
                if (!game.g_battle_unit_model_k.ContainsKey(legion.hero_info.model)) return $"model '{legion.hero_info.model}' of hero {legion.template_id}";
            }
            return null;
        }
    }

    public static EmbattleInfo Describe(cs_battle_field_info setup) => new() { type = E_g_battle_type.battleED, cs_battle_field_info = setup, map = setup.map };

    /// <summary>Only some kinds of data collection record what is left of the legions.</summary>
    public static string Summary(cs_battle_result result)
    {
        string summary = $"Battle over: {result.type}, {result.star} stars, {result.frame_count} frames";
        if (result.remainInfo_off.Count + result.remainInfo_def.Count == 0) return summary;
        return $"{summary}, HP left {(int)BattleED.getResidueHP(result.remainInfo_off)} : {(int)BattleED.getResidueHP(result.remainInfo_def)}";
    }
}
