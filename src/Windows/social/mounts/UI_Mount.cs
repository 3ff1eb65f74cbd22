/*
 * Lists the mounts and shows one of them with its model, bonus, ride button and fragments. OnOpen
 * sets _ps before anything else, then InitMount builds the sorted list and picks the first page.
 * LookMount is the common refresh: paging, riding, compounding, training and the return to the
 * foreground all end there, and it redraws from Mounts and _curMountIndex. It also moves the
 * subscription in itemState to the fragments of the mount now shown.
 */
namespace Banners;

/// <summary>The mounts, one at a time: look at it, compound it from its fragments, ride it.</summary>
public sealed partial class UI_Mount : UI_FullScreenWindow
{
    const string OwnedColor = "#00CC64ff", MissingColor = "#e93330ff";

    public UI_PlayerState m_Resources = null!;
    public UI_PlayerIconWrapper PlayerIcon = null!;
    public UIText PlayerName = null!, MountName = null!, MountDesc = null!, MountBuff = null!, MountPropAdd = null!;
    public TextureImage mountRenderTexture = null!;
    public SceneObject Up = null!, Next = null!;

    /// <summary>All details of one mount; hidden when none is listed.</summary>
    public SceneObject Details = null!;

    public Button Ride = null!;
    public UIText rideDesc = null!, MountRideDesc = null!;

    /// <summary>One of them is shown: the riding level suffices, or it doesn't.</summary>
    public SceneObject Ok = null!, TooHard = null!;

    /// <summary>Shown while the player's mount is hidden in the town.</summary>
    public SceneObject Tick = null!;

    /// <summary>The fragments of a mount that is not owned; <see cref="tab"/> marks that they suffice.</summary>
    public SceneObject getBtn = null!, tab = null!;
    public UIItem ItemCell = null!;
    public UIText goDesc = null!;

    PlayerState _ps = null!;
    List<MountState> Mounts = [];
    int _curMountIndex;
    ItemState? itemState;

    /// <summary>
    /// Valid only while Mounts has entries; LookMount checks that before it reads this.
    /// </summary>
    MountState Shown => Mounts[_curMountIndex];

    void OnOpen()
    {
        _ps = GameMgr.inst.playerState;
        PlayerIcon.initializeSelf();
        PlayerName.PlainText = _ps.playerInfo.name;
        InitRiding();
        InitMount();
        HideMount();
        m_Resources.Add(E_g_res_type.diamond, false);
        m_Resources.Add(E_g_res_type.diamond_real, true);
        m_Resources.Add(E_g_res_type.money, true);
        m_Resources.Show();
    }

    /// <summary>The player may come back with what he lacked, and with a higher riding level that his own level now allows.</summary>
    void OnForeground()
    {
        initDebrisExp();
        UpdateInfo(isAnimated: false);
        LookMount();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // The game or its player state may already be gone when the window is destroyed, so the
        // role model is reverted only while both exist.
        if (GameMgr.inst?.playerState is not null) UI_PlayerRoleModel.Revert();
        // The image lets go of the texture before the renderer that supplies it is destroyed.
        mountRenderTexture.Texture = null;
        MountModelRenderTexture.destroy();
    }

    void InitMount()
    {
        // A mount configured as not shown is still listed once it is owned. The id settles equal
        // sort values, so the order of pages stays the same.
        Mounts = [.. _ps.mountStates.Values.Where(m => m.stat.show != 0 || m.had).OrderBy(m => m.stat.sort).ThenBy(m => m.stat.id)];
        Details.IsActive = Mounts.Count > 0;
        if (Mounts.Count == 0) return;
        byte rarest = Mounts.Max(m => m.stat.rarity);
        // In order of preference: the first mount with enough fragments, the one being ridden, the
        // last owned one of the highest rarity in the list. A search that finds nothing gives -1
        // and is passed over: -1, 4, 2 opens page 4, and three times -1 falls back to page 0.
        int[] choices = [Mounts.FindIndex(HasPieces), Mounts.FindLastIndex(m => m.is_ride), Mounts.FindLastIndex(m => m.had && m.stat.rarity == rarest)];
        _curMountIndex = choices.FirstOrDefault(index => index >= 0);
        LookMount();
    }

    bool HasPieces(MountState mount) => _ps.isEnoughItem(mount.stat.piece_item_id, mount.stat.piece_item_cnt);

    public void UpMount() => TurnPage(-1);

    public void NextMount() => TurnPage(1);

    void TurnPage(int by)
    {
        // The pages don't wrap around: going back from page 0 stays on page 0.
        _curMountIndex = Math.Clamp(_curMountIndex + by, 0, Mounts.Count - 1);
        LookMount();
    }

