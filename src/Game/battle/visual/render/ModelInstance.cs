/*
 * Shows one hero as its own scene object and passes position, colour, layer and animation on to it
 * through overridden properties. It uses the base constructor without a renderer, so animId stays
 * -1 and the clip player keeps the time. The constructor adds it to a list shared with its creator
 * and destroy takes it out. After that object_ is null, and the setters that need it only store
 * their value.
 */
namespace Banners.MassiveRender;

/// <summary>A hero: a separate scene object animated by its clips.</summary>
sealed class ModelInstance : MeshInstance
{
    /// <summary>
    /// The creator's own list, not a copy. MeshInstanceRendererMgr.destroy loops until it is empty,
    /// so destroy must remove this instance.
    /// </summary>
    readonly List<ModelInstance> all_;
    readonly IReadOnlyList<SpriteModelAsset.Color> colors_;
    readonly ClipPlayer player_;
    SceneObject? object_;

    public ModelInstance(Model template, IReadOnlyList<SpriteModelAsset.Color> colors, List<ModelInstance> all)
    {
        all_ = all;
        colors_ = colors;
        object_ = template.Create();
        player_ = object_.Get<ClipPlayer>()!;
        // Not redundant although 0 is the default: the setter tints the skins, and for that it
        // needs object_ and colors_ to be set.
        colorId = 0;
        all.Add(this);
    }

    public override bool show
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (object_ == null) return;
            object_.IsActive = value;
            // A hero shown again starts its current animation from the beginning.
            if (value && animName is { } name) play(name, 0);
        }
    } = true;

    public float size { set { if (object_ != null) object_.LocalScale = new(value); } }

    /// <summary>
    /// Leaves animSpeed untouched, so a release restores it. A paused hero stays at 0 even then.
    /// </summary>
    public bool isHeld { set => player_.Speed = value || animPause ? 0 : animSpeed; }

    public override Vector3 position
    {
        get;
        set
        {
            field = value;
            if (object_ != null) object_.Position = value;
        }
    }

    public override Vector2 dir
    {
        get;
        set
        {
            field = value;
            if (object_ != null) object_.Rotation = Angles.Looking(value.onGround());
        }
    }

    public override int colorId
    {
        get;
        set
        {
            field = value;
            // An index past the last colour is stored, but the old tint stays.
            if (object_ == null || value >= colors_.Count) return;
            foreach (var skin in object_.GetAllInChildren<Skin>()) skin.Tint = colors_[value].color;
        }
    }

    public override int layer
    {
        get => object_ != null ? object_.Layer : 0;
        set
        {
            if (object_ != null) object_.SetLayerRecursively(value);
        }
    }

    public override float animSpeed
    {
        get;
        set
        {
            field = value;
            player_.Speed = value;
        }
    } = 1;

    public override bool animPause
    {
        get;
        set
        {
            field = value;
            player_.Speed = value ? 0 : animSpeed;
        }
    }

    public override float animTime
    {
        get => player_.Time;
        set => player_.Time = value;
    }

    public override void playAnim(string name, bool loop, bool rand)
    {
        // Only a loop that is already running is left alone; a one-shot animation starts again on
        // each request.
        if (name == animName && loop && animLoop) return;
        animName = name;
        animLoop = loop;
        // play reads animLoop, so it must be set before this call. A random start keeps heroes
        // with the same clip out of step.
        play(name, rand ? Client.Current.Random.NextSingle() * player_.LengthOf(name) : 0);
    }

    void play(string name, float time)
    {
        // If the clip cannot be played, time and speed stay as they were, though animName already
        // holds the new name.
        if (!player_.Play(name, 0.15f, animLoop)) return;
        player_.Time = time;
        player_.Speed = animSpeed;
    }

    public override bool isAnimFinished => animName is null || !player_.IsPlaying(animName);

    public override float getAnimLength(string name) => player_.LengthOf(name);

    public override void destroy()
    {
        if (object_ != null) object_.Destroy();
        object_ = null;
        all_.Remove(this);
    }
}
