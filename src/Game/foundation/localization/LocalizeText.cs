using System.Globalization;

namespace KRT.Localization;

/// <summary>
/// Sets a label to the localized text of a key whenever it is enabled. Code can override the key, or fill the label itself: a text that
/// this component has not written stays.
/// </summary>
public class LocalizeText : Component
{
    public enum StringModification
    {
        None = 0,
        ToUpper = 1,
        ToLower = 2,
    }

    private const string SIZE_TAG = "<size=";
    private const char TAG_TERMINATOR = '>';

    private LocString? _override;
    private object?[] overrideParams = [];
    private string[]? origSizeTags;
    private string writtenText = "";

    /// <summary>
    /// Whether code sets the label. This component then shows only a key passed to <see cref="SetOverrideId(LocString, object?[])"/>.
    /// </summary>
    public bool isSetInCode;

    public bool alwaysUseEnglish;
    public StringModification stringMod;
    public LocString? key;

    /// <summary>The label to fill; by default the one on the same object.</summary>
    public Label? targetText;

    /// <summary>Registers this component for every text key in a screen file.</summary>
    public static void UseInScreens() => Screens.UseTexts<LocalizeText>(
        static (text, name) => text.key = LocString.Parse(name), static name => LocString.TryParse(name, out _));

    public bool HasValidKey => (_override ?? key) is { IsValid: true };

    public void SetOverrideId(LocKey.KRT key, params object?[] args) => SetOverrideId(new LocString(key), args);

    public void SetOverrideId(LocKey.Game key, params object?[] args) => SetOverrideId(new LocString(key), args);

    public void SetOverrideId(LocString key, params object?[] args)
    {
        _override = key;
        overrideParams = args;
        ApplyLocalizationChange();
    }

    public void RevertOverride()
    {
        _override = null;
        overrideParams = [];
        ApplyLocalizationChange();
    }

    /// <summary>Refreshes the label's text.</summary>
    public void ApplyLocalizationChange()
    {
        targetText = targetText.Live() ?? Object.Get<Label>();
        if (targetText is null)
        {
            Log.Warning($"{Object} has no text component to show its text");
            return;
        }
        if ((_override ?? key) is not { IsValid: true } shown)
            return;
        string text = alwaysUseEnglish ? shown.GetEnglish() : shown.Get();
        if (_override is not null)
        {
            CultureInfo culture = (alwaysUseEnglish ? null : KRTLocalization.currentCulture) ?? CultureInfo.CurrentCulture;
            text = string.Format(culture, text, overrideParams);
        }
        SetTextWithModifiers(text);
    }

    public void HandleLocalizationWillChange()
    {
        if (this.Live() is not null && !isSetInCode && HasValidKey && targetText.Live() is not null)
            Write("");
    }

    public void HandleLocalizationChanged()
    {
        if (this.Live() is not null)
            ApplyLocalizationChange();
    }

    protected override void OnEnable()
    {
        bool isTextFromCode = (targetText.Live() ?? Object.Get<Label>()) is { } label && label.Text != writtenText;
        if (!isTextFromCode && (isSetInCode ? _override is { IsValid: true } : HasValidKey))
            ApplyLocalizationChange();
    }

    private void SetTextWithModifiers(string text)
    {
        if (text.Contains(SIZE_TAG, StringComparison.Ordinal))
            text = ParseAndApplySizeTags(text);
        Write(stringMod switch
        {
            StringModification.ToUpper => text.ToUpper(CultureInfo.CurrentCulture),
            StringModification.ToLower => text.ToLower(CultureInfo.CurrentCulture),
            _ => text,
        });
    }

    private void Write(string text)
    {
        writtenText = text;
        targetText!.Text = text;
    }

    // The screen file's sizes replace those in the translation, whose tags only mark the positions.
    private string ParseAndApplySizeTags(string text)
    {
        origSizeTags ??= ParseOriginalSizeTags();
        return ReplaceSizeTagsWithOriginal(text, origSizeTags);
    }

    private string[] ParseOriginalSizeTags() => [.. SizeTags(targetText!.Text).Select(tag => targetText.Text[tag])];

    internal static string ReplaceSizeTagsWithOriginal(string text, string[] originals)
    {
        List<Range> tags = SizeTags(text);
        for (int i = Math.Min(tags.Count, originals.Length) - 1; i >= 0; i--)
            text = string.Concat(text.AsSpan(0, tags[i].Start.Value), originals[i], text.AsSpan(tags[i].End.Value));
        return text;
    }

    // Each range runs from "<size=" up to, but not including, the closing bracket.
    private static List<Range> SizeTags(string text)
    {
        var tags = new List<Range>();
        int end = 0;
        while (text.IndexOf(SIZE_TAG, end, StringComparison.OrdinalIgnoreCase) is var start and >= 0
            && text.IndexOf(TAG_TERMINATOR, start) is var close and >= 0)
        {
            tags.Add(start..close);
            end = close;
        }
        return tags;
    }
}
