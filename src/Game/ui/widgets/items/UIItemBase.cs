namespace Banners;

/// <summary>Base of components that control the item display on their object.</summary>
public abstract class UIItemBase : EventBehaviour
{
    public UIItemDisplay Display => Object.Get<UIItemDisplay>()!;
    public UIItemSettings Setting => Display.Setting;
    public UICellEvent Events => Display.Events;
}

/// <summary>Fills the cell for one item type. The component is kept for reuse with the next item of that type.</summary>
public abstract class UIItemInitializerBase : UIItemBase
{
    public ItemInitData? Data { get; private set; }

    public virtual void Initialize(ItemInitData data)
    {
        Display.ResetToDefault();
        Release();
        if (!Show(data))
        {
            Log.Warning($"{Name}: there is no {data.Type} {data.Id} to show.");
            return;
        }
        Data = data;
        Display.SetTips(data.Type, data.Id);
        Display.SetTrace(data.Type, data.Id);
        MarkBeReady();
        TryListen();
    }

    /// <summary>False if the item is not in the tables.</summary>
    protected abstract bool Show(ItemInitData data);

    /// <summary>Called when the cell switches to another item type.</summary>
    public void Release()
    {
        TryClear();
        beReady = false;
        Data = null;
    }
}
