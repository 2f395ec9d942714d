/*
 * Checks the arithmetic of Transform: the order of its angles, the way from angles to a rotation
 * and back, and the world position of a child under a turned and scaled parent. No frames are run,
 * so resetting the engine before each test is enough. Results are compared by distance, as
 * rotations bring small rounding errors.
 */
namespace Wendrel.Tests;

public class TransformTests
{
    public TransformTests() => Engine.Reset();

    [Fact]
    public void Angles_turn_about_z_then_x_then_y()
    {
        var thing = new SceneObject("thing");
        thing.Transform.Angles = new Vector3(30, 90, 0);
        // Turning (0, 1, 0) by 30 about x gives (0, 0.866, 0.5), and 90 about y then carries z
        // over to x: (0.5, 0.866, 0). With y first, the result would stay (0, 0.866, 0.5).
        Vector3 up = thing.Transform.ToWorld(Vector3.UnitY);
        Assert.True(Vector3.Distance(up, new Vector3(0.5f, 0.866f, 0)) < 0.001f, up.ToString());
    }

    /// <summary>
    /// Angles come back as 300 and not as -60.
    /// </summary>
    [Theory]
    [InlineData(30, 200, 300)]
    [InlineData(300, 10, 45)]
    [InlineData(0, 0, 90)]
    public void Angles_survive_the_way_through_a_rotation(float x, float y, float z)
    {
        Vector3 back = Transform.ToAngles(Transform.FromAngles(new Vector3(x, y, z)));
        Assert.True(Vector3.Distance(back, new Vector3(x, y, z)) < 0.01f, back.ToString());
    }

    [Fact]
    public void A_moved_child_keeps_its_place_in_the_world()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new Vector3(100, 50, 0);
        parent.Transform.Angles = new Vector3(0, 0, 90);
        parent.Transform.LocalScale = new Vector3(2);
        var child = new SceneObject("child");
        child.Transform.Position = new Vector3(7, 8, 9);
        child.SetParent(parent, keepWorld: true);
        Assert.True(Vector3.Distance(child.Transform.Position, new Vector3(7, 8, 9)) < 0.001f);
        // The parent's scale of 2 applies to the child's offset and not to the parent's own
        // movement, so one unit moves the child by one.
        parent.Transform.Position += Vector3.UnitX;
        Assert.True(Vector3.Distance(child.Transform.Position, new Vector3(8, 8, 9)) < 0.001f);
    }
}
