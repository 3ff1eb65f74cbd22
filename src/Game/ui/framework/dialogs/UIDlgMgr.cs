namespace Banners;

/// <summary>
/// Client-wide toasts, message boxes, waiting overlays and the loading screen. Calls do nothing without an instance. All of it keeps running while a battle
/// is paused.
/// </summary>
public sealed partial class UIDlgMgr : UiComponent
{
    public OpacityGroup Message = null!;
    public UIText MessageContent = null!;
    public Curve MessageCurve = Ease.OutBack;
    public UIDlgMgr_Waiting NetWaiting = null!, LoadWaiting = null!;
    public UIDlgMgr_MessageBoxInfo MessageBoxTemplate = null!;
    public SceneObject MessageBoxContainer = null!;

    /// <summary>Offers to end a world boss's cooldown. Our template has none: UI_WorldBoss shows its own.</summary>
    public SceneObject? WorldBossResetCD;

    UIDlgMgr_MessageBox _mbNormal = null!, _mbImportant = null!, _mbSystem = null!;
    UIDlgMgr_MessageBoxWithIgnore _mbNormalWithIgnore = null!;

    public static UIDlgMgr? Inst => Client.Current.Find<UIDlgMgr>().Live();

    /// <summary>Later boxes lie above earlier ones.</summary>
    protected override void Created()
    {
        Client.Current.Set(this);
        _mbNormal = new(MakeBox("Normal"));
        _mbNormalWithIgnore = new(MakeBox("NormalWithIgnore"));
        _mbImportant = new(MakeBox("Important"));
        _mbSystem = new(MakeBox("System"));

        UIDlgMgr_MessageBoxInfo MakeBox(string name)
        {
            var box = MessageBoxTemplate.Copy(MessageBoxContainer);
            box.Object.Name = "MessageBox_" + name;
            return box;
        }
    }

    UIDlgMgr_MessageBox[] Boxes => [_mbNormal, _mbNormalWithIgnore, _mbImportant, _mbSystem];

    /// <summary>Shows a toast message, replacing the current one.</summary>
    public static void showMessage(string content, bool translate = true, params object[] args) => Do(i => i.ShowMessage(content, translate, args));

    static void Do(Action<UIDlgMgr> action)
    {
        if (Inst is { } inst) action(inst);
    }

    void ShowMessage(string content, bool translate, object[] args)
    {
        MessageContent.format(content, translate, args);
        Message.StopTweens();
        Message.Alpha = 1;
        Message.Object.IsActive = true;
        Message.FadeTo(0, 0.5).Delay(3).RealTime().OnDone(() => Message.Object.IsActive = false);
        MessageContent.Object.StopTweens();
        MessageContent.Object.LocalScale = Vector3.One;
        MessageContent.Object.ScaleTo(1.4f, 0.3).Ease(MessageCurve);
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_msg");
    }

    public static void hideMessage()
    {
        if (Inst is not { } inst) return;
        inst.Message.StopTweens();
        inst.Message.Object.IsActive = false;
    }

    public static void showWaiting(bool isDelay = false, float delayTime = 0) => Do(i => i.NetWaiting.ShowWaiting(isDelay, delayTime));
    public static void hideWaiting() => Do(i => i.NetWaiting.HideWaiting());
    public static void ShowLoadWaiting(bool isDelay = false, float delayTime = 0) => Do(i => i.LoadWaiting.ShowWaiting(isDelay, delayTime));
    public static void HideLoadWaiting() => Do(i => i.LoadWaiting.HideWaiting());

    public static void HideAllWaiting() => Do(i =>
    {
        i.NetWaiting.HideForAll();
        i.LoadWaiting.HideForAll();
    });

    /// <summary>A window that closes now misses the answer to its request.</summary>
    public static bool isAwaitingAnswer => Inst is { NetWaiting.IsWaiting: true };

    public static bool isWaiting => Inst is { } inst && (inst.NetWaiting.IsShaded || inst.LoadWaiting.IsShaded);

