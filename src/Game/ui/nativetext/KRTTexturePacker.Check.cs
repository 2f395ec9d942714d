namespace KRT.UI;

// Checks that this machine can render into a texture and read it back.
public partial class KRTTexturePacker
{
    public readonly record struct TexturePackerFunctionalityCheckResults(bool isFunctionalityAvailable, int numTries, float secondsPassed);

    /// <summary>
    /// Renders a red pixel into a texture and reads it back, retrying once per frame until it is red. Run it as a coroutine; it may finish
    /// at once.
    /// </summary>
    public static IEnumerator<Wait> PerformTexturePackerFunctionalityCheck(
        int frames, Action<TexturePackerFunctionalityCheckResults> completed)
    {
        double start = Time.Seconds;
        bool works = false;
        int tries = 0;
        using var red = new Bitmap(1, 1);
        red.Clear(new Color(1, 0, 0));
        using var texture = new Texture(red);
        using var target = new RenderTarget(1, 1);
        while (true)
        {
            tries++;
            target.Clear(Color.Clear);
            target.Draw(texture, new Rect(-0.5f, -0.5f, 1, 1));
            using (Bitmap read = target.Read())
                works = read[0, 0] == new Color(1, 0, 0);
            if (works || tries >= frames)
                break;
            yield return Wait.NextFrame;
        }
        completed(new TexturePackerFunctionalityCheckResults(works, tries, (float)(Time.Seconds - start)));
    }
}
