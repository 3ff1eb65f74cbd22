namespace Banners;

/// <summary>Who sent a red packet and who got how much of it, the luckiest first.</summary>
public sealed class UI_AllianceRedPacket_Info : UI_HalfScreenWindow
{
    public sealed class OpenParam(AllianceRedPacket packet) : OpenData
    {
        public readonly AllianceRedPacket redPacket = packet;
    }

    const int MinRows = 6;

    public UI_AllianceRedPacket_Info_PlayerItem m_playerItem = null!;
    public UI_PlayerIconWrapper m_ownerIcon = null!;
    public UIText m_playerNameTxt = null!, m_totalRes = null!, m_MyInfoTxt = null!, m_getTimesDestTxt = null!, m_remainTimesTxt = null!;
    public SceneObject m_haveGotItem = null!, m_haveNotGot = null!;

    AllianceRedPacket? redPacket_;
    CellList<UI_AllianceRedPacket_Info_PlayerItem> rows_ = null!;
    ChangeDetector secondsLeft_;

    void OnOpen(OpenParam data)
    {
        if (this.EnterAlliance() is null) return;
        var packet = redPacket_ = data.redPacket;
        rows_ = CellList.Striped(m_playerItem, MinRows);
        m_ownerIcon.ShowPlayer(packet.playerId.raw);
        m_playerNameTxt.PlainText = packet.playerId.name;
        m_totalRes.Number = packet.sta.need_res_num;
        Follow(packet, p => ref p.eventUpdate, ShowShares);
        ShowShares(packet);
    }

    void ShowShares(AllianceRedPacket packet)
    {
        rows_.Show(packet.infoList.Values.OrderByDescending(share => share.getNum).Index(), (row, share) => row.Init(share.Index + 1, share.Item));
        m_MyInfoTxt.Number = packet.myShare?.getNum ?? 0;
        m_haveGotItem.IsActive = packet.myShare is not null;
        m_haveNotGot.IsActive = packet.myShare is null;
        m_getTimesDestTxt.format("ui_alliance_redpackageinfo_gottimes", packet.infoList.Count, packet.sta.max_count);
    }

    protected override void Update()
    {
        if (redPacket_?.timer is { } timer && secondsLeft_.HasChanged(timer.remain))
            m_remainTimesTxt.format("ui_alliance_redpackageinfo_remaintime", timer.remainStr);
    }
}

public sealed class UI_AllianceRedPacket_Info_PlayerItem : UiComponent
{
    const int Medals = 3;

    public UI_ComTopRank m_rankIcon = null!;
    public UIText m_rankText = null!, m_playerNameText = null!, m_getResNum = null!;

    public void Init(int rank, AllianceRedPacketInfo share)
    {
        m_rankIcon.Init(rank);
        m_rankText.Write(rank > Medals ? rank.ToString() : null);
        m_playerNameText.PlainText = share.palyerId.name;
        m_getResNum.Number = share.getNum;
    }
}
