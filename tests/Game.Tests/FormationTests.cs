/*
 * Drags heroes between the places of a formation, starts the battle and follows it to its result.
 * The same array is compared with the screen and with the start request, which ties what the
 * player sees to what the server gets.
 */
namespace Banners;

public sealed class FormationTests
{
    const string StartButton = "<ForceGuide>UI_Battle_Start";

    [Fact]
    public void What_the_pointer_arranges_is_what_the_server_gets_and_the_battle_runs_to_its_result()
    {
        // The index is the place and the value the hero's id, with 0 for an empty place.
        using var world = new FormationWorld([0, 1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        world.Drag(1, 7);
        // Place 3 is taken, so heroes 2 and 3 change places.
        world.Drag(2, 3);
        ulong[] arranged = [0, 0, 3, 2, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0];
        Assert.Equal(arranged, world.Shown);

        // Dropping a hero on its own place or outside the formation changes nothing.
        world.Drag(7, 7);
        world.Drag(world.Pixel(7), new(5, 400));
        Assert.Equal(arranged, world.Shown);

        Start(world);
        var order = Assert.IsType<cs_story_battle_start>(Assert.Single(world.Requests).Param);
        Assert.Equal(arranged, order.battleArray.heros);
        Assert.NotNull(BattleField.inst);
        // At most 3000 × 0.125 = 375 s of game time, so a battle without an end fails the test.
        for (int i = 0; i < 3000 && world.Results.Count == 0; i++) world.World.Step(0.125);
        Assert.Equal(cs_battle_result_type.off_win, Assert.Single(world.Results).type);
        // Another second shows that the result is reported only once.
        world.Run(1);
        Assert.Single(world.Results);
        Assert.Empty(world.Errors);
    }

    /// <summary>Places are left and somebody could fill them, so the game asks first.</summary>
    static void Start(FormationWorld world)
    {
        world.Click(StartButton);
        if (UIDlgMgr.isOpenMessageBox) world.Click(world.World.Scenes.FindAll<UIDlgMgr_MessageBoxInfo>().Single(b => b.Object.IsActiveInHierarchy).ButtonYes);
        world.Run(0.2);
    }
}
