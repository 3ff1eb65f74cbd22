namespace Banners;

static class Tabs
{
    /// <summary>Adds a tab, made from a TabButton, to a row of tabs. The action runs when it is switched on.</summary>
    public static Toggle CopyTab(this Toggle template, ToggleGroup row, string name, string captionKey, Action chosen)
    {
        var tab = template.Copy(row.Object, isActive: false);
        tab.Object.Name = name;
        tab.Group = row;
        foreach (var caption in tab.Object.GetAllInChildren<UIText>(hidden: true)) caption.TranslateText = captionKey;
        tab.Change.Add(isOn =>
        {
            if (isOn) chosen();
        });
        tab.Object.IsActive = true;
        return tab;
    }
}
