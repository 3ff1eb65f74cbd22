using System.Security.Cryptography;
using System.Text;

namespace Banners.Engine;

/// <summary>Loads clips by path: a WAV file of that name, or a score from the files below 'sounds', synthesized once and cached.</summary>
public sealed class SoundKind(AssetFiles files, Func<string> cache) : AssetKind<SoundClip>
{
    readonly Lock lock_ = new();
    Dictionary<string, Score>? scores_;

    public override SoundClip? Load(string path)
    {
        if (files.Read(path + ".wav") is { } recorded) return Wave.Read(path, recorded);
        if (!Scores().TryGetValue(path, out var score)) return null;
        string mark = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{Synthesizer.Version} {path}\n{score.Text}")))[..24];
        string file = Path.Combine(cache(), $"{Path.GetFileName(path)}-{mark}.wav");
        if (File.Exists(file)) return Wave.Read(path, File.ReadAllBytes(file));
        var clip = Synthesizer.Make(score);
        CacheFile.Write(file, stream => stream.Write(Wave.Write(clip)));
        return clip;
    }

    /// <summary>Placeholder: a very short silence.</summary>
    public override SoundClip Placeholder(string path) => new(path, 1, Mixer.SampleRate, []);

    public override IEnumerable<string> List(string folder) =>
        files.List(folder, ".wav").Select(f => f[..^4]).Concat(Scores().Keys.Where(k => k.StartsWith(folder.TrimEnd('/') + "/", StringComparison.Ordinal)))
            .Distinct().Order(StringComparer.Ordinal);

    Dictionary<string, Score> Scores()
    {
        lock (lock_)
        {
            if (scores_ is { }) return scores_;
            scores_ = [];
            foreach (string file in files.List("sounds", ".txt"))
            {
                foreach (var score in Score.Parse(File.ReadAllText(files.Find(file)!), file)) scores_[score.Name] = score;
            }
            return scores_;
        }
    }
}
