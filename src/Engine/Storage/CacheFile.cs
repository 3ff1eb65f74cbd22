namespace Banners.Engine;

static class CacheFile
{
    /// <summary>Writes the file atomically. On a full disk the game goes on without it, and regenerates the content next time.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        string part = $"{path}.{Guid.NewGuid():N}";
        try
        {
            using (var file = File.Create(part)) write(file);
            FileUtil.Replace(part, path);
        }
        catch (IOException)
        {
            if (File.Exists(part)) File.Delete(part);
        }
    }
}
