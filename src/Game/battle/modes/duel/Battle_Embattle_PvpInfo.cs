namespace Banners;

/// <summary>What the formation screen shows of a real-time duel: both players, whose turn it is, and its countdown.</summary>
public sealed class Battle_Embattle_PvpInfo : UiComponent
{
    public UIText m_PvpStateDesc1 = null!, m_PvpStateDesc2 = null!, m_PvpTimer = null!;
    public Battle_Embattle_PVP_PlayerInfo m_OwnPlayerInfo = null!, m_RivalPlayerInfo = null!;

    /// <summary>Each panel has the colour of its player's army.</summary>
    public void Init(bool isOffensive)
    {
        var own = m_OwnPlayerInfo.m_Plate;
        var rival = m_RivalPlayerInfo.m_Plate;
        if (!isOffensive) (own.Sprite, rival.Sprite) = (rival.Sprite, own.Sprite);
        m_OwnPlayerInfo.Init(isMine: true);
        m_RivalPlayerInfo.Init(isMine: false);
        SetPvpStateInfo("ui_embattle_pvp_ready");
    }

    /// <param name="max">0 shows no count.</param>
    public void SetPvpStateInfo(string key, int chosen = 0, int max = 0)
    {
        m_PvpStateDesc1.TranslateText = key;
        m_PvpStateDesc2.PlainText = max == 0 ? "" : $"（<color=#FE1717FF>{chosen}</color>/{max}）";
    }
}

/// <summary>One player of a duel, with his military rank and the progress to the next.</summary>
public sealed class Battle_Embattle_PVP_PlayerInfo : UiComponent
{
    public Image m_Plate = null!;
    public UI_PlayerIcon m_PlyaerIcon = null!;
    public Slider m_PlyaerExpBar = null!;
    public UIText m_PlyaerName = null!, m_PlyaerTitle = null!, m_PlayerExp = null!;

    public void Init(bool isMine)
    {
        var player = GameMgr.inst.playerState;
        var duel = GameMgr.inst.playerState.pvpStateNew;
        var (who, standing) = isMine ? (player.playerInfo.raw, new cs_pvp { level = duel.level, score = duel.score }) : (duel.rivalInfo, duel.rivalPvp);
        Object.IsActive = who is not null;
        if (who is null || standing is null) return;

        if (isMine) m_PlyaerIcon.initializeSelf();
        else m_PlyaerIcon.initializeOther(who);
        m_PlyaerName.PlainText = who.name;
        m_PlyaerTitle.TranslateText = GameMgr.inst.g_pvp_level_k.RowOrEmpty(standing.level).level_name;
        uint needed = PVPStateNew.NeededScore(standing.level);
        m_PlyaerExpBar.Value = (float)standing.score / needed;
        m_PlayerExp.PlainText = $"{standing.score}/{needed}";
    }
}
