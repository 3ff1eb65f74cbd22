/*
 * Keeps the town's tips and its next-unlock button current. A coroutine started on enabling polls
 * whether the world boss and the camp war can be joined, while the unlock button redraws on the
 * player's guide and level events. Clicks lead to the matching windows.
 */
namespace Banners;

/// <summary>The town's tips: the world boss and the camp war while the player can join them, and what he will gain next.</summary>
public sealed class UI_TaskAreaMgr : UiComponent
{
    const float CheckInterval = 0.3f;

    public SceneObject m_WorldBossTip = null!, m_JueZhanTip = null!;

    static PlayerState ps => GameMgr.inst.playerState;

    /// <summary>
    /// The war must be unlocked and open. A player who has joined a battlefield qualifies once his
    /// battle timer has run out, whatever attempts remain; one who has not joined needs at least
    /// one attempt.
    /// </summary>
    static bool CanJoinCampWar => ps.FuncIsOpen(E_g_function.jueZhan) && ps.jueZhanMgrState.state is cs_jueZhan_state.open
        && (ps.jueZhanPlayer.isJoinedBattleField ? ps.jueZhanPlayer.battleTimer.isTimeout : ps.jueZhanMgrState.realRemainTimes > 0);

    protected override void Enabled() => Run(Check());

    IEnumerator<Wait> Check()
    {
        while (true)
        {
            m_JueZhanTip.IsActive = ps is not null && CanJoinCampWar;
            m_WorldBossTip.IsActive = ps is not null && ps.FuncIsOpen(E_g_function.worldBoss) && ps.worldBosses.state;
            yield return Wait.Game(CheckInterval);
        }
    }

    public void OnButtonWorldBoss() => FuncUtil.OpenWindowByFunctionType(E_g_function.worldBoss);

    public void OnButtonJueZhan() => GameMgr.inst.initWorldMap(static () => FuncUtil.OpenWindowByFunctionType(E_g_function.jueZhan));
}

/// <summary>The next unlock: a feature, or one more hero in the line-up.</summary>
public sealed class UI_TaskArea_NextRwdFunction : UiComponent
{
    public SpriteSet DBButtons = null!;
    public Image m_Icon = null!;
    public UIText m_FunctionName = null!;

    static PlayerState ps => GameMgr.inst.playerState;

    protected override void Created()
    {
        if (GameMgr.inst?.playerState is null) return;
        Follow(ps, p => ref p.eventUpdateGuide, _ => Refresh());
        Follow(ps.playerInfo, p => ref p.eventUpdateLevel, Refresh);
        Refresh();
    }

    static bool IsFeature(g_strong_way way) => way.type == (byte)E_g_strong_way_type.function;

    void Refresh()
    {
        // The locked entry with the lowest id comes next: with 3 and 7 locked, it is 3. When
        // nothing is locked the result is null and the button hides.
        var next = GameMgr.inst.g_strong_way_k.Values.Where(UI_Strong_Open.IsLocked).MinBy(way => way.id);
        Object.IsActive = next is not null;
        if (next is null) return;
        // A hero slot has no feature of its own, so it borrows the icon of battle_array, and its
        // value goes into the text as a number.
        var feature = IsFeature(next) ? (E_g_function)next.value : E_g_function.battle_array;
        m_Icon.Sprite = DBButtons.Find(GameMgr.inst.g_function_display_k.GetValueOrDefault((byte)feature)?.icon ?? "");
        m_FunctionName.PlainText = IsFeature(next)
            ? StringUtil.ToLocal($"ui_functionName_{feature}")
            : StringUtil.ToLocal("ui_nextRewardFun_Desc_Hero", next.value);
    }

    public void OnButtonClick() => UIWindowMgr.open("UI_Strong", new UI_Strong_OpenParam(isShowHero: false));
}
