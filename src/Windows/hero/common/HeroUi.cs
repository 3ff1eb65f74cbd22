namespace Banners;

/// <summary>Small operations that all hero windows share.</summary>
static class HeroUi
{
    public static readonly E_g_battle_prop[] MainProps = [E_g_battle_prop.hp_max, E_g_battle_prop.atk, E_g_battle_prop.dfn, E_g_battle_prop.s_dfn];

    public static PlayerState Player => GameMgr.inst.playerState;

    /// <summary>Shows one cell for each item. The container holds nothing else; its cells are reused and spare ones hidden.</summary>
    public static List<TCell> ShowCells<TCell, TItem>(this SceneObject container, TCell template, IEnumerable<TItem> items, Action<TCell, TItem> fill)
        where TCell : Component
    {
        List<TCell> cells = [];
        foreach (var item in items)
        {
            var cell = cells.Count < container.Children.Count ? container.Children[cells.Count].Get<TCell>()! : template.Copy(container);
            cell.Object.IsActive = true;
            fill(cell, item);
            cells.Add(cell);
        }
        for (int i = cells.Count; i < container.Children.Count; i++) container.Children[i].IsActive = false;
        return cells;
    }

    /// <summary>Applies a style of content/styles by its name. A gradient label runs from a lighter to a darker shade of the style's colour.</summary>
    public static void SetStyle(this UIText label, string name)
    {
        label.style = label.World.Assets.Get<UITextStyle>(name);
        if (label is not ColorfulText gradient) return;
        gradient.StartColor = Color.Lerp(label.Color, Color.White, 0.2f);
        gradient.EndColor = Color.Lerp(label.Color, Color.Black, 0.4f);
    }

    /// <summary>Writes a name in its rarity's colour for light panels.</summary>
    public static void WriteInRarity(this UIText label, string text, byte rarity)
    {
        label.SetStyle(ColorUtil.GetColorName(rarity));
        label.PlainText = text;
    }

    /// <summary>Writes a talent's bonuses, one to a row, and hides the other rows.</summary>
    public static void ShowBonuses(this HeroState.Genius genius, IEnumerable<UI_BattleAttrCell> rows, E_g_hero_atk_type atkType)
    {
        var talent = genius.GeniusStat;
        (byte, float)[] bonuses = [(talent.prop_type1, talent.prop_value1), (talent.prop_type2, talent.prop_value2), (talent.prop_type3, talent.prop_value3)];
        foreach (var (row, (prop, value)) in rows.Zip(bonuses))
        {
            row.Object.IsActive = prop != 0 && value != 0;
            if (row.Object.IsActive) row.ImbueInit((E_g_battle_prop)prop, value, atkType);
        }
    }

    public static void PlaySound(string name) => UISoundMgr.Play(UISoundPlayType.OneShotSound, name);

    public static void OpenTrace(E_g_trace_type type, params object[] arguments) =>
        UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(type, arguments));

    public static void PlayerLevelTooLow()
    {
        UIDlgMgr.showMessage("ui_failTips_common_notEnoughLevel");
        OpenTrace(E_g_trace_type.player_exp);
    }

    /// <summary>Sends a request that changes the player's power, and lets the new power fly in.</summary>
    public static void RequestAndShowPower(this Component owner, Action<Action<bool>> ask, Action? granted = null)
    {
        PowerCacher.Cache();
        owner.Request(ask, () =>
        {
            granted?.Invoke();
            PowerCacher.Show();
        });
    }

    /// <summary>The currencies that training costs.</summary>
    public static void ShowTrainingFunds(this UI_PlayerState bar)
    {
        bar.Add(E_g_res_type.money, true);
        bar.Add(E_g_res_type.diamond, false);
        bar.Add(E_g_res_type.diamond_real, true);
        bar.Show();
    }

    /// <summary>What enhancing the piece, or all of them for 0, as far as possible would cost now. Hidden where there is nothing to buy.</summary>
    public static void ShowEnhancePrice(this UI_ComRes label, HeroState hero, ulong piece)
    {
        long price = hero.GhostLevels(piece).Sum(level => level.Price);
        label.Object.IsActive = price > 0;
        label.InitByRes(E_g_res_type.money, (uint)price);
    }

    /// <summary>An amount followed by the icon of its currency, for message boxes.</summary>
    public static string WithIcon(long amount, E_g_res_type type) => amount + HyperTextUtil.GenerateQuad(GameMgr.inst.g_res_type_k[(byte)type].icon);
}
