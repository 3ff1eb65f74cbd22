/*
 * Puts item cells, hero cards, prices and the resource bar on one sheet, filled from the game's
 * tables and the sample player. Sheet makes the ground that the shots of this class share and
 * returns a layout that counts from the paper. ItemCells fills a grid through its local Next and
 * places the rest by hand. The money comes last, when the bar is already on view.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Sheets of the widgets that windows are built from, filled with the sample player's items.</summary>
static partial class WidgetShots
{
    static ShotLayout Sheet(Playtest game)
    {
        var root = new SceneObject("Sheet", UIWindowMgr.inst!.Scenes);
        root.MakeRect().Stretch();
        var page = new ShotLayout(root, game.IsEnglish);
        page.Image("hills/dusk", 0, 0, 1136, 640);
        // Later positions count from the paper's corner: a part at (30, 40) lies at (50, 70) on
        // the page.
        return page.On(page.Image("ui/paper", 20, 30, 1096, 590, ImageKind.Sliced).Object);
    }

    /// <summary>Taken while the coins roll.</summary>
    [Shot("item-cells", IsInspected = false)]
    static void ItemCells(Playtest game)
    {
        var s = Sheet(game);
        int n = 0;
        // Takes the next place in a grid of ten to a row: the twelfth cell has n = 11 and stands
        // at x 30 + 106 = 136, y 40 + 106 = 146. The settings are changed before the cell is
        // returned, so they are in place when the caller initialises it.
        UIItem Next(Action<UIItemSettings>? set = null)
        {
            var cell = s.Part("ItemCell", 30 + n % 10 * 106, 40 + n / 10 * 106).Get<UIItem>()!;
            n++;
            set?.Invoke(cell.Setting);
            return cell;
        }
        var tables = GameMgr.inst;
        // DistinctBy keeps the first of each type, for variety. With the limits here and below
        // there are at most 27 cells, so the third row, at y 252, is the last and stays clear of
        // the cards from 340 on.
        foreach (var item in tables.g_item_k.Values.DistinctBy(i => i.type).Take(12)) Next().InitByItem(item.id, (uint)(item.id * 40));
        foreach (var hero in tables.g_hero_k.Values.DistinctBy(h => (h.type, h.init_rarity)).Take(4)) Next().InitByHero(hero.id, 12, 3, true);
        foreach (var equip in tables.g_hero_equip_k.Values.DistinctBy(e => (e.type, e.rarity)).Take(6))
            Next(t => t.ShowBottomName = true).InitByHeroEquip(equip.id);
        foreach (var mount in tables.g_mount_k.Values.Take(2)) Next().InitByMount(mount.id);
        Next().InitByRes(E_g_res_type.money, 150_000);
        Next().InitByReward(E_g_reward_type.item, tables.g_item_k.Values.First().id, 3, 5u);
        // A piece of equipment made up for this picture, not one the player owns. The hero's guid
        // is set before the cell is initialised, since the cell is to show it as worn.
        var worn = new HeroEquipState(game.Model, new() { guid = 1, id = tables.g_hero_equip_k.Values.Last().id, level = 12, inlay_level = 3 });
        worn.updateHeroGuid(7);
        Next(t => t.ShowEquipedText = true).InitByHeroEquip(worn);

        for (int i = 0; i < 3; i++)
        {
            s.Part("HeroSmallCard", 30 + i * 100, 350).Get<UI_HeroSmallCard>()!.Initialize(game.Model.heroStates[i].Value, null);
            var card = s.Part("HeroCard", 560 + i * 178, 340);
            card.LocalScale = new(0.71f, 0.71f, 1);
            card.Get<UI_HeroCard>()!.Initialize(game.Model.heroStates[i].Value, true, true);
        }
        var price = s.Part("ComRes", 350, 350).Get<UI_ComRes>()!;
        price.InitByRes(E_g_res_type.diamond, 1_200);
        s.Part("ComRes", 350, 380).Get<UI_ComRes>()!.InitByExp(300);
        s.Part("ComRes", 350, 410).Get<UI_ComRes>()!.InitByEnergy(E_g_energy_type.pve, 6);
        // Made from the template and not through Part, because it belongs beside the sheet, under
        // the window manager's object, and not on the paper.
        var bar = s.Root.World.Templates.New("PlayerResources", UIWindowMgr.inst!.Scenes).Get<UI_PlayerState>()!;
        bar.Add(E_g_res_type.money, true);
        bar.Add(E_g_res_type.diamond, true);
        bar.Add(E_g_res_type.diamond_real, true);
        bar.Add(E_g_energy_type.pve, true);
        bar.Show();
        // The bar has to be shown before the money arrives, or it would open with the new sum and
        // have nothing to roll.
        game.OnServer(player => player.Receive(E_g_res_type.money, 126_000));
        game.Wait(0.2);
    }
}
