using System.Runtime.InteropServices;

namespace Banners.Tools.NativeAvoidance;

/// <summary>
/// Bindings to a native crowd-avoidance library; each long is a raw fixed-point value. The library is not included, and without
/// it every call throws <see cref="DllNotFoundException"/>. The game's soldiers are steered by <see cref="Steering.Simulator"/>.
/// </summary>
static partial class API
{
    const string Library = "avoidance";

    [LibraryImport(Library)]
    public static partial void openSimulator(int gridNumX, int gridNumY, long offsetX, long offsetY, long gridSize);

    [LibraryImport(Library)]
    public static partial void closeSimulator();

    [LibraryImport(Library)]
    public static partial void doStep(long ts);

    [LibraryImport(Library)]
    public static partial int addAgent();

    [LibraryImport(Library)]
    public static partial void removeAgent(int id);

    [LibraryImport(Library)]
    public static partial void getAgentPosition(int id, out long x, out long y);

    [LibraryImport(Library)]
    public static partial void setAgentPosition(int id, long x, long y);

    [LibraryImport(Library)]
    public static partial void getAgentDirection(int id, out long x, out long y);

    [LibraryImport(Library)]
    public static partial void setAgentDirection(int id, long x, long y);

    [LibraryImport(Library)]
    public static partial void getAgentPrefVelocity(int id, out long x, out long y);

    [LibraryImport(Library)]
    public static partial void setAgentPrefVelocity(int id, long x, long y);

    [LibraryImport(Library)]
    public static partial void getAgentVelocity(int id, out long x, out long y);

    [LibraryImport(Library)]
    public static partial void setAgentVelocity(int id, long x, long y);

    [LibraryImport(Library)]
    public static partial long getAgentVelMag(int id);

    [LibraryImport(Library)]
    public static partial void setAgentVelMag(int id, long value);

    [LibraryImport(Library)]
    public static partial long getAgentMaxSpeed(int id);

    [LibraryImport(Library)]
    public static partial void setAgentMaxSpeed(int id, long value);

    [LibraryImport(Library)]
    public static partial long getAgentNeighborDist(int id);

    [LibraryImport(Library)]
    public static partial void setAgentNeighborDist(int id, long value);

    [LibraryImport(Library)]
    public static partial long getAgentRadius(int id);

    [LibraryImport(Library)]
    public static partial void setAgentRadius(int id, long value);

    [LibraryImport(Library)]
    public static partial long getAgentTimeHorizon(int id);

    [LibraryImport(Library)]
    public static partial void setAgentTimeHorizon(int id, long value);

    [LibraryImport(Library)]
    public static partial long getAgentTimeHorizonObst(int id);

    [LibraryImport(Library)]
    public static partial void setAgentTimeHorizonObst(int id, long value);

    [LibraryImport(Library)]
    public static partial int getAgentMaxNeighbors(int id);

    [LibraryImport(Library)]
    public static partial void setAgentMaxNeighbors(int id, int value);

    [LibraryImport(Library)]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool getAgentLocked(int id);

    [LibraryImport(Library)]
    public static partial void setAgentLocked(int id, [MarshalAs(UnmanagedType.U1)] bool value);

    [LibraryImport(Library)]
    public static partial ulong getAgentGroup(int id);

    [LibraryImport(Library)]
    public static partial void setAgentGroup(int id, ulong value);

    [LibraryImport(Library)]
    public static partial ulong getAgentGroupMask(int id);

    [LibraryImport(Library)]
    public static partial void setAgentGroupMask(int id, ulong value);

    [LibraryImport(Library)]
    public static partial int addObstacle(long x0, long y0, long x1, long y1, long x2, long y2, long x3, long y3);

    [LibraryImport(Library)]
    public static partial void removeObstacle(int id);
}
