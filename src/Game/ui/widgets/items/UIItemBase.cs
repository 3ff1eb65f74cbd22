namespace Banners;

/// <summary>What drives the look on its object.</summary>
public abstract class UIItemBase : EventBehaviour
{
    public UIItemDisplay Display => Object.Get<UIItemDisplay>()!;
    public UIItemSettings Setting => Display.Setting;
    public UICellEvent Events => Display.Events;
}

/// <summary>Shows one kind of thing in the cell. It stays on the cell for the next thing of the kind.</summary>
public abstract class UIItemInitializerBase : UIItemBase
{
    public ItemInitData? Data { get; private set; }

    public virtual void Initialize(ItemInitData data)
    {
        Display.ResetToDefault();
        Leave();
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

    /// <summary>False when the tables don't know it.</summary>
    protected abstract bool Show(ItemInitData data);

    /// <summary>Another kind takes the cell over.</summary>
    public void Leave()
    {
        TryClear();
        beReady = false;
        Data = null;
    }
}
