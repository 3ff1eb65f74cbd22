using InlayGam = Banners.HeroEquipState.InlayGam;

namespace Banners;

/// <summary>
/// The inlay tab. Gems are counted on screen immediately; those of one tap or one hold are sent in one request, and no further gem is accepted until it is
/// answered.
/// </summary>
public sealed class UI_HeroEquipEducate_Inlay : UI_HeroEquipEducate_Base
{
    public UI_LevelStep Level = null!;
    public UI_TrainingBar Progress = null!;
    public UI_EducateBattleAttrContainer BattleAttr = null!;
    public List<UI_HeroEquipEducate_InlayGam> Gems = [];
    public SceneObject BtnAutoInlay = null!, Needs = null!, LastLevel = null!;

    InlayGam? _useGem;
    uint _useCount;
    bool _using;

    uint Need => state.InlayNeed(state.inlayLevel);
    g_hero_equip_inlay? NextStat => state.getInlayStat((byte)(state.inlayLevel + 1));

    protected override void Created() => BtnAutoInlay.Name = UIForceGuide.getName_HeroEquipEducate_AutoInlay();

    protected override void Appear()
    {
        foreach (var (cell, gem) in Gems.Zip(HeroEquipState.InlayItems))
        {
            cell.Initialize(this, gem);
            Follow(HeroUi.Player.itemStates[gem.ItemId], i => ref i.eventUpdate, (ItemState _) => RefreshInlayExp());
        }
        Follow(HeroUi.Player, p => ref p.eventUpdateBattleArray, (cs_ba _) => ListenHints());
        ListenHints();
        base.Appear();
    }

    /// <summary>Only while the hero is in the line-up.</summary>
    void ListenHints()
    {
        var hints = HerosHint.Of(heroState)?.StatTabHint.EquipmentHint.Equips[state.type].EducateHintSystems[E_g_function.hero_equip_inlay];
        foreach (var cell in Gems) cell.HintIcon.ListenHint((hints as HeroEquipInlayHint)?.InlayGamHints[cell.Gem.ItemId]);
    }

    /// <summary>Closing the window or leaving the tab ends a hold too.</summary>
    protected override void Disabled() => RequestUseGem();

    /// <summary>Another piece is to be shown: the gems counted so far belong to this one.</summary>
    protected override void ClearState()
    {
        RequestUseGem();
        base.ClearState();
    }

    protected override void OnUpdate()
    {
        var row = state.heroEquipStat;
        var now = state.inlayStat ?? new();
        var next = NextStat;
        Needs.IsActive = next is not null;
        LastLevel.IsActive = next is null;
        Level.Show(state.inlayLevel, next?.level ?? 0);
        BattleAttr.Show(state.atkType, (row.inlay_prop0_type, now.prop0_value, next?.prop0_value), (row.inlay_prop1_type, now.prop1_value, next?.prop1_value));
        RefreshInlayExp();
    }

    void RefreshInlayExp()
    {
        if (NextStat is null) Progress.ShowMax();
        else Progress.Show(state.inlayValue, Need);
        foreach (var cell in Gems) cell.ShowStock(Stock(cell.Gem));
    }

    /// <summary>While the request is under way, the push that lowers the stock may have come already.</summary>
    uint Stock(InlayGam gem) => HeroUi.Player.itemStates[gem.ItemId].count - (gem == _useGem && !_using ? _useCount : 0);

    /// <summary>Counts one gem; false when it was refused.</summary>
    public bool UseGem(InlayGam gem)
    {
        if (_using || _useGem is not null && _useGem != gem) return false;
        var reason = state.canInaly(gem);
        if (!CheckAllowed(reason is HeroEquipState.E_CanInlay.OK && Stock(gem) == 0 ? HeroEquipState.E_CanInlay.NotEnoughItem : reason, gem.ItemId))
            return false;
        _useGem = gem;
        _useCount++;
        state.inlayValue += gem.Value;
        RefreshInlayExp();
        return true;
    }

