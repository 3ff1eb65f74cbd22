namespace Banners.Engine;

/// <summary>
/// Limits the device memory of textures that can be decoded again (<see cref="Texture.Source"/>): the least recently drawn go first. Templates keep their
/// atlases referenced permanently, so garbage collection alone would never free those.
/// </summary>
sealed class TextureBudget(long bytes)
{
    /// <summary>The reference is weak, so that an unreferenced texture is freed immediately.</summary>
    internal sealed class Entry(TextureBudget owner, Texture texture)
    {
        public TextureBudget Owner => owner;
        public WeakReference<Texture> Texture { get; } = new(texture);
        public long Bytes { get; } = texture.Width * texture.Height * 4L;
        public long LastFrame { get; set; }
    }

    readonly List<Entry> entries_ = [];
    long used_, frame_;

    public void BeginFrame() => frame_++;

    public void Use(Texture texture)
    {
        if (texture.BudgetEntry is not { } entry || entry.Owner != this)
        {
            texture.BudgetEntry = entry = new(this, texture);
            entries_.Add(entry);
            used_ += entry.Bytes;
        }
        entry.LastFrame = frame_;
    }

    /// <summary>The next texture to free, or null. What the latest frame has drawn stays even above the limit: the next frame would upload it again.</summary>
    public Texture? TakeExcess()
    {
        if (used_ <= bytes) return null;
        Entry? oldest = null;
        for (int i = entries_.Count - 1; i >= 0; i--)
        {
            var entry = entries_[i];
            if (!entry.Texture.TryGetTarget(out _)) Remove(entry);
            else if (entry.LastFrame < (oldest?.LastFrame ?? frame_)) oldest = entry;
        }
        if (used_ <= bytes || oldest is null || !oldest.Texture.TryGetTarget(out var texture)) return null;
        Remove(oldest);
        texture.BudgetEntry = null;
        return texture;
    }

    void Remove(Entry entry)
    {
        entries_.Remove(entry);
        used_ -= entry.Bytes;
    }
}
