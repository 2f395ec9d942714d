using System.Diagnostics;

namespace Felt;

/// <summary>
/// The sprite atlas holds the rasters of the UI's drawings on a few large textures (pages). Paint workers paint the rasters. A frame waits
/// briefly for a drawing's first raster; for further sizes, as after a resize, the nearest raster is shown scaled meanwhile.
/// </summary>
internal sealed class SpriteAtlas
{
    // Pages are small: the frame that needs a new one waits while its memory is cleared, and one raster in use keeps the whole page.
    private const int PageSize = 1024;
    private const int Gap = 1;

    // A size requested in this many consecutive drawn frames is stable; other sizes belong to an animation.
    private const int SteadyFrames = 2;

    private const double UnusedSeconds = 10, SweepSeconds = 2;

    private static readonly Static<SpriteAtlas> s_shared = new(static () => new SpriteAtlas());

    // Indexed by key, so that an unloaded drawing is not kept alive here, and finds its rasters when it is loaded again.
    private readonly Dictionary<UInt128, List<Raster>> _rasters = [];
    private readonly Dictionary<(Drawing Drawing, int Width, int Height), SizeRequest> _requests = [];
    private readonly List<(Drawing, int, int)> _done = [];
    private readonly List<Page> _pages = [];
    private readonly List<Painting> _paintings = [];
    private Page? _spare;
    private long _drawnFrame = 1;
    private double _drawnFrameTime, _nextSweep;

    private sealed record Raster(int Width, int Height, Page Page, Patch Patch)
    {
        /// <summary>The time of the last frame that drew it.</summary>
        public double Used { get; set; }

        /// <summary>While false, its area of the page is transparent.</summary>
        public bool IsPainted { get; set; }
    }

    private readonly record struct Painting(Raster Raster, int X, int Y, bool IsFirst, Task<Bitmap> Work);

    private readonly record struct SizeRequest(long Since, long Last);

    public static SpriteAtlas Shared => s_shared.Value!;

    /// <summary>Whether no size request or painting is pending.</summary>
    public bool IsComplete => _requests.Count == 0 && _paintings.Count == 0;

    public Patch Get(Drawing drawing, int width, int height)
    {
        if (!_rasters.TryGetValue(drawing.Key, out List<Raster>? rasters))
            _rasters[drawing.Key] = rasters = [];
        Raster? best = null;
        bool isComing = false;
        foreach (Raster raster in rasters)
        {
            isComing |= !raster.IsPainted;
            // Of equal rasters the later one wins: the earlier one is on a retired page.
            if (best is null || (raster.IsPainted && Difference(raster) <= Difference(best)))
                best = raster;
        }
        if (best is null)
            best = Paint(drawing, width, height, rasters);
        else if (!isComing && (best.Width != width || best.Height != height || best.Page.IsRetired))
            RequestSize((drawing, width, height));
        best.Used = _drawnFrameTime;
        // A draw into a render target is never repeated, so it has to wait for the raster.
        if (!best.IsPainted && !Painter.IsPainting)
            TakePaintings(Timeout.InfiniteTimeSpan);
        return best.Patch;

        int Difference(Raster raster) => Math.Abs(raster.Width - width) + Math.Abs(raster.Height - height);
    }

