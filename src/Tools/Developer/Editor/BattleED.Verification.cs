using MySqlConnector;

namespace Banners.Tools;

/// <summary>The verification loop: each cycle sends one setup to the battle-check server several times, and all answers must agree.</summary>
public sealed partial class BattleED
{
    const int DefaultCheckPort = 30009;

    /// <summary>A restarting server would otherwise use up hundreds of cycles.</summary>
    const double SecondsAfterFailure = 1;

    /// <summary>As "host" or "host:port"; empty for the local server, which answers on its entry port.</summary>
    public string battleCheckServerAddr = "";

    /// <summary>How many setups to check, and how often each is sent.</summary>
    public int cycle = 1, m_ServerVerifyCount;
    public bool ServerVerifyWriteDB, checkRemainInfo;

    /// <summary>The current setup and its current repetition, from 1.</summary>
    int cycle_ = 1, m_ServerVerifyCount_ = 1;

    int result_off_win, result_def_win, result_draw, result_defeated, result_httpError;

    /// <summary>The first answer of this cycle.</summary>
    cs_battle_result? battleResult_;

    string deviceInfo = "";
    bool isDatabaseMissing_;

    public bool isVerificationOver { get; private set; }

    /// <exception cref="InvalidDataException">The setting is no address.</exception>
    Uri CheckAddress()
    {
        var (host, port) = (ClientSettings.Current.EntryServer, ClientSettings.Current.EntryPort);
        if (battleCheckServerAddr != "")
        {
            // Only a scheme without a port of its own tells whether one was given.
            if (!Uri.TryCreate("check://" + battleCheckServerAddr, UriKind.Absolute, out var given) || given.AbsolutePath is not ("" or "/")
                || Uri.CheckHostName(given.Host) is UriHostNameType.Unknown)
                throw new InvalidDataException($"'{battleCheckServerAddr}' is not the address of a server.");
            host = given.Host;
            port = given.Port < 0 ? DefaultCheckPort : given.Port;
        }
        return new UriBuilder(Uri.UriSchemeHttp, host, port, "/battle_server/battle_check").Uri;
    }

    public IEnumerator<Wait> waitReault()
    {
        yield return Game.loadTables();
        var address = TryBuild(CheckAddress);
        for (; address is not null && cycle_ <= cycle && TryBuild(BuildSetup) is { } setup; cycle_++)
        {
            setup.data_collection_type = (byte)E_g_battle_data_collect_type.juezhan;
            battleResult_ = null;
            yield return Run(RunCycle(address, DeveloperBattles.Encode(new cs_battle_replay_info { bf_info = setup })));
        }
        isVerificationOver = true;
    }

    /// <summary>A failed request ends its cycle.</summary>
    IEnumerator<Wait> RunCycle(Uri address, byte[] replay)
    {
        for (m_ServerVerifyCount_ = 1; m_ServerVerifyCount_ <= m_ServerVerifyCount; m_ServerVerifyCount_++)
        {
            using var request = new HttpTools(new(HttpMethod.Post, address), replay);
            yield return Wait.For(request);
            if (ReadAnswer(request) is not { } result)
            {
                result_httpError++;
                yield return Wait.Real(SecondsAfterFailure);
                yield break;
            }
            Count(result.type);
            if (checkRemainInfo) checkRemain(result);
            string statistics = logVerifyCommonInfo();
            if (ServerVerifyWriteDB) writeDB(replay, statistics, m_ServerVerifyCount_);
            yield return Wait.Frame;
        }
    }

    static cs_battle_result? ReadAnswer(HttpTools request)
    {
        if (request.Exception is { } failure)
        {
            Log.Error("HTTP Error:" + failure.Message);
            Log.Error("HTTP Error:" + request.Response?.ReasonPhrase);
            return null;
        }
        if (DeveloperBattles.Decode<cs_battle_result>(request.ResponseBody) is { } result) return result;
        Log.Error("deserialize failed!!!");
        Log.Error($"{request.ResponseBody.Length}");
        return null;
    }

    void Count(cs_battle_result_type type)
    {
        switch (type)
        {
            case cs_battle_result_type.draw: result_draw++; break;
            case cs_battle_result_type.off_win: result_off_win++; break;
            case cs_battle_result_type.def_win: result_def_win++; break;
            case cs_battle_result_type.defeated: result_defeated++; break;
            default: Log.Error("BattleResultType error, type is:" + type); break;
        }
    }

    public void checkRemain(cs_battle_result battleResult)
    {
        battleResult_ ??= battleResult;
        var first = Outcome.Of(battleResult_);
        var now = Outcome.Of(battleResult);
        if (first == now) return;
        Log.Error("Not Consistent!!!");
        Log.Error($"remainHP_off_lastTime_:{first.OffHP}, remainHP_off_thisSimulation:{now.OffHP}; "
            + $"remainHP_def_lastTime_:{first.DefHP}, remainHP_def_thisSimulation:{now.DefHP}, "
            + $"LastStar:{first.Star}, CurrentStar:{now.Star}, LastFrame:{first.Frames}, CurrentFrame:{now.Frames}");
    }

    readonly record struct Outcome(long OffHP, long DefHP, byte Star, ushort Frames)
    {
        public static Outcome Of(cs_battle_result r) => new(getResidueHP(r.remainInfo_off).raw, getResidueHP(r.remainInfo_def).raw, r.star, r.frame_count);
    }

    public static FP.Number getResidueHP(List<cs_battle_legion_remainInfo> info) => new(info.Sum(legion => legion.fp_currentHeroHP));

    public string logVerifyCommonInfo()
    {
        int answers = result_off_win + result_def_win + result_draw + result_defeated;
        float offWinRate = answers == 0 ? 0 : (float)result_off_win / answers;
        string line = $"第{cycle_}圈，第{m_ServerVerifyCount_}场---off_win:{result_off_win}, def_win:{result_def_win}, draw:{result_draw}, "
            + $"defeated:{result_defeated}, httpError:{result_httpError}; offWinRate:{offWinRate}";
        Log.Warning(line);
        return line;
    }

    /// <summary>Without a database, that is logged once and the loop continues without storing.</summary>
    public void writeDB(byte[] bfBuffer, string logInfoStr, int index)
    {
        if (isDatabaseMissing_) return;
        if (deviceInfo == "") setDeviceInfo();
        DeveloperDatabase.Try(database =>
        {
            isDatabaseMissing_ = true;
            using var connection = database.Open("test");
            isDatabaseMissing_ = false;
            using var insert = new MySqlCommand(
                "INSERT INTO replay_info(device_info, log_info, cs_battle_replay_info) value(@device_info, @log_info, @buf);SELECT LAST_INSERT_ID();",
                connection);
            insert.Parameters.AddWithValue("@device_info", deviceInfo);
            insert.Parameters.AddWithValue("@log_info", logInfoStr);
            insert.Parameters.AddWithValue("@buf", bfBuffer);
            Log.Warning($"{index}写入数据库完成!ID:{insert.ExecuteScalar()}");
        });
    }
}
