namespace Banners;

/// <summary>The alliance's red packets: first those that the player can still grab, then the others from the newest.</summary>
public sealed class UI_AllianceRedPacket : UI_HalfScreenWindow
{
    public UI_AllianceRedPacket_Item m_packetItem = null!;
    public UIText m_haveGotDesText = null!;
    public SceneObject m_Empty = null!;

    /// <summary>Packets that arrived while the window was open. They are listed first, newest first.</summary>
    readonly List<AllianceRedPacket> arrived_ = [];
    ChangeDetector grabbed_;

    void OnOpen()
    {
        if (this.EnterAlliance(needsFunds: true) is not { } alliance) return;
        var cells = new CellList<UI_AllianceRedPacket_Item>(m_packetItem);
        alliance.redPackets.ForEach(Watch);
        Follow(alliance, a => ref a.eventRedPacketDelete, _ => Redraw());
        Follow(alliance, a => ref a.eventRedPacketAdd, packet =>
        {
            arrived_.Add(packet);
            Watch(packet);
            Redraw();
        });
        Redraw();

        void Watch(AllianceRedPacket packet) => Follow(packet, p => ref p.eventUpdate, _ => Redraw());

        void Redraw()
        {
            var packets = alliance.redPackets.ToLookup(p => UI_AllianceRedPacket_Item.MaskOf(p) is UI_AllianceRedPacket_Item.MaskType.None);
            cells.Show(packets[true].OrderByDescending(arrived_.IndexOf).Concat(packets[false].OrderByDescending(p => p.guid)), (cell, p) => cell.Show(p));
            m_Empty.IsActive = packets.Count == 0;
        }
    }

    protected override void Update()
    {
        uint count = AllianceWindows.Player.allianceMemberData.daily.get_red_packet_num;
        if (!grabbed_.HasChanged(count)) return;
        int limit = TableUtil.GetGlobalVarInt(E_g_global_var.alliance_mb_get_red_packet_daily_num);
        m_haveGotDesText.format("<color={0}>{1}</color><size=14>/</size>{2}", false, count < limit ? "#34F332FF" : "#FFFFFF", count, limit);
    }

    public void OpenHandselWindow() => UIWindowMgr.open("UI_AllianceRedPacket_handsel");
}

public sealed class UI_AllianceRedPacket_Item : UiComponent, IPointerClick
{
    public enum MaskType { None, HaveGot, TimeOut, UseUp }

    public UIText ownerNameTxt = null!, m_CoinNum = null!, m_cannotGetText = null!;
    public SpriteSet DB_Coin = null!, DB_Packet = null!;
    public Image m_CoinIcon = null!, m_Packet = null!;
    public SceneObject m_cannotGetMask = null!;

    AllianceRedPacket rp_ = null!;

    public static MaskType MaskOf(AllianceRedPacket packet) => packet.state switch
    {
        cs_alliance_red_packet_state.timeout => MaskType.TimeOut,
        cs_alliance_red_packet_state.close => MaskType.UseUp,
        _ => packet.getNum != 0 ? MaskType.HaveGot : MaskType.None,
    };

    public void Show(AllianceRedPacket packet)
    {
        var mask = MaskOf(packet);
        rp_ = packet;
        Object.Name = packet.guid.ToString();
        ownerNameTxt.PlainText = packet.playerId.name;
        m_Packet.Show(DB_Packet, packet.sta.icon);
        m_CoinIcon.Show(DB_Coin, GameMgr.inst.g_res_type_k.RowOrEmpty(packet.sta.need_res_type).icon);
        m_CoinNum.Number = packet.sta.need_res_num;
        m_cannotGetMask.IsActive = mask is not MaskType.None;
        m_cannotGetText.TranslateText = mask switch
        {
            MaskType.HaveGot => "ui_alliance_redpacket_havegot",
            MaskType.TimeOut => "ui_alliance_redpacket_timeout",
            MaskType.UseUp => "ui_alliance_redpacket_getout",
            _ => "",
        };
    }

    public void OnPointerClick(PointerEvent e)
    {
        var packet = rp_;
        if (MaskOf(packet) is not MaskType.None) OpenDetails();
        else this.Await<bool>(packet.GetRedPacket, isGrabbed =>
        {
            if (!isGrabbed) UIDlgMgr.showMessage("ui_alliance_redpackageinfo_getmax");
            OpenDetails();
        });

        void OpenDetails() => UIWindowMgr.open("UI_AllianceRedPacket_Info", new UI_AllianceRedPacket_Info.OpenParam(packet));
    }
}
