using System.Diagnostics;

namespace Felt;

/// <summary>
/// The painted forms of the interface's drawings, on a few large textures. Forms are painted aside, each on a thread. A picture waits
/// a moment for the first form of a drawing; for further sizes, as after a resize, the nearest form is shown scaled meanwhile.
/// </summary>
internal sealed class SpriteAtlas
{
    // The frame that needs a new page waits while its memory is cleared, and one form in use keeps it all.
    private const int PageSize = 1024;
    private const int Gap = 1;

    // A size that is asked for this many pictures in a row is here to stay; others belong to something that moves.
    private const int Steady = 2;

    private const double ForgottenSeconds = 10, SweepSeconds = 2;

    private static readonly Static<SpriteAtlas> s_shared = new(static () => new SpriteAtlas());

    // By key: a drawing that was unloaded is not kept alive here, and finds its forms when it is loaded again.
    private readonly Dictionary<UInt128, List<Form>> _forms = [];
    private readonly Dictionary<(Drawing Drawing, int Width, int Height), Wish> _wishes = [];
    private readonly List<(Drawing, int, int)> _done = [];
    private readonly List<Page> _pages = [];
    private readonly List<Painting> _paintings = [];
    private Page? _spare;
    private long _picture = 1;
    private double _pictureTime, _nextSweep;

    private sealed record Form(int Width, int Height, Page Page, Patch Patch)
    {
        /// <summary>The time of the last picture that showed it.</summary>
        public double Used { get; set; }

        /// <summary>Until then its place in the page is clear.</summary>
        public bool IsPainted { get; set; }
    }

    private readonly record struct Painting(Form Form, int X, int Y, bool IsFirst, Task<Bitmap> Work);

    private readonly record struct Wish(long Since, long Last);

    public static SpriteAtlas Shared => s_shared.Value!;

    /// <summary>Whether every form asked for last was there.</summary>
    public bool IsComplete => _wishes.Count == 0 && _paintings.Count == 0;

    public Patch Get(Drawing drawing, int width, int height)
    {
        if (!_forms.TryGetValue(drawing.Key, out List<Form>? forms))
            _forms[drawing.Key] = forms = [];
        Form? best = null;
        bool isComing = false;
        foreach (Form form in forms)
        {
            isComing |= !form.IsPainted;
            // Of equal forms the later one counts: the earlier lies on a page that is given up.
            if (best is null || (form.IsPainted && Difference(form) <= Difference(best)))
                best = form;
        }
        if (best is null)
            best = Paint(drawing, width, height, forms);
        else if (!isComing && (best.Width != width || best.Height != height || best.Page.IsRetired))
            Wait((drawing, width, height));
        best.Used = _pictureTime;
        // What is drawn into a target is drawn only once.
        if (!best.IsPainted && !Painter.IsPainting)
            TakePaintings(Timeout.InfiniteTimeSpan);
        return best.Patch;

        int Difference(Form form) => Math.Abs(form.Width - width) + Math.Abs(form.Height - height);
    }

