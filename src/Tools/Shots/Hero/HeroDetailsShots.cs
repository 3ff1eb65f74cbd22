/*
 * Pictures the line-up, the details of a hero and the smaller windows that open from them. Most
 * shots start with the champion, the hero of the line-up with the highest power, and reach their
 * view through FromDetails, which opens the details and taps the given names in order. The two
 * collages of parts use EmptyPage and Place instead, to lay out templates on the cleared details
 * page. The line-up must not be empty, as there would be no champion.
 */
using Banners.Engine;

namespace Banners.Tools;

static class HeroDetailsShots
{
    /// <summary>The sample player's strongest hero, who wears a full set.</summary>
    public static HeroState Champion(this Playtest game) => game.Model.OnLegionHeros.MaxBy(h => h.power)!;

    [Shot("UI_Lineup")]
    static void Lineup(Playtest game)
    {
        game.Open(E_g_function.battle_array);
        game.Wait(1);
    }

    [Shot("UI_Lineup-contest")]
    static void Contestant(Playtest game)
    {
        // The contest line-up is made up on the client from the first five heroes. Level and stage
        // are the same for all, but the power is each hero's own.
        var ba = new cs_rich_man_pk_ba { rank = 3 };
        ba.heros.AddRange(game.Model.OnLegionHeros.Take(5).Select(h => new cs_rich_man_pk_hero { id = h.hero_id, level = 40, stage = 3, power = h.power }));
        game.Open("UI_Lineup", new UI_Lineup_Data(game.Model.playerInfo.name, 27, ba, false));
    }

    /// <summary>
    /// Opens on the stat tab, which EmptyPage relies on when it hides the page's first child.
    /// </summary>
    [Shot("UI_HeroDetails")]
    public static void Details(Playtest game) =>
        game.Open("UI_HeroDetails", new UI_HeroDetails_Data(game.Champion(), UI_HeroDetails_Data.HeroDetailsTab.Stat, true));

    /// <summary>Opens the champion's details and taps on from there.</summary>
    public static void FromDetails(this Playtest game, params ReadOnlySpan<string> taps)
    {
        Details(game);
        game.Tap(taps);
    }

    /// <summary>
    /// The champion wears a full set, so the shot moves on to the next hero to show one without it.
    /// </summary>
    [Shot("UI_HeroDetails-bare")]
    static void Bare(Playtest game) => game.FromDetails("NextHero");

    [Shot("UI_HeroDetails-skills")]
    static void Skills(Playtest game) => game.FromDetails("<ForceGuide>HeroSkill");

    [Shot("UI_HeroDetails-troops")]
    static void Troops(Playtest game) => game.FromDetails("<ForceGuide>HeroTroops", "Stunts/Stunt/Explain");

    [Shot("UI_HeroDetails-bonds")]
    static void Bonds(Playtest game) => game.FromDetails("<ForceGuide>HeroRelation");

    [Shot("UI_HeroDetails-item-bonds")]
    static void ItemBonds(Playtest game)
    {
        // A state made from the table row alone stands for a hero the player need not own. The
        // last argument differs from that in Details for the same reason.
        var caoCao = new HeroState(GameMgr.inst.g_hero_k[15004]);
        game.Open("UI_HeroDetails", new UI_HeroDetails_Data(caoCao, UI_HeroDetails_Data.HeroDetailsTab.Stat, false));
        game.Tap("<ForceGuide>HeroRelation");
    }

    [Shot("UI_HeroDetails-life")]
    static void Life(Playtest game) => game.FromDetails("<ForceGuide>HeroStory");

    /// <summary>The summary parts that any window may embed, in place of the details' tab.</summary>
    [Shot("hero-summaries")]
    static void Summaries(Playtest game)
    {
        var page = EmptyPage(game);
        var hero = game.Champion();
        // The current stage stands beside the next one. Parts are 300 wide, so columns at 0 and
        // 320 leave a gap of 20. Adding 1 gives an int, hence the cast back to byte.
        Place<UI_HeroBreachInfoCell>(page, "HeroStageInfo", 0, 0).Initialize(hero, hero.stage);
        Place<UI_HeroBreachInfoCell>(page, "HeroStageInfo", 320, 0).Initialize(hero, (byte)(hero.stage + 1));
        Place<UI_HeroEquipMasteryBrief>(page, "HeroMasteryBrief", 0, -170).Initialize(hero, E_g_hero_mastery_type.equip_levelup);
        // Takes the last talent, so the champion must have at least one.
        Place<UI_HeroGeniusDetailsCell>(page, "HeroTalentDetails", 320, -170).Initialize(hero.HeroGenius[^1], hero.atkType);
    }

