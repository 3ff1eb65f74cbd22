using Banners.Engine;

namespace Banners.Tools;

/// <summary>Widgets filled with a player's items.</summary>
abstract class WidgetSheet : IShot
{
    public abstract string Name { get; }

    protected abstract void Fill(ShotLayout s);

    protected static PlayerState Player => GameMgr.inst.playerState;

    protected virtual void Edit(cs_player_state player) { }

    public void Build(SceneObject root, bool isEnglish)
    {
        SampleGame.Begin(root.World, isEnglish, Edit);
        var over = new SceneObject(Name, UIWindowMgr.inst!.Scenes);
        over.MakeRect().Stretch();
        var page = new ShotLayout(over, isEnglish);
        page.Image("hills/dusk", 0, 0, 1136, 640);
        Fill(page.On(page.Part("PaperPanel", 20, 30, 1096, 590)));
    }

    public virtual bool Step(World world, int frame) => frame < 12;
}

sealed class ItemCellShot : WidgetSheet
{
    public override string Name => "item-cells";

    protected override void Edit(cs_player_state player)
    {
        player.money = 864_000;
        player.diamond = 2_480;
        player.diamond_real = 60;
        player.pve_energy = new() { audit_val = 96, max_val = 120 };
        player.heros.Add(new() { guid = 1, id = 15005, level = 42, stage = 5 });
        player.heros.Add(new() { guid = 2, id = 14007, level = 8 });
        player.heros.Add(new() { guid = 3, id = 18003, level = 1 });
    }

    protected override void Fill(ShotLayout s)
    {
        int n = 0;
        UIItem Next(Action<UIItemSettings>? set = null)
        {
            var cell = s.Part("ItemCell", 30 + n % 10 * 92, 40 + n / 10 * 100).Get<UIItem>()!;
            n++;
            set?.Invoke(cell.Setting);
            return cell;
        }
        var game = GameMgr.inst;
        foreach (var item in game.g_item_k.Values.DistinctBy(i => i.type).Take(12)) Next().InitByItem(item.id, (uint)(item.id * 40));
        foreach (var hero in game.g_hero_k.Values.DistinctBy(h => (h.type, h.init_rarity)).Take(4)) Next().InitByHero(hero.id, 12, 3, true);
        foreach (var equip in game.g_hero_equip_k.Values.DistinctBy(e => (e.type, e.rarity)).Take(6))
            Next(t => t.ShowBottomName = true).InitByHeroEquip(equip.id);
        foreach (var mount in game.g_mount_k.Values.Take(2)) Next().InitByMount(mount.id);
        Next().InitByRes(E_g_res_type.money, 150_000);
        Next().InitByReward(E_g_reward_type.item, game.g_item_k.Values.First().id, 3, 5u);
        var worn = new HeroEquipState(Player, new() { guid = 1, id = game.g_hero_equip_k.Values.Last().id, level = 12, inlay_level = 3 });
        worn.updateHeroGuid(7);
        Next(t => t.ShowEquipedText = true).InitByHeroEquip(worn);

        for (int i = 0; i < 3; i++)
        {
            s.Part("HeroSmallCard", 30 + i * 100, 350).Get<UI_HeroSmallCard>()!.Initialize(Player.heroStates[i].Value, null);
            var card = s.Part("HeroCard", 560 + i * 178, 340);
            card.LocalScale = new(0.71f, 0.71f, 1);
            card.Get<UI_HeroCard>()!.Initialize(Player.heroStates[i].Value, true, true);
        }
        var price = s.Part("ComRes", 350, 350).Get<UI_ComRes>()!;
        price.InitByRes(E_g_res_type.diamond, 1_200);
        s.Part("ComRes", 350, 380).Get<UI_ComRes>()!.InitByExp(300);
        s.Part("ComRes", 350, 410).Get<UI_ComRes>()!.InitByEnergy(E_g_energy_type.pve, 6);
        var bar = s.Root.World.Templates.New("PlayerResources", UIWindowMgr.inst!.Scenes).Get<UI_PlayerState>()!;
        bar.Add(E_g_res_type.money, true);
        bar.Add(E_g_res_type.diamond, true);
        bar.Add(E_g_res_type.diamond_real, true);
        bar.Add(E_g_energy_type.pve, true);
        bar.Show();
    }

    /// <summary>Taken while the coins roll.</summary>
    public override bool Step(World world, int frame)
    {
        if (frame == 3) Player.updateResources(new() { l = { new() { type = (byte)E_g_res_type.money, value = 990_000 } } });
        return frame < 14;
    }
}
