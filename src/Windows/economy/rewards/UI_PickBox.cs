/*
 * Copies one cell per option into two containers. Each cell reads and writes a bool setting under
 * its option's key, and draws its tick from that setting. The OK button therefore has nothing to
 * save: it closes the window and runs the callback.
 */
namespace Banners;

/// <summary>A list of checkboxes; each change takes effect immediately.</summary>
public sealed class UI_PickBox : UI_HalfScreenWindow
{
    public UI_PickBoxCell PickBoxCell = null!;
    public SceneObject Container = null!, SpecialContainer = null!;

    UI_PickBox_Data data_ = new();

    void OnOpen(UI_PickBox_Data data)
    {
        data_ = data;
        foreach (var option in data.PickDatas) PickBoxCell.Copy(Container, isActive: true).Initialize(option);
        // A special option may be null and is then left out; an ordinary one must not be, as
        // Initialize reads it.
        foreach (var option in data.SpecialDatas)
            if (option is not null) PickBoxCell.Copy(SpecialContainer, isActive: true).Initialize(option);
    }

    public void OnButtonOK()
    {
        close();
        data_.Callback?.Invoke();
    }
}

public sealed class UI_PickBoxCell : UiComponent, IPointerClick
{
    public SceneObject TickIcon = null!;
    public UIText Content = null!;

    PickData data_ = null!;

    public void Initialize(PickData data)
    {
        data_ = data;
        Content.PlainText = data.Content;
        SetTick();
    }

    void SetTick() => TickIcon.IsActive = SettingUtil.Get<bool>(data_.Key);

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        SettingUtil.Set(data_.Key, !SettingUtil.Get<bool>(data_.Key));
        SetTick();
    }
}
