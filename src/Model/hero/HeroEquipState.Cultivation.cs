/*
 * Handles the cultivation of a hero's equipment: the saved values, the pending roll, the caps, and
 * the requests to roll, save and reset. All values are read from the result held in
 * equip_.cultivate. A roll or a save goes to the server and comes back through ApplyResult, which
 * replaces that result as a whole, so the properties here change together. Calls that check a
 * price need ps_ to be set.
 */
using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>Rerolling the four secondary properties. The result stays pending until the player saves it.</summary>
public sealed partial class HeroEquipState
{
    public enum HeroCanCultivate { None, NotEnoughRes, NotEnoughItem, AllAttrIsFull }

    /// <summary>
    /// The order is a contract with GetPropertyDic, which pairs values with properties by position.
    /// Reordering this list without the argument lists in propertyCultivate and Pending would put
    /// values under the wrong property.
    /// </summary>
    public static IReadOnlyList<E_g_battle_prop> CultivateProps { get; } =
        [E_g_battle_prop.critical, E_g_battle_prop.critical_resist, E_g_battle_prop.evade, E_g_battle_prop.evade_resist];

    public static int CultivatePropsCount => CultivateProps.Count; // Nothing reads it.
    public static ushort CultivateConsumeItemId => (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.hero_cultivate_consume_item_id);
    /// <summary>Nothing reads it.</summary>
    public static uint CultivateConsumeItemCount =>
        GameMgr.inst.g_hero_equip_cultivate_consume_type_k[(byte)E_g_hero_equip_cultivate_consume_type.all_item].need_item_cnt;

    cs_hero_equip_cultivate_result Cultivation => equip_.cultivate;

    public uint CultivateConsumeCount(E_g_hero_equip_cultivate_consume_type type) => type switch
    {
        E_g_hero_equip_cultivate_consume_type.all_item => Cultivation.consume1_times,
        E_g_hero_equip_cultivate_consume_type.item_and_money => Cultivation.consume2_times,
        E_g_hero_equip_cultivate_consume_type.item_and_diamond => Cultivation.consume3_times,
        _ => 0,
    };

    /// <summary>
    /// True once a roll of any of the three consume types has been counted.
    /// </summary>
    public bool HasCultivate => Cultivation.consume1_times != 0 || Cultivation.consume2_times != 0 || Cultivation.consume3_times != 0;

    /// <summary>There is an unsaved roll.</summary>
    public bool IsUnsave => propertyCultivateUnsave.Values.Any(v => v != 0);

    /// <summary>The pending roll lowers no property.</summary>
    public bool IsForceSave => IsUnsave && propertyCultivateUnsave.Values.All(v => v >= 0);

    public List<cs_hero_equip_cultivate_single_result> MultiResults => Cultivation.multiResults;

    public Properties propertyCultivate => GetPropertyDic(Cultivation.critical, Cultivation.critical_resist, Cultivation.evade, Cultivation.evade_resist);
    /// <summary>
    /// The values are changes and not totals. A roll of 1.5, 0, 0, 0 sets both IsUnsave and
    /// IsForceSave; 1.5, -0.5, 0, 0 sets only IsUnsave, because one property would fall.
    /// </summary>
    public Properties propertyCultivateUnsave => Pending(Cultivation);

    /// <summary>What was pending before the last change.</summary>
    public Properties heroPropertyPrevCultivateUnsave => Pending(_prevCultivateResult ?? new());

    static Properties Pending(cs_hero_equip_cultivate_result r) =>
        GetPropertyDic(r.unsave_critical, r.unsave_critical_resist, r.unsave_evade, r.unsave_evade_resist);

    /// <summary>
    /// Takes at most as many values as CultivateProps has entries; one more would index past its
    /// end. A new dictionary is built on each call, so changing it does not affect the equipment.
    /// </summary>
    static Properties GetPropertyDic(params ReadOnlySpan<float> values)
    {
        Properties dict = [];
        for (int i = 0; i < values.Length; i++) dict.Add(CultivateProps[i], values[i]);
        return dict;
    }

    /// <summary>The property's cap for this rarity and level.</summary>
    public float GetCultivateMaxAttr(E_g_battle_prop prop)
    {
        // Both level bounds are inclusive, and the first matching row wins if ranges overlap.
        var row = GameMgr.inst.g_hero_equip_cultivate_ceiling_k.Values.FirstOrDefault(c =>
            c.hero_equip_rarity == heroEquipStat.rarity && c.hero_equip_level_min <= level && level <= c.hero_equip_level_max);
        // Without a matching row the cap is 0, and a property that is still 0 then counts as full.
        return row is null ? 0 : prop switch
        {
            E_g_battle_prop.critical => row.critical,
            E_g_battle_prop.critical_resist => row.critical_resist,
            E_g_battle_prop.evade => row.evade,
            E_g_battle_prop.evade_resist => row.evade_resist,
            _ => 0,
        };
    }

