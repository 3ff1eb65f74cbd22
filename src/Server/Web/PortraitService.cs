/*
 * Keeps one picture per player on the server's disk and returns it by player number. An upload
 * must pass the permission check, then the extraction from the multipart form, then the check of
 * its PNG header, before it replaces the stored picture. Another path, an upload that is no POST
 * and a player without a picture get 404.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Net;

namespace Banners.Server;

/// <summary>Stores uploaded player portraits.</summary>
public sealed class PortraitService(GameServer server, IDisk disk) : IWebService
{
    public string Path => "/file_server/";

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        var query = WebServices.Query(request);
        uint player = uint.Parse(query["player_id"], CultureInfo.InvariantCulture);
        // Made from the parsed number, so the name ends in plain digits whatever the query held;
        // text that is no number has already thrown.
        string name = $"portraits/{player}";
        switch (request.RequestUri!.AbsolutePath[Path.Length..])
        {
            case "upload" when request.Method == HttpMethod.Post:
                if (!PlayerIcons.MayUpload(server, player)) return new(HttpStatusCode.Forbidden);
                if (Picture(request.Content!) is not { } picture || !IsPortrait(picture)) return new(HttpStatusCode.BadRequest);
                disk.Replace(name, picture);
                disk.FlushNames();
                return new(HttpStatusCode.OK);
            case "download" when disk.Read(name) is { } found:
                return new(HttpStatusCode.OK) { Content = new ByteArrayContent(found) };
            default:
                return new(HttpStatusCode.NotFound);
        }
    }

    /// <summary>Clients upload PNG files, which begin with their size.</summary>
    static bool IsPortrait(ReadOnlySpan<byte> file)
    {
        const int Width = 16, Height = 20, End = 24;
        // The length is tested first because the later slices need 24 bytes. 0x89 stands apart
        // since a UTF-8 literal would encode it as two bytes. The signature and the header chunk's
        // length and type fill bytes 0 to 15, so the big-endian width and height follow at 16 and
        // 20.
        return file.Length is >= End and <= FileManager.CustonHeadIconFileLength && file[0] == 0x89 && file[1..].StartsWith("PNG\r\n\x1a\n\0\0\0\rIHDR"u8)
            && BinaryPrimitives.ReadUInt32BigEndian(file[Width..]) is > 0 and <= FileManager.LargestPortraitSide
            && BinaryPrimitives.ReadUInt32BigEndian(file[Height..]) is > 0 and <= FileManager.LargestPortraitSide;
    }

    /// <summary>The one part of a multipart form.</summary>
    static byte[]? Picture(HttpContent form)
    {
        string? boundary = form.Headers.ContentType?.Parameters.FirstOrDefault(p => p.Name == "boundary")?.Value?.Trim('"');
        if (boundary is null) return null;
        using var memory = new MemoryStream();
        form.ReadAsStream().CopyTo(memory);
        var body = memory.ToArray().AsSpan();
        // The content begins after the blank line that ends the part's headers. The boundary is
        // sought from the end, so the same bytes inside the picture don't cut it short.
        int start = body.IndexOf("\r\n\r\n"u8), end = body.LastIndexOf(System.Text.Encoding.ASCII.GetBytes("\r\n--" + boundary));
        return start >= 0 && end >= start + 4 ? body[(start + 4)..end].ToArray() : null;
    }
}
