/*
 * Uploads and downloads portraits over HTTP, with a cheap local check before each transfer. A
 * refused check calls back at once, inside the caller's own call; otherwise a coroutine waits for
 * the request and calls back later. Callers must therefore cope with both timings. Failures arrive
 * as enum values, with details only in the log.
 */
using System.Globalization;
using System.Net.Http.Headers;

namespace Banners;

/// <summary>The players' own portraits on the file server.</summary>
public sealed class FileManager
{
    /// <summary>
    /// In bytes, inclusive: 65536 passes, 65537 is DataTooLarge.
    /// </summary>
    public const int CustonHeadIconFileLength = 65536;

    /// <summary>In pixels. A small file can hold a picture that fills hundreds of megabytes.</summary>
    public const int LargestPortraitSide = 512;

    public enum E_CanUpload { OK = 0, DataTooLarge = 1, BufferError = 2, Error = 3 }

    public enum E_CanDownload { OK = 0, NotFound_404 = 1, WasDefault = 2 }

    public static FileManager Inst => Client.Current.Get(() => new FileManager());

    /// <summary>
    /// The client must have an INetwork by the time a transfer starts.
    /// </summary>
    static HttpClient Http => Client.Current.Find<INetwork>()!.Http;

    /// <summary>
    /// Null and empty buffers both give BufferError, so upload can rely on at least one byte.
    /// </summary>
    public E_CanUpload CanUpload(byte[]? buffer)
    {
        if (buffer is not { Length: > 0 }) return E_CanUpload.BufferError;
        if (buffer.Length <= CustonHeadIconFileLength) return E_CanUpload.OK;
        DebugMgr.LogError($"File TOO LARGE, length:{buffer.Length}", nameof(FileManager));
        return E_CanUpload.DataTooLarge;
    }

    public void Upload(byte[]? buffer, Action<E_CanUpload> cb)
    {
        DebugMgr.Log($"Upload. File length is:{buffer?.Length ?? 0}", nameof(FileManager));
        var can = CanUpload(buffer);
        if (can is not E_CanUpload.OK) cb(can);
        else Client.Current.Coroutines.Start(upload(buffer!, cb));
    }

    static IEnumerator<Wait> upload(byte[] buffer, Action<E_CanUpload> cb)
    {
        string url = string.Create(CultureInfo.InvariantCulture, $"{ServerParams.fileServerAddr}/upload?player_id={GameMgr.inst.playerState.playerId}");
        Log.Message("Upload Url: " + url);
        var picture = new ByteArrayContent(buffer) { Headers = { ContentType = new MediaTypeHeaderValue("multipart/form-data") } };
        var sending = Http.PostAsync(url, new MultipartFormDataContent { { picture, "_FieldName", "_CType" } });
        yield return Wait.For(sending);
        string? error = failure(sending);
        if (error is { }) Log.Message("Upload Error: " + error);
        cb(error is null ? E_CanUpload.OK : E_CanUpload.Error);
    }

    /// <summary>
    /// Index 0 means the default portrait, which needs no request.
    /// </summary>
    public E_CanDownload CanDownload(byte index) => index == 0 ? E_CanDownload.WasDefault : E_CanDownload.OK;

    public void Download(uint playerId, byte playerIconIndex, Action<E_CanDownload, byte[]?>? cb)
    {
        if (CanDownload(playerIconIndex) is not E_CanDownload.OK) cb?.Invoke(E_CanDownload.WasDefault, null);
        else Client.Current.Coroutines.Start(download(playerId, playerIconIndex, cb));
    }

    static IEnumerator<Wait> download(uint playerId, byte index, Action<E_CanDownload, byte[]?>? cb)
    {
        string url = string.Create(CultureInfo.InvariantCulture, $"{ServerParams.fileServerAddr}/download?player_id={playerId}&index={index}");
        Log.Message("Download Url: " + url);
        var loading = Http.GetByteArrayAsync(url);
        yield return Wait.For(loading);
        // Result would throw after a failure, so success is tested first. GetByteArrayAsync also
        // fails on an error status, and every failure, a timeout included, is reported as
        // NotFound_404.
        if (loading.IsCompletedSuccessfully) cb?.Invoke(E_CanDownload.OK, loading.Result);
        else
        {
            Log.Message($"Download Error: {loading.Exception?.InnerException?.Message}");
            cb?.Invoke(E_CanDownload.NotFound_404, null);
        }
    }

    /// <summary>
    /// Returns null on success. PostAsync completes normally even when the server answers with an
    /// error, so the status needs its own test: a 404 yields "NotFound". A cancelled or timed-out
    /// task carries no exception, hence the fallback text.
    /// </summary>
    static string? failure(Task<HttpResponseMessage> sending)
    {
        if (!sending.IsCompletedSuccessfully) return sending.Exception?.InnerException?.Message ?? "cancelled";
        // Read only after success, and disposed once the status is known.
        using var response = sending.Result;
        return response.IsSuccessStatusCode ? null : response.StatusCode.ToString();
    }
}
