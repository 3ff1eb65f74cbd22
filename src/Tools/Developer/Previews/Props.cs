using Banners.Engine;

namespace Banners.Tools;

/// <summary>Adds a town or a battlefield to a developer scene.</summary>
public sealed class PreviewMap : Component
{
    public string map = "xinye";

    protected override void Created() => World.Scenes.Load(map, isAdded: true);
}

/// <summary>Shows a town character at its object.</summary>
public sealed class PreviewFigure : Component
{
    public string model = "Npc_Smith";

    protected override void Started() => World.Assets.Get<Model>("Model/" + model).Create(Object);
}
