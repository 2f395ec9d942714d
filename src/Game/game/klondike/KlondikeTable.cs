using KRT.Common;

namespace Wendrel;

/// <summary>The scene objects of the card table.</summary>
public static class KlondikeTable
{
    // White would be lost on the cards around it.
    private static readonly Color s_hintColor = Color.Parse("#FFC34A");

    /// <summary>Makes the table with its game logic. The game manager loads, starts and steps it.</summary>
    public static GameLogic Create(SceneObject? parent)
    {
        WendrelPlayfield playfield = new SceneObject("Playfield", parent).Add<WendrelPlayfield>();
        playfield.deck = new SceneObject("Deck", playfield.Object).Add<KRTDeck>();
        // Tools and tests run the rules without anything to see.
        if (Engine.IsRunning)
        {
            playfield.background = new SceneObject("Background", playfield.Object).Add<KRTBackground>();
            playfield.background.Transform.LocalPosition = new Vector3(0, 0, WendrelPlayfieldPositionerBase.BACKGROUND_Z);
            playfield.CreateSuitEffects();
        }
        return new SceneObject("GameLogic", parent).Add<GameLogic>(logic =>
        {
            logic.playfield = playfield;
            if (Engine.IsRunning)
                logic.hintGlowMaterial = new Material(Content.Load<Texture>("cards/effects/hint")) { Color = s_hintColor };
            logic.holdUndoBehavior = new KRTHoldUndoBehavior();
            logic.playCustomizationOptions = WendrelCustomizationOptions.Load();
            logic.winningAnimationsList = KRTWinningAnimationsList.Parse(Content.Load<string>("cards/shows")!);
        });
    }

    /// <summary>Uses the time of the splashes: the first start has to paint all cards.</summary>
    public static void PrepareCards()
    {
        WendrelCustomizationOptions designs = WendrelCustomizationOptions.Load();
        if (designs.GetCardFaceForIdOrDefault(GameLogic.DEFAULT_CARD_FACE_ID) is { } face && designs.GetCardBackForIdOrDefault(0) is { } back)
            KRTCardAtlasLoaderLogic.Prepare(face, back, designs.cardShadows[0]);
    }
}
