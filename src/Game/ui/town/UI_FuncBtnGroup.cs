namespace Banners;

/// <summary>A row of feature buttons, with one slot per feature; slots of locked features are hidden.</summary>
public class UI_FuncBtnGroup : UiComponent
{
    /// <summary>The row gets a background from this many buttons on.</summary>
    const int LongRow = 6;

    [Template]
    public sealed class FuncBtnGroupData
    {
        public E_g_function Func;
        public SceneObject? SeatTrans;
        public UI_FuncButton? FuncButton;

        /// <summary>A button that stands in the template exists before its feature is unlocked.</summary>
        public bool IsInitialized { get; internal set; }
    }

    public SceneObject seatTemplate = null!;
    public UI_FuncButton buttonTemplate = null!;
    public SceneObject BtnContainer = null!;
    public SceneObject? BG;

    /// <summary>Features that have their own slot or button in the template.</summary>
    public List<FuncBtnGroupData> SpecialDatas = [];

    readonly List<FuncBtnGroupData> funcs_ = [];

    static IReadOnlyDictionary<byte, g_function_display> Displays => GameMgr.inst.g_function_display_k;

    public IReadOnlyList<FuncBtnGroupData> funcs => funcs_; // Nothing reads it.

    public void Initialize(E_g_function_button_group group)
    {
        foreach (var special in SpecialDatas)
            if (Find(special.Func) is null) funcs_.Add(special);
        GenerateGroupFuncs(group);
        GenerateSeats();
        GenerateFuncButtons();
    }

    FuncBtnGroupData? Find(E_g_function func) => funcs_.Find(f => f.Func == func);

    protected virtual void GenerateGroupFuncs(E_g_function_button_group group)
    {
        foreach (var row in Displays.Values)
            if (row.group == (byte)group && Find((E_g_function)row.id) is null) funcs_.Add(new() { Func = (E_g_function)row.id });
    }

    protected virtual void GenerateSeats()
    {
        var sorted = funcs_.OrderBy(f => Displays.GetValueOrDefault((byte)f.Func)?.order ?? byte.MaxValue).ToList();
        funcs_.Clear();
        funcs_.AddRange(sorted);
        for (int i = 0; i < funcs_.Count; i++)
        {
            funcs_[i].SeatTrans = funcs_[i].SeatTrans.Live() ?? seatTemplate.Copy(BtnContainer, isActive: false);
            funcs_[i].SeatTrans!.SiblingIndex = i + 1;
        }
    }

    protected virtual void GenerateFuncButtons()
    {
        foreach (var entry in funcs_)
        {
            bool isShown = !IsCheckUnlock || GameMgr.inst.playerState.FuncState.GetFuncUnlocked(entry.Func);
            entry.SeatTrans!.IsActive = isShown;
            entry.FuncButton.Live()?.Object.IsActive = isShown;
            if (isShown) InitializeFuncButton(entry);
        }
    }

    protected virtual void InitializeFuncButton(FuncBtnGroupData entry)
    {
        entry.FuncButton = entry.FuncButton.Live() ?? buttonTemplate.Copy(entry.SeatTrans, isActive: true);
        entry.IsInitialized = true;
        entry.FuncButton.Object.IsActive = true;
        entry.FuncButton.Initialize((byte)entry.Func);
        BG.Live()?.IsActive = funcs_.Count(f => GameMgr.inst.playerState.FuncState.GetFuncUnlocked(f.Func)) > LongRow;
    }

    /// <summary>For a feature that unlocks without an announcement, so that nothing flies to its slot.</summary>
    public void ShowIfUnlocked(E_g_function func)
    {
        if (Find(func) is not { IsInitialized: false } entry || !GameMgr.inst.playerState.FuncIsOpen(func)) return;
        entry.SeatTrans!.IsActive = true;
        InitializeFuncButton(entry);
    }

    protected virtual bool IsCheckUnlock => true;

    /// <summary>Nothing calls it.</summary>
    public Vector2 GetFuncRootBtnWorldPos(byte func) =>
        Find((E_g_function)FuncUtil.GetFuncRoot(func))?.SeatTrans is { } seat ? new(seat.Position.X, seat.Position.Y) : default;

    /// <summary>Flies an icon to a feature's button, which appears and flashes.</summary>
    public void FlyToFuncButton(SceneObject flyItem, byte flyToFunc, Action callback, double duration, double delay, Curve tweenEase)
    {
        var root = (E_g_function)FuncUtil.GetFuncRoot(flyToFunc);
        if (Find(root) is not { SeatTrans: { } seat } target)
        {
            Log.Error($"目标按钮不存在呢。{flyToFunc}");
            flyItem.Destroy();
            callback();
            return;
        }
        if (!target.IsInitialized) PrepareTargetSeat(seat, root);
        flyItem.MoveTo(seat.Position, duration).Delay(delay).Ease(tweenEase).RealTime().OnDone(() =>
        {
            flyItem.Destroy();
            if (!target.IsInitialized) InitializeFuncButton(target);
            target.FuncButton!.Shine(callback);
        });
    }

    void PrepareTargetSeat(SceneObject seat, E_g_function func)
    {
        // A button that is its own slot would show without name and icon until the flight lands.
        if (Find(func) is { } entry && entry.FuncButton.Live()?.Object == seat)
        {
            InitializeFuncButton(entry);
            BtnContainer.Rect!.LayoutNow();
            return;
        }
        seat.IsActive = true;
        var size = func is E_g_function.worldMap ? new Vector2(166, 161) : seatTemplate.Rect!.Size;
        var room = seat.GetOrAdd<LayoutElement>();
        room.MinWidth = 0;
        room.MinHeight = 0;
        World.Tweens.Make(room, static r => new Vector2(r.MinWidth, r.MinHeight),
            static (r, v) => (r.MinWidth, r.MinHeight) = (v.X, v.Y), size, 0.7).RealTime();
        BtnContainer.Rect!.LayoutNow();
    }
}
