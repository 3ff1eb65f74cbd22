/*
 * Wraps the server's record of a piece and joins it with its table rows. Level, inlay and guid are
 * read from the record at each call, and update swaps in a new record, then tells the player, the
 * wearer and the listeners. The worn state isn't taken from the record: updateHeroGuid sets it.
 */
namespace Banners;

/// <summary>A piece of hero equipment: one that the player owns, or one that a window shows.</summary>
public sealed partial class HeroEquipState(PlayerState? ps_, cs_hero_equip equip_) : IComItemInfo, ISocialShareData
{
    [Transient("the result before the last save")]
    cs_hero_equip_cultivate_result? _prevCultivateResult;
    /// <summary>
    /// Null means no preview, so that a preview of 0 still overrides the stored value.
    /// </summary>
    uint? inlayPreview_;

    public Action eventUpdate = delegate { };

    /// <summary>
    /// There is no owner, so the checks that read ps_! need a piece made with a player.
    /// </summary>
    public HeroEquipState(g_hero_equip equip) : this(null, new cs_hero_equip { id = equip.id }) { }

    public enum E_CanDisintegrate { OK, HaveEquiped }

    public ulong guid => equip_.guid;
    public ushort id => equip_.id;
    public byte level => equip_.level;
    public byte inlayLevel => equip_.inlay_level;

    /// <summary>The inlay window writes a preview here while the player picks gems. It holds until the server has answered.</summary>
    public uint inlayValue
    {
        get => inlayPreview_ ?? equip_.inlay_value;
        set => inlayPreview_ = value;
    }

    /// <summary>The wearer's guid, or 0. Maintained by the hero.</summary>
    public ulong heroGuid { get; private set; }

    public bool isOnHero => heroGuid != 0;

    /// <summary>
    /// Looked up once per object, so update must bring a record with the same id.
    /// </summary>
    public g_hero_equip heroEquipStat => field ??= GameMgr.inst.g_hero_equip_k.RowOrEmpty(id);
    public g_hero_equip_type typeStat => field ??= GameMgr.inst.g_hero_equip_type_k.RowOrEmpty(heroEquipStat.type);
    public E_g_hero_equip_type type => (E_g_hero_equip_type)heroEquipStat.type;
    public E_g_hero_atk_type atkType => (E_g_hero_atk_type)heroEquipStat.atk_type;
    public byte EquipProperty => heroEquipStat.prop_type;
    public byte TypeProperty => typeStat.prop_type;

    public bool HasEducated => level != 0 || inlayValue != 0 || inlayLevel > 1 || HasCultivate;
    public E_CanDisintegrate canDisintegrate => isOnHero ? E_CanDisintegrate.HaveEquiped : E_CanDisintegrate.OK;

    public cs_hero_equip GetRawData() => equip_;
    public cs_hero_equip GetLinkRecord() => equip_;

    /// <summary>A snapshot for before and after comparisons.</summary>
    public HeroEquipState Copy() => new(ps_, equip_);

    public void updateHeroGuid(ulong hero) => heroGuid = hero;

    public void update(cs_hero_equip s)
    {
        // Must be read before equip_ is replaced.
        _prevCultivateResult = equip_.cultivate;
        // Replaced, not modified, so a Copy made earlier keeps the old record.
        equip_ = s;
        inlayPreview_ = null;
        ps_?.eventSevenDayHeroEquipUpdate();
        // The wearer is recalculated before eventUpdate, so listeners run after it. A guid not
        // found in heroStates is passed over.
        ps_?.heroStates.GetValueOrDefault(heroGuid)?.UpdateHeroPropertyPower();
        eventUpdate();
    }

    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => heroEquipStat.rarity,
        CommonInfoType.id => id,
        CommonInfoType.guid => guid,
        CommonInfoType.heroGuid => heroGuid,
        CommonInfoType.name => StringUtil.ToLocal(heroEquipStat.name),
        CommonInfoType.nameKey => heroEquipStat.name,
        _ => null,
    };

    IRecord ISocialShareData.GetLinkRecord() => GetLinkRecord();
}
