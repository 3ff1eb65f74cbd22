/*
 * Holds the currency balances and answers whether a price can be paid. updateResources stores what
 * the server sends, raising one event per currency and a common one at the end. The checks read
 * balances through getResourceValue and deduct nothing; a balance changes only when the server
 * sends a new one. Buying methods in the rest of the class ask isEnoughResource before they send a
 * request.
 */
namespace Banners;

/// <summary>Currency balances and affordability checks.</summary>
public sealed partial class PlayerState
{
    public Action<uint> eventPermanentDrawCoinUpdate = delegate { };
    public Action<uint> eventDiamondRealDrawCoinUpdate = delegate { };
    public Action<uint> eventDiamondUpdate = delegate { };
    public Action<uint> eventMoneyUpdate = delegate { };
    public Action<uint> eventPieceCoinUpdate = delegate { };
    public Action<uint> eventRecruitCoinUpdate = delegate { };
    public Action<uint> eventHeroSkillCoinUpdate = delegate { };
    public Action<uint> eventDiamondRealUpdate = delegate { };
    public Action<int> eventJueZhanCoinUpdate = delegate { };
    public Action<int> eventAllianceCoinUpdate = delegate { };
    public Action<int> eventClimbCoinUpdate = delegate { };
    public Action eventPlayerCoinUpdate = delegate { };

    public uint playerMoney { get; private set; }
    public uint diamond { get; private set; }
    public uint diamondReal { get; private set; }
    public uint permanentDrawCoin { get; private set; }
    public uint diamondRealDrawCoin { get; private set; }
    public uint pieceCoin { get; private set; }
    public uint recruitCoin { get; private set; }
    public uint heroSkillCoin { get; private set; }
    public uint jueZhanCoin { get; private set; }
    public uint allianceCoin { get; private set; }
    public uint climbCoin { get; private set; }
    /// <summary>
    /// Kept by PVPState, so updateResources does not set it.
    /// </summary>
    public uint prestige => PVPState.Prestige;

    /// <summary>
    /// A type without a case reads as 0, so any price above zero in it is unaffordable. A new
    /// currency needs a case both here and in UpdateResource, otherwise its updates are dropped
    /// silently.
    /// </summary>
    public uint getResourceValue(E_g_res_type type) => type switch
    {
        E_g_res_type.money => playerMoney,
        E_g_res_type.diamond => diamond,
        E_g_res_type.piece_coin => pieceCoin,
        E_g_res_type.hero_skill_coin => heroSkillCoin,
        E_g_res_type.recruit_coin => recruitCoin,
        E_g_res_type.jueZhan_coin => jueZhanCoin,
        E_g_res_type.diamond_real => diamondReal,
        E_g_res_type.alliance_coin => allianceCoin,
        E_g_res_type.climb_coin => climbCoin,
        E_g_res_type.permanent_draw_coin => permanentDrawCoin,
        E_g_res_type.diamondReal_draw_coin => diamondRealDrawCoin,
        _ => 0,
    };

    public void updateResources(cs_resource_list s)
    {
        // The values are new balances, not differences: 100 followed by 70 leaves 70. A listener
        // to a single currency runs while later entries are still pending, so whatever compares
        // several balances should wait for eventPlayerCoinUpdate.
        foreach (var resource in s.l) UpdateResource((E_g_res_type)resource.type, resource.value);
        eventPlayerCoinUpdate();
    }

    void UpdateResource(E_g_res_type type, uint value)
    {
        switch (type)
        {
            case E_g_res_type.money: eventMoneyUpdate(playerMoney = value); break;
            case E_g_res_type.diamond: eventDiamondUpdate(diamond = value); break;
            case E_g_res_type.piece_coin: eventPieceCoinUpdate(pieceCoin = value); break;
            case E_g_res_type.hero_skill_coin: eventHeroSkillCoinUpdate(heroSkillCoin = value); break;
            case E_g_res_type.recruit_coin: eventRecruitCoinUpdate(recruitCoin = value); break;
            case E_g_res_type.jueZhan_coin: eventJueZhanCoinUpdate((int)(jueZhanCoin = value)); break;
            case E_g_res_type.diamond_real: eventDiamondRealUpdate(diamondReal = value); break;
            case E_g_res_type.alliance_coin: eventAllianceCoinUpdate((int)(allianceCoin = value)); break;
            case E_g_res_type.climb_coin: eventClimbCoinUpdate((int)(climbCoin = value)); break;
            case E_g_res_type.permanent_draw_coin: eventPermanentDrawCoinUpdate(permanentDrawCoin = value); break;
            case E_g_res_type.diamondReal_draw_coin: eventDiamondRealDrawCoinUpdate(diamondRealDrawCoin = value); break;
        }
    }

    /// <summary>The currency to charge: paid diamonds when diamonds are short, never a mix of both.</summary>
    public E_g_res_type getResTypeByStead(E_g_res_type resType, uint resValue)
    {
        // With 50 diamonds, a price of 50 stays with diamonds and a price of 80 moves to paid
        // diamonds. Whether the paid balance covers it is not checked here; the caller has to
        // compare. Other currencies come back unchanged, with a log entry when they are short.
        if (getResourceValue(resType) >= resValue) return resType;
        if (resType is E_g_res_type.diamond) return E_g_res_type.diamond_real;
        Log.Error("Resource type was not diamond");
        return resType;
    }

    /// <summary>
    /// Compares a single balance even with the substitute allowed: 50 diamonds and 60 paid ones
    /// cannot pay 80, while 50 and 200 can. Without useDiamondReal the second case fails as well.
    /// </summary>
    public bool isEnoughResource(E_g_res_type type, uint value, bool useDiamondReal = false) =>
        getResourceValue(useDiamondReal ? getResTypeByStead(type, value) : type) >= value;

    /// <summary>
    /// An item id of 0 or a count of 0 means that nothing is required, and passes without a lookup;
    /// an unknown item with a positive count fails.
    /// </summary>
    public bool isEnoughItem(ushort itemId, uint itemCnt) =>
        itemId == 0 || itemCnt == 0 || itemStates.TryGetValue(itemId, out var item) && item.count >= itemCnt;
}
