namespace Felt;

/// <summary>
/// The warm-up: background threads prepare the first frame while the main thread opens the window; both take about as long. Its exceptions
/// are ignored: what failed fails again when it is needed, and is reported then.
/// </summary>
internal static class WarmUp
{
    /// <param name="ofGame">
    /// The game's own warm-up. It has exclusive use of the content and the preferences, but no window and no renderer.
    /// </param>
    public static Task Begin(Action ofGame)
    {
        Task drawing = Task.Run(static () =>
        {
            using Bitmap picture = new Drawing("""
                <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9" width="9" height="9">
                  <defs>
                    <clipPath id="c"><circle cx="5" cy="5" r="4"/></clipPath>
                    <linearGradient id="g"><stop stop-color="#F00"/></linearGradient>
                  </defs>
                  <g clip-path="url(#c)"><path d="M0 0C1 2 3 4 5 6Z" fill="url(#g)"/></g>
                </svg>
                """u8).Paint(9);
        });
        return Task.WhenAll(drawing, Task.Run(ofGame));
    }
}
