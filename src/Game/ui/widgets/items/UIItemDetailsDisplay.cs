namespace Banners;

/// <summary>An item details panel beside its cell.</summary>
public sealed class UIItemDetailsDisplay : UIItemDisplay
{
    public new UIText? Name;
    public UIText? Type, Desc;
    public UIAwakeLoad? ItemCellDisplayLoader;

    protected override UIItemSettings DefaultSetting() => new() { HideCount = true, ShowTips = false };

    /// <summary>Only the pooled cell's look is used: its own UIItem stays empty, and must stay on it for the next user.</summary>
    UIItemCellDisplay? Cell => ItemCellDisplayLoader is { } loader ? loader.Get<UIItemCellDisplay>() : null;

    public override void ResetToDefault()
    {
        if (Type is { } type) type.Object.IsActive = false;
        if (Cell is { } cell) cell.ResetToDefault();
    }

    public override void SetBaseInfo(E_g_reward_type type, string icon, byte rarity, bool isHeroPiece)
    {
        if (Cell is { } cell) cell.SetBaseInfo(type, icon, rarity, isHeroPiece);
    }

    public override void SetLevel(string text)
    {
        if (Cell is { } cell) cell.SetLevel(text);
    }

    public override void SetCount(uint count, uint need)
    {
        if (!Setting.HideCount && Cell is { } cell) cell.SetCount(count, need);
    }

    public override void SetStage(string text, uint stage)
    {
        if (Cell is { } cell) cell.SetStage(text, stage);
    }

    public override void SetIconGray(bool isGray)
    {
        if (Cell is { } cell) cell.SetIconGray(isGray);
    }

    public override void SetEquiped(bool isEquiped)
    {
        if (Cell is { } cell) cell.SetEquiped(isEquiped);
    }

    public override void SetHaved(bool isHad)
    {
        if (Cell is { } cell) cell.SetHaved(isHad);
    }

    public override void SetFragment(E_g_item_type type)
    {
        if (Cell is { } cell) cell.SetFragment(type);
    }

    public override void SetHideCountSetting(bool isHidden)
    {
        if (Cell is { } cell) cell.SetHideCountSetting(isHidden);
    }

    public override void SetCardEffect(byte rarity)
    {
        if (Cell is { } cell) cell.SetCardEffect(rarity);
    }

    public override void SetName(string text, bool translate)
    {
        if (Name is { } label) _setName(label, text, translate);
    }

    public override void SetDesc(string text, bool translate)
    {
        if (Desc is { } label) label.PlainText = translate ? StringUtil.ToLocal(text) : text;
    }

    public override void SetType(E_g_reward_type rewardType, byte type, byte atkType)
    {
        if (Type is not { } label) return;
        string text = Kind(rewardType, type, atkType);
        label.PlainText = text;
        label.Object.IsActive = text != "";
    }

    static string Kind(E_g_reward_type rewardType, byte type, byte atkType)
    {
        var game = GameMgr.inst;
        return rewardType switch
        {
            E_g_reward_type.hero_magic_weapon => Local(game.g_hero_magic_weapon_type_k.GetValueOrDefault(type)?.type_name),
            E_g_reward_type.hero_equip => (type == (byte)E_g_hero_equip_type.weapon ? Local("ui_hero_stat_AtkType_" + (E_g_hero_atk_type)atkType) : "")
                + Local(game.g_hero_equip_type_k.GetValueOrDefault(type)?.name),
            E_g_reward_type.player_equipment => Local(game.g_player_equipment_type_k.GetValueOrDefault(type)?.name),
            _ => Local(game.g_item_type_k.GetValueOrDefault(type)?.type_name),
        };

        static string Local(string? key) => key is null or "" ? "" : StringUtil.ToLocal(key);
    }
}
