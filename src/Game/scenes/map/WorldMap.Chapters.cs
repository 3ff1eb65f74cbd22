namespace Banners;

/// <summary>The chapter list: reached chapters, the next one, and a "to be continued" placeholder.</summary>
public sealed partial class WorldMap
{
    const int CellsInView = 5, CellsAbove = 3;

    /// <summary>Pending chapters up to the one after this come into the list.</summary>
    public int stageID;

    readonly List<g_world_map> guides_ = [], prepareOpenGuide_ = [];
    bool Initialized_;

    /// <summary>The largest id of a chapter's row; the placeholder's is one more.</summary>
    public int lastGuidID { get; private set; } = -1;

    void ListChapters()
    {
        foreach (var row in GameMgr.inst.g_world_map_k.Values)
        {
            if (row.type != (byte)E_g_world_map_type.guide) continue;
            bool isReached = ps_.curGuideState is not { } now || row.value0 <= now.stage + 1;
            (isReached ? guides_ : prepareOpenGuide_).Add(row);
            lastGuidID = Math.Max(lastGuidID, row.id);
        }
        if (guides_.Count == lastGuidID)
            prepareOpenGuide_.Add(new() { id = (ushort)(lastGuidID + 1), type = (byte)E_g_world_map_type.guide });
    }

    void CreateOneCell(g_world_map row)
    {
        var cell = infoCell.Copy(m_Parent.Object, isActive: true);
        cell.Initialize(row);
        cell.Object.Name = UIForceGuide.getName_Story_Stage((byte)row.value0);
        int cells = m_Parent.Object.Children.Count;
        m_UIScrollBar.IsActive = cells > CellsInView;
        // The map below a short list takes touches.
        m_scrollbar.Rect.Parent!.Height = Math.Min(cells, CellsInView) * m_Parent.CellSize.Y;
    }

    void ListPending()
    {
        for (int i = 0; i < prepareOpenGuide_.Count; i++)
        {
            if (prepareOpenGuide_[i].value0 > stageID + 1) continue;
            guides_.Add(prepareOpenGuide_[i]);
            CreateOneCell(prepareOpenGuide_[i]);
            prepareOpenGuide_.RemoveAt(i--);
        }
    }

    void InitializeMap()
    {
        InitCloudMask();
        foreach (var row in guides_)
        {
            if (ps_.curGuideState is { } now && row.value0 == now.stage)
            {
                ScrollRectCellMoveToCenter((int)row.value0);
                moveToCamera(row);
            }
            m_Point.Copy(m_Point.Object.Parent, isActive: true).Initialize(row, cam);
        }
    }

    /// <summary>Scrolls a chapter, numbered from 1, into view.</summary>
    public void ScrollRectCellMoveToCenter(int index)
    {
        Run(Scroll());

        IEnumerator<Wait> Scroll()
        {
            while (!Initialized_) yield return Wait.Frame;
            yield return Wait.Frame;
            var grid = m_Parent.Rect;
            grid.AnchoredPosition = grid.AnchoredPosition with { Y = Math.Max(0, index - CellsAbove) * m_Parent.CellSize.Y };
        }
    }
}
