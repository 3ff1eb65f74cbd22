namespace Banners;

/// <summary>The list of treasures in the raid window. It follows the player's items, except during the compound animation.</summary>
public sealed class UI_Rob_TreasureList : UiComponent
{
    /// <summary>A cell that is scrolled out by more than this counts as hidden.</summary>
    const float HiddenFrom = 40;

    public UI_Rob_TreasureList_One m_Cell = null!;
    public Rect m_Grid_Treasure = null!;
    public SceneObject m_TopReddot = null!, m_BottomReddot = null!;

    /// <summary>How many cells the view shows at once.</summary>
    public int maskCellCount;

    List<UI_Rob_TreasureList_One> cells_ = [];
    Action<ushort> event_click = delegate { };
    UI_Rob_Treasure? owner_;
    int curIndex;
    ushort curId;
    bool isStale_;

    public void Init(Action<ushort> selected, UI_Rob_Treasure owner)
    {
        event_click = selected;
        owner_ = owner;
        RefreshUI();
        var player = GameMgr.inst.playerState;
        foreach (var piece in player.robState.g_treasurePiece.Values.SelectMany(pieces => pieces))
            Follow(player.itemStates[piece.id], item => ref item.eventUpdate, _ => isStale_ = true);
    }

    protected override void Update()
    {
        if (owner_ == null) return;
        if (isStale_ && !owner_.m_Lock.IsActive) RefreshUI();
        checkReddot();
    }

    /// <summary>The selected treasure stays selected; if it has left the list, the one that took its place is.</summary>
    void RefreshUI()
    {
        isStale_ = false;
        var ids = GameMgr.inst.playerState.robState.list_show;
        m_Grid_Treasure.Object.DestroyChildren();
        cells_ = ids.ConvertAll(id => m_Cell.Copy(m_Grid_Treasure.Object, isActive: true).Init(id, Select));
        if (ids.Count == 0) return;
        cells_[0].Object.Name = UIForceGuide.getName_RobList();
        Select(ids.Contains(curId) ? curId : ids[Math.Min(curIndex, ids.Count - 1)]);
    }

    void Select(ushort id)
    {
        curId = id;
        curIndex = cells_.FindIndex(cell => cell.treasureId == id);
        foreach (var cell in cells_) cell.m_Selected.IsActive = cell.treasureId == id;
        event_click(id);
    }

    /// <summary>The dots at both ends indicate lit cells that are scrolled out of view.</summary>
    void checkReddot()
    {
        var (above, remainder) = Math.DivRem((int)Math.Max(m_Grid_Treasure.AnchoredPosition.Y, 0), (int)m_Cell.Rect.Height);
        if (remainder > HiddenFrom) above++;
        m_TopReddot.IsActive = cells_.FindIndex(IsLit) is >= 0 and var first && first < above;
        m_BottomReddot.IsActive = cells_.FindLastIndex(IsLit) >= above + maskCellCount;

        static bool IsLit(UI_Rob_TreasureList_One cell) => cell.m_HintIcon.HintIcon.IsActive;
    }
}

public sealed class UI_Rob_TreasureList_One : UiComponent
{
    public UIItem m_Item = null!;
    public UIText m_Name = null!, m_Count = null!;
    public SceneObject m_Selected = null!;
    public UI_Rob_HintIcon m_HintIcon = null!;

    Action<ushort> selected_ = delegate { };

    public ushort treasureId { get; private set; }

    public UI_Rob_TreasureList_One Init(ushort id, Action<ushort> selected)
    {
        var rob = GameMgr.inst.playerState.robState;
        treasureId = id;
        selected_ = selected;
        m_Item.InitByHeroTreasure(id);
        m_Name.TranslateText = GameMgr.inst.g_hero_magic_weapon_k[id].name;
        m_Count.format("ui_rob_piece_count", true, rob.g_treasurePiece[id].Count(rob.owns), rob.g_treasurePiece[id].Count);
        m_HintIcon.InitHintIcon(UI_Rob_HintIcon.HintOf(id));
        return this;
    }

    public void OnClick() => selected_(treasureId);
}
