/*
 * Implements a drop-down list from choices (ComboBoxItemData), their views (UIComboBoxCell) and
 * the box that joins them. The owner collects choices with AddItem, and ApplayState then builds
 * the cells and selects the default. A tap on a cell goes through its data's OnSelect back to the
 * box's SetSelect, which moves the highlight, copies the choice to SelectItem, closes the list and
 * calls the owner.
 */
namespace Banners;

public enum ComboBoxItemType { Text = 0, Image = 1 }

/// <summary>One choice of a drop-down list: a text by its key, or an image.</summary>
public sealed class ComboBoxItemData
{
    public ComboBoxItemData(string itemName, object? state)
    {
        ItemType = ComboBoxItemType.Text;
        ItemName = itemName;
        State = state;
    }
    public ComboBoxItemData(Sprite? itemImage, object? state)
    {
        ItemType = ComboBoxItemType.Image;
        ItemImage = itemImage;
        State = state;
    }

    /// <summary>
    /// Position in the box's list, set by AddItem along with MgrInst. It is -1 until then, and
    /// OnSelect does nothing.
    /// </summary>
    public int Index { get; internal set; } = -1;
    public UIComboBox? MgrInst { get; internal set; }
    public ComboBoxItemType ItemType { get; }
    public string ItemName { get; } = "";
    public Sprite? ItemImage { get; }

    /// <summary>What the owner gets when this is chosen.</summary>
    public object? State { get; }

    public void OnSelect()
    {
        if (MgrInst is { } box) box.SetSelect(this, true);
    }
}

/// <summary>A drop-down list. Its owner calls ClearItems, Initialize, AddItem for each choice and ApplyState, and is notified of the selection.</summary>
public sealed class UIComboBox : UiComponent
{
    /// <summary>Catches taps outside the open list, to close it.</summary>
    public SceneObject ScreenBlock = null!;
    public OpacityGroup ItemsArea = null!;
    public UIComboBoxCell BoxItem = null!, SelectItem = null!;
    public SceneObject Container = null!;

    /// <summary>
    /// Cells are kept and reused between fillings, so this list can be longer than _itemDatas but
    /// is not cut back.
    /// </summary>
    readonly List<UIComboBoxCell> _itemObjects = [];
    readonly List<ComboBoxItemData> _itemDatas = [];
    Action<object?>? _onItemSelect;
    bool _firstTriggerEvent;

    public int SelectItemIndex { get; private set; }
    public object? SelectItemState { get; private set; }

    /// <summary>
    /// Only stores the values. The default index is checked and selected in ApplayState, so this
    /// must run before it.
    /// </summary>
    public void Initialize(Action<object?>? callback, int defaultSelect = 0, bool firstTriggerEvent = false)
    {
        _onItemSelect = callback;
        SelectItemIndex = defaultSelect;
        _firstTriggerEvent = firstTriggerEvent;
    }

    public void AddItem(string text, object? state) => AddItem(new ComboBoxItemData(text, state));
    public void AddItem(Sprite? image, object? state) => AddItem(new ComboBoxItemData(image, state));

    public void AddItem(ComboBoxItemData item)
    {
        // The count before adding is the item's position, which SetSelect later uses to find its
        // cell.
        item.Index = _itemDatas.Count;
        item.MgrInst = this;
        _itemDatas.Add(item);
    }

    /// <summary>
    /// The cells stay as they are until the next ApplayState, which fills or hides them.
    /// </summary>
    public void ClearItems() => _itemDatas.Clear();

    public void ApplayState()
    {
        // Copies only the missing cells. With 5 cells and 3 choices nothing is copied, and the
        // loop below hides cells 3 and 4; with 7 choices two more are made.
        for (int i = _itemObjects.Count; i < _itemDatas.Count; i++) _itemObjects.Add(BoxItem.Copy(Container, isActive: true));
        for (int i = 0; i < _itemObjects.Count; i++)
        {
            _itemObjects[i].Object.IsActive = i < _itemDatas.Count;
            if (i >= _itemDatas.Count) continue;
            _itemObjects[i].Initialize(_itemDatas[i]);
            _itemObjects[i].SetHightLight(false);
        }
        // By default the first selection is made silently, so the owner is called here only if it
        // asked for firstTriggerEvent. A default outside the list selects nothing and leaves a
        // warning.
        if (_itemDatas.ElementAtOrDefault(SelectItemIndex) is { } first) SetSelect(first, _firstTriggerEvent);
        else Log.Warning($"{Name}: there is no choice {SelectItemIndex} of {_itemDatas.Count}.");
    }

    public void SetSelect(ComboBoxItemData data, bool tevent)
    {
        // The former cell must lose its highlight before SelectItemIndex is overwritten, as the
        // index is the only way back to it. ElementAtOrDefault tolerates an index without a cell.
        if (_itemObjects.ElementAtOrDefault(SelectItemIndex) is { } former) former.SetHightLight(false);
        SelectItem.Initialize(data);
        SelectItemIndex = data.Index;
        SelectItemState = data.State;
        if (_itemObjects.ElementAtOrDefault(SelectItemIndex) is { } chosen) chosen.SetHightLight(true);
        if (!tevent) return;
        // The list is closed before the owner is told, so whatever the callback does finds it
        // already hidden.
        HideItems();
        _onItemSelect?.Invoke(data.State);
    }

    public void ShowOrHide()
    {
        if (ItemsArea.Object.IsActive) HideItems();
        else ShowItems();
    }

    public void ShowItems()
    {
        Object.MoveLast();
        ScreenBlock.IsActive = ItemsArea.Object.IsActive = true;
    }

    public void HideItems() => ScreenBlock.IsActive = ItemsArea.Object.IsActive = false;
}

/// <summary>The view of one choice, in the list or as the current selection.</summary>
public sealed class UIComboBoxCell : UiComponent
{
    public Image ItemImage = null!;
    public UIText ItemText = null!;
    public SceneObject? HightlightImg;
    public UITextStyle? TextStyleOn, TextStyleOff;

    ComboBoxItemData? _data;

    public void Initialize(ComboBoxItemData data)
    {
        _data = data;
        bool isText = data.ItemType is ComboBoxItemType.Text;
        ItemText.Object.IsActive = isText;
        ItemImage.Object.IsActive = !isText;
        if (isText) ItemText.TranslateText = data.ItemName;
        else ItemImage.Sprite = data.ItemImage;
    }

    public void SetHightLight(bool s)
    {
        HightlightImg.ShowIf(s);
        // Without a style for the given state, the text keeps the one it has.
        if ((s ? TextStyleOn : TextStyleOff) is { } style) ItemText.style = style;
    }

    /// <summary>
    /// A cell that has not been initialized has no data and ignores the click.
    /// </summary>
    public void OnClick() => _data?.OnSelect();
}
