/*
 * Works through the list of reached levels, always showing the one at index 0. ShowNextLevel
 * writes the texts, builds a paused sequence of detail lines and starts the animation, whose end
 * calls ShowLines to play that sequence. Its last step, EndLevel, sets isShowEnd_. skip reads this
 * flag: while it is false it jumps to the end of the level, and afterwards it removes the level
 * and shows the next.
 */
namespace Banners;

/// <summary>Shows each level-up in turn, with what it unlocks.</summary>
public sealed class UI_LootType_PlayerLvUp : LootTypeBase
{
    public UIText level_ = null!;

    /// <summary>The animation restarts for each level; the detail lines follow it.</summary>
    public UI_AnimatorEvent loot_animation = null!;
    public SceneObject obj_rewards = null!, obj_energy = null!, obj_cost = null!;
    public UIText txt_energy = null!, m_MaxLevel = null!, m_MaxCount = null!, m_MaxCost = null!;

    List<byte> list_levelUp_ = [];
    Sequence? sequence;
    bool isShowEnd_;

    public override void init(Rewards_Loot record)
    {
        isShowEnd = false;
        loot_animation.event_AnimationShowEnd = ShowLines;
        list_levelUp_ = record.playerLvUp;
        // While the page fades in, the animation would already run, and then once more with the level.
        obj_rewards.IsActive = loot_animation.Object.IsActive = false;
    }

    public override void show()
    {
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_PowerUp_1stclass");
        Loot.ShowSkipHandleAndContinueTips(() => skip(true), false);
        ShowNextLevel();
    }

    void ShowNextLevel()
    {
        var game = GameMgr.inst;
        byte level = list_levelUp_[0];
        isShowEnd_ = false;
        event_HideNote();
        obj_rewards.IsActive = loot_animation.Object.IsActive = false;
        level_.PlainText = level.ToString();
        var now = game.g_player_level_k[level];
        // If the table has no row for the level before, the level is compared with itself, so the
        // cost and count lines stay hidden.
        var before = game.g_player_level_k.GetValueOrDefault((byte)(level - 1)) ?? now;
        int highest = game.playerState.heroMaxLevel(level);
        m_MaxLevel.format("ui_loot_heroMaxLvTo", true, highest);
        m_MaxCount.format("ui_loot_heroMaxCountTo", true, now.hero_cnt);
        m_MaxCost.PlainText = $"{before.hero_cost_max} → <color=#00FF56>{now.hero_cost_max}</color>";
        txt_energy.PlainText = "+" + now.rwd_energy;
        sequence?.Stop();
        sequence = World.Tweens.Sequence(this);
        Line(obj_energy, now.rwd_energy != 0);
        Line(obj_cost, now.hero_cost_max > before.hero_cost_max);
        Line(m_MaxCount.Object, now.hero_cnt > before.hero_cnt);
        Line(m_MaxLevel.Object, highest > game.playerState.heroMaxLevel(before.level));
        sequence.Call(EndLevel);
        // Held until ShowLines plays it. It has to be complete before the animation is switched
        // on, because ShowLines may run immediately below.
        sequence.Pause();
        loot_animation.Object.IsActive = true;
        if (loot_animation.Object.Get<Animator>() is not { States: not null }) ShowLines();
    }

    void Line(SceneObject line, bool isShown)
    {
        line.IsActive = isShown;
        // A shown line is invisible until its turn, then jumps to triple size and shrinks to
        // normal. A hidden one adds no step and so no delay.
        line.LocalScale = Vector3.Zero;
        if (!isShown) return;
        sequence!.Call(() => line.LocalScale = new(3));
        sequence.Append(line.ScaleTo(1, 0.16));
    }

    void ShowLines()
    {
        if (isShowEnd_ || sequence is null) return;
        obj_rewards.IsActive = true;
        sequence.Play();
    }

    void EndLevel()
    {
        isShowEnd_ = true;
        Loot.HideSkipHandleAndContinueTips();
        // The current level is still in the list, so with levels 7 and 8 the count is 2 at level 7
        // and 1 at level 8, which ends the page.
        Stay(list_levelUp_.Count > 1 ? () => Loot.ShowSkipHandleAndContinueTips(() => skip(true), true) : EndShow);
    }

    public override void skip(bool isButtonClick)
    {
        if (isShowEnd_)
        {
            list_levelUp_.RemoveAt(0);
            ShowNextLevel();
            return;
        }
        // ShowLines may not have run yet, so the lines' parent is switched on here too.
        obj_rewards.IsActive = true;
        if (loot_animation.Object.Get<Animator>() is { } animator) animator.GoToEnd();
        sequence!.Finish();
    }

    public override void close()
    {
        Object.IsActive = false;
        // An animation that ends late then no longer reaches ShowLines.
        loot_animation.event_AnimationShowEnd = static () => { };
    }
}
