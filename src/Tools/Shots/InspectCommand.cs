/*
 * Takes the chosen screenshots in Chinese and in English without a graphics device and gathers
 * what is wrong with them. Run picks the shots, adds the windows that have no shot, prints each
 * fault and turns the count into an exit code. The public Faults runs the takes in parallel, and
 * the private one handles a single take.
 */
using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Takes headless screenshots in both languages, and runs <see cref="ScreenCheck"/> on each.</summary>
sealed class InspectCommand : ICommand
{
    public string Name => "inspect";
    public string Help => "[NAME…]  checks screenshots for errors, missing keys and sprites, cut, tiny or overlapping texts, and parts that taps do not reach";

    public int Run(string[] args)
    {
        var watch = Stopwatch.StartNew();
        var shots = Shot.Named(args).FindAll(shot => shot.IsInspected);
        List<string> faults = [.. Faults(shots), .. WindowsWithoutShot().Where(window => Shot.Matches(args, window)).Select(w => $"{w} has no screenshot")];
        // Nothing taken and nothing missing means that the names matched nothing, so the known
        // names are listed instead of reporting success.
        if (shots.Count + faults.Count == 0)
            throw new OptionException($"./dev inspect [NAME…] knows: {string.Join(' ', Shot.Named().FindAll(s => s.IsInspected).Select(s => s.Name))}");
        foreach (string fault in faults) Console.WriteLine(fault);
        Console.WriteLine($"{shots.Count} screenshots, {faults.Count} faults, {watch.Elapsed.TotalSeconds:0} s");
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// A shot counts for the window named before its first dash: UI_Trial-locked covers UI_Trial.
    /// </summary>
    public static IEnumerable<string> WindowsWithoutShot() => WindowTemplates.Names().Except(Shot.Named().Select(shot => shot.Name.Split('-')[0]));

    /// <summary>
    /// Each shot becomes two takes, so ten shots give twenty.
    /// </summary>
    public static IEnumerable<string> Faults(List<Shot> shots) =>
        shots.SelectMany(shot => new[] { (Shot: shot, IsEnglish: false), (Shot: shot, IsEnglish: true) }).ToList()
            .InParallel(take => Faults(take.Shot, take.IsEnglish)).SelectMany(faults => faults);

    static List<string> Faults(Shot shot, bool isEnglish)
    {
        List<string> faults = [];
        // The check adds to the list while the world still exists. Take returns null on success; a
        // failure goes to the front, ahead of the check's findings.
        if (shot.Take(isEnglish, new NoGraphicsDevice(), world => faults.AddRange(ScreenCheck.Faults(world))) is { } failure) faults.Insert(0, failure);
        return faults.ConvertAll(fault => $"{shot.Name}{(isEnglish ? "-en" : "")}  {fault}");
    }
}
