using KRT.Common;

namespace Wendrel;

/// <summary>Creates the scene objects of the Klondike table.</summary>
public static class KlondikeTable
{
    /// <summary>The preference key of the background shown last: the next start needs it before the save is loaded.</summary>
    public const string START_BACKGROUND_KEY = "StartBackground";

    // A white glow would not stand out against the cards around it.
    private static readonly Color s_hintColor = Color.Parse("#FFC34A");

    /// <summary>Creates the playfield and its game logic. The game manager loads, starts and updates them.</summary>
    public static GameLogic Create(
        SceneObject? parent, WendrelUserSettings settings, TablePresenter presenter, Func<GameLogic, FeatureHooks> createHooks)
    {
        WendrelPlayfield playfield = new SceneObject("Playfield", parent).Add<WendrelPlayfield>();
        playfield.presenter = presenter;
        playfield.settings = settings;
        playfield.deck = new SceneObject("Deck", playfield.Object).Add<KRTDeck>();
        if (presenter.hasWindow)
        {
            playfield.background = new SceneObject("Background", playfield.Object).Add<KRTBackground>();
            playfield.background.Transform.LocalPosition = new Vector3(0, 0, WendrelPlayfieldPositionerBase.BACKGROUND_Z);
            playfield.CreateSuitEffects();
        }
        return new SceneObject("GameLogic", parent).Add<GameLogic>(logic =>
        {
            logic.playfield = playfield;
            logic.settings = settings;
            logic.presenter = presenter;
            logic.hooks = createHooks(logic);
            if (presenter.hasWindow)
                logic.hintGlowMaterial = new Material(Content.Load<Texture>("cards/effects/hint")) { Color = s_hintColor };
            logic.holdUndoBehavior = new KRTHoldUndoBehavior();
            logic.playCustomizationOptions = WendrelCustomizationOptions.Load();
            logic.winningAnimationsList = ReadWinningAnimations();
        });
    }

    /// <summary>Warms up during the splash screens: every start has to paint the background, and the first start also all cards.</summary>
    public static void Prepare()
    {
        WendrelCustomizationOptions designs = WendrelCustomizationOptions.Load();
        int shownLast = Preferences.Get(START_BACKGROUND_KEY, GameLogic.DEFAULT_BACKGROUND_ID);
        if (designs.GetBackgroundForIdOrDefault(shownLast) is { } background)
            KRTBackground.PaintAhead(background, Window.Width, Window.Height);
        if (designs.GetCardFaceForIdOrDefault(GameLogic.DEFAULT_CARD_FACE_ID) is { } face &&
            designs.GetCardBackForIdOrDefault(0) is { } back)
            KRTCardAtlasLoaderLogic.Prepare(face, back, designs.cardShadows[0]);
        ReadWinningAnimations();
    }

    private static KRTWinningAnimationsList ReadWinningAnimations() => KRTWinningAnimationsList.Parse(Content.Load<string>("shows/shows")!);
}
