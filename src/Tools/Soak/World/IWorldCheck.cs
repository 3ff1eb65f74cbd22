using Banners.Server;

namespace Banners.Tools;

/// <summary>A feature's check in ./dev soak world. Implementations are discovered by reflection and live for one run.</summary>
interface IWorldCheck
{
    /// <summary>Once, after the human player has arrived: put him where the feature's bots will find him (an alliance, a ladder).</summary>
    void Prepare(Player person) { }

    /// <summary>
    /// Runs each evening, as one server transaction; use <see cref="Player.Request{T}"/> to get what the player's windows would show. Days count from 1.
    /// Returns the problem, or null.
    /// </summary>
    string? Check(Player person, int day);
}
