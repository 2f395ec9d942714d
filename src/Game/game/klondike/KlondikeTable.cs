using KRT.Common;

namespace Wendrel;

/// <summary>The scene objects of the card table.</summary>
public static class KlondikeTable
{
    /// <summary>Makes the table with its game logic. The game manager loads, starts and steps it.</summary>
    public static GameLogic Create(SceneObject? parent)
    {
        WendrelPlayfield playfield = new SceneObject("Playfield", parent).Add<WendrelPlayfield>();
        playfield.deck = new SceneObject("Deck", playfield.Object).Add<KRTDeck>();
        return new SceneObject("GameLogic", parent).Add<GameLogic>(logic =>
        {
            logic.playfield = playfield;
            logic.holdUndoBehavior = new KRTHoldUndoBehavior();
            logic.playCustomizationOptions = CreateCatalogue();
        });
    }

    private static KRTCustomizationOptions CreateCatalogue() => new()
    {
        runtimeCardFaces = { new() { UniqueId = 9, name = "Standard", resourceName = "{0}{1}" } },
        runtimeCardBacks = { new() { UniqueId = 0, name = "Lattice", resourceName = "back_0" } },
        runtimeBackgrounds = { new() { UniqueId = 0, name = "Felt", resourceName = "felt" } },
        cardShadows = { new() { UniqueId = 0, name = "Soft", resourceName = "shadow_0" } },
        cardSpotBackgrounds = { new() { UniqueId = 0, name = "Light" } },
    };
}