    public static void messageBox(Action? cb, string c, bool isLoc = true, params object[] args) => Do(i => Show(i._mbNormal, cb, c, isLoc, args));
    public static void messageBoxYN(Action<bool>? cb, string c, bool isLoc = true, params object[] args) => Do(i => Ask(i._mbNormal, cb, c, isLoc, args));

    /// <summary>The question with this callback is open. Another message may have replaced it.</summary>
    public static bool IsAsking(Action<bool> callback) => Inst is { _mbNormal: { IsOpen: true } box } && box.callbackYN == callback;

    /// <summary>Asks a question, and goes on only after a yes.</summary>
    public static void Confirm(string key, Action yes, params object[] args) => messageBoxYN(isYes => { if (isYes) yes(); }, key, true, args);

    public static void MessageBoxImportant(Action? cb, string c, bool isLoc = true, params object[] args) => Do(i => Show(i._mbImportant, cb, c, isLoc, args));
    /// <summary>Nothing calls it.</summary>
    public static void MessageBoxYNImportant(Action<bool>? cb, string c, bool isLoc = true, params object[] args) =>
        Do(i => Ask(i._mbImportant, cb, c, isLoc, args));
    public static void MessageBoxSystem(Action? cb, string c, bool isLoc = true, params object[] args) => Do(i => Show(i._mbSystem, cb, c, isLoc, args));
    public static void MessageBoxYNSystem(Action<bool>? cb, string c, bool isLoc = true, params object[] args) => Do(i => Ask(i._mbSystem, cb, c, isLoc, args));

    /// <summary>A confirmation with "don't ask again"; once suppressed it is accepted automatically.</summary>
    public static void messageBoxWithIgnore(Action? callback, DlgTypeWithIgnore type, string content,
        bool translate = true, bool isYN = true, params object[] args) =>
        Do(i => i._mbNormalWithIgnore.Show(callback, type, content, translate, isYN, args));

    static void Show(UIDlgMgr_MessageBox box, Action? cb, string content, bool isLoc, object[] args)
    {
        box.callback = cb;
        box.callbackYN = null;
        box.Show(content, isLoc, args);
    }

    static void Ask(UIDlgMgr_MessageBox box, Action<bool>? cb, string content, bool isLoc, object[] args)
    {
        box.callback = null;
        box.callbackYN = cb;
        box.ShowYesOrNo(content, isLoc, args);
    }

    public static void hideMessageBox() => Do(i => i._mbNormal.Hide());
    // Nothing calls the next two.
    public static void HideMessageBoxImportant() => Do(i => i._mbImportant.Hide());
    public static void HideMessageBoxSystem() => Do(i => i._mbSystem.Hide());
    public static void HideMessageBoxWithIgnore() => Do(i => i._mbNormalWithIgnore.Hide());

    /// <summary>Nothing calls it.</summary>
    public static void showResetWorldBossCD()
    {
        if (Inst is { WorldBossResetCD: { } dialog }) dialog.IsActive = true;
    }

    public static bool IsImportantBoxOpen => Inst is { } inst && inst._mbImportant.IsOpen;

    public static bool IsSystemBoxOpen => Inst is { } inst && inst._mbSystem.IsOpen;

    public static bool isOpenMessageBox => Inst is { } inst && inst.Boxes.Any(b => b.IsOpen);

    /// <summary>Important message boxes need an explicit answer, so the back key doesn't close them.</summary>
    public static void CloseNormalMessageBox()
    {
        if (Inst is not { } inst) return;
        inst._mbNormal.Continue();
        inst._mbNormalWithIgnore.Continue();
    }

    /// <summary>Hides toasts, message boxes and overlays, but not the loading screen.</summary>
    public static void HideAll()
    {
        if (Inst is not { } inst) return;
        hideMessage();
        foreach (var box in inst.Boxes) box.Hide();
        HideAllWaiting();
    }
}
