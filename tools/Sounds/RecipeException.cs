namespace Wendrel.Tools.Sounds;

/// <summary>A fault in a recipe, in the form in which builds report file and line.</summary>
internal sealed class RecipeException(string file, int line, string fault) : Exception($"{file}({line},1): error SOUND: {fault}");
