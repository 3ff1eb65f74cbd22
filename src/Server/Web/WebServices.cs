using System.Net;
using System.Text;
using System.Text.Json;

namespace Banners.Server;

/// <summary>All HTTP services of the local server. A request that fails never ends the server.</summary>
/// <param name="extra">Those of developer tools, which may be added later.</param>
public sealed class WebServices(List<IWebService> extra, params IWebService[] services)
{
    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        try
        {
            string path = request.RequestUri!.AbsolutePath;
            var service = services.Concat(extra).FirstOrDefault(s => path.StartsWith(s.Path, StringComparison.Ordinal));
            return service?.Answer(request) ?? new(HttpStatusCode.NotFound);
        }
        catch (Exception e) when (e is not DiskFailure)
        {
            Log.Warning($"{Secrets.mask(request.RequestUri!.PathAndQuery)} failed: {e.Message}");
            return new(HttpStatusCode.BadRequest);
        }
    }

    internal static HttpResponseMessage Json(object answer) =>
        new(HttpStatusCode.OK) { Content = new StringContent(JsonSerializer.Serialize(answer), Encoding.UTF8, "application/json") };

    /// <summary>Parses the query string.</summary>
    internal static Dictionary<string, string> Query(HttpRequestMessage request) =>
        request.RequestUri!.Query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries).Select(p => p.Split('=', 2))
            .ToDictionary(p => p[0], p => p.Length > 1 ? Uri.UnescapeDataString(p[1]) : "");
}