    void LookMount()
    {
        // Training and the return to the foreground call this even when no mount is listed.
        if (Mounts.Count == 0) return;
        var mount = Shown.stat;
        Up.IsActive = _curMountIndex > 0;
        Next.IsActive = _curMountIndex < Mounts.Count - 1;
        MountModelRenderTexture.inst.showMount(mount.du_mount_id);
        mountRenderTexture.Texture = MountModelRenderTexture.inst.rt;
        mountRenderTexture.IsEnabled = true;

        string ownership = StringUtil.ToColor($"({StringUtil.ToLocal(Shown.had ? "ui_mounthave" : "ui_mountnothave")})", Shown.had ? OwnedColor : MissingColor);
        MountName.PlainText = $"{StringUtil.ToColor(StringUtil.ToLocal(mount.name), mount.rarity)} {StringUtil.ToSize(ownership, 17)}";
        MountDesc.text = mount.desc;
        MountBuff.text = GameMgr.inst.g_battle_prop_k[mount.prop_type].local_text;
        MountPropAdd.PlainText = "+" + StringUtil.ToPercent(mount.prop_value, 2);
        ShowRideButton();
        Debris();
    }

    void ShowRideButton()
    {
        byte needed = Shown.stat.need_riding_level;
        bool isSkilled = _ps.ridingState.level >= needed;
        Ok.IsActive = isSkilled;
        TooHard.IsActive = !isSkilled;
        MountRideDesc.PlainText = StringUtil.ToColor(StringUtil.ToLocal("ui_mountribeDesc", needed), MissingColor);
        // The button is dead only for the mount being ridden. One that can't be ridden keeps it
        // pressable, so that Tride can tell the reason, while ChangeState gets false.
        Ride.IsInteractable = !Shown.is_ride;
        Ride.Object.Get<UIComButton>()!.ChangeState(Shown.canRide is MountState.E_CanRide.OK && !Shown.is_ride);
        rideDesc.text = Shown.is_ride ? "ui_okmountride" : "ui_mountride";
    }

    void Debris()
    {
        // The item of the previous page is dropped first; otherwise its changes would go on
        // redrawing the fragments of another mount.
        Unfollow(itemState);
        // An owned mount needs no fragments, so null hides the section and makes OnClickPieces do
        // nothing.
        itemState = Shown.had ? null : _ps.itemStates[Shown.stat.piece_item_id];
        getBtn.IsActive = itemState is not null;
        if (itemState is null) return;
        Follow(itemState, i => ref i.eventUpdate, _ => UpdataDebris());
        UpdataDebris();
    }

    void UpdataDebris()
    {
        // Reached only from Debris and its subscription, thus with itemState set and belonging to
        // the shown mount.
        ItemCell.InitByReward(E_g_reward_type.item, itemState!.id, itemState.count, Shown.stat.piece_item_cnt);
        tab.IsActive = HasPieces(Shown);
        goDesc.text = HasPieces(Shown) ? "ui_mountcompound" : "ui_mountgo";
    }

    public void OnClickPieces()
    {
        if (itemState is not { } pieces) return;
        // The same button serves both cases: with too few fragments it opens the ways to get the
        // item, otherwise it compounds the mount.
        if (!HasPieces(Shown))
        {
            HeroUi.OpenTrace(E_g_trace_type.item, pieces.id);
            return;
        }
        this.Request<cs_rewards>(pieces.mountCompound, rewards =>
        {
            UI_Loot.Show(rewards);
            initDebrisExp();
            // If the mount is owned now, this ends the subscription to its fragments, hides them
            // and updates the ride button.
            LookMount();
        });
    }

    public void Tride()
    {
        switch (Shown.canRide)
        {
            case MountState.E_CanRide.NotEnoughRidingLevel: UIDlgMgr.showMessage("ui_notridelimit"); break;
            case MountState.E_CanRide.NotHave: UIDlgMgr.showMessage("ui_nothave"); break;
            // Every answer but the two refusals above sends the request; LookMount then shows the
            // new state of the button.
            default: this.RequestAndShowPower(Shown.ride, LookMount); break;
        }
    }

    /// <summary>
    /// The tick is set from the player's state after the request, not from the click itself.
    /// </summary>
    public void Hide() => this.Request(_ps.mountHide, HideMount);

    void HideMount() => Tick.IsActive = _ps.isMountHide;
}

/// <summary>Turns the mount as it is dragged.</summary>
public sealed class UI_MountFashion : UiComponent, IDrag
{
    void IDrag.OnDrag(PointerEvent e)
    {
        // Each event adds its own turn to the rotation so far: a drag by 12 along X turns by -12
        // on the second angle. Vertical movement is ignored, and nothing happens without a model.
        if (MountModelRenderTexture.inst.currentMountTransform is { } mount) mount.LocalRotation *= Angles.ToRotation(new(0, -e.Delta.X, 0));
    }
}
