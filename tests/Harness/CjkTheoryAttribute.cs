using SkiaSharp;

namespace Wendrel.Tests;

/// <summary>A table of cases that needs the fonts of Debian's fonts-noto-cjk, and is skipped without them.</summary>
public sealed class CjkTheoryAttribute : TheoryAttribute
{
    public CjkTheoryAttribute()
    {
        if (!SKFontManager.Default.FontFamilies.Contains("Noto Sans CJK JP"))
            Skip = "Needs fonts-noto-cjk.";
    }
}
