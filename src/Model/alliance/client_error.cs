namespace Banners;

/// <summary>The result of the alliance's checks and actions. A check passes with <see cref="none"/>; the names are parts of text keys.</summary>
public enum client_error
{
    allianceRankLow, serverOK, serverError, none, alreadyJoinAlliance, allianceMemberLimit, allianceRankNotEnough, notEnoughResource,
    charLengthExcessive, buildingLevelMax, notEnoughBuildingLvl, isHaveTask, NotReceiveTask, clientError, notEnoughTimes, notEnoughItems,
    notEnoughPlayerLevel, notEnoughFunds,
}

static class AllianceRequests
{
    /// <summary>Sends the request if the check has passed. The callback gets the check's reason, or whether the server agreed.</summary>
    public static void SendIf(client_error check, cs_request_type type, IRecord? param, Action<client_error> cb)
    {
        if (check is client_error.none) GameMgr.inst.netRequest(type, param, (cs_error error) => cb(Result(error)));
        else cb(check);
    }

    public static client_error Result(cs_error error) => error is cs_error.ok ? client_error.serverOK : client_error.serverError;
}
