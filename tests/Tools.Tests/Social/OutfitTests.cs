/*
 * Buys, wears and takes off outfits in the profile, then looks for the matching parts on the
 * figure in both clients' towns and on the profile's own figure. The tables give the expected
 * price.
 */
using Banners.Engine;

namespace Banners.Tools;

public sealed class OutfitTests
{
    const ushort Helmet = 1, Sword = 21, Fan = 22;

    [Fact]
    public void Everybody_sees_what_a_player_buys_wears_and_takes_off()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var other = game.Join("Mei");
        uint id = game.Model.playerId, coins = game.Model.playerMoney;
        game.Open(E_g_function.player_info);

        game.Tap("OutfitButton", $"Outfit{Sword}/Action", "Yes");
        ExpectOutfit("Weapon_Sword");
        Assert.Equal(GameMgr.inst.g_player_equipment_k[Sword].cost_res_num, coins - game.Model.playerMoney);
        // Both are weapons, so the fan takes the sword's place while the helmet adds to it.
        game.Tap($"Outfit{Fan}/Action", "Yes", $"Outfit{Helmet}/Action", "Yes");
        ExpectOutfit("Weapon_Fan", "Man_head_3");
        // The items are owned now, so the same button takes them off and nothing needs confirming.
        game.Tap($"Outfit{Fan}/Action", $"Outfit{Helmet}/Action");
        ExpectOutfit();

        // The names must come in the order in which Worn lists them, as the sequences are compared
        // in order.
        void ExpectOutfit(params string[] worn)
        {
            game.Settle();
            foreach (var client in (Playtest[])[game, other])
                Assert.Equal(worn, Worn(client.World.Scenes.FindAll<RoomDu>().Find(person => person.duId == id)!.Object, ""));
            Assert.Equal(worn, Worn(PlayerShowRenderTexture.inst.Object, "_Show"));
        }

        // The profile's figure names weapons with a suffix, such as Weapon_Sword_Show, but the
        // helmet without one. The plain name is returned, so one expectation fits both figures.
        static IEnumerable<string> Worn(SceneObject place, string weaponSuffix) =>
            from thing in (string[])["Weapon_Sword", "Weapon_Fan", "Man_head_3"]
            let name = thing.StartsWith("Weapon", StringComparison.Ordinal) ? thing + weaponSuffix : thing
            where place.FindDescendant(name, hidden: false) != null
            select thing;
    }
}
