/*
 * Fills a reward page with copies of templates and reveals it in steps. init clears the previous
 * copies and builds the arena, VIP, resource and item sections, with their animated parts still
 * invisible. show then plays a sequence that ends in skip(false); Unroll puts the title and body
 * animations before it. The skip button's active state doubles as the flag that the reveal is
 * running, so each show reaches Stay(EndShow) once.
 */
namespace Banners;

/// <summary>The list of what was given, with room for a new rank or VIP experience.</summary>
public sealed class UI_LootType_Reward : LootTypeBase
{
    const int InRow = 5, Scrolls = 10;
    const float OneRow = 114, TwoRows = 224;

    /// <summary>The band behind items, and behind a single line such as 1,000 coins.</summary>
    const float BandHeight = 330, LineHeight = 110;

    public SceneObject Body = null!, Title = null!;
    public SceneObject? Title_Arena, Title_KillWorldBoss;
    public UIText arena_cur = null!, arena_his = null!;
    public SceneObject arena_Obj = null!, res_parent = null!;
    public UI_ComRes m_ResTemplate = null!;
    public UIItem m_ItemTemplate = null!;
    public ScrollView ItemsScroller = null!;
    public Rect ItemsContainer = null!;
    public Button btn_Skip = null!;
    public SceneObject VIPPanel = null!, VIPLevelChangePanle = null!;
    public UIText VIPExpText = null!, VIPLevelFrom = null!, VIPLevelTo = null!;

    /// <summary>
    /// Copies made for the current record, in the order they appear. Clear destroys them; the
    /// templates stay.
    /// </summary>
    readonly List<SceneObject> list_ResObj = [], list_ItemObj = [];
    Sequence? sequence;
    bool isFirst = true;

    public override void init(Rewards_Loot record)
    {
        isShowEnd = false;
        Clear();
        bool isArena = record.lootType is LootType.arenaRankNewHis;
        arena_Obj.IsActive = isArena;
        arena_Obj.LocalScale = new(0, 1, 1);
        (arena_cur.PlainText, arena_his.PlainText) = (record.arenaRankCur.ToString(), record.arenaRankHis.ToString());
        ShowVip(record);
        ShowResources(record);
        ShowItems(record.items);
        // Read after the sections are set, since it depends on their state. Resource lines don't
        // count: money and exp alone still give the height 110, while a single item gives 330.
        bool isLine = record.items.Count == 0 && !arena_Obj.IsActive && !VIPPanel.IsActive;
        Body.Rect!.Height = isLine ? LineHeight : BandHeight;
        btn_Skip.Object.IsActive = false;
        // init can run again for a later record, and the handlers would otherwise pile up.
        btn_Skip.Click.Clear();
        btn_Skip.Click.Add(() => skip(true));
    }

    void ShowVip(Rewards_Loot record)
    {
        VIPPanel.IsActive = record.lootType is LootType.VIPEXP;
        if (!VIPPanel.IsActive) return;
        VIPExpText.format("ui_loot_vipexpdesc", true, record.vipExp);
        // Experience that stays within one level shows no level change.
        VIPLevelChangePanle.IsActive = record.vipLevelFrom != record.vipLevelTo;
        VIPLevelFrom.format("ui_loot_viplevelchange1", true, StringUtil.ToLocal("ui_vip_" + record.vipLevelFrom));
        VIPLevelTo.format("ui_loot_viplevelchange1", true, StringUtil.ToLocal("ui_vip_" + record.vipLevelTo));
    }

    void ShowResources(Rewards_Loot record)
    {
        // The order here is also the order in which the lines are revealed.
        Line(record.exp, static (line, n) => line.InitByExp(n));
        Line(record.money, static (line, n) => line.InitByRes(E_g_res_type.money, n));
        Line(record.dailyCoin, static (line, n) => line.InitByDaily(n));
        Line(record.energy_pve, static (line, n) => line.InitByEnergy(E_g_energy_type.pve, n));
        Line(record.energy_pvp, static (line, n) => line.InitByEnergy(E_g_energy_type.pvp, n));
        Line(record.energy_juezhan, static (line, n) => line.InitByEnergy(E_g_energy_type.jueZhan, n));
        res_parent.IsActive = list_ResObj.Count > 0;
    }

    void Line(uint amount, Action<UI_ComRes, uint> fill)
    {
        // An amount of zero gets no line, and if no line is left the parent is hidden as well.
        if (amount == 0) return;
        var line = m_ResTemplate.Copy(res_parent, isActive: true);
        fill(line, amount);
        line.Object.GetOrAdd<OpacityGroup>().Alpha = 0;
        list_ResObj.Add(line.Object);
    }