    public bool IsFull => state.inlayValue >= Need;

    public void RequestUseGem()
    {
        if (_using || _useGem is not { } gem) return;
        _using = true;
        Send(answer => state.inlay(gem, _useCount, isOk =>
        {
            _useGem = null;
            _useCount = 0;
            _using = false;
            answer(isOk);
        }));
    }

    public void OnButtonAutoInlay()
    {
        if (_useGem is null && CheckAllowed(state.canGhostInaly(), 0)) Send(answer => state.ghostInlay(1, answer));
    }

    void Send(Action<Action<bool>> ask)
    {
        var piece = state;
        var before = state.Copy();
        PowerCacher.Cache();
        this.Await(ask, isOk =>
        {
            RefreshInlayExp();
            if (!isOk) Requests.ShowFailure();
            else if (piece.inlayLevel == before.inlayLevel) HeroUi.PlaySound("ui_Com_forge_2ndclass");
            else UI_StrongFeedback.Show(new UI_StrongFeedback.InlayUpgrade(before, piece.Copy()), "ui_Com_forge_1stclass");
        });
    }

    /// <summary>Tells the player why not.</summary>
    static bool CheckAllowed(HeroEquipState.E_CanInlay reason, ushort gemId)
    {
        if (reason is HeroEquipState.E_CanInlay.NotEnoughItem) UITools.NotEnoughTipsItem(gemId);
        else if (reason is HeroEquipState.E_CanInlay.NotEnoughPlayerLevel) HeroUi.PlayerLevelTooLow();
        else if (reason is not HeroEquipState.E_CanInlay.OK) UIDlgMgr.showMessage("ui_heroequip_last_inlay");
        return reason is HeroEquipState.E_CanInlay.OK;
    }
}

/// <summary>One kind of gem. A tap uses one; holding it uses one after another.</summary>
public sealed class UI_HeroEquipEducate_InlayGam : UiComponent
{
    const float HoldTime = 0.5f, RepeatTime = 0.05f;

    public UIItem Item = null!;
    public UIText Worth = null!;
    public UI_FloatingGain AddValue = null!;
    public UI_HintDot HintIcon = null!;

    UI_HeroEquipEducate_Inlay InlayMgr = null!;
    Coroutine? hold_;

    /// <summary>This press has become a hold, so the click that ends it uses no further gem.</summary>
    bool _triggerDown;

    public InlayGam Gem { get; private set; } = null!;

    public void Initialize(UI_HeroEquipEducate_Inlay tab, InlayGam gem)
    {
        // A hold doesn't go on with the next piece.
        Stop(hold_);
        InlayMgr = tab;
        Gem = gem;
        Object.Name = UIForceGuide.getName_HeroEquipEducate_Inlay_Gam(gem.Index);
        Worth.format("ui_heroequip_inlay_progress", gem.Value);
    }

    public void ShowStock(uint count)
    {
        Item.Setting.ZeroHideCount = false;
        Item.InitByItem(Gem.ItemId, count);
        Item.Display.SetIconGray(count == 0);
    }

    public void OnPointerDown()
    {
        _triggerDown = false;
        Stop(hold_);
        hold_ = Run(UseContinuous());
    }

    IEnumerator<Wait> UseContinuous()
    {
        yield return Wait.Game(HoldTime);
        _triggerDown = true;
        while (Use() && !InlayMgr.IsFull) yield return Wait.Game(RepeatTime);
        InlayMgr.RequestUseGem();
    }

    public void StopUse()
    {
        Stop(hold_);
        InlayMgr.RequestUseGem();
    }

    public void OnPointerClick()
    {
        if (!_triggerDown && Use()) InlayMgr.RequestUseGem();
    }

    bool Use()
    {
        if (!InlayMgr.UseGem(Gem)) return false;
        AddValue.Fly("+" + Gem.Value);
        return true;
    }
}
