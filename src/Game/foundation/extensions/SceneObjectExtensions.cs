/*
 * Finds or adds components and clears children.
 */
namespace KRT.Extensions;

public static class SceneObjectExtensions
{
    public static T AddOrGetComponentIfExists<T>(this SceneObject sceneObject) where T : Component, new() =>
        sceneObject.Get<T>() ?? sceneObject.Add<T>();

    public static void DestroyAllChildren(this SceneObject sceneObject)
    {
        // Counting down keeps the remaining indexes valid even if destroying shortens the list.
        for (int i = sceneObject.Children.Count - 1; i >= 0; i--)
            sceneObject.Children[i].Destroy();
    }
}
