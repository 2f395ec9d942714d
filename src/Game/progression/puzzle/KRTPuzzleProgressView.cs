using KRT.Assets;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Draws a puzzle in front of everything: ground, frame, its pieces and its name. It is built when it is wanted and taken down after each
/// use; screens get pictures of it. All lengths are canvas units from the window's middle.
/// </summary>
public partial class KRTPuzzleProgressView : Component
{
    private readonly Dictionary<int, KRTPuzzlePiece> currPieces = [];
    private readonly Material puzzlePieceMaterial = new(), rimMaterial = new(), puzzleBackgroundMaterial = new(),
        puzzleBorderMaterial = new(), renderedIncompletePuzzleMaterial = new(), renderedCompletePuzzleMaterial = new(),
        lightenMaterial = new();
    private KRTPuzzleProgress puzzleProgress = null!;
    private KRTAsset<Texture>? currPuzzleImage;
    private RenderTarget? renderedIncompletePuzzleTexture;
    private SceneObject? backgroundObject, completeBackgroundObject, borderSceneObject;
    private Rect cameraRect;
    private float puzzleWidth, puzzleHeight, puzzleCenterX, puzzleCenterY;

    /// <summary>Holds everything that belongs to the puzzle and moves with it.</summary>
    public RectTransform puzzleContainer = null!;

    public Label awardText = null!;
    public Label puzzleNameText = null!;

    public Color groundColor = new(0, 0, 0, 0.5f);
    public Color frameColor = Color.White;

    // How much of the window a puzzle may fill.
    public float puzzleHeightRelativeToScreenHeightPortrait = 0.85f;
    public float puzzleHeightRelativeToScreenHeightLandscape = 0.85f;
    public float puzzleWidthRelativeToScreenWidthMax = 0.8f;

    // Parts of the puzzle's height.
    public float puzzleBorderSize = 0.01f;
    public float puzzleNameTextHeightRatio = 0.1f;
    public float puzzleNameTextFontSizeRatioPhone = 0.06f;
    public float puzzleNameTextFontSizeRatioTablet = 0.05f;
    public float awardTextYOffsetRatio = 0.3f;

    // Parts of the window's smaller side.
    public float awardTextFontSizeRatioPhone = 0.07f;
    public float awardTextFontSizeRatioTablet = 0.05f;

    /// <summary>The side of a cell, as a part of the side of a piece with room for its knobs.</summary>
    public float pieceOverlapRatio = 2 / 3f;

    /// <summary>The width of a puzzle at which particles have their authored size.</summary>
    public float particlesScaleToPuzzleWidthFactor = 350;

    public int puzzleRows => puzzleProgress.puzzleShape.numPuzzlePieceRows;

    public int puzzleCols => puzzleProgress.puzzleShape.numPuzzlePieceCols;

    private float puzzlePieceSize => puzzleHeight / puzzleRows / pieceOverlapRatio;

    /// <summary>Null for a piece that is missing, or has become part of the flat picture.</summary>
    public KRTPuzzlePiece? GetPuzzlePieceObjectFromPieceIndex(int index) => currPieces.GetValueOrDefault(index);

    /// <summary>The texture of a background; the caller unloads it.</summary>
    public static KRTAsset<Texture>? GetCustomizationImageAsset(int id) => FindBackground(id)?.LoadDefaultAsset<Texture>();

    /// <summary>Draws a puzzle anew.</summary>
    public void UpdateWithPuzzleProgress(KRTPuzzleProgress progress, bool argIsResizeOnly)
    {
        puzzleProgress = progress;
        PerformCleanup(argIsResizeOnly);
        if (!argIsResizeOnly)
        {
            currPuzzleImage = GetCustomizationImageAsset(progress.puzzleDescriptor.imageCustomizationId);
            puzzlePieceMaterial.Texture = currPuzzleImage?.asset;
        }
        FitToWindow();
        backgroundObject = AddBackground("Puzzle_Background", puzzleBackgroundMaterial, KRTUtil.DEFAULT_UV_RECT);
        float cell = puzzleHeight / puzzleRows;
        for (int piece = 0; piece < progress.puzzleShape.numPieces; piece++)
        {
            if (progress.HasPiece(piece))
                currPieces[piece] = AddPuzzlePiece(piece, cell);
        }
        borderSceneObject = AddPuzzleBorder(puzzleHeight * puzzleBorderSize);
        UpdateAwardText(forPuzzleComplete: awardAnimStage == AwardAnimStage.OUTRO_COMPLETE, hasSecondPiece: puzzleUpdateResult?.bonusPieceAdded == true);
        puzzleNameText.Text = progress.puzzleDescriptor.puzzleDescription.Get();
        puzzleNameText.Size = puzzleHeight * (KRTUtil.IsDeviceTablet() ? puzzleNameTextFontSizeRatioTablet : puzzleNameTextFontSizeRatioPhone);
        Vector2 nameSize = new(puzzleWidth, puzzleHeight * puzzleNameTextHeightRatio);
        puzzleNameText.Rect.SetSize(nameSize);
        puzzleNameText.Rect.AnchoredPosition = new Vector2(puzzleCenterX, puzzleCenterY - puzzleHeight / 2 + nameSize.Y / 2);
    }

