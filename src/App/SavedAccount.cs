using System.Security.Cryptography;
using Banners.Server;

namespace Banners.App;

/// <summary>The account that the local platform layer logs in with. Stored with the save, with a backup like the server's files.</summary>
public sealed class SavedAccount
{
    public string Id = "", Secret = "";

    /// <summary>Creates an account with a new secret if there is none.</summary>
    /// <exception cref="DiskFailure">The new account can't be saved.</exception>
    public static PlatformAccount Load(string folder, string newId)
    {
        if (!OperatingSystem.IsWindows()) Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        var store = new Store(new FolderDisk(folder));
        var account = store.Get<SavedAccount>("account");
        if (account.Id == "") account.Id = newId;
        if (account.Secret == "") account.Secret = RandomNumberGenerator.GetHexString(64, lowercase: true);
        store.Commit();
        return new(account.Id, account.Secret);
    }

    /// <summary>The owner of a save whose account file is missing: this device, or else the first player named after a device id.</summary>
    public static string Owner(Accounts accounts, string deviceId) => accounts.ByUser.ContainsKey(deviceId) ? deviceId
        : accounts.ByUser.Where(a => Guid.TryParseExact(a.Key, "N", out _)).OrderBy(a => a.Value).Select(a => a.Key).FirstOrDefault(deviceId);
}