    /// <summary>
    /// An exact comparison of floats: a value counts as full only when it equals the table's cap,
    /// not when it is merely close.
    /// </summary>
    public bool CheckCultivatFull(E_g_battle_prop prop) => propertyCultivate.GetValueOrDefault(prop) == GetCultivateMaxAttr(prop);
    public bool IsCultivateFull => CultivateProps.All(CheckCultivatFull);

    /// <summary>
    /// Reports the first obstacle in the order full, item, resource. The countId selects how many
    /// rolls are made at once and typeId what they are paid with.
    /// </summary>
    public HeroCanCultivate CanCultivate(byte countId, byte typeId)
    {
        if (IsCultivateFull) return HeroCanCultivate.AllAttrIsFull;
        var price = GameMgr.inst.g_hero_equip_cultivate_consume_type_k.RowOrEmpty(typeId);
        byte times = GameMgr.inst.g_hero_equip_cultivate_times_k.RowOrEmpty(countId).times;
        // The cost grows with the number of rolls: at 2 items a roll, 10 rolls need 20.
        if (!ps_!.isEnoughItem(CultivateConsumeItemId, price.need_item_cnt * times)) return HeroCanCultivate.NotEnoughItem;
        return ps_.isEnoughResource((E_g_res_type)price.need_res_type, price.need_res_value * times) ? HeroCanCultivate.None : HeroCanCultivate.NotEnoughRes;
    }

    /// <summary>Rolls and automatically saves the improvements.</summary>
    public void Cultivate(byte countId, byte consumeTypeId, Action<bool> cb) => _Cultivate(countId, consumeTypeId, true, [], cb);

    /// <summary>Rolls and saves the results that raise the chosen properties.</summary>
    public void Cultivate(byte countId, byte consumeTypeId, List<byte> attrShouldBeSave, Action<bool> cb) =>
        _Cultivate(countId, consumeTypeId, false, attrShouldBeSave, cb);

    /// <summary>Falls back to paid diamonds when diamonds are short; all other checks are left to the server.</summary>
    void _Cultivate(byte countId, byte typeId, bool isPowerupSave, List<byte> attrShouldBeSave, Action<bool> cb)
    {
        // A failed check does not stop the request by itself. It is dropped here only for
        // item_and_diamond when the resource is short even with the paid fallback; too few items
        // or full properties still go to the server.
        if (CanCultivate(countId, typeId) is not HeroCanCultivate.None)
        {
            var price = GameMgr.inst.g_hero_equip_cultivate_consume_type_k.RowOrEmpty(typeId);
            uint value = price.need_res_value * GameMgr.inst.g_hero_equip_cultivate_times_k.RowOrEmpty(countId).times;
            // The final true is what lets paid diamonds count, which CanCultivate does not ask
            // for. A price of zero needs no check.
            bool canPay = value == 0 || ps_!.isEnoughResource((E_g_res_type)price.need_res_type, value, true);
            if (!canPay && typeId == (byte)E_g_hero_equip_cultivate_consume_type.item_and_diamond)
            {
                // The callback must still run on this early exit, because no request is sent that
                // would call it later.
                cb(false);
                return;
            }
        }
        // The save choice travels with the request: either isPowerup_save is true and the list is
        // empty, or it is false and the list names the properties to save.
        GameMgr.inst.netRequest<cs_hero_equip_cultivate_result>(cs_request_type.hero_equip_cultivate,
            new cs_hero_equip_cultivate { guid = guid, count = countId, type = typeId, isPowerup_save = isPowerupSave, attrsShouldbeSave = attrShouldBeSave },
            (error, result) => ApplyResult(error, result, cb));
    }

    /// <summary>
    /// Sends only the equipment's guid, since the server already holds the pending roll. The answer
    /// is a full result that replaces the local one.
    /// </summary>
    public void SaveCultivateResult(Action<bool> cb) =>
        GameMgr.inst.netRequest<cs_hero_equip_cultivate_result>(cs_request_type.hero_equip_cultivate_save,
            new cs_ulong { ul = guid }, (error, result) => ApplyResult(error, result, cb));

    /// <summary>
    /// Shared ending of a roll and a save. On an error the old result stays in place and the
    /// callback gets false.
    /// </summary>
    void ApplyResult(cs_error error, cs_hero_equip_cultivate_result? result, Action<bool> cb)
    {
        if (error is cs_error.ok && result is not null)
        {
            // Stored before the event and the callback run, so both see the new values.
            equip_.cultivate = result;
            ps_?.eventSevenDayHeroCultivateUpdate();
        }
        cb(error is cs_error.ok);
    }

    /// <summary>Resets the cultivation for a price; the callback gets the refund.</summary>
    public void CultivateRebirth(Action<cs_rewards?, bool> cb)
    {
        var type = (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_type);
        uint value = (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_value);
        // Checks only the price. The local cultivation result is not touched here; the callback
        // receives just the refund and whether the request succeeded.
        GameMgr.inst.netRequestIf<cs_rewards>(ps_!.isEnoughResource(type, value), cs_request_type.hero_equip_rebirth, new cs_ulong { ul = guid },
            (error, rewards) => cb(rewards, error is cs_error.ok));
    }
}