    void ShowItems(List<ListingRwd> items)
    {
        ItemsScroller.Object.IsActive = items.Count > 0;
        // 5 items get the height 114 and 6 get 224. From 11 on the height stays at 224 and the
        // list scrolls.
        ItemsScroller.Object.GetOrAdd<LayoutElement>().MinHeight = items.Count > InRow ? TwoRows : OneRow;
        ItemsScroller.ScrollsY = items.Count > Scrolls;

        // Items overshoot their size as they appear, so only a list that scrolls is cut off at its edge.
        ItemsScroller.Object.Get<Mask>()!.IsEnabled = items.Count > Scrolls;
        foreach (var item in items)
        {
            var cell = m_ItemTemplate.Copy(ItemsContainer.Object, isActive: true);
            cell.Setting.ShowBottomName = true;
            cell.Setting.EnableCustomNameColor = true;
            cell.Setting.NameColor = Color.White;
            cell.InitByReward(item);
            // Wraps the callback that the cell has now, so one assigned after this would drop the
            // check for repeated presses.
            TakeSeries(cell.Events.GetEventEntry(PointerKind.Click));
            cell.Object.LocalScale = Vector3.Zero;
            cell.Object.GetOrAdd<OpacityGroup>().Alpha = 0;
            list_ItemObj.Add(cell.Object);
        }
    }

    /// <summary>A click on an item tells what it is. But who goes on clicking, and only happens to hit one, wants to continue.</summary>
    void TakeSeries(UICellEvent.Entry click)
    {
        // Kept aside before the replacement; read inside the lambda, it would be the lambda itself
        // and call itself endlessly.
        var describe = click.callback;
        click.callback = () =>
        {
            if (World.Pointers.IsRepeatedPress) Loot.showNextLootType();
            else describe?.Invoke();
        };
    }

    /// <summary>Reveals the title, then the section below it, then the items one by one.</summary>
    public void Unroll(LootType type)
    {
        // An optional title that isn't set falls through to the common one.
        var title = type switch
        {
            LootType.arenaRankNewHis when Title_Arena is { } arena => arena,
            LootType.killworldBoss when Title_KillWorldBoss is { } boss => boss,
            _ => Title,
        };
        // Everything goes off first, because PlayShow relies on switching a part on to start its
        // animation.
        foreach (var other in (ReadOnlySpan<SceneObject?>)[Title, Title_Arena, Title_KillWorldBoss, Body]) other.Live()?.IsActive = false;
        PlayShow(title, () => PlayShow(Body, show));
    }

    /// <summary>Without an animation there is nothing to wait for.</summary>
    static void PlayShow(SceneObject part, Action ended)
    {
        // Set before the part is switched on, so that the end is reported even if it comes
        // immediately.
        part.GetOrAdd<UI_AnimatorEvent>().event_AnimationShowEnd = ended;
        part.IsActive = true;
        if (part.Get<Animator>() is not { States: not null }) ended();
    }

    public override void show()
    {
        btn_Skip.Object.IsActive = true;
        sequence = World.Tweens.Sequence(this).Wait(isFirst ? 0.18 : 0);
        isFirst = false;
        // On the first show with money and items but no arena rank, the waits add up to 0.18 + 0.1
        // = 0.28; a later one waits 0.1.
        sequence.Wait((arena_Obj.IsActive ? 0.08 : 0) + (list_ResObj.Count > 0 && list_ItemObj.Count > 0 ? 0.1 : 0));
        if (arena_Obj.IsActive) sequence.Append(arena_Obj.ScaleTo(Vector3.One, 0.2));
        foreach (var line in list_ResObj) sequence.Append(Pop(line, Vector3.One));
        foreach (var item in list_ItemObj)
            sequence.Call(static () => UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_loot_item")).Append(Pop(item, Vector3.One));
        sequence.Call(() => skip(false));
    }

    public override void skip(bool isButtonClick)
    {
        // A click and the sequence's last step can both arrive here; the first one switches the
        // button off and the second returns.
        if (!btn_Skip.Object.IsActive) return;
        btn_Skip.Object.IsActive = false;
        // Only a click leaves steps unplayed; skip(false) is itself the last step.
        if (isButtonClick) sequence?.FinishSilently();
        Stay(EndShow);
    }

    public override void close() => Object.IsActive = false;

    protected override void Disabled() => Clear();

    void Clear()
    {
        // Stopped before the copies are destroyed, since its remaining steps still refer to them.
        sequence?.Stop();
        foreach (var part in list_ResObj.Concat(list_ItemObj)) part.Destroy();
        list_ResObj.Clear();
        list_ItemObj.Clear();
        res_parent.IsActive = ItemsScroller.Object.IsActive = false;
    }
}
