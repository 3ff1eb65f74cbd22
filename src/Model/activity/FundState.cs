/*
 * Keeps the player's growth fund state and the number of buyers, and works out from the level and
 * welfare tables which rewards can be taken. The can checks are made locally and guard the
 * requests, but the request methods change nothing here themselves. The state moves through
 * fundIdAdd, fundWelfareAdd, FundUpdate and buyPlayerNumUpdate, which store the value first and
 * then raise their event, so that listeners read the new state.
 */
namespace Banners;

/// <summary>The growth fund: buyers get rewards at level milestones, and all players get rewards once enough have bought it.</summary>
public sealed class FundState(PlayerState ps, cs_player_state s)
{
    public Action eventFundUpdate = delegate { };
    public Action eventFundBuyPlayerUpdate = delegate { };
    public Action<byte> eventFundIdAdd = delegate { };
    public Action<byte> eventFundWelfareIdAdd = delegate { };

    public bool isBuy { get; private set; } = s.is_buy_fund;
    public uint buyPlayerNum { get; private set; } = s.fund_player_num;

    /// <summary>The levels and the welfare steps whose reward has been taken.</summary>
    public List<byte> fundIds { get; } = s.funds;
    public List<byte> fundWelfareIds { get; } = s.fund_welfares;

    public static int NeedVipLevel => TableUtil.GetGlobalVarInt(E_g_global_var.buy_fund_need_vip_level);

    /// <summary>In paid diamonds.</summary>
    public static int Price => TableUtil.GetGlobalVarInt(E_g_global_var.buy_fund_need_diamond_real);

    /// <summary>
    /// A row counts only if all three fields are set: one with a type and an id but a number of 0
    /// holds no reward.
    /// </summary>
    public static bool HasFundRwd(g_player_level row) => row is { fund_reward_type: not 0, fund_reward_id: not 0, fund_reward_num: not 0 };

    /// <summary>
    /// canGetFundRwd looks only at purchase, claim and level. Without the HasFundRwd test, a
    /// reached level that pays nothing would keep this true for good.
    /// </summary>
    public bool isHaveFundRwd
    {
        get
        {
            foreach (var row in GameMgr.inst.g_player_level_k.Values)
                if (HasFundRwd(row) && canGetFundRwd(row.level)) return true;
            return false;
        }
    }

    public bool isHaveWelfareRwd
    {
        get
        {
            foreach (byte id in GameMgr.inst.g_fund_welfare_k.Keys)
                if (canGetWelfareRwd(id)) return true;
            return false;
        }
    }

    /// <summary>
    /// Counts claimed rows too. With rewards of 100, 200 and 300 and only the first claimed, this
    /// gives 600 and canGetDiamond 500.
    /// </summary>
    public uint canGetDiamondTotal => (uint)GameMgr.inst.g_player_level_k.Values.Sum(row => row.fund_reward_num);

    /// <summary>What is still to be claimed.</summary>
    public uint canGetDiamond => (uint)GameMgr.inst.g_player_level_k.Values.Where(row => !fundIds.Contains(row.level)).Sum(row => row.fund_reward_num);

    public bool canBuyFund => ps.playerInfo.vip >= NeedVipLevel && ps.diamondReal >= Price && !isBuy;

    public bool canGetFundRwd(byte level) => isBuy && !fundIds.Contains(level) && ps.playerInfo.level >= level;

    /// <summary>The player need not have bought the fund himself.</summary>
    public bool canGetWelfareRwd(byte id) =>
        !fundWelfareIds.Contains(id) && GameMgr.inst.g_fund_welfare_k.TryGetValue(id, out var row) && row.player_num <= buyPlayerNum;

    /// <summary>
    /// The reply does not set isBuy; canBuyFund turns false through it only once FundUpdate has
    /// run.
    /// </summary>
    public void buyFund(Action<bool> cb) => GameMgr.inst.netRequestIf(canBuyFund, cs_request_type.buy_fund, null, cb);

    /// <summary>
    /// HasFundRwd is needed as well because canGetFundRwd accepts a level without a reward.
    /// </summary>
    public void getFundRwd(Action<bool> cb, byte level) =>
        GameMgr.inst.netRequestIf(canGetFundRwd(level) && HasFundRwd(GameMgr.inst.g_player_level_k.RowOrEmpty(level)),
            cs_request_type.fund_reward, new cs_uint8 { value = level }, cb);

    public void getFundWelfareRwd(Action<bool> cb, byte id) =>
        GameMgr.inst.netRequestIf(canGetWelfareRwd(id), cs_request_type.fund_welfare_reward, new cs_uint8 { value = id }, cb);

    public void fundIdAdd(cs_uint8 level)
    {
        fundIds.Add(level.value);
        eventFundIdAdd(level.value);
    }

    public void fundWelfareAdd(cs_uint8 id)
    {
        fundWelfareIds.Add(id.value);
        eventFundWelfareIdAdd(id.value);
    }

    public void FundUpdate()
    {
        isBuy = true;
        eventFundUpdate();
    }

    public void buyPlayerNumUpdate(cs_uint32 count)
    {
        buyPlayerNum = count.value;
        eventFundBuyPlayerUpdate();
    }
}
