namespace Wendrel.Tools.Sounds;

/// <summary>A fault in a recipe, formatted as a build error with file and line.</summary>
internal sealed class RecipeException(string file, int line, string fault) : Exception($"{file}({line},1): error SOUND: {fault}");
