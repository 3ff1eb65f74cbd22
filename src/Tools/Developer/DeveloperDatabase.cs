using System.Globalization;
using MySqlConnector;

namespace Banners.Tools;

/// <summary>The developers' MySQL or MariaDB server, which keeps verified battles and error reports.</summary>
sealed class DeveloperDatabase(string host, uint port, string user, string password)
{
    const uint DefaultPort = 3306, ConnectSeconds = 5;
    const int ChunkSize = 256;

    /// <summary>The one that was set on the client, or else the one that the environment names.</summary>
    public static DeveloperDatabase Current => Client.Current.Get(() => new DeveloperDatabase(
        Setting("HOST") ?? "127.0.0.1",
        uint.TryParse(Setting("PORT"), CultureInfo.InvariantCulture, out uint port) ? port : DefaultPort,
        Setting("USER") ?? Environment.UserName,
        Setting("PASSWORD") ?? ""));

    static string? Setting(string name) => Environment.GetEnvironmentVariable("BANNERS_DB_" + name);

    /// <exception cref="NoDatabaseException">The server doesn't answer, refuses the user or has no such database.</exception>
    public MySqlConnection Open(string database)
    {
        var connection = new MySqlConnection(new MySqlConnectionStringBuilder
        {
            Server = host, Port = port, UserID = user, Password = password, Database = database, ConnectionTimeout = ConnectSeconds,
        }.ConnectionString);
        try
        {
            connection.Open();
            return connection;
        }
        catch (MySqlException e)
        {
            connection.Dispose();
            throw new NoDatabaseException($"No developer database at {host}:{port} (see BANNERS_DB_HOST, _PORT, _USER, _PASSWORD): {e.Message}", e);
        }
    }

    /// <summary>Runs work on the database; a failure is one line in the log.</summary>
    public static void Try(Action<DeveloperDatabase> work)
    {
        try
        {
            work(Current);
        }
        catch (Exception e) when (e is MySqlException or IOException or InvalidCastException or IndexOutOfRangeException or UnauthorizedAccessException)
        {
            Log.Error(e.Message);
        }
    }

    /// <summary>The record in the row with that id; null without such a row.</summary>
    public byte[]? Read(RecordColumn column, string id)
    {
        using var connection = Open(column.Database);
        using var command = new MySqlCommand(column.Query, connection);
        command.Parameters.AddWithValue("@id", id);
        using var reader = command.ExecuteReader();
        if (!reader.Read()) return null;
        List<byte> bytes = [];
        var chunk = new byte[ChunkSize];
        int count;
        do
        {
            count = (int)reader.GetBytes(column.Position, bytes.Count, chunk, 0, ChunkSize);
            bytes.AddRange(chunk.AsSpan(0, count));
        }
        while (count == ChunkSize);
        return [.. bytes];
    }
}

/// <summary>Where an encoded battle is kept: the query selects one row by @id, and the position counts its columns from 0.</summary>
sealed record RecordColumn(string Database, string Query, int Position)
{
    public static readonly RecordColumn ErrorReplay = new("error_log", "SELECT * FROM error_log WHERE id = @id", 27);
    public static readonly RecordColumn ErrorSetup = new("error_log", "SELECT * FROM battle_error_log WHERE id = @id", 4);
    public static readonly RecordColumn VerifiedReplay = new("test", "SELECT * FROM replay_info WHERE id = @id", 3);
}

sealed class NoDatabaseException(string message, Exception cause) : IOException(message, cause);
