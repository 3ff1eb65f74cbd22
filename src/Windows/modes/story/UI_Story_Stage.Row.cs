namespace Banners;

/// <summary>The row of battles: nodes in a zigzag joined by lines, with a battle's chest after it.</summary>
public sealed partial class UI_Story_Stage
{
    const float CellWidth = 202, CellHeight = 208, LineAngle = 45;

    static readonly Vector2 start_ = new(80, 130), next_ = new(263, 250);

    public UI_Story_Battle_Cell m_CellTemplate = null!;
    public SceneObject m_LineTemplate = null!;
    public Rect m_Row = null!;
    public ScrollView m_Scroll = null!;
    public Sprite m_LineOpen = null!, m_LineLocked = null!;

    readonly List<UI_Story_Battle_Cell> battleCells_ = [];
    readonly List<SceneObject> lines_ = [];

    /// <summary>Horizontal offset that centres the current battle.</summary>
    float shift_;

    void InitBattles()
    {
        foreach (var cell in battleCells_) cell.Object.Destroy();
        foreach (var line in lines_) line.Destroy();
        battleCells_.Clear();
        lines_.Clear();
        shift_ = 0;
        var battles = Battles;
        for (int i = 0; i < battles.Count; i++)
        {
            bool isLast = i == battles.Count - 1;
            InitBattleCell(battles[i], false, i + 1, isLast);
            if (battles[i].boxRewardId != 0) InitBattleCell(battles[i], true, i + 1, isLast);
        }
        m_Row.Size = new(CellWidth * (battleCells_.Count - 0.75f), CellHeight);
        m_Row.AnchoredPosition = new(shift_, 0);
        m_Scroll.PositionX = Math.Clamp(m_Scroll.PositionX, 0, 1);
        for (int i = 0; i < battleCells_.Count - 1; i++) AddConnector(i);
    }

    void InitBattleCell(StoryBattleState state, bool isRewardBox, int id, bool isLast)
    {
        int n = battleCells_.Count;
        var place = new Vector2(start_.X + (next_.X - start_.X) * n, n % 2 == 0 ? start_.Y : next_.Y);
        var cell = m_CellTemplate.Copy(m_Row.Object);
        bool isCurrent = IsCurBattle(state);
        cell.Init(this, state, id, isCurrent, isRewardBox);
        cell.Rect.AnchoredPosition = place;
        cell.Object.IsActive = true;
        battleCells_.Add(cell);
        float middle = (m_Row.Parent!.Width + CellWidth) / 2;
        if (isCurrent && place.X > middle || isLast && !state.isLock || state.star > 0) shift_ = middle - place.X;
    }

    void AddConnector(int i)
    {
        var line = m_LineTemplate.Copy(m_Row.Object, isActive: true);
        foreach (var image in line.GetAllInChildren<Image>()) image.Sprite = battleCells_[i + 1].state.isLock ? m_LineLocked : m_LineOpen;
        line.Rect!.AnchoredPosition = (battleCells_[i].Rect.AnchoredPosition + battleCells_[i + 1].Rect.AnchoredPosition) / 2;
        line.LocalAngles = new(0, 0, i % 2 == 0 ? LineAngle : -LineAngle);
        line.SiblingIndex = i;
        lines_.Add(line);
    }

    /// <summary>The next battle to win.</summary>
    public bool IsCurBattle(StoryBattleState state)
    {
        if (state.star > 0 || state.isLock) return false;
        if (state.before_battle_id == 0) return true;
        var before = ps_.storyBattleStates[GameMgr.combineIndex(stage_id_, state.before_battle_id)];
        return before.star > 0 || state.isElite && !before.isElite;
    }

    /// <summary>Moves the highlight to the next battle after a win.</summary>
    public void UpdateHighlight(byte index)
    {
        foreach (var cell in battleCells_)
            if (!cell.isRewardBox && cell.state.index == index) cell.SetHighlight();
    }
}
