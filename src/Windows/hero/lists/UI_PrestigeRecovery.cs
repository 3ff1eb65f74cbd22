/*
 * Shows the fragments of a hero, as a list cell and as a window that combines them. Both follow
 * the item state's update event and redraw the count against the number needed. In the window
 * RecruitBtnClick either leads to sources of fragments or sends the request through Compound, and
 * Recruit then shows the new hero.
 */
namespace Banners;

/// <summary>The fragments of one hero, and the number needed to combine him.</summary>
public sealed class UI_HeroPiecesCell : SeRSListItem<ItemSeRSData>
{
    public UIItem ItemCell = null!;
    public UIText HeroName = null!;
    public UI_TrainingBar Count = null!;
    public SceneObject InfoPanel = null!;
    public UI_HintDot HintIcon = null!;

    public override void Initialize(ItemSeRSData data)
    {
        base.Initialize(data);
        // A reused cell must drop its former piece first, or updates of that piece would overwrite
        // the count shown for the new one.
        UnfollowAll();
        var piece = data.State as ItemState;
        InfoPanel.IsActive = piece is not null;
        InfoPanel.Name = UIForceGuide.getName_CardBag_PieceCell(piece?.id ?? 0);
        HintIcon.ListenHint(piece is null ? null : HintMgr.Instance?.GetHintSystem<ItemsHint>()?.Of(piece));
        if (piece is null) return;
        ItemCell.InitByItem(piece.id);
        HeroName.PlainText = StringUtil.GetHeroFullName(piece.compoundHeroId);
        Follow(piece, p => ref p.eventUpdate, EventUpdate);
        EventUpdate(piece);
    }

    void EventUpdate(ItemState piece) => Count.Show(piece.count, piece.compoundNeedCnt);

    public void OnClick() => Events.Excute(PointerKind.Click);
}

/// <summary>Combines a hero from his fragments, or shows where to get more.</summary>
public sealed class UI_PrestigeRecovery : UI_HalfScreenWindow
{
    public UIItem Hero = null!;
    public UI_TrainingBar Count = null!;
    public SceneObject BtnGet = null!;
    public UIText BtnText = null!, LookPieceDetailsTips = null!;

    ItemState piece_ = null!;

    bool IsShort => piece_.can_compound is ItemState.E_CanCompoundHero.NotEnoughCount;

    void OnOpen(UI_PrestigeRecovery_Data data)
    {
        piece_ = data.ItemState;
        BtnGet.Name = UIForceGuide.getName_PieceCompound_Get();
        Hero.Setting.ShowTips = false;
        Hero.InitByItem(piece_.id);
        LookPieceDetailsTips.TranslateText = "ui_tips_pieceDetials_" + piece_.type;
        // Following only reports later changes, so Redraw is called once by hand for the first
        // display.
        Follow(piece_, p => ref p.eventUpdate, Redraw);
        Redraw(piece_);
    }

    void Redraw(ItemState piece)
    {
        Count.Show(piece.count, piece.compoundNeedCnt);
        BtnText.TranslateText = IsShort ? "ui_com_btn_getwayfunc" : "ui_com_btn_compound";
    }

    public void RecruitBtnClick()
    {
        // The shortage is tested first, so that a player with full cards can still look for
        // fragments. Only when neither test holds is the request sent.
        if (IsShort) HeroUi.OpenTrace(E_g_trace_type.hero_piece, piece_.id);
        else if (HeroUi.Player.IsFullHero) UIDlgMgr.showMessage("ui_failTips_heroWillFull");
        else this.Request(Compound, Recruit);
    }

    /// <summary>
    /// Turns the detailed result into yes or no: only serverOK answers true. The four named
    /// failures are logged as well; any other result just answers false.
    /// </summary>
    void Compound(Action<bool> answer) => piece_.compound_hero(result =>
    {
        string? failure = result switch
        {
            ItemState.E_CanCompoundHero.typeError => "道具类型错误",
            ItemState.E_CanCompoundHero.notCompound => "没有这个道具",
            ItemState.E_CanCompoundHero.FullHero => "卡包满了",
            ItemState.E_CanCompoundHero.serverError => "服务器错误",
            _ => null,
        };
        if (failure is not null) Log.Message(failure);
        answer(result is ItemState.E_CanCompoundHero.serverOK);
    });

    void Recruit()
    {
        var loots = new Loots();
        // The loot window is given the hero's id from the fragment, not a hero returned by the
        // request.
        loots.InitBy_Hero(piece_.compoundHeroId);
        close();
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
    }

    public void RecoveryBtnClick() => FuncUtil.MoveToNpcIfFuncBelongNpc(E_g_function.recycle);

    public void OnButtonLookPieceDetails() => ItemUtil.ShowPieceDetails(piece_.id);
}
