namespace Felt;

/// <summary>
/// Has other processors get the first picture ready, while this one opens the window: both take about as long. How a warm-up ends is of
/// no interest: what failed fails again when it is needed, and is reported then.
/// </summary>
internal static class WarmUp
{
    /// <param name="ofGame">Has the content and the preferences to itself, but no window and no renderer.</param>
    public static Task Begin(Action ofGame)
    {
        Task drawing = Task.Run(static () =>
        {
            using Bitmap picture = new Drawing("""
                <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9" width="9" height="9">
                  <defs><clipPath id="c"><circle cx="5" cy="5" r="4"/></clipPath><linearGradient id="g"><stop stop-color="#F00"/></linearGradient></defs>
                  <g clip-path="url(#c)"><path d="M0 0C1 2 3 4 5 6Z" fill="url(#g)"/></g>
                </svg>
                """u8).Paint(9);
        });
        Task text = Task.Run(static () =>
        {
            // A program of its own, because typefaces must not be shared between threads.
            Engine.Reset();
            new Shaping().Get(default, "Ag");
        });
        return Task.WhenAll(drawing, text, Task.Run(ofGame));
    }
}
