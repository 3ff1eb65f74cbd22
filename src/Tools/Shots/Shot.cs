using System.IO.Enumeration;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// Marks a static method that takes a <see cref="Playtest"/> with the sample player in the town, and navigates to what the screenshot should show. Name it
/// after its window, and further ones like "UI_Mail-empty".
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ShotAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>Begins in this developer scene instead of the town.</summary>
    public string? Scene { get; init; }

    /// <summary>Begins at the start of the program on a new device instead of the town.</summary>
    public bool IsAtTitle { get; init; }

    /// <summary>The chapter and step of the main quest at which the sample player stands; by default he has finished it.</summary>
    public byte[]? Quest { get; init; }

    /// <summary>False for a screenshot that is about the 3D scene and not about the UI over it.</summary>
    public bool IsInspected { get; init; } = true;
}

/// <summary>A named screenshot: played against the real server (<see cref="ShotAttribute"/>), or built by an <see cref="IShot"/>.</summary>
abstract record Shot(string Name)
{
    /// <summary>Its layout is checked by ./dev inspect.</summary>
    public virtual bool IsInspected => false;

    /// <summary>Navigates to the screenshot and calls <paramref name="look"/> at the end of its frame. Returns the error, or null.</summary>
    public abstract string? Take(bool isEnglish, IGraphicsDevice device, Action<World> look);

    /// <summary>The shots with these names, which may hold a *; all of them for no names.</summary>
    public static List<Shot> Named(params string[] names) =>
    [
        .. Discovery.MethodsWith<ShotAttribute>().Select(Shot (m) => new PlayedShot(m.Mark, m.Method.CreateDelegate<Action<Playtest>>()))
            .Concat(Discovery.All<IShot>().Select(shot => new BuiltShot(shot.Name, () => (IShot)Activator.CreateInstance(shot.GetType())!)))
            .Concat(ArmySizeShots.All())
            .Concat(names.Select(SkillShot.Of).OfType<Shot>())
            .DistinctBy(shot => shot.Name)
            .Where(shot => Matches(names, shot.Name))
            .OrderBy(shot => shot.Name, StringComparer.Ordinal),
    ];

    public static bool Matches(string[] names, string name) => names.Length == 0 || names.Any(n => FileSystemName.MatchesSimpleExpression(n, name));
}

sealed record PlayedShot(ShotAttribute Mark, Action<Playtest> Show) : Shot(Mark.Name)
{
    public bool BeginsInTown => Mark is { Scene: null, IsAtTitle: false };

    public override bool IsInspected => Mark.IsInspected;

    /// <summary>The login is played without rendering. A shot that fails is captured as far as it got.</summary>
    public override string? Take(bool isEnglish, IGraphicsDevice device, Action<World> look)
    {
        var options = new PlaytestOptions { IsEnglish = isEnglish };
        using var game = Mark.Scene is { } scene ? Playtest.InScene(scene, options)
            : Mark.IsAtTitle ? Playtest.AtTitle(options)
            : Playtest.InTown(SetQuest, options);
        game.World.Device = new ScreenshotDevice(device);
        // A missing sprite or animation is only a warning in the game. The login logs its ordinary progress as warnings.
        string? warning = null;
        if (!Mark.IsAtTitle) game.World.Client.Log.Written += (text, _, kind) => warning ??= kind is LogKind.Warning ? text : null;
        string? failure = Failures.Of(() => Show(game));
        string? lateFailure = Failures.Of(() => game.AtEndOfFrame(() => look(game.World)));
        return failure ?? lateFailure ?? warning;
    }

    void SetQuest(Server.Player player)
    {
        if (Mark.Quest is [var chapter, var step]) player.State.guide.current_index = new() { guide_stage = chapter, index = step };
    }
}

/// <param name="Make">An <see cref="IShot"/> is stateful, so each take needs a new one.</param>
sealed record BuiltShot(string Name, Func<IShot> Make) : Shot(Name)
{
    public override string? Take(bool isEnglish, IGraphicsDevice device, Action<World> look)
    {
        var client = new Client(seed: 1);
        client.Set(ContentWorld.Media);
        List<string> errors = [];
        client.Log.Written += (text, stack, kind) =>
        {
            if (kind is not LogKind.Message) errors.Add($"{text}\n{stack}".Trim());
        };
        using var _ = client.Enter();
        var world = ContentWorld.Make(client);
        world.Canvases.Language = isEnglish ? "en" : "";
        world.Device = device;
        return Failures.Of(() => Run(world, isEnglish, look)) ?? errors.FirstOrDefault();
    }

    void Run(World world, bool isEnglish, Action<World> look)
    {
        var shot = Make();
        var root = new SceneObject(Name);
        root.Add<Canvas>();
        shot.Build(root, isEnglish);
        int frame = 0;
        bool isDone = false;
        world.On(Phase.EndOfFrame, () =>
        {
            // A step that throws is logged and ends the shot.
            isDone = true;
            isDone = !shot.Step(world, ++frame);
            if (isDone) look(world);
        });
        while (!isDone) world.Step(1 / 30.0);
    }
}
