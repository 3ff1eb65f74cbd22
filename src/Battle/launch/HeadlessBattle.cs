namespace Banners;

/// <summary>Runs a battle headless to its end at full speed: for server verification, tests and tools.</summary>
public static class HeadlessBattle
{
    /// <summary>The result counts its frames in 16 bits; a battle that has not ended by then never will.</summary>
    const uint MaxFrames = ushort.MaxValue;

    /// <summary>Replays the battle from its setup and orders. Null if it does not end.</summary>
    public static cs_battle_result? replay(StaticTables tables, FPLua.ScriptSource scripts, cs_battle_replay_info info, BattleTrace? trace = null)
    {
        var bf = new BattleField(tables, scripts);
        bf.Initialize(copyOf(info));
        return run(bf, trace);
    }

    /// <summary>Steps an initialized battle until there is a result. Null if it does not end.</summary>
    public static cs_battle_result? run(BattleField bf, BattleTrace? trace = null, Action? afterFrame = null)
    {
        while (bf.result is null && bf.frameId < MaxFrames)
        {
            uint before = bf.frameId_lastExecuted;
            bf.update((float)bf.deltaTime);
            if (bf.frameId_lastExecuted == before) continue;
            trace?.add(bf);
            afterFrame?.Invoke();
        }
        return bf.result;
    }

    /// <summary>Steps an initialized battle for at most that many frames. True if it has ended, or never will.</summary>
    public static bool advance(BattleField bf, int frames)
    {
        for (int i = 0; i < frames && bf.result is null; i++) bf.update((float)bf.deltaTime);
        return bf.result is not null || bf.frameId >= MaxFrames;
    }

    /// <summary>The same setup with the orders of that result.</summary>
    public static cs_battle_replay_info replayOf(cs_battle_field_info setup, cs_battle_result result) =>
        new() { bf_info = setup, off_input_logs = result.off_input_logs, def_input_logs = result.def_input_logs };

    /// <summary>Playback consumes the input log, so it works on a copy.</summary>
    static cs_battle_replay_info copyOf(cs_battle_replay_info info) => new()
    {
        bf_info = info.bf_info,
        off_input_logs = new cs_battle_input_logs { logs = [.. info.off_input_logs.logs] },
        def_input_logs = new cs_battle_input_logs { logs = [.. info.def_input_logs.logs] },
    };
}
