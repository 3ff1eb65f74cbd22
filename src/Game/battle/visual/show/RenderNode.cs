/*
 * Carries a group of visual effects through the battle as one unit. In update the node advances
 * its lifetime and motion, then copies its position, direction and visibility to the effects still
 * attached. Effects come in through the addVFX overloads, which end in addAttachment, and leave by
 * timeout, by name or with destroy. The node doesn't remove itself; it only reports isExpire and
 * isReached to its owner. For pooling, release must run before reuse, because reuse sets only
 * position, direction and lifetime.
 */
using Banners.MassiveRender;

namespace Banners;

/// <summary>A world position with attached effects, optional motion and optional lifetime. Pooled by the battle.</summary>
public sealed class RenderNode(VFXManager vfx, Vector3 p, Vector3 d, float lifeTime) : IRenderNode
{
    public sealed class Attachment
    {
        public required VFX vfx { get; init; }

        /// <summary>Remaining seconds; 0 or less means unlimited.</summary>
        public float lifetime { get; set; }

        public float offect_y { get; init; }

        /// <summary>Keeps the direction in which it was attached.</summary>
        public bool fixDir { get; init; }
    }

    readonly List<Attachment> attachments_ = [];
    float lifeTime_ = lifeTime, lifeTimer_;
    MotionController? motion_;

    public Vector3 pos { get; private set; } = p;

    /// <summary>While it is zero, effects keep their own direction.</summary>
    public Vector3 dir { get; set; } = d;

    public bool show { get; set; } = true;

    public bool isReached => motion_?.isReached == true;
    /// <summary>
    /// A lifetime of 0 never expires. Only a positive one makes update advance the timer.
    /// </summary>
    public bool isExpire => lifeTime_ != 0 && lifeTimer_ >= lifeTime_;

    public void reuse(Vector3 position, Vector3 direction, float lifeTime)
    {
        pos = position;
        dir = direction;
        lifeTime_ = lifeTime;
    }

    public void release()
    {
        destroy();
        lifeTimer_ = 0;
        motion_ = null;
        show = true;
    }

    public void destroy()
    {
        foreach (var attachment in attachments_) attachment.vfx.destroy();
        attachments_.Clear();
    }

    /// <summary>
    /// Lasts only while no motion is under way, since update replaces pos with the motion's own
    /// position.
    /// </summary>
    public void teleport(Vector3 newPos) => pos = newPos;

    /// <summary>
    /// Starts from the current pos and replaces any earlier motion. Nothing moves until the next
    /// update.
    /// </summary>
    public void moveTo(Vector3 target, float speed, float gravity, bool isUpdateDir) =>
        motion_ = new MotionController(pos, target, speed, gravity, isUpdateDir);

    public Vector3 getAttachmentPos(float offect_y) => pos + new Vector3(0, offect_y, 0);

    public void addVFX(string name, float t, float offect_y, bool fDir) => addVFX(vfx.create(name, getAttachmentPos(offect_y)), t, offect_y, fDir);

    public void addVFX(VFX v, float t, float offect_y, bool fDir) =>
        addAttachment(new Attachment { vfx = v, lifetime = t, offect_y = offect_y, fixDir = fDir });

    /// <summary>
    /// Places the effect at once, so it doesn't wait for the next update at its old position.
    /// </summary>
    public void addAttachment(Attachment att)
    {
        att.vfx.pos = getAttachmentPos(att.offect_y);
        if (!dir.isZero()) att.vfx.dir = dir;
        attachments_.Add(att);
    }

    public void removeVFX(string name) => separateVFX(name)?.vfx.destroy();

    /// <summary>Detaches and returns the first effect of that name.</summary>
    public Attachment? separateVFX(string name)
    {
        int at = attachments_.FindIndex(a => a.vfx.name == name);
        if (at < 0) return null;
        var attachment = attachments_[at];
        // The effect isn't destroyed here, so the caller becomes responsible for it.
        attachments_.RemoveAt(at);
        return attachment;
    }

    /// <summary>Always uses the frame's delta time, whatever the caller's time scale.</summary>
    public void update(float deltaScale)
    {
        float dt = Client.Current.Clock.Delta;
        if (lifeTime_ > 0) lifeTimer_ += dt;
        // Once the target is reached, pos and dir are no longer overwritten, and values set from
        // outside stay.
        if (motion_ is { isReached: false })
        {
            motion_.update(dt);
            pos = motion_.pos;
            dir = motion_.dir;
        }
        for (int i = 0; i < attachments_.Count; i++)
        {
            var attachment = attachments_[i];
            // An unlimited effect fails the first test and is never counted down. With 0.05
            // seconds left and a dt of 0.1, the rest becomes -0.05 and the effect goes in this
            // frame.
            if (attachment.lifetime > 0 && (attachment.lifetime -= dt) <= 0)
            {
                attachment.vfx.destroy();
                // The next attachment slides into this index, so stepping back keeps it from being
                // skipped.
                attachments_.RemoveAt(i--);
                continue;
            }
            attachment.vfx.pos = getAttachmentPos(attachment.offect_y);
            if (!attachment.fixDir && !dir.isZero()) attachment.vfx.dir = dir;
            attachment.vfx.show = show;
        }
    }
}
