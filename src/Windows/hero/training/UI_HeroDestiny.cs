/*
 * Manages a hero's destiny slots: locking them, designating properties for them and rolling the
 * rest. designated_ links the steps, as the list of properties fills it through ShowAppoint, the
 * price is worked out from its size, and apply sends its slots and properties along with the roll.
 * It lives in this window alone until then, and is dropped when the tab appears again. Lock
 * changes and rolls go through requests whose callbacks refresh or animate the slots.
 */
namespace Banners;

/// <summary>The destiny tab: rolls new bonuses into the slots that are not locked, of kinds that the player may designate.</summary>
public sealed class UI_HeroDestiny : UI_HeroDetails_Base
{
    public List<UI_DestinyShow> Slots = [];
    public UIText NOStateLevel = null!;
    public SceneObject SlotsPanel = null!, Comprehend = null!;
    public UIItem Item = null!;
    public UI_ComRes Resource = null!;
    public UI_DestinyDesignation props = null!;

    /// <summary>The designated property by slot.</summary>
    readonly SortedDictionary<byte, byte> designated_ = [];

    /// <summary>
    /// Without a row for the hero's level no slot counts as open.
    /// </summary>
    int OpenSlots => heroState.levelStat?.destiny_count ?? 0;
    /// <summary>
    /// Positions count from 0, and an open slot that is still empty counts as free. With 3 open
    /// slots and slot 1 locked, the result is 0 and 2.
    /// </summary>
    List<byte> FreeSlots => [.. Enumerable.Range(0, OpenSlots).Select(i => (byte)i).Where(i => DestinyAt(i) is not { is_lock: true })];

    cs_hero_destiny? DestinyAt(int slot) => heroState.destinyList.Find(d => d.position == slot);

    protected override void Appear()
    {
        // Designations refer to slots of the hero shown before, so they must not carry over.
        designated_.Clear();
        props.close();
        if (heroState.haveOwned) Follow(HeroUi.Player.itemStates[HeroState.DestinyItemId], i => ref i.eventUpdate, (ItemState _) => ItemDestiny());
        base.Appear();
    }

    protected override void OnUpdate()
    {
        bool isUnlocked = heroState.stage >= HeroState.DestinyUnlockStage;
        NOStateLevel.Write(isUnlocked ? null : StringUtil.ToLocal("ui_destiny_nostageLevel", HeroState.DestinyUnlockStage));
        SlotsPanel.IsActive = isUnlocked;
        Comprehend.IsActive = isUnlocked && heroState.haveOwned;
        foreach (var (i, slot) in Slots.Index())
        {
            // The first row with more than i slots tells the level at which this one opens: slot 2
            // needs a count of at least 3. If no row has that many, the slot is hidden.
            var opening = GameMgr.inst.g_hero_level_k.Values.FirstOrDefault(row => row.destiny_count > i);
            slot.Object.IsActive = opening is not null;
            if (i < OpenSlots) slot.ShowOpen(heroState, DestinyAt(i), designated_.GetValueOrDefault((byte)i), () => ChangeLock((byte)i));
            else slot.ShowClosed(opening?.level ?? 0);
        }
        ItemDestiny();
    }

    /// <summary>
    /// Also runs by itself when the stock of the item changes. Both the item count and the diamonds
    /// depend on how many properties are designated, so each change of designated_ has to lead here
    /// through OnUpdate.
    /// </summary>
    void ItemDestiny()
    {
        if (!Comprehend.IsActive) return;
        Item.Setting.TipsShowTrace = true;
        Item.InitByItem(new ItemNeed(HeroUi.Player, HeroState.DestinyItemId, heroState.ComprehendItemCount(designated_.Count)));
        uint diamonds = heroState.ComprehendDiamonds(designated_.Count);
        Resource.Object.IsActive = diamonds > 0;
        Resource.InitByRes(E_g_res_type.diamond, diamonds);
    }

    /// <summary>A slot looks locked only when the server says so.</summary>
    void ChangeLock(byte slot)
    {
        if (!heroState.haveOwned) return;
        // The last free slot cannot be locked, which leaves a roll something to fill. Unlocking is
        // not held back by this.
        if (DestinyAt(slot) is not { } destiny) UIDlgMgr.showMessage("ui_destiny_noprop");
        else if (!destiny.is_lock && FreeSlots.Count == 1) UIDlgMgr.showMessage("ui_destiny_alllockprop");
        else this.Request(answer => heroState.LockDestiny(answer, destiny.prop, !destiny.is_lock), () =>
        {
            // A locked slot takes no part in a roll, so a designation left on it would raise the
            // price and be sent for the wrong slot.
            designated_.Remove(slot);
            OnUpdate();
            if (!destiny.is_lock) Slots[slot].Play("2");
        });
    }

    public void AssignGraspe()
    {
        // A property held by a locked slot is not offered, and no more may be ticked than there
        // are free slots to receive them.
        var offered = GameMgr.inst.g_battle_prop_k.Values.Where(p => p.is_destiny != 0 && !heroState.destinyList.Exists(d => d.is_lock && d.prop == p.id));
        props.Open([.. offered.Select(p => p.id)], designated_.Values, FreeSlots.Count, heroState.atkType, ShowAppoint);
    }

    void ShowAppoint(List<byte> chosen)
    {
        designated_.Clear();
        // Pairs free slots with the ticked properties in order and stops at the shorter list. With
        // slots 0 and 2 free, ticking 5 and then 8 gives slot 0 property 5 and slot 2 property 8.
        foreach (var (slot, prop) in FreeSlots.Zip(chosen)) designated_[slot] = prop;
        OnUpdate();
    }

    public void GraspeBtn()
    {
        // When something is lacking, the roll is passed on as the action of the diamond payment.
        // The two conflicts over properties end in a message, and other results go straight to the
        // request.
        switch (heroState.CanComprehend([.. designated_.Values], false))
        {
            case HeroState.E_CanComprehend.NotEnoughItemOrResource:
                UITools.TryCostByDiamondReal(apply, DlgTypeWithIgnore.TianMing_diamondReal,
                    E_g_res_type.diamond, heroState.ComprehendDiamonds(designated_.Count));
                break;
            case HeroState.E_CanComprehend.ChoosePropInLockList: UIDlgMgr.showMessage("ui_destiny_propChoosePropInLockList"); break;
            case HeroState.E_CanComprehend.PropOverflowLimit: UIDlgMgr.showMessage("ui_destiny_propoverflowlimit"); break;
            default: apply(); break;
        }
    }

    /// <summary>
    /// Values and Keys of the sorted dictionary run in the same slot order, so the two lists match
    /// entry by entry.
    /// </summary>
    void apply() => this.RequestAndShowPower(answer => heroState.Comprehend(answer, [.. designated_.Values], [.. designated_.Keys]), () =>
    {
        HeroUi.PlaySound("ui_Com_PowerUp_3rdclass");
        foreach (byte slot in FreeSlots) Slots[slot].Play("3");
    });
}
