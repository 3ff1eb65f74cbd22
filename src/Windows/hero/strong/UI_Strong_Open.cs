/*
 * Lists what the player's progress unlocks, from rows that stand either for a feature or for a
 * line-up size. Init sorts the rows and hands each to a recycled cell together with its lock
 * state, which IsLocked works out from the row's type. The cell then looks up the story step
 * behind a feature, and that step decides its requirement text, its button text and where a click
 * leads.
 */
namespace Banners;

/// <summary>The features and line-up sizes that open as the player advances, those still locked first.</summary>
public sealed class UI_Strong_Open : UiComponent
{
    public RecycleScroller Scroller = null!;
    public SceneObject StrongWay = null!;

    public void Init()
    {
        // Rows of an unknown type have to go here, because IsLocked treats whatever is not a
        // function as a line-up size. Negating the lock puts locked rows first, as false sorts
        // before true.
        var ways = GameMgr.inst.g_strong_way_k.Values.Where(w => Enum.IsDefined((E_g_strong_way_type)w.type))
            .OrderBy(w => !IsLocked(w)).ThenBy(w => w.id).ToList();
        Scroller.Initialize((cell, i) => cell.Get<UI_Strong_Open_Way>()!.Init(ways[i], IsLocked(ways[i])), StrongWay);
        Scroller.Reload(ways.Count);
    }

    /// <summary>
    /// The meaning of value depends on the type: a feature's number, or a count of slots. If the
    /// line-up first has 3 slots at level 5, that row is locked at level 4 and open at 5.
    /// </summary>
    public static bool IsLocked(g_strong_way way) => way.type == (byte)E_g_strong_way_type.function
        ? !HeroUi.Player.FuncIsOpen((E_g_function)way.value)
        : HeroUi.Player.playerInfo.level < needLevel(way.value);

    /// <summary>The level at which the line-up has that many slots; 0 if it never has.</summary>
    public static byte needLevel(byte count) =>
        GameMgr.inst.g_player_level_k.Values.Where(l => l.hero_cnt == count).Select(l => l.level).DefaultIfEmpty().Min();
}

/// <summary>One such feature: what it is, what opens it, and a button that leads there.</summary>
public sealed class UI_Strong_Open_Way : UiComponent
{
    public SpriteSet DBButtons = null!;
    public Image WayIcon = null!;
    public UIText WayName = null!, Description = null!, Requirement = null!, BtnText = null!;
    public SceneObject Btn = null!, AlreadyOpen = null!;

    /// <summary>The step of the story that opens it, if one does.</summary>
    g_guide? guide_;

    /// <summary>
    /// Cells are recycled, so each call has to set every element anew, including guide_, which may
    /// still hold the step of another row.
    /// </summary>
    public void Init(g_strong_way way, bool isLock)
    {
        bool isFeature = way.type == (byte)E_g_strong_way_type.function;
        var unlock = isFeature ? FuncUtil.FindConditions(way.value) : null;
        // The key joins stage and index. Null stands for a line-up size, a feature without a story
        // step, or a step that the table lacks; the texts and OnClick then fall back to levelling
        // up.
        guide_ = unlock is { unlock_guide_stage: not 0 }
            ? GameMgr.inst.g_guide_k.GetValueOrDefault(GameMgr.combineIndex(unlock.unlock_guide_stage, unlock.unlock_guide_index)) : null;

        WayIcon.Show(DBButtons, FuncUtil.GetIcon(isFeature ? way.value : (byte)E_g_function.battle_array));
        WayName.format(isFeature ? StringUtil.FuncName(way.value) : "ui_strong_open_battleArray", way.value);
        Description.TranslateText = way.desc;
        Requirement.PlainText = isFeature ? RequirementOf(unlock) : StringUtil.ToLocal("ui_strong_open_level", UI_Strong_Open.needLevel(way.value));
        Requirement.SetStyle(isLock ? "hero-bad" : "hero-faint");
        Btn.IsActive = isLock;
        AlreadyOpen.IsActive = !isLock;
        BtnText.TranslateText = guide_ is null ? "ui_strong_upgrade_level" : "ui_strong_finish_task";
    }

    /// <summary>
    /// The first condition that applies wins: story step, then player level, then VIP. It reads
    /// guide_, so Init has to set that beforehand.
    /// </summary>
    string RequirementOf(g_function_unlock? unlock) =>
        guide_ is { } step ? StringUtil.ToLocal("ui_strong_open_guide", StringUtil.ParseNumLocText(step.stage),
            StringUtil.ToLocal(StringUtil.GetGuideName(step)))
        : unlock is { unlock_player_level: not 0 } ? StringUtil.ToLocal("ui_strong_open_level", unlock.unlock_player_level)
        : unlock is { unlock_vip: not 0 } ? StringUtil.ToLocal("ui_vip_" + unlock.unlock_vip)
        : "";

    /// <summary>
    /// Without a story step the click leads to the next stage to be won. Otherwise the player's
    /// current task decides, not guide_ itself: with no task nothing happens, and a task whose
    /// level he has reached is opened directly. If his level is too low for it, he is sent to the
    /// stage of guide_, or told that it is locked.
    /// </summary>
    public void OnClick()
    {
        if (guide_ is null) UI_Strong.GoToNextStage();
        else if (HeroUi.Player.curGuideState is not { } task) return;
        else if (task.isEnoughPlayerLevel)
        {
            this.closeWindow();
            UI_MainGuide.GoTo(task);
        }
        else if (HeroUi.Player.guide_is_passed(guide_.stage)) UI_Strong.OpenStage(guide_.stage);
        else UIDlgMgr.showMessage("ui_battleInfo_stage_isLock");
    }
}
