/*
 * Shows an amount with its icon, chosen either by a reward kind or by a row of the resource table.
 * The kind overload picks icon and text style in code; the table overload takes icon and colour
 * from the row and leaves the style as it is.
 */
namespace Banners;

/// <summary>One amount in the rows of results.</summary>
public sealed class RewardResource : UiComponent
{
    /// <summary>
    /// Some names are part of an icon name in IconOf, so renaming a member changes which sprite is
    /// looked up.
    /// </summary>
    public enum RewardResourceType { money, diamond, playerExp, heroExp, arena_coin, hero_skill_coin, piece_coin, worldBoss_coin, diamond_real }

    public UITextStyle? diamondStyle, moneyStyle, playerExpStyle, heroExpStyle;
    public Sprite? heroExp;
    public UIText text = null!;

    /// <summary>Shown instead of an icon.</summary>
    public UIText playerExpText = null!;
    public Image icon = null!;
    public SpriteSet dataBase = null!;

    public void Set(RewardResourceType kind, uint count)
    {
        ShowIcon(kind is not RewardResourceType.playerExp);
        // heroExp has its own sprite; the other icons come from dataBase by name. playerExp has
        // neither, as its icon is hidden.
        if (kind is RewardResourceType.heroExp) icon.Sprite = heroExp;
        else if (IconOf(kind) is { } sign) icon.Show(dataBase, sign);
        // The coins and diamond_real have no style of their own and share heroExpStyle.
        text.style = kind switch
        {
            RewardResourceType.money => moneyStyle,
            RewardResourceType.diamond => diamondStyle,
            RewardResourceType.playerExp => playerExpStyle,
            _ => heroExpStyle,
        };
        // The colour is written into the text for playerExp; other kinds get theirs from the style
        // alone.
        text.PlainText = kind is RewardResourceType.playerExp ? StringUtil.ToColor(count.ToString(), "#ADFE61") : count.ToString();
    }

    /// <summary>
    /// For hero_skill_coin the result is "common_unit_hero_skill_coin". Null means that the kind
    /// has no sprite in dataBase.
    /// </summary>
    static string? IconOf(RewardResourceType kind) => kind switch
    {
        RewardResourceType.money => "common_unit_goldcoin",
        RewardResourceType.arena_coin => "common_unit_arena",
        RewardResourceType.diamond or RewardResourceType.hero_skill_coin or RewardResourceType.piece_coin or RewardResourceType.worldBoss_coin =>
            "common_unit_" + kind,
        RewardResourceType.diamond_real => GameMgr.inst.g_res_type_k[(byte)E_g_res_type.diamond_real].icon,
        _ => null,
    };

    public void Set(E_g_res_type type, uint count)
    {
        var row = GameMgr.inst.g_res_type_k[(byte)type];
        ShowIcon(true);
        icon.Show(dataBase, row.icon);
        // A row without a colour leaves the number in the label's own colour.
        text.PlainText = row.color == "" ? count.ToString() : StringUtil.ToColor(count.ToString(), row.color);
    }

    public void Set(cs_resource resource) => Set((E_g_res_type)resource.type, resource.value);

    /// <summary>
    /// Icon and text label are switched together, so exactly one of them is active.
    /// </summary>
    void ShowIcon(bool isShown) => (icon.Object.IsActive, playerExpText.Object.IsActive) = (isShown, !isShown);
}
