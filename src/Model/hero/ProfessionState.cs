/*
 * Wraps the server's record of one profession: its promotion level and which of its four equipment
 * slots are filled. The table row of the current level supplies the slot items, the costs of the
 * next promotion and the hero bonuses, while the row before it supplies the bonuses of slots not
 * yet filled. A level is gained by filling the slots through promotionReplenish and then calling
 * promotion, each guarded by a check that returns the reason for a refusal. State changes here
 * only through update, which swaps the record and then tells the player state and the listeners.
 */
using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>A profession's promotion level, which buffs all heroes of that profession.</summary>
public sealed class ProfessionState(PlayerState? ps_, cs_profession professionInfo_)
{
    const int Slots = 4;

    public Action eventUpdate = delegate { };

    public enum E_CanPromotionReplenish { OK, AlreadyReplenish, NotNeedItem, NotEnoughItem, NotEnoughPlayerLevel }
    public enum E_CanPromotion { OK, NotReplenishBefore, NotEnoughRes, AlreadyMaxLevel, NotEnoughItem, NotEnoughPlayerLevel }

    public E_g_profession profession => (E_g_profession)professionInfo_.profession;
    public byte promotionLevel => professionInfo_.promotion_level;
    public byte[] promotionEquipInfoArray => [.. professionInfo_.promotion_equip_l];

    /// <summary>
    /// The key combines profession and level. Null means that the table has no such level, and the
    /// members below rely on that.
    /// </summary>
    public g_profession_promotion? getPromotionStat(byte l) =>
        GameMgr.inst.g_profession_promotion_k.GetValueOrDefault(GameMgr.combineIndex(professionInfo_.profession, l));
    public g_profession_promotion? promotionStat => getPromotionStat(promotionLevel);
    /// <summary>
    /// Level 1 has nothing before it. The null makes Equipment return four zero entries, so no
    /// earlier bonus is counted.
    /// </summary>
    public g_profession_promotion? prePromotionStat => promotionLevel == 1 ? null : getPromotionStat((byte)(promotionLevel - 1));

    /// <summary>
    /// False when the current level has no row.
    /// </summary>
    public bool isEnoughPlayerLevel => promotionStat is { } row && ps_!.playerInfo.level >= row.need_player_level;

    public ushort[] promotionBeforeNeedItemIdArray => [.. Equipment(promotionStat).Select(s => s.Item)];
    // Nothing reads the next two.
    public byte[] promotionBeforePropType => [.. Equipment(promotionStat).Select(s => s.Prop)];
    public uint[] promotionBeforePropValue => [.. Equipment(promotionStat).Select(s => s.Value)];

    public ItemNeeds itemNeed
    {
        get
        {
            // Without a row, a blank one stands in, so that callers still get an ItemNeeds.
            var row = promotionStat ?? new();
            return new(ps_!, (row.need_item1_id, row.need_item1_cnt), (row.need_item2_id, row.need_item2_cnt),
                (row.need_item3_id, row.need_item3_cnt), (row.need_item4_id, row.need_item4_cnt));
        }
    }

    /// <summary>
    /// Filtered once and kept. update does not clear it, so a new record must be for the same
    /// profession.
    /// </summary>
    public List<g_profession_promotion_advantage> allPromotionAdvantage =>
        field ??= CollectionUtil.FindAllValues(GameMgr.inst.g_profession_promotion_advantage_k, a => a.prof == professionInfo_.profession);

    /// <summary>
    /// Advantages add up over the levels: at level 3, those of levels 1, 2 and 3 are included.
    /// </summary>
    public List<g_profession_promotion_advantage> curPromotionAdvantage => allPromotionAdvantage.FindAll(a => a.level <= promotionLevel);

    /// <summary>The item needed in each slot for the next level, and the bonus that it gives immediately.</summary>
    static (ushort Item, byte Prop, uint Value)[] Equipment(g_profession_promotion? row) => row is null ? new (ushort, byte, uint)[Slots] :
    [
        (row.before_need_item1_id, row.before_need_item1_prop_type, row.before_need_item1_prop_value),
        (row.before_need_item2_id, row.before_need_item2_prop_type, row.before_need_item2_prop_value),
        (row.before_need_item3_id, row.before_need_item3_prop_type, row.before_need_item3_prop_value),
        (row.before_need_item4_id, row.before_need_item4_prop_type, row.before_need_item4_prop_value),
    ];

