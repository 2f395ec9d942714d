/*
 * Checks which anchor values an object takes from the orientation watcher it refers to, before the
 * watcher is active and after each change of the window's shape.
 */
using KRT.UI;

namespace Wendrel.Tests;

public class OrientationTests
{
    [Fact]
    public void Anchors_take_the_portrait_set_until_the_watcher_has_reported()
    {
        using EngineTest game = EngineTest.Start(static () => { }, "--screen 1600x1000@96");
        SceneObject canvas = Canvas.Create("UI", 0).Object;
        // While inactive, the watcher reports nothing. The first check therefore expects the
        // portrait value 0.25, although the window is 1600 by 1000.
        var watched = new SceneObject("watched", canvas) { Active = false };
        watched.Rect.AnchorMin = Vector2.Zero;
        watched.Rect.AnchorMax = Vector2.One;
        KRTOrientationChangeEvent watcher = watched.Add<KRTOrientationChangeEvent>();
        KRTOrientationAnchors anchors = new SceneObject("anchored", canvas).Add<KRTOrientationAnchors>(anchors =>
        {
            anchors.orientationReference = watcher;
            anchors.portraitXMaximum = 0.25f;
            anchors.landscapeXMaximum = 0.5f;
            anchors.useTabletLandscapeValues = true;
            anchors.tabletLandscapeXMaximum = 0.75f;
        });
        game.Step();
        Assert.Equal(0.25f, anchors.Rect.AnchorMax.X);
        watched.Active = true;
        // This landscape size must give the tablet value 0.75 and not the ordinary 0.5, because
        // the tablet values are switched on.
        game.Resize(1500, 1000);
        game.Step(2);
        Assert.Equal(0.75f, anchors.Rect.AnchorMax.X);
        game.Resize(900, 1400);
        game.Step(2);
        Assert.Equal(0.25f, anchors.Rect.AnchorMax.X);
    }
}
