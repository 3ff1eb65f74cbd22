namespace Banners;

/// <summary>The activity centre: a tab for each running activity, and the selected one's panel. A panel is made when first selected, and kept.</summary>
public sealed class UI_Activity : UI_FullScreenWindow
{
    /// <summary>A tab that is scrolled further than this above the view counts as out of sight.</summary>
    const float HiddenFrom = 40;

    [Template]
    public sealed class Panel
    {
        public E_g_activity_type Type;
        public SceneObject Template = null!;
    }

    public List<Panel> Panels = [];
    public int maskCellCount;
    public UIText Title = null!;
    public SceneObject TitlePanel = null!, TopReddot = null!, BottomReddot = null!, ActiviteBody = null!;
    public Rect ActiviteTagList = null!;
    public UI_ActiviteCell ActiviteCell = null!;
    public UI_PlayerState resourceState = null!;

    readonly OrderedDictionary<E_g_activity_type, UI_ActiviteCell> ActiviteCellList = [];
    readonly Dictionary<E_g_activity_type, SceneObject> ActivityList = [];

    /// <summary>The activity whose panel is shown.</summary>
    public E_g_activity_type Selected { get; private set; }

    void OnOpen(UI_Activity_ActivityData data)
    {
        ActivityResources.Show(resourceState, Object);
        foreach (var type in activityEnumData.Data)
        {
            var tab = ActiviteCellList[type] = ActiviteCell.Copy(ActiviteTagList.Object, isActive: true);
            tab.init(type, this);
        }
        UpdateToggle(ActiviteCellList.GetValueOrDefault(data.type) is { IsOffered: true } ? data.type : E_g_activity_type.energy);
    }

    /// <summary>Selects a tab and scrolls it to the top, as far as the list allows.</summary>
    public void UpdateToggle(E_g_activity_type type)
    {
        ActiviteTagList.LayoutNow();
        int above = ActiviteCellList.TakeWhile(tab => tab.Key != type).Count(tab => tab.Value.Object.IsActive);
        float max = Math.Max(ActiviteTagList.Height - ActiviteTagList.Parent!.Height, 0);
        ActiviteTagList.AnchoredPosition = new(0, Math.Min(above * TabPitch, max));
        Load(type);
    }

    float TabPitch => ActiviteCell.Object.Get<LayoutElement>()!.MinHeight + ActiviteTagList.Object.Get<VerticalLayout>()!.Spacing;

    public void Load(E_g_activity_type type)
    {
        if (type == Selected || Panels.Find(p => p.Type == type) is not { } panel) return;
        if (ActivityList.TryGetValue(Selected, out var former)) former.IsActive = false;
        Selected = type;
        foreach (var (other, tab) in ActiviteCellList) tab.ShowSelected(other == type);
        TitlePanel.IsActive = !ActivityHeading.HasOwnTitle(type);
        Title.TranslateText = GameMgr.inst.g_activity_type_k[(byte)type].name;
        if (!ActivityList.TryGetValue(type, out var body))
        {
            body = ActivityList[type] = panel.Template.Copy(ActiviteBody, isActive: false);
            body.Get<ActivityPanel>()?.Bind(type);
        }
        body.IsActive = true;
    }

    /// <summary>Hidden tabs don't update themselves, so the window does it for all.</summary>
    protected override void LateUpdate()
    {
        foreach (var tab in ActiviteCellList.Values) tab.Refresh();
        if (ActiviteCellList.TryGetValue(Selected, out var selected) && !selected.Object.IsActive) UpdateToggle(E_g_activity_type.energy);
        ShowScrollMarkers();
    }

    /// <summary>Indicates red dots on tabs that are scrolled out of view.</summary>
    void ShowScrollMarkers()
    {
        float offset = Math.Max(ActiviteTagList.AnchoredPosition.Y, 0);
        int above = (int)(offset / TabPitch) + (offset % TabPitch > HiddenFrom ? 1 : 0), place = 0;
        bool isDotAbove = false, isDotBelow = false;
        foreach (var tab in ActiviteCellList.Values)
        {
            if (!tab.Object.IsActive) continue;
            isDotAbove |= tab.Redot.IsActive && place < above;
            isDotBelow |= tab.Redot.IsActive && place >= above + maskCellCount;
            place++;
        }
        TopReddot.IsActive = isDotAbove;
        BottomReddot.IsActive = isDotBelow;
    }
}

static class ActivityResources
{
    /// <summary>The bar at the top of the activity windows.</summary>
    public static void Show(UI_PlayerState template, SceneObject window)
    {
        var bar = template.Copy(window, isActive: true);
        bar.Add(E_g_energy_type.pve, true);
        bar.Add(E_g_res_type.money, true);
        bar.Add(E_g_res_type.diamond, false);
        bar.Add(E_g_res_type.diamond_real, true);
        bar.Show();
    }
}