    /// <summary>Stats with and without equipment, the next troop promotion, two mastery bonuses and the outfit's progress.</summary>
    [Shot("hero-stat-rows")]
    static void StatRows(Playtest game)
    {
        var page = EmptyPage(game);
        var hero = game.Champion();
        // The troop promotion belongs to the player's profession state, found through the hero's
        // profession, and not to the hero.
        var profession = game.Model.professionStates[(E_g_profession)hero.heroStat.prof]!;
        Place<UI_BattleAttr>(page, "HeroAttrList", 0, 0, height: 200).InitByHeroEquip(hero);
        Place<UI_BattleAttr>(page, "HeroAttrList", 320, 0).Initialize(profession, UI_BattleAttr.BattleAttrType.NextCorpsEducate);
        // One bonus is a plain amount and the next a fraction, 0.025 for 2.5 percent, so both ways
        // of writing a value are seen. The rows are 26 high and 28 apart, which leaves 2 between
        // them.
        Place<UI_HeroEquipMastery_BuffCell>(page, "HeroMasteryBonus", 320, -140, 260, 26).Initialize((byte)E_g_battle_prop.hp_max, 1200);
        Place<UI_HeroEquipMastery_BuffCell>(page, "HeroMasteryBonus", 320, -168, 260, 26).Initialize((byte)E_g_battle_prop.atk_percent, 0.025f);
        Place<UI_Strong_Way>(page, "StrongWay", 0, -230, 482, 88).InitFashion();
    }

    /// <summary>
    /// Hides the tab that Details has opened and returns its container, which stays active, so
    /// parts placed in it appear where the tab was.
    /// </summary>
    static SceneObject EmptyPage(Playtest game)
    {
        Details(game);
        var page = game.Find<UI_HeroDetails>().TabsContainer;
        page.Children[0].IsActive = false;
        return page;
    }

    /// <summary>
    /// Copies a template into the page, switched on, and places it from the top left corner. Going
    /// down makes y negative, so -170 lies below a part of height 150 at 0, with 20 to spare. The
    /// component T must sit on the template's root object.
    /// </summary>
    static T Place<T>(SceneObject page, string template, float x, float y, float width = 300, float height = 150) where T : Component
    {
        var part = page.World.Templates.Get(template).Copy(page, isActive: true);
        part.Rect!.Place(Align.TopLeft, x, y, width, height);
        return part.Get<T>()!;
    }

    [Shot("UI_HeroAllStat")]
    static void AllStats(Playtest game) => game.FromDetails("AllStats");

    /// <summary>Of a hero with a talent that has two bonuses.</summary>
    [Shot("UI_GeniusDetails")]
    static void Talents(Playtest game)
    {
        // Fails if no hero in the line-up has such a talent, so the sample player must keep one.
        var hero = game.Model.OnLegionHeros.First(h => h.HeroGenius.Exists(g => g.GeniusStat.prop_type2 != 0));
        game.Open("UI_GeniusDetails", new UI_HeroGeniusDetails.Data(hero));
    }

    [Shot("UI_HeroEquipMastery")]
    static void Mastery(Playtest game) => game.FromDetails("UI_HeroDetails/Mastery");

    /// <summary>Nothing is as wide as the highest levels.</summary>
    [Shot("UI_HeroEquipMastery-trained")]
    static void FullyTrained(Playtest game)
    {
        // Raises every piece the player has, not just the champion's, and does so before the
        // window opens, so that it shows the new levels.
        game.OnServer(player =>
        {
            foreach (var piece in player.State.hero_equip_l)
            {
                piece.level = 60;
                piece.inlay_level = 10;
            }
        });
        Mastery(game);
    }

    [Shot("UI_HeroPassivelySkillDesc")]
    static void Skill(Playtest game) => game.FromDetails("<ForceGuide>HeroSkill", "<ForceGuide>UI_HeroPassivelyCell1/Ground");

    /// <summary>
    /// Moves to the next hero first, because the champion's armour slot is already taken.
    /// </summary>
    [Shot("UI_HeroEquipWear")]
    static void Wear(Playtest game) => game.FromDetails("NextHero", "<ForceGuide>EquipmentSlot_armour");

    /// <summary>
    /// Builds a fresh piece from the stat of the champion's second one, so the window shows the
    /// kind of equipment without the worn piece's own progress. The champion must wear at least
    /// two.
    /// </summary>
    [Shot("UI_HeroEquipmentDetails")]
    static void Equipment(Playtest game) =>
        game.Open("UI_HeroEquipmentDetails", new UI_HeroEquipmentDetails_EquipData(new(game.Champion().equipStateL[1].heroEquipStat), true));

    [Shot("UI_HeroShow")]
    static void Show(Playtest game)
    {
        game.Open("UI_HeroShow", new UI_HeroShow_Data(15003));
        // Lets the entrance play before the picture is taken.
        game.Wait(1.5);
    }

    [Shot("UI_ItemSale")]
    static void Sale(Playtest game) => game.Open("UI_ItemSale", new UI_ItemSale_Data(301));
}
