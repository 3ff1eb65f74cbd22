/*
 * Builds the shared world for hero tests: table rows first, then a login whose server state refers
 * to those rows. Make returns the running game with the player logged in, and GuanYu supplies the
 * fully equipped hero. Bonuses to hit points have distinct values, so a wrong total hints at the
 * source that was missed or counted twice. Three very large values, 10000, 20000 and 30000, sit on
 * bonuses whose conditions the default state does not meet.
 */
namespace Banners;

/// <summary>Two heroes of one player, with a row in every table that affects their stats.</summary>
static class HeroGame
{
    /// <summary>
    /// Guids of owned objects, kept apart from the template ids 1 and 2 so that mixing up the two
    /// kinds of key shows.
    /// </summary>
    public const ulong Guan = 101, Zhang = 102, Sword = 11, Helmet = 12, Orb = 21;

    /// <summary>
    /// The edit callback runs last, on the finished default state and still inside the login, so it
    /// can replace any part of that state. The caller disposes the game.
    /// </summary>
    public static TestGame Make(Action<cs_player_state>? edit = null)
    {
        var game = new TestGame();
        const byte hp = (byte)E_g_battle_prop.hp_max;
        foreach (var prop in Enum.GetValues<E_g_battle_prop>()) game.g_battle_prop_k.Add((byte)prop, new g_battle_prop { id = (byte)prop });
        foreach (byte type in (byte[])[1, 2, 3, 4]) game.g_hero_equip_type_k.Add(type, new g_hero_equip_type { id = type, prop_type = hp });
        // This value lives in val_float, so the row is built by hand and not through Set, which is
        // given whole numbers here.
        game.g_global_var_k.Add((ushort)E_g_global_var.hero_origin_hp, new g_global_var { val_float = 100 });
        game.Set(E_g_global_var.hero_skill_passively_unlock_2_need_hero_stage, 3);
        // The two heroes differ only in their ids and in the gather buff, which equals the id.
        foreach (ushort id in (ushort[])[1, 2])
        {
            game.g_hero_k.Add(id, new g_hero
            {
                id = id, unique_id = id, type = 1, atk_type = 1, aptitude_id = 1, prof = 2, faction = 1, init_rarity = 4,
                model = "Hero", atk = 50, luck = 16, actively_skill = 7, passively_skill = 8, gather_buff = id,
            });
            game.g_item_k.Add(id, new g_item { id = id });
        }
        game.g_hero_aptitude_k.Add(1, new g_hero_aptitude { id = 1, hp_ratio = 1.5f, hp_level_ratio = 2, hero_piece_cnt = 30 });
        game.g_hero_rarity_k.Add(4, new g_hero_rarity { rarity = 4, afford_exp = 20, afford_stage_exp = 10, passively_skill_cnt = 3 });
        game.g_profession_k.Add(2, new g_profession { id = 2, soldier_model = "Archer" });
        // Level 10, where Guan stands, gives 10 * 50 = 500 hit points. The rows start at level 0
        // and end at 20.
        for (byte level = 0; level <= 20; level++)
            game.g_hero_level_k.Add(level,
                new g_hero_level { level = level, hp_value = level * 50u, need_exp = 100, need_player_level = level, destiny_count = 2 });
        game.g_hero_stage_k.Add(GameMgr.combineIndex(1, 2), new g_hero_stage { hero_id = 1, stage = 2, hero_hp = 30 });
        game.g_hero_genius_k.Add(1, new g_hero_genius { hero_id = 1, stage = 2, genius_id = 1 });
        // Needs stage 3 while Guan is at stage 2, so its template's 10000 must stay out of his
        // stats.
        game.g_hero_genius_k.Add(2, new g_hero_genius { hero_id = 1, stage = 3, genius_id = 2 });
        game.g_hero_genius_template_k.Add(1,
            new g_hero_genius_template { id = 1, prop_type1 = hp, prop_value1 = 3, prop_type2 = (byte)E_g_battle_prop.hp_max_percent, prop_value2 = 0.5f });
        game.g_hero_genius_template_k.Add(2, new g_hero_genius_template { id = 2, prop_type1 = hp, prop_value1 = 10000 });
        game.g_hero_equip_k.Add(1, new g_hero_equip
        {
            id = 1, type = 1, rarity = 2, atk_type = 1, type_prop_value = 40, prop_type = hp, prop_value = 2,
            piece_item_cnt = 3, piece_disintegrate_res_type = 3, piece_disintegrate_res_value = 4,
        });
        game.g_hero_equip_k.Add(2, new g_hero_equip { id = 2, type = 2, rarity = 2, atk_type = 2, type_prop_value = 50 });
        // Sword and Helmet are two pieces of this suit, which earns the 60; the 20000 would take a
        // third.
        game.g_hero_equip_suits_k.Add(1, new g_hero_equip_suits
        {
            id = 1, hero_equip0_id = 1, hero_equip1_id = 2, two_prop0_type = hp, two_prop0_value = 60, three_prop0_type = hp, three_prop0_value = 20000,
        });
        game.g_hero_magic_weapon_k.Add(1, new g_hero_magic_weapon { id = 1, type = 1, rarity = 3, prop0_type = hp, prop0_value = 70 });
        game.g_hero_relation_k.Add(GameMgr.combineIndex(1, 1),
            new g_hero_relation { hero_id = 1, index = 1, type = 1, name = "brothers", need_value0 = 2, prop0_type = hp, prop0_value = 5 });
        game.g_hero_relation_k.Add(GameMgr.combineIndex(1, 2),
            new g_hero_relation { hero_id = 1, index = 2, type = 2, name = "blade", need_value0 = 1, prop0_type = hp, prop0_value = 6 });
        game.g_battle_global_buff_k.Add(1, new g_battle_global_buff { id = 1 });
        // Restricted to faction 3, and both heroes are of faction 1, so its 30000 must not reach
        // them.
        game.g_battle_global_buff_k.Add(2, new g_battle_global_buff { id = 2, faction = 3 });
        game.g_battle_global_buff_property_k.Add(1, new g_battle_global_buff_property { id = 1, prop_type = hp, prop_value = 11 });
        game.g_battle_global_buff_property_k.Add(2, new g_battle_global_buff_property { id = 2, prop_type = hp, prop_value = 30000 });
        // The key joins profession 2 and level 1, the same pair that the login gives the player.
        game.g_profession_promotion_k.Add(GameMgr.combineIndex(2, 1), new g_profession_promotion { prof = 2, level = 1, hero_hp = 13 });
        game.g_riding_levelup_k.Add(0, new g_riding_levelup { hp_value = 17 });
        game.g_mount_k.Add(1, new g_mount { id = 1, prop_type = hp, prop_value = 19 });
        foreach (uint id in (uint[])[7, 8, 9])
        {
            game.g_hero_skill_k.Add(id, new g_hero_skill { id = id, rarity = 3, fury_up_per_atk = 0.25f });
            // Levels stop at 2; a skill at level 3 has no row.
            for (byte level = 1; level < 3; level++)
                game.g_hero_skill_level_k.Add(GameMgr.combineIndex(id, level), new g_hero_skill_level { id = id, level = level, power = 100 });
        }
        // The skill rows above set no target type and therefore point at row 0.
        game.g_hero_skill_select_target_type_k.Add(0, new g_hero_skill_select_target_type());
        // The soldier model is the profession's name plus a suffix for the hero's gender; an unset
        // gender leads to Archer_Male.
        foreach (string model in (string[])["Hero", "Archer_Male"]) game.g_battle_unit_model_k.Add(model, new g_battle_unit_model { name = model });

        game.Login(s =>
        {
            // These guids must agree with the ones in GuanYu's equip_l and weapon_l, which refer
            // to the same objects.
            s.hero_equip_l = [new() { guid = Sword, id = 1, inlay_level = 1 }, new() { guid = Helmet, id = 2, inlay_level = 1 }];
            s.hero_magic_weapon_l = [new() { guid = Orb, id = 1, level = 1 }];
            // Zhang wears nothing and has no stage, which makes him the plain counterpart to Guan.
            s.heros = [GuanYu(), new() { guid = Zhang, id = 2, level = 1 }];
            s.hero_gather_record = [1, 2];
            s.professions = [new() { profession = 2, promotion_level = 1, promotion_equip_l = [0, 0, 0, 0] }];
            s.mounts = [new() { id = 1, is_ride = 1 }];
            edit?.Invoke(s);
        });
        return game;
    }

    /// <summary>
    /// Returns a new object on each call, so a test may alter its copy without touching another
    /// game. The last passive slot is left empty on purpose of the data: a skill id of 0 means no
    /// skill.
    /// </summary>
    public static cs_hero GuanYu() => new()
    {
        guid = Guan, id = 1, level = 10, stage = 2, destiny_list = [new() { prop = (byte)E_g_battle_prop.hp_max, value = 7 }],
        passively_skill_l = [new() { skill_id = 8, skill_level = 1 }, new() { skill_id = 9, skill_level = 1 }, new()],
        equip_l = [new() { guid = Sword, id = 1 }, new() { guid = Helmet, id = 2 }], weapon_l = [new() { slot = 1, guid = Orb, id = 1 }],
    };
}