    /// <summary>Copies the forms that are painted into their pages, and waits at most this long for first forms.</summary>
    public void TakePaintings(TimeSpan patience)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = _paintings.Count - 1; i >= 0; i--)
        {
            Painting painting = _paintings[i];
            TimeSpan left = patience - Stopwatch.GetElapsedTime(start);
            if (patience == Timeout.InfiniteTimeSpan)
                Task.WaitAny(painting.Work);
            else if (painting.IsFirst && left > TimeSpan.Zero)
                Task.WaitAny([painting.Work], left);
            if (!painting.Work.IsCompleted)
                continue;
            _paintings.RemoveAt(i);
            painting.Form.IsPainted = true;
            if (painting.Work.Exception is { } failure)
            {
                // Its place stays clear, and the rest of the picture is drawn.
                Log.Exception(failure.GetBaseException(), this);
                continue;
            }
            using Bitmap bitmap = painting.Work.Result;
            painting.Form.Page.Texture.Update(bitmap, painting.X, painting.Y);
        }
        if (_paintings.Count > 0)
            Painter.Touch();
    }

    /// <summary>Runs in every frame, drawn or not: memory is given back at rest too.</summary>
    public void FreeForgotten()
    {
        if (Time.Seconds < _nextSweep)
            return;
        _nextSweep = Time.Seconds + SweepSeconds;
        Sweep(needsRoom: false);
    }

    /// <summary>Runs before each picture: has the sizes painted that are here to stay.</summary>
    public void Work()
    {
        _picture++;
        _pictureTime = Time.Seconds;
        if (_wishes.Count == 0)
            return;
        foreach (var ((drawing, width, height), wish) in _wishes)
        {
            if (wish.Last < _picture - 1)
            {
                _done.Add((drawing, width, height));
                continue;
            }
            if (wish.Last - wish.Since + 1 < Steady)
                continue;
            // Two drawings of the same bytes may have waited for one form.
            List<Form> forms = _forms[drawing.Key];
            if (!HasSize(forms, width, height))
                Paint(drawing, width, height, forms);
            _done.Add((drawing, width, height));
        }
        foreach (var done in _done)
            _wishes.Remove(done);
        _done.Clear();
        TakePaintings(TimeSpan.Zero);
        // Wishes only age with pictures.
        Painter.Touch();
    }

    private static bool HasSize(List<Form> forms, int width, int height) =>
        forms.Exists(form => form.Width == width && form.Height == height && !form.Page.IsRetired);

    private void Wait((Drawing, int, int) form)
    {
        long since = _wishes.TryGetValue(form, out Wish wish) ? wish.Since : _picture;
        _wishes[form] = new Wish(since, _picture);
        Painter.Touch();
    }

    private Form Paint(Drawing drawing, int width, int height, List<Form> forms)
    {
        int most = Engine.Surroundings.Renderer.MaxTextureSize;
        int columns = Math.Min(width, most), rows = Math.Min(height, most);
        Task<Bitmap> work = Aside.Start(() => drawing.Paint(columns, rows));
        Page page = Room(columns, rows, out int x, out int y);
        var uv = new Rect(x / (float)page.Size.X, y / (float)page.Size.Y, columns / (float)page.Size.X, rows / (float)page.Size.Y);
        var form = new Form(width, height, page, new Patch(page.Texture, uv)) { Used = _pictureTime };
        _paintings.Add(new Painting(form, x, y, IsFirst: forms.Count == 0, work));
        forms.Add(form);
        return form;
    }

    private Page Room(int width, int height, out int x, out int y)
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
        Lull.Add(MakeSpare);
        _pages.Add(fresh);
        fresh.Place(width + Gap, height + Gap, out x, out y);
        return fresh;
    }

    private void MakeSpare() => _spare = new Page(PageSize, PageSize, rim: Gap);

    /// <summary>
    /// Frees pages that show nothing any more. When room is needed, pages with little left in use are given up too: what is asked
    /// for moves to another page, then they go.
    /// </summary>
    private void Sweep(bool needsRoom)
    {
        // What the last picture shows is in use, however long it has stood.
        double since = Math.Min(_pictureTime, Time.Seconds - ForgottenSeconds);
        foreach (Page page in _pages)
        {
            float used = 0, placed = 0;
            foreach (List<Form> forms in _forms.Values)
            {
                foreach (Form form in forms)
                {
                    if (form.Page != page)
                        continue;
                    placed += form.Width * form.Height;
                    if (form.Used >= since)
                        used += form.Width * form.Height;
                }
            }
            if (used == 0)
                page.Texture.Dispose();
            page.IsRetired |= needsRoom && used < placed / 2;
        }
        if (_pages.RemoveAll(static p => !p.Texture.IsAlive) == 0)
            return;
        foreach (List<Form> forms in _forms.Values)
            forms.RemoveAll(static f => !f.Page.Texture.IsAlive);
    }

    /// <summary>A texture filled in rows of about equal height.</summary>
    /// <param name="rim">Stays clear at the left and lower edge, where a turned form would otherwise be jagged.</param>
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
