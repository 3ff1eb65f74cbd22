/*
 * Draws a battle's number, stars, lock and icon, with a subclass that adds a label for bosses. The
 * cell calls Init again on every update, so each call must set both the on and the off case of
 * every object.
 */
namespace Banners;

/// <summary>The look of a battle in its row.</summary>
public class UI_Story_Battle_Cell_Normal : UiComponent
{
    public SceneObject m_ArrawGo = null!, m_StarParent = null!, m_LockGo = null!;
    public Image m_Icon = null!;
    public SpriteDatabase m_DB = null!;
    public List<SceneObject> m_StarOns = [];
    public UIText m_NumText = null!;

    protected override void Created() => m_ArrawGo.Bob(new(0, -18));

    public virtual void Init(StoryBattleState state, int id, bool isCurBattle)
    {
        m_ArrawGo.IsActive = isCurBattle;
        m_NumText.PlainText = id.ToString();
        m_NumText.Object.IsActive = !state.isLock;
        // The current battle shows the arrow and no stars; a locked one shows the lock and neither
        // number nor stars.
        m_StarParent.IsActive = !isCurBattle && !state.isLock;
        m_LockGo.IsActive = state.isLock;
        m_Icon.Show(m_DB, state.battle.rhomb_icon);
        m_Icon.IsGrey = state.isLock;
        // With 2 stars, indexes 0 and 1 are lit and index 2 is dark.
        for (int i = 0; i < m_StarOns.Count; i++) m_StarOns[i].IsActive = i < state.star;
    }
}

/// <summary>A chapter's boss node, highlighted until the boss is beaten.</summary>
public sealed class UI_Story_Battle_Cell_Boss : UI_Story_Battle_Cell_Normal
{
    public UIText m_CurText = null!;

    public override void Init(StoryBattleState state, int id, bool isCurBattle)
    {
        base.Init(state, id, isCurBattle);
        // Any star counts as beaten and hides the label.
        m_CurText.Object.IsActive = state.star == 0;
        m_CurText.TranslateText = isCurBattle ? "ui_story_battle_cur_battle" : "ui_story_battle_lock";
    }
}
