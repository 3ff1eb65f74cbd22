/*
 * Shows the chest of the player's current bonus and lets him look into it and claim it. The town
 * component polls the bonus id and its timer in Update, and a click opens the window with the row
 * last drawn. The window lists that row's rewards, shows the claim button once the same timer has
 * run out, and after a claim closes itself and shows the rewards the request returned.
 */
namespace Banners;

/// <summary>The newcomer's chest in the town. It opens after a wait, and is gone with the last one.</summary>
public sealed class UI_CreateRoleBonus : UiComponent
{
    public SpriteSet Boxes = null!;
    public SceneObject Chest = null!, CanGetRwd = null!;
    public Image Box = null!;
    public Countdown Countdown = null!;

    (g_createRoleBonus? Row, bool IsReady)? shown_;

    static PlayerState ps => GameMgr.inst.playerState;

    protected override void Update()
    {
        if (ps is null) return;
        var row = GameMgr.inst.g_createRoleBonus_k.GetValueOrDefault(ps.create_role_bonus_id);
        bool isReady = ps.create_role_bonus_timer.isTimeout;
        // Redraws only on a change. The field starts as null, which differs from every pair, so
        // the first pass draws even when there is no row.
        if (shown_ == (row, isReady)) return;
        shown_ = (row, isReady);
        Chest.IsActive = row is not null;
        if (row is null) return;
        Box.Show(Boxes, isReady ? row.open_icon : row.close_icon);
        CanGetRwd.IsActive = isReady;
        Countdown.Show(static () => ps?.create_role_bonus_timer);
    }

    public void showRwdOnClick()
    {
        if (shown_?.Row is { } row) UIWindowMgr.open("UI_CreateRoleBonus_Show", new UI_CreateRoleBox_Show_CreateRoleBoxdata(row));
    }
}

/// <summary>What the newcomer's chest holds.</summary>
public sealed class UI_CreateRoleBox_Show : UI_HalfScreenWindow
{
    /// <summary>The hero whose portrait is shown for a chest that holds no hero.</summary>
    const ushort Presenter = 1254;

    public RewardGrid CellGroup = null!;
    public SceneObject FrameRwdBtn = null!;
    public Countdown ShowCountdownText = null!;
    public UIText HeroName = null!;
    public TextureLoader HeroIcon = null!;

    static PlayerState ps => GameMgr.inst.playerState;

    void OnOpen(UI_CreateRoleBox_Show_CreateRoleBoxdata data)
    {
        var rewards = RwdUtil.RwdId2CSRwds(data.state.reward_id);
        CellGroup.Show(rewards);
        // Without a hero in the rewards, or with an id that has no row, hero is null: the name
        // stays blank and the portrait falls back to Presenter's.
        var hero = rewards.heros is [var first, ..] ? GameMgr.inst.g_hero_k.GetValueOrDefault(first.id) : null;
        HeroName.PlainText = hero is null ? "" : StringUtil.GetHeroFullName(hero.id);
        HeroIcon.SetPath("UI/HeroPortrait_337424/" + (hero ?? GameMgr.inst.g_hero_k[Presenter]).icon);
        ShowCountdownText.Show(static () => ps.create_role_bonus_timer);
        Update();
    }

    protected override void Update() => FrameRwdBtn.IsActive = ps.create_role_bonus_timer.isTimeout;

    public void rwdOnClick() => this.Request<cs_rewards>(ps.getCreateRoleBnousRwd, rewards =>
    {
        close();
        UI_Loot.Show(rewards);
    });
}
