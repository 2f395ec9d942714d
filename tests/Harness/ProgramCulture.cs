using System.Globalization;
using System.Runtime.CompilerServices;

namespace Wendrel.Tests;

/// <summary>The culture that the program gives itself, for every test and every thread, whatever language the system speaks.</summary>
internal static class ProgramCulture
{
    [ModuleInitializer]
    internal static void Use() =>
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
}
