using System.Security.Cryptography;
using System.Text;

namespace Banners.Engine;

/// <summary>
/// Loads clips by path: a WAV file of that name, or a score from the files below 'sounds'. Synthesizing music takes seconds, so the content build
/// does it for all scores; one that has changed since is synthesized when it is first needed, and cached.
/// </summary>
public sealed class SoundKind(AssetFiles files, Func<string> cache) : AssetKind<SoundClip>
{
    /// <summary>The asset folder with the scores, and with the clips that the content build has made of them.</summary>
    public const string Folder = "sounds";

    readonly Lock lock_ = new();
    Dictionary<string, Score>? scores_;

    public override SoundClip? Load(string path)
    {
        if (files.Read(path + ".wav") is { } recorded) return Wave.Read(path, recorded);
        if (!Scores().TryGetValue(path, out var score)) return null;
        string name = FileOf(path), file = files.Find($"{Folder}/{name}") ?? Path.Combine(cache(), name);
        if (!File.Exists(file)) CacheFile.Write(file, stream => stream.Write(Qoa.Write(Synthesizer.Make(score))));
        return Qoa.Read(path, File.ReadAllBytes(file));
    }

    public IEnumerable<string> ScoreNames => Scores().Keys;

    /// <summary>The name of the file that holds the clip of a score as it is now.</summary>
    public string FileOf(string score)
    {
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{Synthesizer.Version} {score}\n{Scores()[score].Text}"));
        return $"{Path.GetFileName(score)}-{Convert.ToHexStringLower(hash)[..24]}.qoa";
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
            foreach (string file in files.List(Folder, ".txt"))
            {
                foreach (var score in Score.Parse(File.ReadAllText(files.Find(file)!), file)) scores_[score.Name] = score;
            }
            return scores_;
        }
    }
}
