using static Banners.PlayerState.CanCreateAlliance;

namespace Banners;

/// <summary>Founding an alliance.</summary>
public sealed class UI_AllianceCreat : UI_HalfScreenWindow
{
    public UIInput m_InputField = null!, m_InputManifesto = null!;
    public UI_ComRes m_LoadRes = null!;
    public UI_PlayerState m_Res = null!;

    static PlayerState Player => AllianceWindows.Player;
    static E_g_res_type Currency => (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_creat_need_resType);
    static uint Price => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_creat_need_resValue);

    void OnOpen()
    {
        m_LoadRes.InitByRes(Currency, Price);
        m_Res.Add(E_g_res_type.money, true);
        m_Res.Add(E_g_res_type.diamond, false);
        m_Res.Add(E_g_res_type.diamond_real, true);
        m_Res.Show();
    }

    public void OnButtonCreat()
    {
        if (m_InputField.isBeyond) UIDlgMgr.showMessage("ui_failTips_creatAlliance_tooLong");
        else if (m_InputField.text == "") UIDlgMgr.showMessage("ui_failTips_creatAlliance_invalidName");
        else if (Player.can_create_alliance is not none and var reason) ShowTipMessage(reason);
        else if (Player.isEnoughResource(Currency, Price)) CreateAlliance();
        else
        {
            // Only paid diamonds cover the price.
            string icon = HyperTextUtil.GenerateQuad(GameMgr.inst.g_res_type_k[(byte)E_g_res_type.diamond_real].icon);
            UIDlgMgr.Confirm("ui_messageBox_costDiamondReal", CreateAlliance, Price + icon);
        }
    }

    void CreateAlliance() => this.Await<PlayerState.CanCreateAlliance>(
        answer => Player.createAlliance(m_InputField.text, m_InputManifesto.text, answer, error => answer(error is cs_error.ok ? serverOK : serverError)),
        result =>
        {
            if (result is not serverOK)
            {
                ShowTipMessage(result);
                return;
            }
            UIWindowMgr.closeAll();
            UIWindowMgr.open("UI_Alliance");
        });

    static void ShowTipMessage(PlayerState.CanCreateAlliance reason)
    {
        switch (reason)
        {
            case allianceNotUnlock:
                FuncUtil.FunctionIsCloseTip(E_g_function.alliance, true);
                break;
            case notEnoughResource:
                UITools.NotEnoughTipsRes(Currency);
                break;
            case serverError:
                Requests.ShowFailure($"创建战盟请求异常：{reason}");
                break;
            default:
                UIDlgMgr.showMessage(reason switch
                {
                    alreadyJoinAlliance => "ui_alliance_creat_failTip_allreadyJoin",
                    nameConntEmpty => "ui_alliance_creat_failTip_nameConntEmpty",
                    _ => "ui_alliance_creat_failTip_nameError",
                });
                break;
        }
    }
}
