/*
 * Keeps a template per effect name and a list of running copies. load fills the templates, create
 * copies one and gives it a lifetime, and Update counts the lifetimes down and destroys what has
 * expired.
 */
namespace Banners;

/// <summary>Short-lived 2D effects that follow the legions' nameplates. Scripts load them by name before playing them.</summary>
public sealed class Battle2DEffectMgr : UiComponent
{
    readonly Dictionary<string, SceneObject?> resources_ = [];
    readonly List<Battle2DEffect> effects_ = [];

    public IReadOnlyList<Battle2DEffect> effects => effects_;

    public void load(string name)
    {
        if (resources_.ContainsKey(name)) return;
        // The result is stored even if it is null, so a name is looked up only once.
        resources_[name] = World.Assets.Find<SceneObject>("Battle2DEffect/" + name);
        BattleDebug.log($"Battle2DEffect {name} loaded.");
    }

    public void create(string name, float lifeTime, SceneObject parent, Vector3 worldSpacePos)
    {
        // A name that wasn't loaded is reported, leaves template null and so ends at the next
        // line.
        if (!resources_.TryGetValue(name, out var template)) BattleDebug.error("Lua脚本没有预加载2DEffect:" + name);
        if (template == null) return;
        var effect = template.Copy(parent, isActive: true);
        effect.Position = worldSpacePos;
        effects_.Add(new(effect) { lifeTimer = lifeTime });
    }

    protected override void Update() => update(World.Clock.Delta);

    public void update(float deltaTime) => effects_.RemoveAll(e =>
    {
        e.lifeTimer -= deltaTime;
        // With lifeTimer at 0.1 and steps of 0.04, the effect goes in the third update.
        if (e.lifeTimer > 0 && e.effect != null) return false;
        e.destroy();
        return true;
    });
}

public sealed class Battle2DEffect(SceneObject effect)
{
    public SceneObject effect { get; } = effect;

    /// <summary>Remaining lifetime in seconds.</summary>
    public float lifeTimer { get; set; }

    public void destroy() => effect.Destroy();
}
