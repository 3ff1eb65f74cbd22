namespace Banners.FPLua;

/// <summary>Obfuscates stored scripts and back with a single-byte XOR. The resource packer and the reader use the same key.</summary>
public sealed class LuaRootTools(byte key = LuaRootTools.DefaultKey)
{
    public const byte DefaultKey = 0x5A;

    public void EncyptBytes(Span<byte> bytes)
    {
        foreach (ref byte b in bytes) b ^= key;
    }

    public void DecodeBytes(Span<byte> bytes) => EncyptBytes(bytes);

    /// <summary>Replaces the file atomically.</summary>
    public void EncryptLuaRootFile(FileInfo info)
    {
        byte[] bytes = File.ReadAllBytes(info.FullName);
        EncyptBytes(bytes);
        string beside = info.FullName + ".new";
        File.WriteAllBytes(beside, bytes);
        File.Move(beside, info.FullName, true);
    }

    public void DecodeLuaRootFile(FileInfo info) => EncryptLuaRootFile(info); // Nothing calls it.

    public void EncryptLuaRootFiles(DirectoryInfo info)
    {
        foreach (var folder in info.GetDirectories()) EncryptLuaRootFiles(folder);
        foreach (var file in info.GetFiles()) EncryptLuaRootFile(file);
    }
}
