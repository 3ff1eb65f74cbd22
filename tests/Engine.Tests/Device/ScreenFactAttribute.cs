namespace Banners.Engine.Tests;

/// <summary>A test that opens a real window; ./test gives it a virtual screen.</summary>
public sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "") Skip = "There is no screen.";
    }
}
