/*
 * Holds the arguments with which the windows about heroes, their equipment and their recycling are
 * opened. The values are set in constructors and kept in readonly fields, so the opener decides
 * everything at creation. Only UI_Lineup_Data computes something: its three constructors turn
 * different sources into the same BattleArray, and Type tells a reader which source was used and
 * so which of the other fields carry data.
 */
namespace Banners;

/// <summary>A line-up: the player's own, which he can change, another player's, or a contestant's.</summary>
public sealed class UI_Lineup_Data : OpenData
{
    /// <summary>
    /// Mine must stay first: the parameterless constructor doesn't set Type and relies on the zero
    /// value.
    /// </summary>
    public enum LineupType { Mine, Other, RichManPK }

    public readonly LineupType Type;

    /// <summary>In the stored order; null for an empty place.</summary>
    public readonly List<HeroState?> BattleArray;

    /// <summary>
    /// Set only for RichManPK; otherwise it stays null, with PlayerName empty and BetCount 0.
    /// </summary>
    public readonly cs_rich_man_pk_ba? RichManPkBa;
    public readonly string PlayerName = "";
    public readonly uint BetCount;

    /// <summary>The contest has not begun, so nobody has bet yet.</summary>
    public readonly bool IsPrepare;

    /// <summary>
    /// Reads the player's state at this moment, so GameMgr.inst.playerState must exist by then.
    /// </summary>
    public UI_Lineup_Data()
    {
        var ps = GameMgr.inst.playerState;
        // No offensive line-up gives an empty list. A guid without a known hero gives null instead
        // of being dropped, so later heroes keep their places: guids 7, 0, 9 with only 7 and 9
        // known become hero 7, null, hero 9.
        BattleArray = [.. (ps.BAOffensive?.heros ?? []).Select(guid => ps.heroStates.GetValueOrDefault(guid))];
    }

    public UI_Lineup_Data(List<cs_hero_full_info> battleArray, List<uint> powers)
    {
        Type = LineupType.Other;
        // Heroes and powers are paired by index, and Zip stops at the shorter list: five heroes
        // with three powers give three entries. Both lists must therefore have the same order and
        // length.
        BattleArray = [.. battleArray.Zip(powers, (h, power) => new HeroState(h, power))];
    }

    public UI_Lineup_Data(string playerName, uint betCount, cs_rich_man_pk_ba ba, bool isPrepare)
    {
        Type = LineupType.RichManPK;
        PlayerName = playerName;
        BetCount = betCount;
        RichManPkBa = ba;
        IsPrepare = isPrepare;
        // An id of 0 marks an empty place and becomes null, which keeps the positions. The other
        // heroes are built from id, level and stage alone, so their power is taken from the
        // message.
        BattleArray = [.. ba.heros.Select(h => h.id == 0 ? null
            : new HeroState(null, new cs_hero { id = h.id, level = h.level, stage = h.stage }, true) { RichManPKPower = h.power })];
    }
}

public sealed class UI_GeneralRecycle_Data(UI_GeneralRecycle_Data.Tab defaultTab) : OpenData
{
    /// <summary>
    /// The values start at 1, so default(Tab) is 0 and names no tab; the parameterless constructor
    /// therefore passes Equip explicitly.
    /// </summary>
    public enum Tab { Equip = 1, EquipPiece = 2, Hero = 3, HeroPiece = 4, Treasure = 5 }

    public readonly Tab DefaultTab = defaultTab;

    public UI_GeneralRecycle_Data() : this(Tab.Equip) { }
}

public enum Generals_Tab { HeroList = 0, HeroPieces = 1 }

public sealed class UI_Generals_Data(Generals_Tab tab) : OpenData
{
    public readonly Generals_Tab Tab = tab;
}

/// <summary>Presents a new hero; the callback runs when the window has closed.</summary>
public sealed class UI_HeroShow_Data(ushort heroId, Action? callback = null) : OpenData
{
    public readonly ushort heroId = heroId;
    public readonly Action? callback = callback;
}

public sealed class UI_ItemSale_Data(ushort id) : OpenData
{
    public readonly ushort Id = id;
}

/// <summary>The fragments of a hero, to be compounded.</summary>
public sealed class UI_PrestigeRecovery_Data(ItemState itemState) : OpenData
{
    public readonly ItemState ItemState = itemState;
}

public sealed class UI_Strong_OpenParam(bool isShowHero) : OpenData
{
    public readonly bool isShowHero = isShowHero;

    public UI_Strong_OpenParam() : this(false) { }
}

public sealed class UI_HeroEducate_Data(HeroState hero, E_g_function tabFunction, bool hideOtherTab = false) : OpenData
{
    public readonly HeroState HeroState = hero;
    public readonly E_g_function TabFunction = tabFunction;
    public readonly bool HideOtherTab = hideOtherTab;
}

public sealed class UI_HeroEquipEducate_Data(HeroState hero, E_g_hero_equip_type selectedEquip, E_g_function selectTab) : OpenData
{
    public readonly HeroState HeroState = hero;
    public readonly E_g_hero_equip_type SelectedEquip = selectedEquip;
    public readonly E_g_function SelectTab = selectTab;
}

public sealed class UI_HeroTreasureEducate_Data(HeroState hero, E_g_hero_magic_weapon_slot selectEquip, E_g_function selectTab) : OpenData
{
    public readonly HeroState HeroState = hero;
    public readonly E_g_hero_magic_weapon_slot SelectEquip = selectEquip;
    public readonly E_g_function SelectTab = selectTab;
}

/// <summary>The slot is chosen from the start; 0 for none.</summary>
public sealed class UI_HeroPassivelySkill_skilldata(HeroState state, byte slot) : OpenData
{
    public readonly HeroState state = state;
    public readonly byte slot = slot;
}

public sealed class UI_HeroPassivelySkillUpDate_SkillUpDate(HeroState hero, byte slot) : OpenData
{
    public readonly HeroState _heroState = hero;
    public readonly byte _solt = slot;
}
