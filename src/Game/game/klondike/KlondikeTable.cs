using KRT.Common;

namespace Wendrel;

/// <summary>The scene objects of the card table.</summary>
public static class KlondikeTable
{
    private const float BACKGROUND_Z = 300;

    /// <summary>Makes the table with its game logic. The game manager loads, starts and steps it.</summary>
    public static GameLogic Create(SceneObject? parent)
    {
        WendrelPlayfield playfield = new SceneObject("Playfield", parent).Add<WendrelPlayfield>();
        playfield.deck = new SceneObject("Deck", playfield.Object).Add<KRTDeck>();
        // Tools and tests run the rules without anything to see.
        if (Engine.IsRunning)
        {
            playfield.background = new SceneObject("Background", playfield.Object).Add<KRTBackground>();
            playfield.background.Transform.LocalPosition = new Vector3(0, 0, BACKGROUND_Z);
        }
        return new SceneObject("GameLogic", parent).Add<GameLogic>(logic =>
        {
            logic.playfield = playfield;
            logic.holdUndoBehavior = new KRTHoldUndoBehavior();
            logic.playCustomizationOptions = CreateCatalogue();
        });
    }

    private static KRTCustomizationOptions CreateCatalogue() => new()
    {
        runtimeCardFaces = { new() { UniqueId = 9, name = "Standard", assetBundleName = "cards/faces/standard", resourceName = "{0}{1}" } },
        runtimeCardBacks = { new() { UniqueId = 0, name = "Lattice", assetBundleName = "cards/backs", resourceName = "lattice" } },
        runtimeBackgrounds = { new() { UniqueId = 0, name = "Felt", assetBundleName = "cards/tables", resourceName = "felt" } },
        cardShadows = { new() { UniqueId = 0, name = "Soft", assetBundleName = "cards", resourceName = "shadow" } },
        cardSpotBackgrounds =
        {
            new()
            {
                UniqueId = 1, name = "Light", assetBundleName = "cards/spots",
                backgroundAssetNames = ["tableau", "foundation", "stock", "stock-spent"],
            },
        },
    };
}
