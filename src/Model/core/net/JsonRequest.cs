using System.Text.Json.Nodes;

namespace Banners;

/// <summary>A GET request with a JSON object response. Polled by a coroutine; failures are logged and leave no result.</summary>
public sealed class JsonRequest : IWaitable
{
    readonly Task<string> task_;
    readonly string name_;
    JsonObject? result_;
    bool isRead_;

    /// <param name="name">What the log calls the request.</param>
    public JsonRequest(string url, string name = "Request session")
    {
        name_ = name;
        task_ = Client.Current.Find<INetwork>()!.Http.GetStringAsync(url);
    }

    public bool IsDone => task_.IsCompleted;

    public JsonObject? Result
    {
        get
        {
            if (!isRead_) result_ = read();
            isRead_ = true;
            return result_;
        }
    }

    JsonObject? read()
    {
        try
        {
            string text = task_.GetAwaiter().GetResult();
            Log.Message($"{name_} finish. Result is: {Secrets.mask(text)}");
            return JsonNode.Parse(text) as JsonObject ?? throw new FormatException("The answer is not a JSON object.");
        }
        catch (Exception e)
        {
            Log.Error($"Request failed: {Secrets.mask(e.Message)}");
            return null;
        }
    }
}
