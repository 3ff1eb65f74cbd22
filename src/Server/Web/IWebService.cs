namespace Banners.Server;

/// <summary>One of the HTTP services beside the game server. It answers at once, on the server's thread.</summary>
public interface IWebService
{
    /// <summary>The URL path prefix that the service handles.</summary>
    string Path { get; }

    HttpResponseMessage Answer(HttpRequestMessage request);
}
