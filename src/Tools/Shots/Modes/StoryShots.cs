using Banners.Engine;

namespace Banners.Tools;

/// <summary>The windows of the story, for a player in its second chapter.</summary>
abstract class StoryShot : GameShot
{
    public override void Edit(cs_player_state player)
    {
        player.money = 864_000;
        player.diamond = 2_480;
        player.diamond_real = 60;
        player.pve_energy = new() { audit_val = 96, max_val = 120 };
        player.guide.current_index = new() { guide_stage = 2, index = 4 };
        player.story_battls = StorySample.Battles();
    }

    protected static StoryBattleState Battle(byte stage, byte index) => GameMgr.inst.playerState.storyBattleStates[GameMgr.combineIndex(stage, index)];

    /// <summary>What a few battles bring.</summary>
    protected static cs_rewards Rewards(uint exp, uint money) => new()
    {
        player_exp = exp,
        resources = [new() { type = (byte)E_g_res_type.money, value = money }, new() { type = (byte)E_g_res_type.diamond, value = 50 }],
        items = [.. GameMgr.inst.g_item_k.Values.Where(i => i.rarity > 1).Take(6).Select((i, n) => new cs_item { id = i.id, count = (uint)n + 1 })],
    };
}

sealed class RewardBoxShot : StoryShot
{
    public override string Name => "UI_Reward_Box";

    public override void Open() =>
        UIWindowMgr.open("UI_Reward_Box",
            new UI_RewardBox_OpenParam(RwdUtil.RwdId2CSRwds(2103), RewardBoxState.Open, null, true, "", "ui_reward_box_title", false));
}

class LootShot : StoryShot
{
    public override string Name => "UI_Loot";

    protected virtual Loots Loots
    {
        get
        {
            var loots = new Loots();
            loots.InitBy_Rewards(Rewards(0, 12_400), true, true);
            return loots;
        }
    }

    public override void Open() => UIWindowMgr.openWithoutFade("UI_Loot", Loots);

    public override bool Step(World world, int frame) => frame < 110;
}

sealed class LevelShot : LootShot
{
    public override string Name => "UI_Loot-level";

    protected override Loots Loots
    {
        get
        {
            var loots = new Loots();
            loots.AddShowType(new Rewards_Loot(LootType.playerLvUp) { playerLvUp = { 10 } });
            return loots;
        }
    }
}

sealed class HeroCardLootShot : LootShot
{
    public override string Name => "UI_Loot-hero";

    protected override Loots Loots
    {
        get
        {
            var loots = new Loots();
            loots.InitBy_Rewards(new() { heros = [new() { id = 15005, level = 1 }] }, true, false);
            return loots;
        }
    }
}

sealed class OptionsShot : StoryShot
{
    public override string Name => "UI_PickBox";

    public override void Open() => SettingUtil.OpenAutoChoiceSettings(SettingUtil.HeroPromote_AutoChoice, 1, 5, true, "ui_autoChoice_hero_hasEducate", false);
}

sealed class ChooserShot : StoryShot
{
    public override string Name => "UI_ChooseReward";

    public override void Open() =>
        UIWindowMgr.open("UI_ChooseReward",
            new UI_ChooseReward_chooseReward(GameMgr.inst.g_itembox_k.Values.First(b => b.type == (byte)E_g_itembox_type.choice).item_id, 1));
}
