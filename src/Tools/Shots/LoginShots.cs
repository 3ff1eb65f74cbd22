/*
 * Takes pictures of role creation, a talk and the notices by counting frames instead of waiting
 * for what is on screen. RoleShot starts a sample game, loads the role scene in Build and finishes
 * the setup in Step; its subclasses give a name and the figure to choose. TalkShot and NoticeShot
 * open a window through GameShot.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Who one can be in the game, with one of the figures chosen.</summary>
abstract class RoleShot : IShot
{
    public abstract string Name { get; }

    /// <summary>
    /// Counts from 1, and 0 chooses nobody; 4 presses the button at index 3.
    /// </summary>
    protected virtual byte Role => 0;

    public void Build(SceneObject root, bool isEnglish)
    {
        SampleGame.Begin(root.World, isEnglish);
        // Removes the game's window layer, so that the role scene is alone in the picture.
        UIWindowMgr.inst!.Object.Parent!.Destroy();
        root.World.Scenes.Load("ui_createRole");
    }

    public bool Step(World world, int frame)
    {
        // Runs once, a few frames after Build, so that the loaded scene's objects can be found.
        // Frames up to 60 give the figures time to appear.
        if (frame == 2)
        {
            UI_GameCG.Inst!.Hide();
            var panel = world.Scenes.Find<UI_Createplayer>(hidden: true)!;
            world.Scenes.Find("MainCamera", hidden: true)!.IsActive = true;
            panel.Show();
            if (Role > 0) panel.ChooseRoleButtons[Role - 1].Object.Get<Button>()!.Click.Raise();
        }
        return frame < 60;
    }
}

sealed class RolesShot : RoleShot
{
    public override string Name => "roles";
}

sealed class ChosenRoleShot : RoleShot
{
    public override string Name => "role";
    protected override byte Role => 4;
}

/// <summary>Two people talk; the player answers.</summary>
sealed class TalkShot : GameShot
{
    public override string Name => "UI_Talk";

    public override void Open() => UIWindowMgr.open("UI_Talk", new UI_Talk_TalkData(1101));

    public override bool Step(World world, int frame)
    {
        // Moves the talk on once at frame 12, and the picture is taken from frame 40.
        if (frame == 12) world.Scenes.Find<UI_Talk>()!.next();
        return frame < 40;
    }
}

sealed class NoticeShot : GameShot
{
    public override string Name => "UI_Notice";

    public override void Open() => UIWindowMgr.open("UI_Notice");
}
