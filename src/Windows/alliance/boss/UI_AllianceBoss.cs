/*
 * Lists the alliance's bosses and leads from an unlocked one to its teams. The window builds its
 * cells only if EnterAlliance yields an alliance, and a cell works out its own lock from the
 * building and player levels. A click on an unlocked cell opens the lobby if the player is already
 * in a team; otherwise the boss's teams are fetched first and the list opens with them. For the
 * rewards a cell calls back to the window, which owns the one box they share.
 */
namespace Banners;

/// <summary>The alliance's bosses. One that is unlocked leads to its teams.</summary>
public sealed class UI_AllianceBoss : UI_FullScreenWindow
{
    public UI_AllianceBoss_Cell m_Cell = null!;
    public UIText m_DescText = null!;
    public SceneObject m_BoxShow = null!, m_RewardList = null!;
    public UIItem m_ItemCell = null!;

    ChangeDetector fought_;

    void OnOpen()
    {
        if (this.EnterAlliance(needsFunds: true) is { } alliance)
            new CellList<UI_AllianceBoss_Cell>(m_Cell).Show(GameMgr.inst.g_alliance_boss_type_k.Values, (cell, boss) => cell.Init(boss, this, alliance));
    }

    protected override void Update()
    {
        var state = AllianceWindows.Player.allianceBossState;
        // The cast to long lets the difference drop below zero: with a maximum of 3 and a count of
        // 5 it is -2, and Max turns that into 0.
        if (fought_.HasChanged(state.currentTimesDaily))
            m_DescText.format("ui_allianceBoss_residue", Math.Max((long)state.maxReward - state.currentTimesDaily, 0));
    }

    public void ShowRewFrame(g_alliance_boss_type boss)
    {
        m_BoxShow.IsActive = true;
        m_RewardList.ShowRewards(m_ItemCell, RwdUtil.RwdId2CSRwds(boss.show_rewards));
    }
}

public sealed class UI_AllianceBoss_Cell : UiComponent, IPointerClick
{
    public UI_AllianceBoss_Card m_Card = null!;
    public SceneObject m_LockGo = null!;
    public UIText m_LockDesc = null!;

    g_alliance_boss_type t = null!;
    UI_AllianceBoss a = null!;
    /// <summary>
    /// Starts as true so that a cell stays closed to clicks when Init returns early for want of an
    /// unlocking row.
    /// </summary>
    bool isLock = true;

    public void Init(g_alliance_boss_type boss, UI_AllianceBoss window, AllianceState alliance)
    {
        const E_g_alliance_building_type Tower = E_g_alliance_building_type.shilianta;
        t = boss;
        a = window;
        Object.Name = "Boss" + boss.id;
        m_Card.Show(boss);
        // The building level whose change_value0 names this boss is the one that unlocks him; its
        // level is what the alliance must reach.
        var unlocking = GameMgr.inst.g_alliance_building_level_k.Values.FirstOrDefault(row => row.building == (byte)Tower && row.change_value0 == boss.id);
        if (unlocking is null)
        {
            Log.Error(boss.id + "在g_alliance_building_level 没有找到解锁数据");
            return;
        }
        bool isTowerLow = alliance.getBuildingLevel(Tower) < unlocking.level;
        isLock = isTowerLow || !AllianceWindows.Player.isEnoughPlayerLevel(boss.need_player_level);
        m_LockGo.IsActive = isLock;
        // The building's requirement is reported first. If a boss needs building level 5 and
        // player level 40, an alliance at 4 sees the building text whatever the player's level,
        // and at 5 the text names level 40.
        if (!isTowerLow) m_LockDesc.format("ui_trial_lock_tip_level", boss.need_player_level);
        else m_LockDesc.format("ui_alliance_boss_cell_lock", StringUtil.ToLocal(GameMgr.inst.g_alliance_building_type_k[(byte)Tower].name), unlocking.level);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (isLock) return;
        if (AllianceWindows.Player.allianceBossState.inTeam) UIWindowMgr.open("UI_AllianceBossTeam");
        else UI_AllianceBossTeamList.Fetch(this, t, teams => UIWindowMgr.open("UI_AllianceBossTeamList", new UI_AllianceBossTeamList.Data(t, teams)));
    }

    public void ShowRewFrame() => a.ShowRewFrame(t);
}

/// <summary>A boss's portrait with his name, his difficulty and the stars that beat him.</summary>
public sealed class UI_AllianceBoss_Card : UiComponent
{
    const string DifficultyKey = "ui_alliance_boos_difficulty_";

    public TextureLoader m_TL = null!;
    public UIText m_HeroName = null!, m_DifficultyText = null!, m_NeedStars = null!;
    public Image m_ColorImage = null!;

    /// <summary>Of the difficulties 1 to 5.</summary>
    public List<Sprite> m_Colors = [];

    public void Show(g_alliance_boss_type boss)
    {
        var hero = GameMgr.inst.g_hero_k[boss.boss_hero_id];
        m_TL.SetPath(UI_HeroCard.Portraits + hero.icon);
        m_HeroName.TranslateText = boss.boss_name == "" ? hero.name1 : boss.boss_name;
        m_DifficultyText.TranslateText = boss.difficulty;
        m_NeedStars.format("ui_alliance_boss_need_stars", boss.win_need_star);
        // The difficulty field holds a whole text key, so its ending picks the colour:
        // "ui_alliance_boos_difficulty_3" matches at index 2, the third sprite. A key that matches
        // none leaves the image as it was.
        foreach (var (index, color) in m_Colors.Index())
            if (boss.difficulty == DifficultyKey + (index + 1)) m_ColorImage.Sprite = color;
    }
}
