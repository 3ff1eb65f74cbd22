using System.Net;

namespace Banners.Server;

/// <summary>Collects the clients' error reports in one file.</summary>
public sealed class LogService(string file) : IWebService
{
    const int LargestReport = 4 << 20;

    public string Path => "/log_server/";

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        if (request.Method != HttpMethod.Post) return new(HttpStatusCode.MethodNotAllowed);
        using var body = request.Content!.ReadAsStream();
        if (request.Content.Headers.ContentLength > LargestReport) return new(HttpStatusCode.RequestEntityTooLarge);
        using var reader = new StreamReader(body);
        File.AppendAllText(file, reader.ReadToEnd() + "\n");
        return new(HttpStatusCode.OK);
    }
}
