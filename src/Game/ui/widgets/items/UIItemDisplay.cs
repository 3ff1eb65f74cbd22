/*
 * Gives item cells one set of calls for filling them. The setters for icon, count, name and the
 * rest do nothing here, so a template overrides those it can show and callers need not check which
 * it is. Protected helpers pick the icon's sprite set, write names and counts, and decide whether
 * a count is worth showing. The window's options in Setting steer the name helper and the count
 * check; ResetToDefault here clears the cell's events and leaves those options alone.
 */
namespace Banners;

/// <summary>The view of an item cell. Templates differ widely; each shows the fields that it has and ignores the rest.</summary>
public abstract class UIItemDisplay : UiComponent
{
    UIItemSettings? _setting;

    /// <summary>
    /// Built by DefaultSetting on first read, so after ResetSetting the next read starts from the
    /// subclass's defaults again.
    /// </summary>
    public UIItemSettings Setting => _setting ??= DefaultSetting();

    protected virtual UIItemSettings DefaultSetting() => new();

    /// <summary>Clears the settings when a pooled cell is reused in another window.</summary>
    public void ResetSetting() => _setting = null;

    public UICellEvent Events => Object.GetOrAdd<UICellEvent>();

    public virtual void ResetToDefault() => Events.ClearEvent();
    public virtual void SetBaseInfo(E_g_reward_type type, string icon, byte rarity, bool isHeroPiece) { }
    public virtual void SetLevel(string text) { }
    public virtual void SetCount(uint count, uint need) { }
    public virtual void SetStage(string text, uint stage) { }
    public virtual void SetIconGray(bool isGray) { }
    public virtual void SetEquiped(bool isEquiped) { }
    public virtual void SetHaved(bool isHad) { }
    public virtual void SetFragment(E_g_item_type type) { }
    public virtual void SetHideCountSetting(bool isHidden) { }
    public virtual void SetName(string text, bool translate) { }
    public virtual void SetTips(E_g_reward_type type, ushort id) { }
    public virtual void SetTrace(E_g_reward_type type, ushort id) { }
    public virtual void SetCardEffect(byte rarity) { }
    public virtual void SetDesc(string text, bool translate) { }
    public virtual void SetType(E_g_reward_type rewardType, byte type, byte atkType) { }

    /// <summary>
    /// The resource type is tested first, so it wins even when isHeroPiece is set.
    /// </summary>
    protected static void _setIcon(Image image, SpriteSet? resources, SpriteSet? heroes, SpriteSet? items,
        E_g_reward_type type, string icon, bool isHeroPiece) =>
        image.Show(type is E_g_reward_type.resource ? resources : type is E_g_reward_type.hero || isHeroPiece ? heroes : items, icon);

    protected void _setName(UIText label, string name, bool translate)
    {
        if (translate) name = StringUtil.ToLocal(name);
        label.PlainText = name;
        // Not a colour tag: tags are adapted to the label's own colour, which is meant for paper.
        if (Setting.EnableCustomNameColor) label.Color = Setting.NameColor;
    }

    /// <summary>
    /// The one and zero options apply only without a needed amount: by default 0 of 0 is hidden,
    /// but 0 of 5 is shown.
    /// </summary>
    protected bool _isShowCount(uint count, uint need) =>
        !Setting.HideCount && (need != 0 || count != 1 || !Setting.OneHideCount) && (count != 0 || need != 0 || !Setting.ZeroHideCount);

    protected static void _setCount(UIText label, uint count) => label.PlainText = StringUtil.ToUnit(count);

    /// <summary>
    /// Having exactly the needed amount counts as enough: 5 of 5 takes the enough colour, 4 of 5
    /// the other.
    /// </summary>
    protected static void _setCount(UIText label, Color enough, Color notEnough, uint count, uint need) =>
        label.PlainText = need == 0 ? StringUtil.ToUnit(count)
        : StringUtil.ToColor(StringUtil.ToUnit(count), (count < need ? notEnough : enough).ToHex()) + StringUtil.Slash(18) + StringUtil.ToUnit(need);
}