    /// <summary>What filling a slot adds to the bonus: it replaces what the slot gave at the previous level. Slots are numbered from 1.</summary>
    public (E_g_battle_prop Prop, float Gain) GainOfSlot(byte slot)
    {
        // Slot must be 1 to 4, or the index throws. If a slot gave 30 of a property and now gives
        // 50 of the same one, the gain is 20; if the property differs, it is the full 50.
        var (now, before) = (Equipment(promotionStat)[slot - 1], Equipment(prePromotionStat)[slot - 1]);
        return ((E_g_battle_prop)now.Prop, now.Value - (before.Prop == now.Prop ? before.Value : 0f));
    }

    /// <summary>
    /// Takes a place counted from 0. A place outside the list reads as 0 and so counts as unfilled.
    /// </summary>
    bool IsReplenished(int place) => professionInfo_.promotion_equip_l.ElementAtOrDefault(place) != 0;

    /// <summary>An unfilled slot keeps the previous level's bonus.</summary>
    public Properties propertyDict
    {
        get
        {
            if (promotionStat is not { } row) return [];
            var dict = PropertyDict.Of(((byte)E_g_battle_prop.hp_max, row.hero_hp), ((byte)E_g_battle_prop.atk, row.hero_atk),
                ((byte)E_g_battle_prop.dfn, row.hero_dfn), ((byte)E_g_battle_prop.s_dfn, row.hero_s_dfn));
            var (now, before) = (Equipment(row), Equipment(prePromotionStat));
            // A list shorter than four leaves out the remaining slots, carried bonuses included.
            // AddProp merges equal types: a level bonus of 100 atk and a filled slot with 20 atk
            // give 120, or 115 if the slot is unfilled and gave 15 at the previous level.
            for (int place = 0; place < Math.Min(Slots, professionInfo_.promotion_equip_l.Count); place++)
                if (IsReplenished(place)) dict.AddProp(now[place].Prop, now[place].Value);
                else if (before[place].Item != 0) dict.AddProp(before[place].Prop, before[place].Value);
            return dict;
        }
    }

    public void update(cs_profession pf)
    {
        // The record must be replaced first, because the bonuses are computed from it and whatever
        // reads them during the calls below has to see the new level. Without a player state, only
        // eventUpdate is raised.
        professionInfo_ = pf;
        ps_?.UpdateAllHeroPropertyPower();
        eventUpdate();
        ps_?.eventSevenDayProfessionUpdate();
    }

    /// <summary>Slots are numbered from 1.</summary>
    public E_CanPromotionReplenish canPromotionReplenish(byte slot)
    {
        // The order of the tests decides which reason is reported. Slot 0 becomes place -1, which
        // both lookups read as empty, so the result is NotNeedItem.
        if (IsReplenished(slot - 1)) return E_CanPromotionReplenish.AlreadyReplenish;
        ushort item = Equipment(promotionStat).ElementAtOrDefault(slot - 1).Item;
        if (item == 0) return E_CanPromotionReplenish.NotNeedItem;
        if (!ps_!.isEnoughItem(item, 1)) return E_CanPromotionReplenish.NotEnoughItem;
        return isEnoughPlayerLevel ? E_CanPromotionReplenish.OK : E_CanPromotionReplenish.NotEnoughPlayerLevel;
    }

    /// <summary>
    /// Nothing is marked as filled here; the slot counts as filled once update receives a record
    /// that says so.
    /// </summary>
    public void promotionReplenish(byte slot, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canPromotionReplenish(slot) is E_CanPromotionReplenish.OK, cs_request_type.profession_promotion_replenish,
            new cs_profession_promotion_replenish { profession = professionInfo_.profession, slot = slot }, cb);

    public E_CanPromotion canPromotion()
    {
        // Slots that need no item do not block. Without a row all four entries are zero, so this
        // test passes and the next one reports the maximum level.
        if (Equipment(promotionStat).Index().Any(s => s.Item.Item != 0 && !IsReplenished(s.Index))) return E_CanPromotion.NotReplenishBefore;
        if (promotionStat is not { } row) return E_CanPromotion.AlreadyMaxLevel;
        if (!ps_!.isEnoughResource((E_g_res_type)row.need_res_type, row.need_res_value)) return E_CanPromotion.NotEnoughRes;
        // Costs stand in the row of the level being left, so the last level is recognised by the
        // missing row after it.
        if (getPromotionStat((byte)(promotionLevel + 1)) is null) return E_CanPromotion.AlreadyMaxLevel;
        if (!itemNeed.meet) return E_CanPromotion.NotEnoughItem;
        return isEnoughPlayerLevel ? E_CanPromotion.OK : E_CanPromotion.NotEnoughPlayerLevel;
    }

    public void promotion(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canPromotion() is E_CanPromotion.OK, cs_request_type.profession_promotion,
            new cs_uint8 { value = professionInfo_.profession }, cb);
}
