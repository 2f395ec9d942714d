using System.Text;

namespace KRT.Extensions;

public static class StringBuilderExtensions
{
    public static StringBuilder Append(this StringBuilder builder, params ReadOnlySpan<string?> texts)
    {
        foreach (string? text in texts)
            builder.Append(text);
        return builder;
    }

    /// <summary>Appends the texts and "\n", regardless of the system's line ending.</summary>
    public static StringBuilder AppendLine(this StringBuilder builder, params ReadOnlySpan<string?> texts) =>
        builder.Append(texts).Append('\n');

    /// <summary>The first index of the text at or after the start index, or -1.</summary>
    public static int IndexOf(this StringBuilder builder, string? toFind, int startIndex = 0, bool ignoreCase = false)
    {
        if (string.IsNullOrEmpty(toFind))
            return -1;
        for (int i = startIndex; i <= builder.Length - toFind.Length; i++)
        {
            int matched = 0;
            while (matched < toFind.Length && Same(builder[i + matched], toFind[matched], ignoreCase))
                matched++;
            if (matched == toFind.Length)
                return i;
        }
        return -1;
    }

    private static bool Same(char a, char b, bool ignoreCase) =>
        a == b || (ignoreCase && char.ToLowerInvariant(a) == char.ToLowerInvariant(b));
}
