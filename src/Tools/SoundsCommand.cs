/*
 * Renders the scores found in the content's sound texts to WAV files below the folder named by the
 * first argument. Run enters a client before it reads files, then takes each score through
 * filtering, synthesis and writing, and prints its length, loudness and render time.
 */
using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

sealed class SoundsCommand : ICommand
{
    public string Name => "sounds";
    public string Help => "OUT [NAME…]  renders the scores of content/sounds to WAV files";

    public int Run(string[] args)
    {
        if (args.Length == 0) throw new OptionException($"./dev {Name} {Help}");
        var client = new Client();
        client.Log.Written += (text, _, _) => Console.WriteLine(text);
        using var _ = client.Enter();
        var files = new AssetFiles();
        files.Add(new ContentFolders().Sources);
        List<string> names = [];
        int made = 0;
        foreach (string file in files.List("sounds", ".txt"))
            foreach (var score in Score.Parse(File.ReadAllText(files.Find(file)!), file))
            {
                // Noted before the filter, so that the error at the end can list the known names
                // even when none matched.
                names.Add(score.Name);
                if (args.Length > 1 && !args[1..].Any(a => score.Name.Contains(a, StringComparison.OrdinalIgnoreCase))) continue;
                var watch = Stopwatch.StartNew();
                var clip = Synthesizer.Make(score);
                double time = watch.Elapsed.TotalSeconds;
                string path = Path.Combine(args[0], score.Name + ".wav");
                Arguments.MakeFolder(Path.GetDirectoryName(path)!);
                File.WriteAllBytes(path, Wave.Write(clip));
                // The root mean square against full scale: half of full scale gives about -6 dB.
                // The 1e-9 keeps silence at -180 dB, as the logarithm of zero would be minus
                // infinity.
                double loudness = 20 * Math.Log10(Math.Sqrt(clip.Samples.Average(s => (double)s * s)) / short.MaxValue + 1e-9);
                Console.WriteLine($"{clip.Length,6:0.0} s  {loudness,5:0} dB  {score.Name}  ({time:0.00} s)");
                made++;
            }
        return made > 0 ? 0 : throw new OptionException($"./dev sounds OUT [NAME…] knows: {string.Join(' ', names)}");
    }
}
