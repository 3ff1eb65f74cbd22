/*
 * Joins the hero's talent rows with their templates. The list is built on first read and kept,
 * while IsHave compares with the hero's current stage each time.
 */
namespace Banners;

/// <summary>Talents that unlock at certain stages.</summary>
public sealed partial class HeroState
{
    public sealed class Genius(HeroState h, g_hero_genius row, g_hero_genius_template template)
    {
        public g_hero_genius_template GeniusStat => template;
        public g_hero_genius HeroGenius => row;
        public bool IsHave => h.stage >= row.stage;
    }

    public List<Genius> HeroGenius => field ??=
    [
        .. GameMgr.inst.g_hero_genius_k.Values.Where(g => g.hero_id == hero_id && g.genius_id != 0)
            .Select(g => new Genius(this, g, GameMgr.inst.g_hero_genius_template_k[g.genius_id])),
    ];

    /// <summary>
    /// The limit is inclusive: with targetStage 3, a talent of stage 3 counts and one of stage 4
    /// does not.
    /// </summary>
    public List<g_hero_genius_template> heroHaveGenius(byte targetStage) =>
        [.. HeroGenius.Where(g => g.HeroGenius.stage <= targetStage).Select(g => g.GeniusStat)];
}
