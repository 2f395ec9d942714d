namespace Wendrel.Benchmarks;

/// <summary>Measures the size of the self-contained folder, which ./bench publishes beside the benchmarks.</summary>
internal static class Folder
{
    public static void Measure(Report report)
    {
        var folder = new DirectoryInfo(Path.Combine(AppContext.BaseDirectory, "..", "folder"));
        WrongSceneException.Require(File.Exists(Path.Combine(folder.FullName, "libcoreclr.so")), $"a self-contained game in {folder}");
        FileInfo[] files = folder.GetFiles("*", SearchOption.AllDirectories);
        double size = files.Sum(static f => f.Length) / (1024.0 * 1024);
        report.Add("the folder to give away", size, limit: 100, "MiB", $"{files.Length} files");
    }
}
