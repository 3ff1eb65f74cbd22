namespace Banners;

/// <summary>The kinds of red packet that the player can hand out.</summary>
public sealed class UI_AllianceRedPacket_handsel : UI_HalfScreenWindow
{
    public UI_AllianceRedPacket_Handsel_Item m_Item = null!;

    void OnOpen()
    {
        if (this.EnterAlliance() is { } alliance)
            new CellList<UI_AllianceRedPacket_Handsel_Item>(m_Item)
                .Show(GameMgr.inst.g_alliance_red_packet_k.Values, (cell, kind) => cell.Init(alliance, kind));
    }
}

public sealed class UI_AllianceRedPacket_Handsel_Item : UiComponent
{
    public UIText m_packetNameTxt = null!, m_coinDescTxt = null!;
    public SpriteSet DB_Packet = null!;
    public Image m_Packet = null!;
    public UI_ComRes m_handselBtnCost = null!, m_Reward = null!;

    AllianceState alliance_ = null!;
    g_alliance_red_packet packetInfo_ = null!;

    cs_rewards Rewards => RwdUtil.RwdId2CSRwds(packetInfo_.rewards_id);

    public void Init(AllianceState alliance, g_alliance_red_packet kind)
    {
        alliance_ = alliance;
        packetInfo_ = kind;
        Object.Name = "Packet" + kind.id;
        m_packetNameTxt.TranslateText = kind.name;
        m_Packet.Show(DB_Packet, kind.icon);
        m_coinDescTxt.format("ui_alliance_handselPacket_coindesc", kind.need_res_num, kind.max_count);
        m_handselBtnCost.InitByRes((E_g_res_type)kind.need_res_type, kind.need_res_num);
        if (Rewards.resources is [var thanks, ..]) m_Reward.InitByRes((E_g_res_type)thanks.type, thanks.value);
    }

    public void OnBtnHandselClick() => UIDlgMgr.Confirm("ui_alliance_redpacket_handselmessage", Send, packetInfo_.need_res_num);

    void Send() => this.Await<client_error>(answer => alliance_.SendRedPacket(answer, packetInfo_.id), result =>
    {
        if (result is client_error.serverOK) UI_Loot.Show(Rewards, this.closeWindow);
        else if (result is client_error.notEnoughResource) UIDlgMgr.showMessage("ui_alliance_redpacket_resourcenotenough");
        else AllianceWindows.ShowFailure(result);
    });
}
