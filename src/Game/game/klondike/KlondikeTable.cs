using KRT.Common;

namespace Wendrel;

/// <summary>The scene objects of the card table.</summary>
public static class KlondikeTable
{
    /// <summary>The preference with the background shown last: the next start needs it before the save is read.</summary>
    public const string START_BACKGROUND_KEY = "StartBackground";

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
            logic.hooks = new GameFeatureHooks(logic);
            if (Engine.IsRunning)
                logic.hintGlowMaterial = new Material(Content.Load<Texture>("cards/effects/hint")) { Color = s_hintColor };
            logic.holdUndoBehavior = new KRTHoldUndoBehavior();
            logic.playCustomizationOptions = WendrelCustomizationOptions.Load();
            logic.winningAnimationsList = ReadShows();
        });
    }

    /// <summary>Uses the time of the splashes: every start has to paint the cloth, and the first one all cards.</summary>
    public static void Prepare()
    {
        WendrelCustomizationOptions designs = WendrelCustomizationOptions.Load();
        int shownLast = Preferences.Get(START_BACKGROUND_KEY, GameLogic.DEFAULT_BACKGROUND_ID);
        if (designs.GetBackgroundForIdOrDefault(shownLast) is { } background)
            KRTBackground.PaintAhead(background, Window.Width, Window.Height);
        if (designs.GetCardFaceForIdOrDefault(GameLogic.DEFAULT_CARD_FACE_ID) is { } face && designs.GetCardBackForIdOrDefault(0) is { } back)
            KRTCardAtlasLoaderLogic.Prepare(face, back, designs.cardShadows[0]);
        ReadShows();
    }

    private static KRTWinningAnimationsList ReadShows() => KRTWinningAnimationsList.Parse(Content.Load<string>("shows/shows")!);
}
