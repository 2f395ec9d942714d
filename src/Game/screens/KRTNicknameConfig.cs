using KRT.Localization;

namespace KRT.Common;

/// <summary>Asks the player for a name.</summary>
public static class KRTNicknameConfig
{
    public static void Show(Action<string>? onChosen, Action? onFailed, string? currentName, LocKey.KRT description, Action? onCancelled) { }
}
