/*
 * Drives the story windows through a headless WidgetGame and checks what a player would see.
 * Record builds the player's server state, WidgetGame starts from it, and Open shows a window and
 * hands back its top-level component. State has to be in the record before the game is built;
 * later changes arrive as a push, as in the chest test. Clicks are made by calling OnClick on a
 * cell, and Messages then collects the texts in the scenes.
 */
namespace Banners;

public class StoryWindowTests
{
    /// <summary>
    /// Five battles of stage 1 with three stars each, 15 stars in all. Tests that need the first
    /// chapter finished pass it to Record.
    /// </summary>
    static readonly (byte Stage, byte Index, byte Stars)[] firstChapter_ = [(1, 1, 3), (1, 2, 3), (1, 3, 3), (1, 4, 3), (1, 5, 3)];

    /// <summary>
    /// The sweep test depends on the 12 energy given here, and the elite test lowers the level of
    /// 20. The guide position is separate from the battles won, so a test can let one run ahead of
    /// the other.
    /// </summary>
    static cs_player_state Record(byte stage, byte index, params (byte Stage, byte Index, byte Stars)[] won) => new()
    {
        player_info = new() { level = 20 },
        guide = new() { current_index = new() { guide_stage = stage, index = index } },
        pve_energy = new() { audit_val = 12, max_val = 120 },
        story_battls = [.. won.Select(w => new cs_story_battle { battle_index = new() { stage_id = w.Stage, index = w.Index }, star = w.Stars })],
    };

    /// <summary>
    /// Runs the game for a moment before it looks for the window. A window without a T fails at the
    /// caller's first use of the result, not here.
    /// </summary>
    static T Open<T>(WidgetGame game, string window, OpenData data) where T : class
    {
        UIWindowMgr.open(window, data);
        game.Run(1);
        return UIWindowMgr.inst!.getTopWindow()!.Get<T>()!;
    }

    [Fact]
    public void Battle_nodes_alternate_high_and_low_and_the_chest_follows_the_last()
    {
        using var game = new WidgetGame(Record(1, 4, (1, 1, 3), (1, 2, 2)));
        var window = Open<UI_Story_Stage>(game, "UI_Story_Battle", new UI_Story_Stage_OpenParam(1, true, 0));

        var row = window.m_Row.Object.GetAllInChildren<UI_Story_Battle_Cell>();
        // Nodes are 183 apart and alternate between heights 130 and 250. The chest takes the sixth
        // place: 80 + 5 * 183 = 995.
        Assert.Equal([new(80, 130), new(263, 250), new(446, 130), new(629, 250), new(812, 130), new Vector2(995, 250)],
            row.Select(c => c.Rect.AnchoredPosition));
        Assert.Equal([false, false, false, false, false, true], row.Select(c => c.isRewardBox));
        // Battles 1 and 2 are won, so the third is current even though the guide already stands at
        // 4.
        Assert.Equal([false, false, true, false, false], row.SkipLast(1).Select(c => window.IsCurBattle(c.state)));
        Assert.Equal(202 * 5.25f, window.m_Row.Width, 0.1f);
        // Three stars from the first battle and two from the second.
        Assert.Equal("5", window.m_CurStars.Value);
        Assert.True(window.m_EliteLock.IsActive);
        Assert.False(window.m_NextPage.IsActive);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_locked_battle_shows_its_unlock_condition()
    {
        using var game = new WidgetGame(Record(1, 4, (1, 1, 3), (1, 2, 2), (1, 3, 1)));
        var cells = Open<UI_Story_Stage>(game, "UI_Story_Battle",
            new UI_Story_Stage_OpenParam(1, false, 0)).m_Row.Object.GetAllInChildren<UI_Story_Battle_Cell>();

        // Battle 4 follows a won battle, so what holds it back is the guide. Battle 5 follows an
        // unwon one and gets the general lock message.
        cells[3].OnClick();
        Assert.Contains(Localization.findLocText("ui_battleInfo_need_guide"), Messages(game));
        cells[4].OnClick();
        Assert.Contains(Localization.findLocText("ui_battleInfo_isLock"), Messages(game));
    }

    [Fact]
    public void Elite_battles_name_what_opens_them()
    {
        var record = Record(2, 2, firstChapter_);
        // The chapter is complete, so level 5 is left as the reason for the lock. The change must
        // come before WidgetGame reads the record.
        record.player_info.level = 5;
        using var game = new WidgetGame(record);
        var cells = Open<UI_Story_Stage>(game, "UI_Story_Battle",
            new UI_Story_Stage_OpenParam(1, true, 0)).m_Row.Object.GetAllInChildren<UI_Story_Battle_Cell>();

        cells[0].OnClick();
        Assert.Contains(FuncUtil.GetFunctionUnlockTips(E_g_function.elite_battle), Messages(game));
    }

    static IEnumerable<string> Messages(WidgetGame game)
    {
        // The message needs a moment to appear after the click. This method is no iterator, so the
        // run happens at the call.
        game.Run(0.2);
        return game.World.Scenes.FindAll<UIText>().Select(t => t.Value);
    }

    [Theory]
    [InlineData(1, "扫荡2次", false)] // without a daily limit only the energy counts
    [InlineData(6, "扫荡1次", true)]
    public void As_many_sweeps_are_offered_as_can_be_paid(byte index, string offer, bool isLimited)
    {
        using var game = new WidgetGame(Record(3, 2, [.. firstChapter_, (1, 6, 3)]));
        var battle = game.Player.storyBattleStates[GameMgr.combineIndex(1, index)];
        var window = Open<UI_Story_Battle_Info>(game, "UI_Story_Battle_Info", new UI_Story_Battle_Info_OpenParam(battle));

        // Both rows expect a cost of 12, which is all the energy that Record grants.
        Assert.Equal((offer, "12"), (window.m_SweepMoreText.Value, window.m_SweepMoreCost.Value));
        Assert.Equal(isLimited, window.m_Times.IsActive);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Claimed_chests_change_their_look_after_the_servers_push()
    {
        using var game = new WidgetGame(Record(2, 2, firstChapter_));
        var window = Open<UI_Story_Stage>(game, "UI_Story_Battle", new UI_Story_Stage_OpenParam(1, false, 0));
        var boxes = window.m_BoxParent.GetAllInChildren<UI_Story_Battle_Box>();
        Assert.All(boxes, b => Assert.Equal(b.BoxClose, b.Box.Sprite));

        // Slot counts from 1, so slot 2 is the box at index 1.
        game.Player.storyBonusUpdate(new() { stage_id = 1, slot = 2 });

        Assert.Equal([false, true, false], boxes.Select(b => b.Box.Sprite == b.BoxOpen));
        // The unclaimed boxes shine, since all 15 stars are earned; the claimed one stops.
        Assert.Equal([true, false, true], boxes.Select(b => b.shine.IsActive));
    }
}
