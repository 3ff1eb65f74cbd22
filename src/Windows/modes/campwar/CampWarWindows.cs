namespace Banners;

/// <summary>What the camp war's windows have in common.</summary>
static class CampWarWindows
{
    /// <summary>The key of the message that tells why nothing can be done now; null while the war is open.</summary>
    public static string? ClosedReason => GameMgr.inst.playerState.jueZhanMgrState.state switch
    {
        cs_jueZhan_state.close => "ui_juezhan_meesage_close",
        cs_jueZhan_state.truce => "ui_juezhan_message_isTruce",
        _ => null,
    };

    public static string FlagPath(byte camp) => "UI/JueZhan/JueZhan_Flag/" + GameMgr.inst.g_jueZhan_camp_k[camp].flag;

    public static string SmallPicturePath(byte battlefield) =>
        "UI/JueZhan/Battlefield_Samll_Bg/" + GameMgr.inst.g_jueZhan_battlefield_k[battlefield].icon_small;

    public static string CampName(byte camp) => Localization.findLocText(GameMgr.inst.g_jueZhan_camp_k[camp].name);

    public static string DayName(byte day) => StringUtil.ToLocal("ui_juezhan_rank_toggle_name", StringUtil.ParseCN_Num(day));

    /// <summary>Shows one flag of a camp for each day that it has won.</summary>
    public static void ShowWins(IEnumerable<TextureLoader> places, JueZhanBattleFieldCampState camp)
    {
        foreach (var flag in places.Take(camp.winTimes))
        {
            flag.Object.IsActive = true;
            flag.SetPath(FlagPath(camp.camp_id));
        }
    }

    /// <summary>An NPC rival gets the name that the row shows.</summary>
    public static void WatchBattle(this Component owner, ulong replayId, cs_juezhan_rival_type type, uint rivalId, string shownName) =>
        owner.WatchReplay(replayId, defenderName: type is cs_juezhan_rival_type.player ? null : shownName, battleId: (ushort)rivalId);
}

/// <summary>A battlefield and its war, for the windows about it.</summary>
public sealed class BattlefieldParam(JueZhanBattleField battleFieldSta, JueZhanState jueZhanSta) : OpenData
{
    public readonly JueZhanBattleField battleFieldSta = battleFieldSta;
    public readonly JueZhanState jueZhanSta = jueZhanSta;
}

/// <summary>The two camps' shares of a score, as one bar that moves to its new border.</summary>
public sealed class UI_JueZhan_ScorePercent : UiComponent
{
    public Rect m_Camp1Bar = null!;
    public UIText m_Camp1Score = null!, m_Camp2Score = null!;
    public float m_tweenBarTime = 1.5f;

    bool isInit = true;

    public static float GetCamp1Percent(uint camp1Score, uint camp2Score) =>
        camp1Score + camp2Score == 0 ? 0.5f : (float)camp1Score / (camp1Score + camp2Score);

    public void Init(uint camp1Score, uint camp2Score)
    {
        m_Camp1Score.Number = camp1Score;
        m_Camp2Score.Number = camp2Score;
        if (isInit) m_Camp1Bar.Size = GetCamp1Size(0.5f);
        isInit = false;
        m_Camp1Bar.Object.StopTweens();
        m_Camp1Bar.Object.SizeTo(GetCamp1Size(GetCamp1Percent(camp1Score, camp2Score)), m_tweenBarTime);
    }

    Vector2 GetCamp1Size(float percent) => new(Rect.Width * percent, m_Camp1Bar.Height);
}

/// <summary>The player's camp, name and score; hidden while he has no camp.</summary>
public sealed class UI_JueZhan_OwnInfo : UiComponent
{
    public TextureLoader m_Emblem = null!;
    public UIText m_Name = null!, m_Score = null!;

    public void Refresh(uint score)
    {
        var player = GameMgr.inst.playerState;
        Object.IsActive = player.jueZhanPlayer.isJoinedCamp;
        if (!Object.IsActive) return;
        m_Emblem.SetPath("UI/JueZhan/JueZhan_Camp/" + GameMgr.inst.g_jueZhan_camp_k[player.jueZhanPlayer.campId].icon);
        m_Name.PlainText = player.playerInfo.name;
        m_Score.format("ui_rank_score", true, score);
    }
}
