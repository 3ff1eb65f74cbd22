using Banners.Server;

namespace Banners.Tools;

/// <summary>A feature's check in ./dev soak world. Implementations are discovered by reflection and live for one run.</summary>
interface IWorldCheck
{
    /// <summary>Once, after the person has arrived: put him where the feature's bots will find him (an alliance, a ladder).</summary>
    void Prepare(Player person) { }

    /// <summary>
    /// Each evening, as one piece of work on the server; ask with <see cref="Player.Request{T}"/> what the person's windows would
    /// show. Days count from 1. Null when all is well, otherwise what is wrong.
    /// </summary>
    string? Check(Player person, int day);
}
