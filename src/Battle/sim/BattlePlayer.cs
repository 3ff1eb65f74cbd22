namespace Banners;

/// <summary>One side of a battle: its legions, and the orders that its player gives.</summary>
public sealed class BattlePlayer
{
    /// <summary>Readers reject a longer log, so further orders would invalidate the whole result.</summary>
    const int MaxInputs = 100;

    readonly List<BattleLegion> aliveLegions_ = [];
    readonly float hp_total_;

    public BattleField bf { get; }
    public cs_battle_player_info info { get; }
    public bool isOffensive { get; }

    /// <summary>The side of this device's player.</summary>
    public bool isLocal { get; }

    /// <summary>In the order of the setup, then reinforcements. The dead leave at the start of the next logic frame.</summary>
    public List<BattleLegion> legions { get; } = [];

    public List<BattleLegionData> legionsData { get; } = [];

    /// <summary>The orders carried out; the result record's own list.</summary>
    public cs_battle_input_logs inputLogs { get; }

    /// <summary>In a replay, the orders still to come.</summary>
    public cs_battle_input_logs? replayInputLogs { get; set; }

    /// <summary>The player's orders not yet carried out.</summary>
    public List<cs_battle_input> battleInputs_byUI { get; } = [];

    /// <summary>The living legions, in order. The same list is refilled on every read.</summary>
    public List<BattleLegion> aliveLegions
    {
        get
        {
            aliveLegions_.Clear();
            foreach (var legion in legions)
                if (!legion.isDead) aliveLegions_.Add(legion);
            return aliveLegions_;
        }
    }

    public BattlePlayer(BattleField bf, cs_battle_player_info info, bool isOffensive, bool isLocal, cs_battle_input_logs logs)
    {
        this.bf = bf;
        this.info = info;
        this.isOffensive = isOffensive;
        this.isLocal = isLocal;
        inputLogs = logs;
        foreach (var legion in info.legions) legionsData.Add(new BattleLegionData(bf, legion));
        foreach (var data in legionsData)
        {
            int line = data.info.line, row = data.info.line_row;
            if ((uint)line >= BattleField.LINE_NUM || (uint)row > BattleField.LEGION_INIT_MAX_ROW)
            {
                BattleDebug.error($"Legion {data.info.template_id} stands outside the field: line {line}, row {row}.");
                line = Math.Clamp(line, 0, BattleField.LINE_NUM - 1);
                row = Math.Clamp(row, 0, BattleField.LEGION_INIT_MAX_ROW);
            }
            var legion = new BattleLegion(this, data, bf.lines[line], bf.lines[line].getSpawnPos(isOffensive, row), false);
            legions.Add(legion);
            hp_total_ += (float)legion.getStat(BattleLegion.StatID.hp_max);
        }
    }

    public void updateFrame()
    {
        for (int i = 0; i < legions.Count; i++)
            if (legions[i].isDead) legions.RemoveAt(i--);
    }

    /// <summary>The value of the side's HP bar, 0 to 1.</summary>
    public float getHpPercent()
    {
        if (hp_total_ == 0) return 0;
        float hp = 0;
        foreach (var legion in legions)
            if (!legion.isDead) hp += (float)legion.hp;
        return Math.Clamp(hp / hp_total_, 0, 1);
    }

    public BattleLegion? findLegion(int templateId)
    {
        foreach (var legion in legions)
            if (legion.info.template_id == templateId && !legion.isDead) return legion;
        return null;
    }

    public FP.Number sendScriptReinforcement(BattleLegionData data, BattleLine? l, FP.Vector2 pos)
    {
        var legion = new BattleLegion(this, data, l, pos, true);
        legions.Add(legion);
        legion.initScripts();
        return FP.Number.fromInt(legion.guid);
    }

    /// <summary>The player's order to cast a legion's active skill, from a button, the automatic option or a cutscene.</summary>
    public void uiTryCastLegionActiveSkill(BattleLegion bl)
    {
        if (bl.isDead || bf.isReplay || bf.netWork?.pendingLocalInput is not null) return;
        if (!isLocal)
        {
            BattleDebug.error("BattlePlayer.uiTryCastLegionActiveSkill: Not Local!!!");
            return;
        }
        var input = new cs_battle_input { legionGuid = bl.guid };
        if (bf.netWork is { } link) link.newLocalInput(input);
        else if (!battleInputs_byUI.Exists(i => i.legionGuid == bl.guid)) battleInputs_byUI.Add(input);
    }

    /// <summary>The order that this side carries out in the current logic frame, or none.</summary>
    public cs_battle_input? consumeFrameInput()
    {
        if (bf.isReplay) return replayInputLogs is { } replay ? consumeFrameInput_fromInputlogs(replay.logs) : null;
        if (bf.netWork is { } link) return consumeFrameInput_fromInputlogs(link.getInputs(isLocal));
        if (battleInputs_byUI.Count == 0) return null;
        var input = battleInputs_byUI[0];
        battleInputs_byUI.RemoveAt(0);
        return input;
    }

    /// <summary>
    /// An entry of a later frame waits. In a real-time battle both players may have chosen the same frame; the second order is then carried out in the next
    /// free one, on both devices and on the server alike.
    /// </summary>
    public cs_battle_input? consumeFrameInput_fromInputlogs(List<cs_battle_input_log> inputLogs)
    {
        if (inputLogs.Count == 0 || inputLogs[0].frame > bf.frameId) return null;
        var input = inputLogs[0].input;
        bf.netWork?.debugLog($"apply input({(isLocal ? "local" : "remote")})");
        inputLogs.RemoveAt(0);
        return input;
    }

    /// <summary>False when the log is full: the order is then not carried out either.</summary>
    public bool logFrameInput(cs_battle_input input)
    {
        if (inputLogs.logs.Count >= MaxInputs) return false;
        inputLogs.logs.Add(new cs_battle_input_log { frame = bf.frameId, input = input });
        return true;
    }
}
