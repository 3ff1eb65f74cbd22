/*
 * Checks, prices and sends requests that dismantle heroes, equipment or treasures, and those that
 * combine treasure fragments. Each kind has a check that returns a reason, which the UI can ask
 * for beforehand and which the sending method runs again. The three dismantling methods share
 * disintegrateInBatches, which splits long lists and adds up the replies. Held objects aren't
 * removed here, even after a successful reply; DisintegrateRewards only computes a refund and
 * sends nothing.
 */
namespace Banners;

/// <summary>Dismantling heroes, equipment and treasures, and combining treasure fragments.</summary>
public sealed partial class PlayerState
{
    public enum E_CanDisintegrate
    {
        /// <summary>
        /// NotZero is the answer to an empty list. CanNotDisintegrate stands for a hero that fails
        /// either CanDelete or CanDisintegrate.
        /// </summary>
        OK, NotZero, NotHaveHero, CanNotDisintegrate, MaxHeroCnt, InBattleArray, IsLock, NotNormal, NotEnoughResource, NotHaveCanRetainHero, wasRich,
    }

    public enum E_CanDisintegrateHeroEquip { OK, NotFound, HaveEquiped }
    public enum E_CanDisintegrateWeapon { OK, NotHave, OnHero }
    public enum E_CanCompoundMagicWeapon { OK, NotEnoughItem }

    /// <summary>Keeping the fragments of rare heroes costs diamonds.</summary>
    public E_CanDisintegrate canDisintegrate(List<ulong> heroL, bool isRetainPiece)
    {
        if (heroL.Count == 0) return E_CanDisintegrate.NotZero;
        foreach (ulong guid in heroL)
        {
            // This loop must finish before RetainPiecePrice runs, since that looks up each guid
            // without handling a missing hero.
            if (heroStates.GetValueOrDefault(guid) is not { } hero) return E_CanDisintegrate.NotHaveHero;
            if (!hero.CanDelete || !hero.CanDisintegrate) return E_CanDisintegrate.CanNotDisintegrate;
        }
        if (!isRetainPiece) return E_CanDisintegrate.OK;
        uint price = RetainPiecePrice(heroL);
        // A zero price is taken to mean that no listed hero has fragments to keep, so asking to
        // keep them is refused rather than ignored.
        if (price == 0) return E_CanDisintegrate.NotHaveCanRetainHero;
        return diamond < price ? E_CanDisintegrate.NotEnoughResource : E_CanDisintegrate.OK;
    }

    /// <summary>
    /// Only heroes whose fragments can be kept are charged: with three heroes, two of them
    /// eligible, and a unit price of 50, the result is 100. The guids must all be held.
    /// </summary>
    public uint RetainPiecePrice(List<ulong> heroL) => (uint)heroL.Count(guid => heroStates[guid]!.CanRetainPiece) * HeroUtil.GetRetainPieceNeedDiamond();

    /// <summary>
    /// The refund for dismantling heroes: the value of their fragments, or the fragments themselves if they are kept, plus their experience in money.
    /// </summary>
    public cs_rewards DisintegrateRewards(IReadOnlyCollection<HeroState> heros, bool isRetainPiece = false)
    {
        // Splits the fragments into kept (true) and converted (false). A lookup yields an empty
        // sequence for a missing key, so neither group needs a check later.
        var pieces = heros.ToLookup(h => isRetainPiece && h.CanRetainPiece,
            h => new cs_item { id = HeroUtil.HeroId2PieceId(h.hero_id), count = h.aptitudeStat.hero_piece_cnt });
        var rewards = SellRewards([.. pieces[false].Where(p => p.count > 0 && itemStates.ContainsKey(p.id))]);
        // Aggregate is used because Sum has no overload for uint.
        uint exp = heros.Aggregate(0u, (sum, h) => sum + h.DisintegrateAffordExp);
        rewards.resources.Add(new()
        {
            type = (byte)E_g_res_type.money, value = exp * (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_disintegrate_money_coef),
        });
        rewards.items.AddRange(pieces[true].Where(p => itemStates.ContainsKey(p.id)));
        return RwdUtil.CleanupEmpty(RwdUtil.CombineCSRewards(rewards));
    }

    /// <summary>
    /// The check covers the whole list once, but the keep flag is worked out per batch: if 150
    /// heroes have eligible ones only among the first 100, the second request is sent with false.
    /// </summary>
    public void disintegrate(List<ulong> hGuidL, Action<cs_rewards?> cb, bool isRetainPiece) =>
        disintegrateInBatches(canDisintegrate(hGuidL, isRetainPiece) is E_CanDisintegrate.OK, cs_request_type.hero_disintegrate, hGuidL,
            batch => new cs_hero_disintegrate { hero_guid_list = batch, is_retain_piece = isRetainPiece && RetainPiecePrice(batch) > 0 }, cb);

