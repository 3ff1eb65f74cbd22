/*
 * Shows camp war messages in two ways: as a row in the news list and as a marker that moves across
 * the map. The row's Init uses the message type to pick the one extra element to show and the
 * sentence to print, and keeps the message so that the click handlers know whose profile to open.
 * The marker is driven by PlayMove, which turns camp and battlefield into a chain of straight
 * slides. HasRoute has to hold before PlayMove is called, because the battlefield id indexes the
 * route tables.
 */
namespace Banners;

/// <summary>One row of the camp war's news.</summary>
public sealed class UI_JueZhan_MessageObj : UiComponent
{
    const int FirstStreak = 6;

    /// <summary>
    /// Ordered by streak length from FirstStreak upwards, since Init uses the win count minus 6 as
    /// the index: 8 wins give index 2, the "eight" text. Longer streaks stay on the last entry, so
    /// 14 wins use the "ten" text with 14 passed as its argument.
    /// </summary>
    static readonly string[] streakKeys_ =
    [
        "ui_juezhan_msg_KillTimes_six", "ui_juezhan_msg_killTimes_seven", "ui_juezhan_msg_killTimes_eight", "ui_juezhan_msg_killTimes_nine",
        "ui_juezhan_msg_killTimes_ten",
    ];

    public UI_PlayerIcon m_player = null!, m_rival = null!;
    public UIText m_name = null!, m_killDesc = null!;
    public SceneObject RivalPanel = null!, m_die = null!;
    public TextureLoader m_campFlag = null!, m_battleField = null!;

    /// <summary>
    /// Starts as a blank message, so the click handlers have an object to read even before Init.
    /// </summary>
    cs_jueZhan_msg mymsg_ = new();

    public void Init(cs_jueZhan_msg msg)
    {
        var kind = (E_g_jueZhan_msg)msg.type;
        mymsg_ = msg;
        m_player.initializeOther(msg.player_id);
        m_name.PlainText = msg.player_id.name;
        // Each extra is switched on or off explicitly, so calling Init again with another type
        // leaves nothing from the previous message. The lines below read these flags back and load
        // only what is visible.
        RivalPanel.IsActive = kind is E_g_jueZhan_msg.jueZhan_msg_beatPlayer;
        m_campFlag.Object.IsActive = kind is E_g_jueZhan_msg.jueZhan_msg_join_camp;
        m_battleField.Object.IsActive = kind is E_g_jueZhan_msg.juezhan_msg_jinJun;
        m_die.IsActive = kind is E_g_jueZhan_msg.juezhan_msg_defeatedForComputer;
        if (RivalPanel.IsActive) m_rival.initializeOther(msg.rival_id);
        if (m_campFlag.Object.IsActive) m_campFlag.SetPath(CampWarWindows.FlagPath(msg.camp_id));
        if (m_battleField.Object.IsActive) m_battleField.SetPath(CampWarWindows.SmallPicturePath(msg.battlefield_id));

        // The last arm serves the defeat by the computer and also any type without an arm of its
        // own, so an unknown type still gets a sentence.
        m_killDesc.PlainText = kind switch
        {
            E_g_jueZhan_msg.jueZhan_msg_lianSheng =>
                StringUtil.ToLocal(streakKeys_[Math.Clamp(msg.win_times - FirstStreak, 0, streakKeys_.Length - 1)], msg.win_times),
            E_g_jueZhan_msg.jueZhan_msg_beatPlayer => StringUtil.ToLocal("ui_juezhan_news_beat", msg.rival_id.name),
            E_g_jueZhan_msg.jueZhan_msg_join_camp => StringUtil.ToLocal("ui_juezhan_news_join", CampWarWindows.CampName(msg.camp_id)),
            E_g_jueZhan_msg.juezhan_msg_jinJun =>
                StringUtil.ToLocal("ui_juezhan_news_march", StringUtil.ToLocal(GameMgr.inst.g_jueZhan_battlefield_k[msg.battlefield_id].name)),
            _ => StringUtil.ToLocal("ui_juezhan_news_defeated"),
        };
    }

    public void OnClickShowPlayerMsg() => this.ShowPlayer(mymsg_.player_id, isInCampWar: true);

    public void OnClickShowRivalMsg() => this.ShowPlayer(mymsg_.rival_id, isInCampWar: true);
}

/// <summary>A marker that marches from a camp to a battlefield, and hides itself there.</summary>
public sealed class UI_JueZhan_JinJunEffObj : UiComponent
{
    /// <summary>
    /// Distance covered per unit of tween time. Dividing each leg's length by it keeps the pace
    /// even over long and short legs.
    /// </summary>
    const float speed = 150;

    static readonly Vector2 camp1Start_ = new(-72, -109), camp2Start_ = new(769, 262);

    /// <summary>The way points to battlefields 1 to 3.</summary>
    static readonly Vector2[][] camp1Routes_ =
    [
        [new(120, 6), new(186, 56), new(279, 115)], [new(-9, -106), new(136, -113), new(230, -152)], [new(396, -104), new(539, -32), new(728, 27)],
    ];

    static readonly Vector2[][] camp2Routes_ =
    [
        [new(536, 129), new(384, 50), new(274, 111)], [new(465, 42), new(496, -43), new(242, -155)], [new(459, 19), new(587, -50), new(730, 25)],
    ];

    public SceneObject m_jinJun_Camp1 = null!, m_jinJun_Camp2 = null!;
    public UIText m_name = null!;

    /// <summary>
    /// The range matches the three rows of both route tables. PlayMove subtracts 1 and does not
    /// check, so an id outside it would throw there.
    /// </summary>
    public static bool HasRoute(cs_jueZhan_msg msg) => msg.battlefield_id is >= 1 and <= 3;

    public void PlayMove(cs_jueZhan_msg msg)
    {
        // Any camp id other than 1 gets the second camp's marker, start and routes.
        bool isCamp1 = msg.camp_id == 1;
        m_name.PlainText = msg.player_id.name;
        m_jinJun_Camp1.IsActive = isCamp1;
        m_jinJun_Camp2.IsActive = !isCamp1;
        Object.IsActive = true;

        // Puts the marker at its camp and also sets the point from which the first leg is
        // measured.
        var from = Rect.AnchoredPosition = isCamp1 ? camp1Start_ : camp2Start_;
        var route = World.Tweens.Sequence(this);
        foreach (var to in (isCamp1 ? camp1Routes_ : camp2Routes_)[msg.battlefield_id - 1])
        {
            // For camp 1 and battlefield 1 the first leg runs from (-72, -109) to (120, 6), about
            // 224 long, so it lasts about 1.5. Linear easing avoids slowing down at each way
            // point.
            route.Append(Object.SlideTo(to, Vector2.Distance(from, to) / speed).Ease(Ease.Linear));
            from = to;
        }
        route.OnDone(() => Object.IsActive = false);
    }
}