    /// <summary>Takes the drawing down.</summary>
    /// <param name="argIsResizeOnly">It is drawn anew at once: picture, captions and the state of the award stay.</param>
    public void PerformCleanup(bool argIsResizeOnly)
    {
        StopParticleSystem(pieceAwardParticleSystem);
        StopParticleSystem(pieceAwardLandingParticleSystem);
        StopParticleSystem(puzzleCompleteParticleSystem);
        StopParticleSystem(puzzleCompleteLoopParticleSystem);
        // They were lent to a piece, which is destroyed below, and to the sliding container.
        foreach (SceneObject lent in (ReadOnlySpan<SceneObject>)[pieceAwardParticleSystem.Object, awardText.Object, puzzleNameText.Object])
            lent.SetParent(Object, keepWorld: false);
        foreach (KRTPuzzlePiece piece in currPieces.Values)
            piece.Object.Destroy();
        currPieces.Clear();
        foreach (SceneObject? part in (ReadOnlySpan<SceneObject?>)[
            newPieceObject?.Object, newBonusPieceObject?.Object, backgroundObject, completeBackgroundObject, borderSceneObject])
            part?.Destroy();
        newPieceObject = newBonusPieceObject = null;
        backgroundObject = completeBackgroundObject = borderSceneObject = null;
        puzzleContainer.Object.Active = true;
        puzzleContainer.LocalPosition = default;
        puzzlePieceMaterial.Color = renderedIncompletePuzzleMaterial.Color = renderedCompletePuzzleMaterial.Color = Color.White;
        puzzleBackgroundMaterial.Color = groundColor;
        puzzleBorderMaterial.Color = frameColor;
        lightenMaterial.Color = INVISIBLE;
        if (argIsResizeOnly)
            return;
        rimMaterial.Color = Color.White;
        awardText.Object.Active = puzzleNameText.Object.Active = false;
        awardText.Color = puzzleNameText.Color = Color.White;
        currPuzzleImage?.Unload();
        currPuzzleImage = null;
        renderedIncompletePuzzleTexture?.Dispose();
        renderedIncompletePuzzleTexture = null;
        awardAnimStage = AwardAnimStage.NOT_RUNNING;
        _hasSlidOut = false;
        awardTweenersStarted.Clear();
        SetPuzzleCompleteLoopAudioActive(false);
    }

    /// <summary>A flat picture of what is drawn now; the caller frees it.</summary>
    public RenderTarget CreateTextureOfCurrView(int height)
    {
        float scale = height / puzzleHeight;
        var picture = new RenderTarget((int)MathF.Round(puzzleWidth / puzzleHeight * height), height);
        picture.Clear(Color.Clear);
        Draw(puzzleContainer.Object, Matrix4x4.CreateTranslation(-puzzleCenterX, -puzzleCenterY, 0) * Matrix4x4.CreateScale(scale, scale, 1));
        return picture;

        void Draw(SceneObject at, Matrix4x4 place)
        {
            foreach (SceneObject child in at.Children)
            {
                if (!child.Active)
                    continue;
                Matrix4x4 own = Matrix4x4.CreateScale(child.Transform.LocalScale) * Matrix4x4.CreateTranslation(child.Transform.LocalPosition) * place;
                if (child.Get<MeshRenderer>() is { Mesh: { } mesh, Material: { } material })
                    picture.Draw(mesh, own, material);
                Draw(child, own);
            }
        }
    }

    /// <summary>A picture of the puzzle behind a background, as far as it has come; the caller frees it.</summary>
    /// <param name="completeBevelFadeOut">How much of the seams a finished one shows.</param>
    public RenderTarget ConvertPuzzleToRenderTexture(KRTResourceDefinition definition, int height, float completeBevelFadeOut)
    {
        KRTPuzzleManager puzzles = KRTPuzzleManager.instance;
        if (definition.UniqueId == puzzles.GetCustomizationIDForInProgressPuzzle())
        {
            UpdateWithPuzzleProgress(puzzles.currPuzzleProgress!, argIsResizeOnly: false);
        }
        else
        {
            KRTPuzzleProgress finished = puzzles.CreatePuzzleProgress();
            finished.InitWithPuzzleDescriptor(
                puzzles.GetPuzzleDescriptorFromResourceId(definition.UniqueId), argSetAllPiecesCompleted: true);
            UpdateWithPuzzleProgress(finished, argIsResizeOnly: false);
            rimMaterial.Color = Color.White.WithAlpha(completeBevelFadeOut);
        }
        RenderTarget picture = CreateTextureOfCurrView(height);
        PerformCleanup(argIsResizeOnly: false);
        return picture;
    }

