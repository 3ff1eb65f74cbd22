/*
 * Checks a local resource folder against the server by its MD5 digest and replaces it when the
 * server names a newer package. CheckUpdate must come first, because it stores the URL that
 * UpdateResource downloads from. An update clears leftovers, downloads the zip, unpacks it beside
 * the current folder, asks the server about the unpacked digest, and only then swaps the folders
 * by renaming. Both operations run as coroutines and report through a callback, while State,
 * Progress and DecompressionSize can be polled.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Banners;

public enum ResourceCheckResult { NeedUpdate = 0, NoNeed = 1, Exception = 2 }

public enum ResourceUpdateState { None = 0, Check = 1, Download = 2, Decompression = 3 }

/// <summary>
/// Keeps the downloaded resources current. The old ones stay in use until the new package is unpacked and the server
/// has confirmed its digest.
/// </summary>
public sealed class ResourceMgr
{
    /// <summary>An announcement of the server for the login window.</summary>
    public sealed record Notice(Notice.Type type, string title, string content, uint ts)
    {
        /// <summary>
        /// The server sends these as numbers that are cast without a range check, so the values
        /// must match its own.
        /// </summary>
        public enum Type { maintain = 0, activity = 1, update = 2 }
    }

    readonly string folder_ = ClientSettings.Current.DataFolder;
    readonly List<Notice> notices_ = [];
    /// <summary>
    /// Set only by a check that ends in NeedUpdate, and read by the HEAD request and the download.
    /// </summary>
    string updateUrl_ = "";
    HttpTools? downloader_;
    ResourcePackage? package_;

    ResourceMgr()
    {
        // Recover from an interrupted swap, which leaves the old folder under its backup name.
        if (!Directory.Exists(ResourceDirectory) && Directory.Exists(OldFolder)) Directory.Move(OldFolder, ResourceDirectory);
        // Does nothing if the folder exists. On a first start it creates an empty one, so that the
        // digest can be computed and swap has a folder to move away.
        Directory.CreateDirectory(ResourceDirectory);
        Log.Message("ResourceMgr init finish");
    }

    /// <summary>Lives as long as the game manager: a new login begins with an empty list of notices.</summary>
    public static ResourceMgr Inst => Client.Current.Get(() => new ResourceMgr());

    public string ResourceDirectory => Path.Combine(folder_, "resources");
    /// <summary>
    /// Backup and new folder are siblings of the resource folder, so swap can rename them instead
    /// of copying files.
    /// </summary>
    string OldFolder => ResourceDirectory + ".old";
    string NewFolder => ResourceDirectory + ".new";
    string PackageFile => (ResourceDirectory + ".zip").Replace('\\', '/');

    public IReadOnlyList<Notice> Notices => notices_;
    public ResourceUpdateState State { get; private set; }
    public float Progress => downloader_?.Progress ?? 0;
    public int ResourcesPackageSize { get; private set; }
    /// <summary>
    /// Bytes of the zip read so far, not bytes written. The package updates this from a background
    /// thread while the coroutine waits.
    /// </summary>
    public long DecompressionSize => package_?.Position ?? 0;

    static Coroutine start(IEnumerator<Wait> steps) => Client.Current.Coroutines.Start(steps);

    public void CheckUpdate(Action<ResourceCheckResult> cb) => start(check(cb));

    /// <summary>
    /// The result starts as Exception and is replaced only at the end, so an early exit reports
    /// failure. The callback sits in the finally block to run on those paths too.
    /// </summary>
    IEnumerator<Wait> check(Action<ResourceCheckResult> cb)
    {
        State = ResourceUpdateState.Check;
        var result = ResourceCheckResult.Exception;
        try
        {
            JsonObject? answer = null;
            yield return start(queryServer(ResourceDirectory, a => answer = a));
            var answered = read(answer);
            if (answered is ResourceCheckResult.NeedUpdate)
            {
                Log.Warning("UpateUrl:" + updateUrl_);
                // A HEAD request proves that the package can be reached and gives its size without
                // downloading it. A missing length is stored as 0.
                using var head = new HttpTools(new(HttpMethod.Head, updateUrl_));
                yield return Wait.For(head);
                if (head.Exception is { } e)
                {
                    Log.Error($"The package cannot be reached: {e.Message}");
                    yield break;
                }
                ResourcesPackageSize = (int)(head.Length ?? 0);
            }
            result = answered;
        }
        finally
        {
            cb(result);
        }
    }

    /// <summary>Queries the server about a resource folder; the callback gets null on failure.</summary>
    static IEnumerator<Wait> queryServer(string folder, Action<JsonObject?> cb)
    {
        // An unreadable folder gives an empty digest, which is still sent to the server.
        var digest = new Md5Calculator(folder);
        digest.AsyncCalc();
        yield return Wait.For(digest);
        var settings = ClientSettings.Current;
        string url = ServerParams.getURL_resource(settings.Version, digest.Md5, (int)ForSDK.channel, SDKSystemMessage.inst?.device_id,
            settings.Device.Model, settings.Device.OperatingSystem, GameMgr.ClientPlatform, GameMgr.IsInternelDebug);
        Log.Message("Start check resources. URL is: " + url);
        var request = new JsonRequest(url);
        yield return Wait.For(request);
        cb(request.Result);
    }

    /// <summary>
    /// Turns the answer into a result. Notices are taken over before the verdict is looked at, so
    /// they arrive even when no update is needed, and a repeated check appends them again. A
    /// missing or mistyped field throws and becomes Exception.
    /// </summary>
    ResourceCheckResult read(JsonObject? answer)
    {
        if (answer is null) return ResourceCheckResult.Exception;
        try
        {
            string result = answer["result"]!.GetValue<string>();
            Log.Warning("Result:" + result);
            foreach (var n in answer["notices"]!.AsArray())
                notices_.Add(new((Notice.Type)number(n!["type"]), n["title"]!.ToString(), n["content"]!.ToString(), number(n["ts"])));
            if (result is "ok") return ResourceCheckResult.NoNeed;
            string url = answer["download_url"]!.GetValue<string>();
            // Relative URLs and other schemes, such as file, are refused here, before the URL is
            // stored for the download.
            if (!Uri.TryCreate(url, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
                throw new FormatException($"'{url}' is not an HTTP URL.");
            updateUrl_ = url;
            return ResourceCheckResult.NeedUpdate;
        }
        catch (Exception e)
        {
            Log.Error($"The answer to the resource check is malformed: {e.Message}");
            return ResourceCheckResult.Exception;
        }
    }

    /// <summary>
    /// Going through text accepts both 5 and "5". A missing, negative or fractional value throws,
    /// which read turns into Exception.
    /// </summary>
    static uint number(JsonNode? node) => uint.Parse(node!.ToString(), CultureInfo.InvariantCulture);

    /// <summary>Downloads the package that the last check named; true once its resources are in place.</summary>
    public void UpdateResource(Action<bool> cb) => start(update(cb));

    /// <summary>
    /// isDone becomes true only when install reaches its last step. The finally block releases the
    /// downloader, resets State and reports the outcome whichever step failed.
    /// </summary>
    IEnumerator<Wait> update(Action<bool> cb)
    {
        bool isDone = false;
        try
        {
            clear();
            yield return start(download());
            if (downloader_!.Exception is { } e) Log.Error($"The download failed: {e.Message}");
            else yield return start(install(() => isDone = true));
        }
        finally
        {
            downloader_?.Dispose();
            State = ResourceUpdateState.None;
            cb(isDone);
        }
    }

    IEnumerator<Wait> download()
    {
        State = ResourceUpdateState.Download;
        // The file is closed when this coroutine ends, which must happen before install opens the
        // package for reading.
        using var file = File.Create(PackageFile);
        downloader_ = new(new(HttpMethod.Get, updateUrl_), null, file);
        yield return Wait.For(downloader_);
    }

    /// <summary>
    /// Nothing here touches the current resources until swap, so each refusal before it simply
    /// leaves them in use.
    /// </summary>
    IEnumerator<Wait> install(Action installed)
    {
        State = ResourceUpdateState.Decompression;
        var package = package_ = new(PackageFile, NewFolder);
        var extracting = Client.Current.RunInBackground(package.Extract);
        yield return Wait.For(extracting);
        if (extracting.Exception is { } e)
        {
            // The background task wraps its failure, so the message worth logging is that of the
            // inner exception.
            Log.Error($"The package is refused: {e.InnerException!.Message}");
            yield break;
        }
        // The check's own query is repeated on the unpacked folder: "ok" means that the server
        // accepts its digest. A failed request leaves the answer null and counts as a refusal.
        // Notices in this answer are not read.
        JsonObject? answer = null;
        yield return start(queryServer(package.Resources, a => answer = a));
        if (answer?["result"]?.ToString() is not "ok")
        {
            Log.Error("The package is refused: the server does not know its contents.");
            yield break;
        }
        swap(package.Resources);
        installed();
    }

    /// <summary>
    /// Moves the current folder aside, then the new one into its place. If the second move fails,
    /// the first is undone and the error passed on. If the process stops between the two, the
    /// constructor restores the backup at the next start. After a success the backup stays until
    /// the next update clears it.
    /// </summary>
    void swap(string newResources)
    {
        if (Directory.Exists(OldFolder)) Directory.Delete(OldFolder, true);
        Directory.Move(ResourceDirectory, OldFolder);
        try
        {
            Directory.Move(newResources, ResourceDirectory);
        }
        catch
        {
            Directory.Move(OldFolder, ResourceDirectory);
            throw;
        }
    }

    /// <summary>
    /// Removes what earlier updates left, so that old files cannot mix with the new package and
    /// change its digest. The backup can go because the constructor has already ensured that the
    /// resource folder exists.
    /// </summary>
    void clear()
    {
        foreach (string folder in (string[])[NewFolder, OldFolder])
            if (Directory.Exists(folder)) Directory.Delete(folder, true);
        File.Delete(PackageFile);
    }
}
