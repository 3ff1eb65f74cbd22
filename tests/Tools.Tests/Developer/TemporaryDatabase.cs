/*
 * Runs a real database server for tests that store and read battles. The constructor installs a
 * data folder, starts the server on a free port, waits until it accepts a connection and loads the
 * schema, so the object is ready as soon as it exists. Tests hand Settings to the client and use
 * Execute to prepare or check rows. Dispose stops the server and deletes its folder, so it must
 * come after the last use.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using MySqlConnector;

namespace Banners.Tools;

/// <summary>A MariaDB server of its own in a temporary folder, on loopback. ./test installs the package mariadb-server-core for it.</summary>
sealed class TemporaryDatabase : IDisposable
{
    static readonly TimeSpan timeout_ = TimeSpan.FromMinutes(2);

    readonly string folder_ = Directory.CreateTempSubdirectory("database-").FullName;
    readonly Process? server_;

    public TemporaryDatabase()
    {
        // If the constructor throws, the caller gets no object to dispose, so it has to clean up
        // by itself. The server may not have been started by then.
        try
        {
            // Both programs need the same data folder and user. --no-defaults has to be the first
            // argument, and it keeps the machine's own configuration out.
            string[] common = ["--no-defaults", $"--datadir={folder_}/data", $"--user={Environment.UserName}", "--innodb-log-file-size=4M"];
            using (var install = Start("/usr/bin/mariadb-install-db", [.. common, "--skip-test-db"]))
                Assert.True(install.WaitForExit(timeout_) && install.ExitCode == 0, "mariadb-install-db has failed.");

            // The semicolon would cut the password short in a hand-built connection string.
            string password = $"{Guid.NewGuid():N};x";
            // The server runs this script as it starts, so the account exists once connections are
            // accepted. The password has no quote that could end the SQL string.
            File.WriteAllText($"{folder_}/init.sql", $"CREATE USER dev@'127.0.0.1' IDENTIFIED BY '{password}';\nGRANT ALL ON *.* TO dev@'127.0.0.1';\n");
            uint port = FreePort();
            server_ = Start("/usr/sbin/mariadbd", [.. common, "--bind-address=127.0.0.1", $"--port={port}", $"--socket={folder_}/socket",
                "--skip-name-resolve", $"--init-file={folder_}/init.sql", $"--log-error={folder_}/log"]);
            Settings = new("127.0.0.1", port, "dev", password);
            WaitUntilReady();
            Execute(File.ReadAllText(Path.Combine(DeveloperScene.Sources, "database.sql")));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public DeveloperDatabase Settings { get; }

    public static uint FreePort()
    {
        // Port 0 lets the system choose. The listener is closed on return, which leaves the port
        // for the server to bind.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return (uint)((IPEndPoint)listener.LocalEndpoint).Port;
    }

    static Process Start(string program, string[] arguments) => Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;

    void WaitUntilReady()
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(100))
        {
            // The message is built even when the check passes, so the log is read only if the
            // server has ended.
            Assert.False(server_!.HasExited, server_.HasExited ? File.ReadAllText($"{folder_}/log") : "");
            try
            {
                Settings.Open("").Dispose();
                // A refused connection leads to another try after 100 ms. Once the time is up, the
                // filter no longer matches and the exception reaches the constructor.
                return;
            }
            catch (NoDatabaseException) when (watch.Elapsed < timeout_)
            {
            }
        }
    }

    /// <summary>Returns the first value of the result.</summary>
    public object? Execute(string sql, byte[]? bytes = null)
    {
        using var connection = Settings.Open("");
        using var command = new MySqlCommand(sql, connection);
        command.Parameters.AddWithValue("@bytes", bytes);
        return command.ExecuteScalar();
    }

    public void Dispose()
    {
        // The server must be gone before its folder is deleted, since it still writes there.
        // Killing it is enough because the data is thrown away.
        server_?.Kill();
        server_?.WaitForExit();
        server_?.Dispose();
        Directory.Delete(folder_, recursive: true);
    }
}
