/*
 * Fills one window for two uses: the local player's own profile and that of another player. OnOpen
 * stores the other player's record in other_, where null means the own profile, and this decides
 * which parts are visible, whether ShowOther or ShowMine writes the fields and whose model is
 * previewed. ShowMine also follows the player's events to keep up with changes, while ShowOther
 * writes the record once. The preview is shared between windows through UI_PlayerRoleModel, so
 * OnForeground claims it again and Destroyed gives it up.
 */
namespace Banners;

/// <summary>The player profile: character model, level, power, titles and links to the player's features.</summary>
public sealed class UI_PlayerRole : UI_FullScreenWindow
{
    public UI_PlayerIconWrapper PlayerIcon = null!;
    public UIText PlayerName = null!, Playerlevel = null!, CurExp = null!, MaxExp = null!, curCost = null!, maxCost = null!;
    public UI_PowerShow Power = null!;
    public SceneObject PlayerBuff = null!;
    public Image Exp_slider = null!, VipI = null!;
    public SpriteSet VipTitle = null!, PlayerTitle = null!;

    /// <summary>The titles that he wears, over his head.</summary>
    public SceneObject Titles = null!;
    public List<Image> Title = [];

    /// <summary>Own profile only: the line-up cost, the change-portrait button and the portrait review notice.</summary>
    public SceneObject LoadCost = null!, Change = null!, Check = null!;

    /// <summary>Only another player's.</summary>
    public SceneObject Line_up = null!;

    /// <summary>Frames around the player's own feature buttons.</summary>
    public SceneObject L = null!, R = null!;

    /// <summary>Covers the feature buttons while it is open.</summary>
    public SceneObject Outfit = null!, OutfitButton = null!;
    public UIText OutfitCaption = null!;

    public TextureImage PlayerModle = null!;
    public UI_PlayerRoleBtnGroup LBBtnGroup = null!, RBBtnGroup = null!;

    PlayerState ps_ = null!;
    cs_player_show? other_;

    void OnOpen(UI_PlayerRole_player human)
    {
        ps_ = GameMgr.inst.playerState;
        other_ = human._otherPlayerInfo;
        UI_PlayerRoleModel.Show(other_, PlayerModle);
        bool isMine = other_ is null;
        foreach (var own in (ReadOnlySpan<SceneObject>)[Titles, LoadCost, Change, PlayerBuff, L, R, OutfitButton]) own.IsActive = isMine;
        Line_up.IsActive = !isMine;
        Check.IsActive = isMine && ps_.playerIconIndex_check != 0;
        if (other_ is { } other) ShowOther(other);
        else ShowMine();
        LBBtnGroup.Initialize(E_g_function_button_group.player_lb);
        RBBtnGroup.Initialize(E_g_function_button_group.player_rb);
    }

    /// <summary>
    /// Another profile may have taken the preview while it was in front. If this view still holds
    /// it for the same record, Show returns without rebuilding.
    /// </summary>
    void OnForeground() => UI_PlayerRoleModel.Show(other_, PlayerModle);

    void ShowOther(cs_player_show other)
    {
        PlayerName.PlainText = other.du_info.name;
        PlayerIcon.initializeOther(other.player_id);
        Playerlevel.PlainText = other.player_id.level.ToString();
        InitExpInfo(other.player_id.level, other.exp);
        ShowVip(other.player_id.vip);
        InitPower(other.player_id.power);
    }

