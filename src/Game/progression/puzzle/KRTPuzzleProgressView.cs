using KRT.Assets;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Draws a puzzle in front of all views: its background, border, pieces and name. The meshes are built on demand and destroyed after each
/// use; other views get rendered textures. All lengths are in canvas units from the window's center.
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

    /// <summary>The parent of everything that moves with the puzzle.</summary>
    public RectTransform puzzleContainer = null!;

    public Label awardText = null!;
    public Label puzzleNameText = null!;

    public Color groundColor = new(0, 0, 0, 0.5f);
    public Color frameColor = Color.White;

    // The fraction of the window that a puzzle may fill.
    public float puzzleHeightRelativeToScreenHeightPortrait = 0.85f;
    public float puzzleHeightRelativeToScreenHeightLandscape = 0.85f;
    public float puzzleWidthRelativeToScreenWidthMax = 0.8f;

    // Fractions of the puzzle's height.
    public float puzzleBorderSize = 0.01f;
    public float puzzleNameTextHeightRatio = 0.1f;
    public float puzzleNameTextFontSizeRatioPhone = 0.06f;
    public float puzzleNameTextFontSizeRatioTablet = 0.05f;
    public float awardTextYOffsetRatio = 0.3f;

    // Fractions of the window's shorter side.
    public float awardTextFontSizeRatioPhone = 0.07f;
    public float awardTextFontSizeRatioTablet = 0.05f;

    /// <summary>A cell's side as a fraction of a piece's side, including the room for its knobs.</summary>
    public float pieceOverlapRatio = 2 / 3f;

    /// <summary>The puzzle width at which particles have their authored size.</summary>
    public float particlesScaleToPuzzleWidthFactor = 350;

    public int puzzleRows => puzzleProgress.puzzleShape.numPuzzlePieceRows;

    public int puzzleCols => puzzleProgress.puzzleShape.numPuzzlePieceCols;

    private float puzzlePieceSize => puzzleHeight / puzzleRows / pieceOverlapRatio;

    /// <summary>Null for a piece that is not earned, or has been rendered into the puzzle's texture.</summary>
    public KRTPuzzlePiece? GetPuzzlePieceObjectFromPieceIndex(int index) => currPieces.GetValueOrDefault(index);

    /// <summary>Loads a background's texture. The caller must unload it.</summary>
    public static KRTAsset<Texture>? GetCustomizationImageAsset(int id) => FindBackground(id)?.LoadDefaultAsset<Texture>();

    /// <summary>Rebuilds the meshes for a puzzle's progress.</summary>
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
        UpdateAwardText(
            forPuzzleComplete: awardAnimStage == AwardAnimStage.OUTRO_COMPLETE,
            hasSecondPiece: puzzleUpdateResult?.bonusPieceAdded == true);
        puzzleNameText.Text = progress.puzzleDescriptor.puzzleDescription.Get();
        float fontSizeRatio = KRTUtil.IsDeviceTablet() ? puzzleNameTextFontSizeRatioTablet : puzzleNameTextFontSizeRatioPhone;
        puzzleNameText.Size = puzzleHeight * fontSizeRatio;
        Vector2 nameSize = new(puzzleWidth, puzzleHeight * puzzleNameTextHeightRatio);
        puzzleNameText.Rect.SetSize(nameSize);
        puzzleNameText.Rect.AnchoredPosition = new Vector2(puzzleCenterX, puzzleCenterY - puzzleHeight / 2 + nameSize.Y / 2);
    }

    /// <summary>Destroys the puzzle's scene objects and resets its materials.</summary>
    /// <param name="argIsResizeOnly">The puzzle is rebuilt at once, so the texture, the labels and the award stage are kept.</param>
    public void PerformCleanup(bool argIsResizeOnly)
    {
        StopParticleSystem(pieceAwardParticleSystem);
        StopParticleSystem(pieceAwardLandingParticleSystem);
        StopParticleSystem(puzzleCompleteParticleSystem);
        StopParticleSystem(puzzleCompleteLoopParticleSystem);
        // These may have been reparented to a piece, which is destroyed below, or to the sliding container.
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

    /// <summary>Renders the current puzzle to a texture. The caller must dispose of it.</summary>
    public RenderTarget CreateTextureOfCurrView(int height)
    {
        float scale = height / puzzleHeight;
        var picture = new RenderTarget((int)MathF.Round(puzzleWidth / puzzleHeight * height), height);
        picture.Clear(Color.Clear);
        Matrix4x4 toTexture = Matrix4x4.CreateTranslation(-puzzleCenterX, -puzzleCenterY, 0) * Matrix4x4.CreateScale(scale, scale, 1);
        Draw(puzzleContainer.Object, toTexture);
        return picture;

        void Draw(SceneObject at, Matrix4x4 place)
        {
            foreach (SceneObject child in at.Children)
            {
                if (!child.Active)
                    continue;
                Matrix4x4 own =
                    Matrix4x4.CreateScale(child.Transform.LocalScale) * Matrix4x4.CreateTranslation(child.Transform.LocalPosition) * place;
                if (child.Get<MeshRenderer>() is { Mesh: { } mesh, Material: { } material })
                    picture.Draw(mesh, own, material);
                Draw(child, own);
            }
        }
    }

    /// <summary>
    /// Renders the puzzle that unlocks a background, with its current progress, to a texture. The caller must dispose of it.
    /// </summary>
    /// <param name="completeBevelFadeOut">The opacity of the bevels on a completed puzzle.</param>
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

    /// <summary>Sets the award text to the pieces earned, or to the background earned.</summary>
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
        KRTGameLogic.instance.playCustomizationOptions?.GetBackgroundForId(id);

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

    /// <summary>The UV rect of the part of the image that the puzzle shows.</summary>
    private Rect CroppedPart => KRTUtil.CreateRectWithSizeAndCenter(
        new Vector2(puzzleWidth / puzzleHeight, 1) * puzzleProgress.puzzleDescriptor.cropSize,
        puzzleProgress.puzzleDescriptor.cropCenterPosition);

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
            (new Vector2(part.X + partCell * (column + 0.5f), part.Top - partCell * (row + 0.5f)), partCell),
            puzzlePieceMaterial, rimMaterial);
        piece.Transform.LocalPosition = new Vector3(
            puzzleCenterX - puzzleWidth / 2 + cell * (column + 0.5f), puzzleCenterY + puzzleHeight / 2 - cell * (row + 0.5f), 0);
        return piece;
    }
}
