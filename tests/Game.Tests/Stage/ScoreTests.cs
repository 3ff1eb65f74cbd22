/*
 * Plays one battle that is fought for a score and checks that the collection bar and its chests
 * follow it. The table row and its score box are rewritten before the battle starts, and the worth
 * of a kill only once a single kill is counted, so the total equals the given score.
 */
namespace Banners.Stage;

/// <summary>Battles that are fought for a score.</summary>
public sealed class ScoreTests
{
    [Theory]
    [InlineData(new uint[] { 100, 200, 300 }, 150, 1.5f / 3, 1)]
    [InlineData(new uint[] { 100, 200, 300 }, 200, 2f / 3, 2)]
    [InlineData(new uint[] { 100, 200, 300 }, 999, 1, 3)]
    [InlineData(new uint[] { 0, 100, 200 }, 50, 0.5f / 3, 1)]
    [InlineData(new uint[] { 100, 100, 100 }, 40, 0.4f / 3, 0)]
    public void The_score_bar_passes_the_chests_as_the_score_rises(uint[] needs, int score, float share, int opened)
    {
        using var stage = new StageWorld();
        var row = GameMgr.inst.g_battle_k.Values.First(b => (E_g_battle_type)b.type is E_g_battle_type.trial_money);
        var boxes = GameMgr.inst.g_battle_score_box_k[row.score_box_id];
        boxes.rwd_item1_need_score = needs[0];
        boxes.rwd_item2_need_score = needs[1];
        boxes.rwd_item3_need_score = needs[2];
        boxes.rewards4_id = 0;
        boxes.rewards5_id = 0;
        var setup = stage.Setup(row.id, E_g_battle_type.trial_money);
        setup.data_collection_type = (byte)E_g_battle_data_collect_type.kill_legion_score;
        stage.Begin(setup);
        stage.RunUntil(() => stage.Battle.getPlayerBSAllKillNum(true) == 1);
        row.data_collect_value0 = (uint)score;
        stage.Run(0.4);
        var bar = stage.Screen.panel_top.battleCollectionMgr.collection1;
        Assert.Equal((score, opened), ((int)bar.allScore, bar.boxInfos.Count(b => b.calibration.isOpenable)));
        // With needs of 100, 200 and 300, a score of 150 is one and a half thirds of a bar 600
        // wide, so 300. A score of 999 stops at the full 600.
        Assert.Equal(600 * share, bar.m_Bar1.Rect!.Width, 1f);
        stage.AssertClean();
    }
}