    void ShowMine()
    {
        var me = ps_.playerInfo;
        PlayerName.PlainText = me.name;
        PlayerIcon.initializeSelf();
        // ShowLevel and initVip ignore their argument and read the current state, so the same
        // methods serve this first fill and the events followed below.
        ShowLevel(null);
        initVip(0);
        InitPower(me.power);
        curCost.PlainText = ps_.GetCurrentBaCost(cs_ba_type.offensive).ToString();
        // Any gender but 0 puts the titles at height 481; gender 0 or a missing roleInfo gives
        // 506.
        Titles.Rect!.AnchoredPosition = new(250, me.roleInfo is { gender: not 0 } ? 481 : 506);
        UpdatePlayerTitle();
        Follow(ps_.titleState, t => ref t.eventTitleUpate, UpdatePlayerTitle);
        // Revert dresses the existing figure again, so a change of equipment doesn't rebuild the
        // preview scene.
        Follow(ps_, p => ref p.eventPlayerEquipmentChange, UI_PlayerRoleModel.Revert);
        Follow(ps_, p => ref p.eventPlayerIconIndexCheckUpdate, onTakePhotoSuccess);
        Follow(ps_, p => ref p.eventPlayerExpUpdate, ShowLevel);
        Follow(ps_, p => ref p.eventVipExpUpdate, initVip);
        Follow(me, m => ref m.eventUpdatePower, InitPower);
    }

    /// <summary>
    /// Added experience can change the level, so level, experience bar and maximum cost are
    /// rewritten together.
    /// </summary>
    void ShowLevel(cs_player_add_exp? _)
    {
        Playerlevel.PlainText = ps_.playerInfo.level.ToString();
        InitExpInfo(ps_.playerInfo.level, ps_.player_exp);
        maxCost.PlainText = ps_.GetCurrentMaxCost().ToString();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // Does nothing if another view has taken the preview over, so closing this window can't
        // blank a newer one.
        UI_PlayerRoleModel.Dispose(PlayerModle);
    }

    void InitPower(uint power)
    {
        Power.Object.IsActive = power != 0;
        Power.Initialize(power, UI_PowerShow.DescType.Power);
    }

    void initVip(uint _) => ShowVip(ps_.playerInfo.vip);

    void ShowVip(byte level) => VipI.ShowIf(level > 0, VipTitle, level.ToString());

    void InitExpInfo(byte level, uint exp)
    {
        // Null stands for the highest level. The level table is then not read, the current value
        // stays empty, a text replaces the maximum and the bar is full.
        uint? max = level < ps_.maxPlayerLevel ? GameMgr.inst.g_player_level_k[level].need_exp : null;
        CurExp.Write(max is null ? null : exp.ToString());
        MaxExp.PlainText = max?.ToString() ?? StringUtil.ToLocal("ui_attrvalue_fulltips");
        // The cast makes this a fractional division: 30 of 120 fills 0.25, where whole numbers
        // would give 0 until the level is complete.
        Exp_slider.Fill = max is { } needed ? (float)exp / needed : 1;
    }

    void UpdatePlayerTitle()
    {
        var worn = ps_.titleState.titles.Where(t => t.onPlayer).ToList();
        Titles.IsActive = worn.Count > 0;
        // Worn titles fill the images from the front. With three images and two titles the third
        // image is hidden; titles beyond the number of images are not shown.
        for (int i = 0; i < Title.Count; i++)
        {
            Title[i].Object.IsActive = i < worn.Count;
            if (i < worn.Count) Title[i].Show(PlayerTitle, worn[i].icon);
        }
    }

    void onTakePhotoSuccess(byte _) => Check.IsActive = true;

    /// <summary>The other player's line-up.</summary>
    public void Open()
    {
        // Needs another player's profile, since other_ is null on the own one; OnOpen shows
        // Line_up only in the former case.
        this.Request<cs_hero_full_info_l>(answer => ps_.QueryPlayerBA(other_!.player_id.id, answer),
            lineUp => UIWindowMgr.open("UI_Lineup", new UI_Lineup_Data(lineUp.heros, lineUp.powers)));
    }

    public void ToggleOutfit()
    {
        // Takes the new state, not the old: if Outfit was closed, isOpen is true, the button
        // frames disappear and the caption offers the way back.
        bool isOpen = Outfit.IsActive = !Outfit.IsActive;
        L.IsActive = R.IsActive = !isOpen;
        OutfitCaption.TranslateText = isOpen ? "ui_playerRole_outfit_back" : "ui_playerRole_outfit";
    }

    public void ExchangeIcon() => UIWindowMgr.open("UI_TakePhotoOrPick");
}