    /// <summary>A bag holds more than one request may list. Calls back once, with everything gained until a batch failed; null for nothing.</summary>
    void disintegrateInBatches(bool isAllowed, cs_request_type type, List<ulong> guids, Func<List<ulong>, IRecord> order, Action<cs_rewards?> cb)
    {
        const int BatchSize = 100;
        // Works on a copy, so the caller may change its list while replies are pending.
        send([.. guids], null);

        // The order is built only when allowed, because building one for heroes looks up guids
        // that a failed check may have found missing.
        void send(List<ulong> left, cs_rewards? gained) => mgr_.netRequestIf(isAllowed, type, isAllowed ? order([.. left.Take(BatchSize)]) : null,
            (cs_rewards? rewards) =>
            {
                // Combines only when both sides exist: the first reply has nothing before it, and
                // a failed batch keeps what was gained earlier.
                var all = rewards is null || gained is null ? rewards ?? gained : RwdUtil.Combine(gained, rewards);
                // The next batch goes out only from the reply to the last. 250 guids go as 100,
                // 100 and 50; if the second fails, the callback gets the first batch's rewards and
                // the third is not sent.
                if (rewards is null || left.Count <= BatchSize) cb(all);
                else send(left[BatchSize..], all);
            });
    }

    /// <summary>
    /// Stops at the first guid that is unknown or worn, so the result names one obstacle, not all
    /// of them. An empty list gives OK, unlike in canDisintegrate.
    /// </summary>
    public E_CanDisintegrateHeroEquip CanDisintegrateHeroEquip(List<ulong> heroEquipGuidL)
    {
        foreach (ulong guid in heroEquipGuidL)
        {
            if (!heroEquipStates.TryGetValue(guid, out var equip)) return E_CanDisintegrateHeroEquip.NotFound;
            if (equip.canDisintegrate is HeroEquipState.E_CanDisintegrate.HaveEquiped) return E_CanDisintegrateHeroEquip.HaveEquiped;
        }
        return E_CanDisintegrateHeroEquip.OK;
    }

    public void HeroEquipDisintegrate(List<ulong> heroEquipGuidL, Action<cs_rewards?> cb) =>
        disintegrateInBatches(CanDisintegrateHeroEquip(heroEquipGuidL) is E_CanDisintegrateHeroEquip.OK, cs_request_type.hero_equip_disintegrate,
            heroEquipGuidL, batch => new cs_hero_equip_disintegrate { l = batch }, cb);

    public E_CanDisintegrateWeapon canDisintegrateWeapons(List<ulong> guidL)
    {
        foreach (ulong guid in guidL)
        {
            if (!heroMagicWeaponStates.TryGetValue(guid, out var weapon)) return E_CanDisintegrateWeapon.NotHave;
            if (weapon.isOnHero) return E_CanDisintegrateWeapon.OnHero;
        }
        return E_CanDisintegrateWeapon.OK;
    }

    public void disintegrateWeawpons(List<ulong> guidL, Action<cs_rewards?> cb) =>
        disintegrateInBatches(canDisintegrateWeapons(guidL) is E_CanDisintegrateWeapon.OK, cs_request_type.hero_magic_weapon_disintegrate,
            guidL, batch => new cs_hero_magic_weapon_disintegrate { guid_l = batch }, cb);

    /// <summary>The fragments needed for the treasure, one of each.</summary>
    public List<ushort> getPieceItemIdL(ushort magicWeaponId) =>
        [.. mgr_.g_hero_magic_weapon_piece_k.Values.Where(p => p.weapon_id == magicWeaponId).Select(p => p.piece_item_id)];

    /// <summary>A treasure that has no fragments can't be combined.</summary>
    public E_CanCompoundMagicWeapon canCompoundMagicWeapon(ushort magicWeaponId, uint times)
    {
        var pieces = getPieceItemIdL(magicWeaponId);
        // The count is tested first because TrueForAll is true for an empty list.
        return pieces.Count > 0 && pieces.TrueForAll(id => isEnoughItem(id, times)) ? E_CanCompoundMagicWeapon.OK : E_CanCompoundMagicWeapon.NotEnoughItem;
    }

    /// <summary>Whether there are enough fragments for more than one, and for how many.</summary>
    public bool CanCompoundMany(List<g_item> needPieces, out int num)
    {
        // The scarcest fragment sets the limit: counts of 5, 3 and 4 give 3, while a lowest count
        // of 1 gives false and 0. Min throws on an empty list, hence the guard. Each id must have
        // an entry in itemStates.
        num = needPieces.Count == 0 ? 0 : (int)needPieces.Min(p => itemStates[p.id].count);
        if (num > 1) return true;
        num = 0;
        return false;
    }

    public void magicWeaponCompound(ushort magicWeaponId, uint count, Action<cs_error, cs_rewards?> cb) =>
        mgr_.netRequestIf(canCompoundMagicWeapon(magicWeaponId, 1) is E_CanCompoundMagicWeapon.OK, cs_request_type.hero_magic_weapon_compound,
            new cs_hero_magic_weapon_compound { weapon_id = magicWeaponId, count = count }, cb);
}
