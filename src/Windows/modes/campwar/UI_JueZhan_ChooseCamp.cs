namespace Banners;

/// <summary>The two camps of a war, of which the player joins one.</summary>
public sealed class UI_JueZhan_ChooseCamp : UI_HalfScreenWindow
{
    static readonly string[] colors_ = ["#0066F9", "#FC2F02"];

    /// <summary>One for each camp.</summary>
    public List<TextureLoader> m_Flags = [], m_Portraits = [];

    public List<UIText> m_Captions = [], m_Members = [];

    JueZhanState JZSta = null!;

    byte[] Camps => [JZSta.camp1Id, JZSta.camp2Id];

    /// <summary>All but the numbers of members comes from the tables, so the window does not depend on the server's first answer.</summary>
    void OnOpen(UI_JueZhan_OpenParam openParam)
    {
        JZSta = openParam.jueZhan;
        foreach (var (i, camp) in Camps.Index())
        {
            m_Flags[i].SetPath(CampWarWindows.FlagPath(camp));
            m_Portraits[i].SetPath("UI/HeroPortrait_337424/" + GameMgr.inst.g_jueZhan_camp_k[camp].hero_icon);
            m_Captions[i].format("ui_juezhan_chooseCamp_ButtonDesc", true, CampWarWindows.CampName(camp));
            m_Members[i].format("ui_juezhan_members", true, JZSta.findCamp(camp)?.joinNum ?? 0);
        }
    }

    /// <param name="number">1 or 2.</param>
    public void OnButtonJoinCamp(int number)
    {
        var own = GameMgr.inst.playerState.jueZhanPlayer;
        var camp = Camps[number - 1];
        if (CampWarWindows.ClosedReason is { } refusal) UIDlgMgr.showMessage(refusal);
        else if (own.canJoinCamp() is JuezhanPlayerState.JoinCampError.Ok)
            UIDlgMgr.Confirm("ui_juezhan_message_joinCamp", () => this.Await<cs_error>(answer => own.RequestJoinCamp(answer, JZSta.id, camp), Joined),
                CampWarWindows.CampName(camp), colors_[number - 1]);
    }

    void Joined(cs_error error)
    {
        if (error is cs_error.ok) close();
        else if (CampWarWindows.ClosedReason is { } refusal) UIDlgMgr.showMessage(refusal);
        else Requests.ShowFailure();
    }
}
