/*
 * Lists the entries of the player's temporary store with their countdown, and lets them be claimed
 * singly, claimed together or cleared. The list is redrawn by the store's add and delete events,
 * so claiming one entry needs no callback of its own. Claiming or clearing everything closes the
 * window through the request's callback, and Update closes it when time runs out or the store is
 * empty.
 */
namespace Banners;

/// <summary>Rewards that did not fit into the inventory. The window closes itself when they are all claimed or expired.</summary>
public sealed class UI_Backpack_Temporary : UI_HalfScreenWindow
{
    public RecycleScroller Scroller = null!;
    public SceneObject Entry = null!;
    public UIText Countdown = null!, Capacity = null!;

    static TempState Temp => GameMgr.inst.playerState.tempState;

    void OnOpen()
    {
        // Cells look up their entry by index at the moment they are filled, so the scroller's
        // count must follow the store's. Reload sees to that.
        Scroller.Initialize((cell, index) => cell.Get<UI_Backpack_Temporary_Item>()!.InitItem(Temp.temps[index]), Entry);
        Follow(Temp, t => ref t.eventAdd, _ => Reload());
        Follow(Temp, t => ref t.eventDelete, _ => Reload());
        Reload();
    }

    void Reload()
    {
        Capacity.PlainText = Temp.CountCurrent + StringUtil.Slash(18) + Temp.CountMax;
        Scroller.Reload(Temp.temps.Count);
    }

    protected override void Update()
    {
        Countdown.PlainText = Temp.timer.remainStr;
        // Stays open while there is both time and an entry left. With three entries and the time
        // run out it still goes on to close.
        if (!Temp.timer.isTimeout && Temp.temps.Count > 0) return;
        // The push that empties it has no event.
        if (Scroller.ItemCount > Temp.temps.Count) Reload();
        close();
    }

    public void OnClickGoastGet()
    {
        // Answers other than OK and Full do nothing, without a message.
        if (Temp.canGetAll is TempState.E_CanGetAll.OK) this.Request(Temp.getAll, close);
        else if (Temp.canGetAll is TempState.E_CanGetAll.Full) UIDlgMgr.showMessage("ui_backpack_full");
    }

    /// <summary>One slip beside "Claim all" would cost up to a hundred heroes.</summary>
    public void OnClickClear() => UIDlgMgr.messageBoxYN(isYes =>
    {
        if (isYes && Temp.canClear is TempState.E_CanClear.OK) this.Request(Temp.clear, close);
    }, "ui_backpack_tempClearAsk");
}

public sealed class UI_Backpack_Temporary_Item : UiComponent
{
    public UIItem icon = null!;
    public UIText ItemName = null!;

    TempItemState thisItem_ = null!;

    public void InitItem(TempItemState entry)
    {
        thisItem_ = entry;
        icon.Setting.OneHideCount = true;
        // The amount is fixed at 1, as each entry of the store is shown as a single thing.
        icon.InitByReward(entry.type, (ushort)entry.id, 1);
        ItemName.TranslateText = RwdUtil.GetName(entry.type, (ushort)entry.id) ?? "";
    }

    public void OnClickGet()
    {
        if (thisItem_.canGet is TempItemState.E_CanGet.OK) this.Request(thisItem_.get);
        else if (thisItem_.canGet is TempItemState.E_CanGet.Full) UIDlgMgr.showMessage("ui_backpack_full");
    }
}
