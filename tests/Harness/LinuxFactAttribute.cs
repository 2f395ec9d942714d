namespace Wendrel.Tests;

/// <summary>A test that draws for real or sends signals.</summary>
public sealed class LinuxFactAttribute : FactAttribute
{
    public LinuxFactAttribute()
    {
        if (!OperatingSystem.IsLinux())
            Skip = "Needs Linux: SDL's offscreen driver draws through EGL, and signals are sent by /bin/sh.";
    }
}
