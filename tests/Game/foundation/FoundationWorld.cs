/*
 * Provides the surroundings that engine tests run in: files in memory, a clock that stands still
 * and a platform that does next to nothing. The constructor goes through Restart, which clears the
 * static state and starts the engine again. A test calls Restart itself to see what a new process
 * would load. Files, Clock and Errors belong to the world and outlive a restart.
 */
namespace Wendrel.Tests.Foundation;

/// <summary>The engine over files in memory, without window, picture or sound.</summary>
internal sealed class FoundationWorld : IDisposable
{
    public MemoryFiles Files { get; } = new();

    public List<string> Errors { get; } = [];

    public FixedClock Clock { get; } = new();

    public FoundationWorld() => Restart();

    /// <summary>What a new process would find: the files, and nothing else.</summary>
    public void Restart()
    {
        // Has to come before the start, or static state of the previous run would reach into the
        // new one.
        StaticSlots.Clear();
        // Window, renderer and sound are null, so code under test that uses one of them fails at
        // once.
        Felt.Engine.Start(new Surroundings
        {
            Window = null!, Renderer = null!, Sound = null!, Platform = new Desktop(), Clock = Clock, Files = Files,
        });
        // Added anew at each restart, while the list is not emptied: errors of earlier runs stay
        // in it.
        Log.Written.Add(entry =>
        {
            if (entry.Level == LogLevel.Error)
                Errors.Add(entry.Text);
        });
    }

    public void Dispose() => StaticSlots.Clear();

    internal sealed class FixedClock : IClock
    {
        /// <summary>
        /// Time moves only when a test sets it.
        /// </summary>
        public double Seconds { get; set; }

        /// <summary>
        /// A local time, so UtcNow depends on the time zone of the machine.
        /// </summary>
        public DateTime Now { get; set; } = new(2026, 3, 2, 10, 0, 0, DateTimeKind.Local);

        public DateTime UtcNow => Now.ToUniversalTime();
    }

    internal sealed class Desktop : IPlatform
    {
        public string Language { get; set; } = "en";
        public string Region { get; set; } = "GB";
        public string SystemName => "System 1";
        public string Processor => "Processor";
        public int Memory => 8192;
        public Uri? Opened { get; private set; }

        /// <summary>
        /// Keeps the link for the test to look at and reports success; no browser is involved.
        /// </summary>
        public bool OpenLink(Uri link)
        {
            Opened = link;
            return true;
        }

        public void CopyText(string text) { }

        public string? PasteText() => null;

        public void PickPicture(Action<string?> picked) { }

        public void RequestAttention() { }
    }

    internal sealed class MemoryFiles : IFiles
    {
        /// <summary>
        /// Ordinal order makes paths case-sensitive and gives List the same sequence on each
        /// machine.
        /// </summary>
        private readonly SortedDictionary<string, (byte[] Bytes, DateTime Written)> _files = new(StringComparer.Ordinal);
        /// <summary>
        /// Separate from FixedClock. Each write moves it on by a second, so no two writes share a
        /// time and the later one is the newer, even while the test's clock stands still.
        /// </summary>
        private DateTime _clock = new(2026, 1, 1);

        /// <summary>Decides which writes fail, as a full disk or a forbidden file does.</summary>
        public Func<string, bool> Refuse { get; set; } = static _ => false;

        public string Root => "/data";

        public bool Exists(string path) => _files.ContainsKey(path);

        public byte[] Read(string path) => _files[path].Bytes;

        public void Write(string path, ReadOnlySpan<byte> content)
        {
            // Checked before anything is changed, so a refused write leaves the old content and
            // its time as they were.
            if (Refuse(path))
                throw new IOException("No space left on device");
            _clock = _clock.AddSeconds(1);
            // The span belongs to the caller and may be reused, hence the copy.
            _files[path] = (content.ToArray(), _clock);
        }

        public void Delete(string path) => _files.Remove(path);

        /// <summary>
        /// Only files directly in the folder are listed: for "/data", a file "/data/a/b" is left
        /// out.
        /// </summary>
        public IReadOnlyList<string> List(string folder) =>
            [.. _files.Keys.Where(path => (Path.GetDirectoryName(path) ?? "") == folder)];

        public DateTime Written(string path) => _files[path].Written;
    }
}
