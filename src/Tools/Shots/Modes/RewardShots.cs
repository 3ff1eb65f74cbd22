namespace Banners.Tools;

static class RewardShots
{
    public static UI_RewardBox_OpenParam Chest() => new(RwdUtil.RwdId2CSRwds(2103), RewardBoxState.Open, null, true, "", "ui_reward_box_title", false);

    [Shot("UI_Reward_Box")]
    static void RewardBox(Playtest game) => game.Open("UI_Reward_Box", Chest());

    [Shot("UI_Loot")]
    static void Items(Playtest game) => Show(game, loots => loots.InitBy_Rewards(new()
    {
        resources = [new() { type = (byte)E_g_res_type.money, value = 12_400 }, new() { type = (byte)E_g_res_type.diamond, value = 50 }],
        items = [.. GameMgr.inst.g_item_k.Values.Where(item => item.rarity > 1).Take(6).Select((item, i) => new cs_item { id = item.id, count = (uint)i + 1 })],
    }, true, true));

    /// <summary>The items with the longest names, more of them than fit without scrolling.</summary>
    [Shot("UI_Loot-fragments")]
    static void Fragments(Playtest game) => Show(game, loots => loots.InitBy_Rewards(new()
    {
        items = [.. GameMgr.inst.g_item_k.Values.OrderByDescending(item => Localization.findLocText(item.name).Length).Take(11)
            .Select((item, i) => new cs_item { id = item.id, count = (uint)i + 1 })],
    }, true, true));

    [Shot("UI_Loot-coins")]
    static void Coins(Playtest game) =>
        Show(game, loots => loots.InitBy_Rewards(new() { resources = [new() { type = (byte)E_g_res_type.money, value = 1000 }] }, true, true));

    [Shot("UI_Loot-level")]
    static void LevelUp(Playtest game) => Show(game, loots => loots.AddShowType(new Rewards_Loot(LootType.playerLvUp) { playerLvUp = { 10 } }));

    [Shot("UI_Loot-hero")]
    static void Hero(Playtest game) => Show(game, loots => loots.InitBy_Rewards(new() { heros = [new() { id = 15005, level = 1 }] }, true, false));

    static void Show(Playtest game, Action<Loots> fill)
    {
        var loots = new Loots();
        fill(loots);
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
        game.Wait(3.6);
    }

    [Shot("UI_ChooseReward")]
    static void Choice(Playtest game)
    {
        var box = GameMgr.inst.g_itembox_k.Values.First(box => box.type == (byte)E_g_itembox_type.choice);
        game.Open("UI_ChooseReward", new UI_ChooseReward_chooseReward(box.item_id, 1));
    }
}