    /// <summary>Says what the win brought, or that the picture is finished.</summary>
    public void UpdateAwardText(bool forPuzzleComplete, bool hasSecondPiece)
    {
        awardText.Text = KRTLocalization.Get(
            forPuzzleComplete ? LocKey.KRT.PUZZLE_BACKGROUND_EARNED
            : hasSecondPiece ? LocKey.KRT.PUZZLE_PIECES_EARNED_MESSAGE
            : LocKey.KRT.PUZZLE_PIECE_EARNED_MESSAGE);
        awardText.Rect.SetSize(new Vector2(cameraRect.Width, cameraRect.Height * 0.25f));
        awardText.Size = MathF.Min(cameraRect.Width, cameraRect.Height) *
            (KRTUtil.IsDeviceTablet() ? awardTextFontSizeRatioTablet : awardTextFontSizeRatioPhone);
        awardText.Rect.AnchoredPosition = new Vector2(
            0, forPuzzleComplete ? (cameraRect.Top + puzzleHeight * 0.5f) * 0.5f : puzzleCenterY + awardTextYOffsetRatio * puzzleHeight);
    }

    protected override void OnCreate()
    {
        puzzleBackgroundMaterial.Color = groundColor;
        puzzleBorderMaterial.Color = frameColor;
        awardText.Object.Active = puzzleNameText.Object.Active = false;
    }

    private static KRTBackgroundDefinition? FindBackground(int id) =>
        KRTGameLogic.instance?.playCustomizationOptions?.GetBackgroundForId(id);

    private void FitToWindow()
    {
        Rect safe = KRTUtil.GetSafeAreaInUISpace();
        cameraRect = safe with { X = -safe.Width / 2, Y = -safe.Height / 2 };
        float ratio = puzzleRows / (float)puzzleCols;
        float part = KRTUIManager.isPortrait ? puzzleHeightRelativeToScreenHeightPortrait : puzzleHeightRelativeToScreenHeightLandscape;
        puzzleHeight = MathF.Min(cameraRect.Height * part, ratio * cameraRect.Width * puzzleWidthRelativeToScreenWidthMax);
        puzzleWidth = puzzleHeight / ratio;
        (puzzleCenterX, puzzleCenterY) = (cameraRect.Center.X, cameraRect.Center.Y);
    }

    public SceneObject AddBackground(string name, Material material, Rect uv)
    {
        var background = new SceneObject(name, puzzleContainer.Object);
        background.Transform.LocalPosition = new Vector3(puzzleCenterX, puzzleCenterY, 0);
        var mesh = new Mesh();
        KRTUtil.CreateSimpleQuadMesh(mesh, puzzleWidth, puzzleHeight, uv);
        background.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, material));
        return background;
    }

    /// <summary>The part of the picture that the puzzle shows.</summary>
    private Rect CroppedPart => KRTUtil.CreateRectWithSizeAndCenter(
        new Vector2(puzzleWidth / puzzleHeight, 1) * puzzleProgress.puzzleDescriptor.cropSize, puzzleProgress.puzzleDescriptor.cropCenterPosition);

    public SceneObject AddPuzzleBorder(float width)
    {
        var border = new SceneObject("Puzzle_Border", puzzleContainer.Object);
        border.Transform.LocalPosition = new Vector3(puzzleCenterX, puzzleCenterY, 0);
        float x = puzzleWidth / 2, y = puzzleHeight / 2;
        var mesh = new Mesh();
        mesh.Add(new Rect(-x - width, y, 2 * (x + width), width), default);
        mesh.Add(new Rect(-x - width, -y - width, 2 * (x + width), width), default);
        mesh.Add(new Rect(-x - width, -y, width, 2 * y), default);
        mesh.Add(new Rect(x, -y, width, 2 * y), default);
        border.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, puzzleBorderMaterial));
        return border;
    }

    public KRTPuzzlePiece AddPuzzlePiece(int index, float cell)
    {
        int row = index / puzzleCols, column = index % puzzleCols;
        Rect part = CroppedPart;
        float partCell = part.Height / puzzleRows;
        KRTPuzzlePiece piece = KRTPuzzlePiece.Create(
            string.Create(System.Globalization.CultureInfo.InvariantCulture, $"Piece_{row},{column}"), puzzleContainer.Object,
            puzzleProgress.puzzleShape.pieceArray[index], cell,
            (new Vector2(part.X + partCell * (column + 0.5f), part.Top - partCell * (row + 0.5f)), partCell), puzzlePieceMaterial, rimMaterial);
        piece.Transform.LocalPosition = new Vector3(
            puzzleCenterX - puzzleWidth / 2 + cell * (column + 0.5f), puzzleCenterY + puzzleHeight / 2 - cell * (row + 0.5f), 0);
        return piece;
    }
}
