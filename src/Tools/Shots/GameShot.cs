/*
 * Builds pictures of single windows and dialogs over a plain background. Build begins a sample
 * game with the player from Edit, lays the ground and then calls Open, which a subclass must
 * supply. After that Step is asked frame by frame and returns true for as long as more frames are
 * needed. A subclass overrides Step to wait longer or to change something on the way, and IsWindow
 * to stay out of the window soak.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>A screenshot of the game's UI: windows, dialogs, messages. RuleShot is the shortest example.</summary>
public abstract class GameShot : IShot
{
    public abstract string Name { get; }

    /// <summary>Gives the player what the window shows.</summary>
    public virtual void Edit(cs_player_state player) { }

    /// <summary>Opens what is to be seen.</summary>
    public abstract void Open();

    /// <summary>All that opens can be closed again, so the window soak opens it too.</summary>
    public virtual bool IsWindow => true;

    /// <summary>
    /// Edit is handed to the sample game, so it has taken effect by the time Open runs. The ground
    /// is stretched over the whole scene layer and moved to the front of its children, which draws
    /// it behind its siblings.
    /// </summary>
    public void Build(SceneObject root, bool isEnglish)
    {
        SampleGame.Begin(root.World, isEnglish, Edit);
        var ground = new SceneObject("Ground", UIWindowMgr.inst!.Scenes).Add<Image>();
        ground.Sprite = root.World.Assets.Get<Sprite>("hills/dawn");
        ground.Rect.Stretch();
        ground.Object.MoveFirst();
        Open();
    }

    /// <summary>Windows take a third of a second to appear.</summary>
    public virtual bool Step(World world, int frame) => frame < 20;
}

sealed class RuleShot : GameShot
{
    public override string Name => "UI_Rule";

    public override void Open() => UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
}

sealed class QuestionShot : GameShot
{
    public override string Name => "question";

    public override void Open()
    {
        UIDlgMgr.showMessage("ui_failTips_heroWillFull");
        UIDlgMgr.messageBoxWithIgnore(null, DlgTypeWithIgnore.danMu_diamondReal, "ui_tips_isQuitGame");
    }
}

sealed class CostShot : GameShot
{
    public override string Name => "question-cost";

    /// <summary>
    /// The dialog offers to pay with this currency, so the player needs enough of it: 500 against a
    /// price of 60.
    /// </summary>
    public override void Edit(cs_player_state player) => player.diamond_real = 500;

    public override void Open() => UITools.TryCostByDiamondReal(static () => { }, DlgTypeWithIgnore.danMu_diamondReal, E_g_res_type.diamond, 60);
}

sealed class LoadingShot : GameShot
{
    public override string Name => "loading";

    public override void Open() => World.Current.Client.Coroutines.Start(UIDlgMgr.showLoading());

    public override bool Step(World world, int frame)
    {
        // Open has only started the coroutine, so the progress bar is filled in a later frame.
        // This happens once, and is skipped if there are no dialogs yet.
        if (frame == 2 && UIDlgMgr.Inst is { } dialogs)
        {
            dialogs.Progress.IsActive = true;
            dialogs.ProgressFill.Fill = 0.64f;
            dialogs.ProgressText.PlainText = "64" + StringUtil.ToSize("%", 14);
        }
        return base.Step(world, frame);
    }
}

sealed class LogShot : GameShot
{
    public override string Name => "log";
    /// <summary>
    /// The log view is no window that the soak could open and close.
    /// </summary>
    public override bool IsWindow => false;

    public override void Open()
    {
        _ = new LogFile(World.Current.Client, Path.Combine(World.Current.Storage.Cache, "log.txt"));
        for (int i = 1; i < 30; i++) Log.Message($"Frame {i}: a legion of {i * 25} soldiers.");
        Log.Message("The drummer has lost his sticks.");
        LogView.Show();
    }
}

sealed class WaitingShot : GameShot
{
    public override string Name => "waiting";

    public override void Open() => UIDlgMgr.showWaiting();

    /// <summary>
    /// Waits 40 frames, twice the usual 20, because the overlay takes longer to show.
    /// </summary>
    public override bool Step(World world, int frame) => frame < 40;
}

/// <summary>The frame of all full windows, empty.</summary>
sealed class FrameShot : GameShot
{
    public override string Name => "frame";
    /// <summary>
    /// Open puts this together by hand without the window manager, so the soak can't close it as a
    /// window.
    /// </summary>
    public override bool IsWindow => false;

    public override void Open()
    {
        var templates = World.Current.Templates;
        var wrapper = templates.New("WindowWrapper");
        // The frame gets its own wrapper, with a canvas order set here since no manager assigns
        // one.
        wrapper.Get<Canvas>()!.Order = 100;
        wrapper.Child("UICanvasReferenceResolutionMask")!.IsActive = true;
        var window = new SceneObject("UI_Empty", wrapper.Child("ResolutionFilter"));
        window.Rect!.Stretch();
        // Style, function and help are set in the callback, so they belong to the component's
        // setup and not to a later change.
        window.Add<UI_FullScreenWindow>(w => (w.style, w.FuncId, w.showHelp) = (templates.Get("FullFrame"), E_g_function.arena, true));
    }
}
