/*
 * Keeps one synthesized clip per score in the assets' sound folder. As the file name alone tells
 * whether a clip is current, only missing names are made, in parallel, and files that no score
 * claims are deleted afterwards.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Synthesizes all scores, so that the game doesn't stall for seconds when a piece of music first plays.</summary>
sealed class SoundStep : IContentStep
{
    public string Name => "sounds";

    public string Run(ContentFolders folders)
    {
        var client = new Client();
        List<string> problems = [];
        // Subscribed before the scores are listed, so that whatever is logged meanwhile becomes a
        // fault of this step.
        client.Log.Written += (text, _, _) => problems.Add(text);
        using var scope = client.Enter();
        var files = new AssetFiles();
        files.Add(folders.Sources);
        string target = Directory.CreateDirectory(Path.Combine(folders.Assets, SoundKind.Folder)).FullName;
        var sounds = new SoundKind(files, () => target);
        var wanted = sounds.ScoreNames.ToDictionary(sounds.FileOf);
        // Stops before anything is synthesized or deleted.
        if (problems.Count > 0) throw new InvalidDataException(string.Join('\n', problems));
        var there = Directory.EnumerateFiles(target).Select(f => Path.GetFileName(f)).ToHashSet();
        var made = wanted.Where(w => !there.Contains(w.Key)).ToList().InParallel(w => sounds.Load(w.Value)!.Name);
        foreach (string old in there.Where(f => !wanted.ContainsKey(f))) File.Delete(Path.Combine(target, old));
        return $"{wanted.Count} clips, {made.Count} made anew";
    }
}
