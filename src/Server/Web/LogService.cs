/*
 * Takes the body of each POST as one report and appends it with a line break, without parsing it.
 */
using System.Net;

namespace Banners.Server;

/// <summary>Appends the clients' error reports to one file, which is rotated when it is full.</summary>
public sealed class LogService(string file) : IWebService
{
    public const int MaxFileSize = 4 << 20;

    public string Path => "/log_server/";

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        if (request.Method != HttpMethod.Post) return new(HttpStatusCode.MethodNotAllowed);
        using var report = new MemoryStream();
        request.Content!.ReadAsStream().CopyTo(report);
        report.WriteByte((byte)'\n');
        // The new report counts towards the limit of 4 MiB, so the file moves away before it would
        // exceed that. The move overwrites the previous old file.
        if (File.Exists(file) && new FileInfo(file).Length + report.Length > MaxFileSize)
            File.Move(file, System.IO.Path.ChangeExtension(file, ".old.txt"), overwrite: true);
        File.AppendAllBytes(file, report.ToArray());
        return new(HttpStatusCode.OK);
    }
}