    /// <summary>Copies finished rasters into their pages, and waits at most this long for the first raster of a drawing.</summary>
    public void TakePaintings(TimeSpan timeout)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = _paintings.Count - 1; i >= 0; i--)
        {
            Painting painting = _paintings[i];
            TimeSpan left = timeout - Stopwatch.GetElapsedTime(start);
            if (timeout == Timeout.InfiniteTimeSpan)
                Task.WaitAny(painting.Work);
            else if (painting.IsFirst && left > TimeSpan.Zero)
                Task.WaitAny([painting.Work], left);
            if (!painting.Work.IsCompleted)
                continue;
            _paintings.RemoveAt(i);
            painting.Raster.IsPainted = true;
            if (painting.Work.Exception is { } failure)
            {
                // Its area stays transparent, and the rest of the frame is drawn.
                Log.Exception(failure.GetBaseException(), this);
                continue;
            }
            using Bitmap bitmap = painting.Work.Result;
            painting.Raster.Page.Texture.Update(bitmap, painting.X, painting.Y);
        }
        if (_paintings.Count > 0)
            Painter.Invalidate();
    }

    /// <summary>Runs in every frame, drawn or not, so that memory is also freed while idle.</summary>
    public void FreeUnused()
    {
        if (Time.Seconds < _nextSweep)
            return;
        _nextSweep = Time.Seconds + SweepSeconds;
        Sweep(needsRoom: false);
    }

    /// <summary>Runs before each drawn frame, and starts painting the sizes that have become stable.</summary>
    public void Work()
    {
        _drawnFrame++;
        _drawnFrameTime = Time.Seconds;
        if (_requests.Count == 0)
            return;
        foreach (var ((drawing, width, height), request) in _requests)
        {
            if (request.Last < _drawnFrame - 1)
            {
                _done.Add((drawing, width, height));
                continue;
            }
            if (request.Last - request.Since + 1 < SteadyFrames)
                continue;
            // Two drawings with the same bytes may have requested the same raster.
            List<Raster> rasters = _rasters[drawing.Key];
            if (!HasSize(rasters, width, height))
                Paint(drawing, width, height, rasters);
            _done.Add((drawing, width, height));
        }
        foreach (var done in _done)
            _requests.Remove(done);
        _done.Clear();
        TakePaintings(TimeSpan.Zero);
        // Requests only age in drawn frames.
        Painter.Invalidate();
    }

    private static bool HasSize(List<Raster> rasters, int width, int height) =>
        rasters.Exists(raster => raster.Width == width && raster.Height == height && !raster.Page.IsRetired);

    private void RequestSize((Drawing, int, int) raster)
    {
        long since = _requests.TryGetValue(raster, out SizeRequest request) ? request.Since : _drawnFrame;
        _requests[raster] = new SizeRequest(since, _drawnFrame);
        Painter.Invalidate();
    }

    private Raster Paint(Drawing drawing, int width, int height, List<Raster> rasters)
    {
        int most = Engine.Host.Renderer.MaxTextureSize;
        int columns = Math.Min(width, most), rows = Math.Min(height, most);
        Task<Bitmap> work = PaintWorkers.Start(() => drawing.Paint(columns, rows));
        Page page = Allocate(columns, rows, out int x, out int y);
        var uv = new Rect(x / (float)page.Size.X, y / (float)page.Size.Y, columns / (float)page.Size.X, rows / (float)page.Size.Y);
        var raster = new Raster(width, height, page, new Patch(page.Texture, uv)) { Used = _drawnFrameTime };
        _paintings.Add(new Painting(raster, x, y, IsFirst: rasters.Count == 0, work));
        rasters.Add(raster);
        return raster;
    }

    private Page Allocate(int width, int height, out int x, out int y)
    {
        if (width + 2 * Gap > PageSize || height + 2 * Gap > PageSize)
        {
            var own = new Page(width, height, rim: 0);
            _pages.Add(own);
            own.Place(width, height, out x, out y);
            return own;
        }
        foreach (Page page in _pages)
        {
            if (!page.IsRetired && page.Place(width + Gap, height + Gap, out x, out y))
                return page;
        }
        Sweep(needsRoom: true);
        Page fresh = _spare ?? new Page(PageSize, PageSize, rim: Gap);
        _spare = null;
        IdleWork.Add(MakeSpare);
        _pages.Add(fresh);
        fresh.Place(width + Gap, height + Gap, out x, out y);
        return fresh;
    }

    private void MakeSpare() => _spare = new Page(PageSize, PageSize, rim: Gap);

    /// <summary>
    /// Frees pages with no raster in use. When space is needed, mostly unused pages are retired too: their rasters are repainted on another
    /// page when requested, and then they are freed.
    /// </summary>
    private void Sweep(bool needsRoom)
    {
        // Rasters of the last drawn frame are in use, however long ago that was.
        double since = Math.Min(_drawnFrameTime, Time.Seconds - UnusedSeconds);
        foreach (Page page in _pages)
        {
            float used = 0, placed = 0;
            foreach (List<Raster> rasters in _rasters.Values)
            {
                foreach (Raster raster in rasters)
                {
                    if (raster.Page != page)
                        continue;
                    placed += raster.Width * raster.Height;
                    if (raster.Used >= since)
                        used += raster.Width * raster.Height;
                }
            }
            if (used == 0)
                page.Texture.Dispose();
            page.IsRetired |= needsRoom && used < placed / 2;
        }
        if (_pages.RemoveAll(static p => !p.Texture.IsAlive) == 0)
            return;
        foreach (List<Raster> rasters in _rasters.Values)
            rasters.RemoveAll(static f => !f.Page.Texture.IsAlive);
    }

    /// <summary>An atlas page: a texture filled in rows of about equal height.</summary>
    /// <param name="rim">A transparent margin at the left and lower edge, where a rotated raster would otherwise be jagged.</param>
    private sealed class Page(int width, int height, int rim)
    {
        private readonly List<(int Y, int Height, int Used)> _rows = [];
        private readonly int _left = rim;
        private int _top = rim;

        public Texture Texture { get; } = new(width, height);

        public (int X, int Y) Size => (width, height);

        public bool IsRetired { get; set; }

        public bool Place(int w, int h, out int x, out int y)
        {
            for (int i = 0; i < _rows.Count; i++)
            {
                var row = _rows[i];
                if (row.Height < h || row.Height > h * 5 / 4 + 2 || row.Used + w > width)
                    continue;
                (x, y) = (row.Used, row.Y);
                _rows[i] = row with { Used = row.Used + w };
                return true;
            }
            (x, y) = (_left, _top);
            if (_top + h > height || _left + w > width)
                return false;
            _rows.Add((_top, h, _left + w));
            _top += h;
            return true;
        }
    }
}
