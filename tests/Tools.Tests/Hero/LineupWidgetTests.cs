/*
 * Tests two small line-up widgets on their own, created from templates and not opened through a
 * window. The cost sign updates itself when the line-up changes on the server, while the relation
 * digits change only when `InitializeRelation` is called after the hero's power was recomputed.
 * xUnit creates a new instance for each test, so each has its own game, which `Dispose` ends.
 */
using Banners.Engine;

namespace Banners.Tools;

public sealed class LineupWidgetTests : IDisposable
{
    readonly Playtest game_ = Playtest.InTown(options: new() { HasBots = false });

    public void Dispose() => game_.Dispose();

    [Fact]
    public void The_cost_sign_follows_the_saved_line_up_and_fits_its_labels()
    {
        var sign = game_.World.Templates.New("LineupCostSign").GetInChildren<UI_BattleArrayCost>()!;
        // Ten units per digit, so the line-up at the start must have a cost of two digits.
        Assert.Equal(2 * 10, sign.m_CostNum!.Rect.Width);
        Assert.Equal(sign.m_Desc!.Value.Length * 20, sign.m_Desc.Rect.Width);

        var hero = game_.Champion();
        // Leaves only the champion, so the total must equal his cost and the label must take the
        // width of its digits.
        game_.OnServer(player => player.State.bas[0].heros = player.State.bas[0].heros.ConvertAll(guid => guid == hero.hero_guid ? guid : 0));
        Assert.Equal(hero.cost.ToString(), sign.m_CostNum.Value);
        Assert.Equal(sign.m_CostNum.Value.Length * 10, sign.m_CostNum.Rect.Width);
    }

    [Fact]
    public void The_relation_digits_show_the_bonus_and_go_away_with_it()
    {
        var widget = game_.World.Templates.New("FormationRelation").Get<Battle_Embattle_Relation>()!;
        List<ushort> everybody = [.. GameMgr.inst.g_hero_k.Keys];
        var hero = game_.Model.heroStates.Values.First(h => h.getRelationNameL(everybody).Count > 0);
        hero.updateEmbattlePower(everybody);
        widget.InitRelation("1234");
        widget.InitializeRelation(hero);
        // The fraction becomes whole percent, cut off but at least 1: 0.25 gives "25" and 0.004
        // gives "1".
        string bonus = Math.Max((int)(hero.EmbattlePowerRelationPercent * 100), 1).ToString();
        // The percent sign comes first, and each character is matched with its sprite in order.
        Assert.Equal(("%" + bonus).Select(c => widget.DBRelationNumber.Find(c.ToString())), widget.NumberGrid.GetAllInChildren<Image>().Select(i => i.Sprite));
        Assert.True(widget.Object.IsActive);

        // With nobody else in the line-up there is no relation, so the widget must hide itself.
        hero.updateEmbattlePower([]);
        widget.InitializeRelation(hero);
        Assert.False(widget.Object.IsActive);
    }
}
