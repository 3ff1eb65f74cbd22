/*
 * Sends orders straight to the server, past the windows, and expects a `Refusal` for each. The
 * local function `RefusedUntil` then removes the one obstacle and repeats the same order, which
 * must now pass; this shows that the obstacle, and not some other flaw in the order, caused the
 * refusal.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>The server also refuses what the windows never offer.</summary>
public sealed class HeroRefusalTests
{
    [Fact]
    public void Line_up_teachers_early_destinies_and_a_second_perpetual_card_are_refused()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        // The teacher is taken from the line-up on purpose, since that is what makes the lesson
        // inadmissible.
        ulong pupil = game.Champion().hero_guid, teacher = game.Model.OnLegionHeros.First(h => h.hero_guid != pupil).hero_guid;
        game.OnServer(player =>
        {
            var lesson = new cs_hero_passively_skill_replace
            {
                hero_guid = pupil, hero_skill_slot = 1, use_hero_guid = teacher, use_hero_skill_slot = 1,
                consume_type = (byte)E_g_hero_skill_consume_type.money,
            };
            // The mend writes 0 over the teacher's guid in each line-up, which empties his slot
            // without moving the others.
            RefusedUntil(cs_request_type.hero_passively_skill_replace, lesson,
                () => player.State.bas.ForEach(b => b.heros = b.heros.ConvertAll(g => g == teacher ? 0 : g)));

            var record = player.Hero(pupil).GetRawData();
            // At stage 0 the roll is refused; the mend raises the same hero to stage 3.
            record.stage = 0;
            RefusedUntil(cs_request_type.hero_comprehend, new cs_hero_comprehend { guid = pupil }, () => player.Hero(pupil).GetRawData().stage = 3);

            player.State.is_buy_perpetual_card = true;
            RefusedUntil(cs_request_type.pay_request, new cs_pay_request { type = cs_pay_type.card, id = PayCardState.PerpetualCard },
                () => player.State.is_buy_perpetual_card = false);

            // The order of the three steps matters: a `Refusal` from the second request is not
            // caught and fails the test.
            void RefusedUntil(cs_request_type type, IRecord order, Action mend)
            {
                Assert.Throws<Refusal>(() => player.Request(type, order));
                mend();
                player.Request(type, order);
            }
        });
    }
}
