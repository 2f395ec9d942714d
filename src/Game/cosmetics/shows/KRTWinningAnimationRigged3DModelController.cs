using KRT.Animations;

namespace KRT.Common;

/// <summary>
/// Draws and animates a rigged model, using the current card atlas. In place of UV coordinates the rig has a code, u * 20 + v * 400: four
/// times the face id, plus 0 to 3 for the upper left, upper right, lower left and lower right vertex. Face 0 is the card back, 1 to 4 are
/// chosen by the rig, and 10 to 61 are the deck from the ace of spades to the king of hearts.
/// </summary>
public sealed class KRTWinningAnimationRigged3DModelController : Component
{
    private const int CARD_BACK_FACE_ID = 0, FIRST_NORMAL_FACE_ID = 10, LAST_NORMAL_FACE_ID = 61,
        CODES_PER_ROW = 20, MAX_CODE = 1024, VERTICES_PER_QUAD = 4;
    private const string CLIP = "clip";

    private KRTWinningAnimationRig rig = null!;
    private Transform[] joints = [];
    private (KRTCard.Rank Rank, KRTCard.Suit Suit)[] cardFaceArray = [];
    private (Vector2 Corner, int Face)[] processedUVInfo = [];
    private KRTPositionTweener? outroMoveTweener;
    private KRTTweenerBase? clipTweener, introTweener;
    private KRTWinningAnimationStage? stage;

    /// <summary>The transform that is rotated, scaled up in the intro and slid away in the outro.</summary>
    public Transform parentTransform { get; private set; } = null!;

    /// <summary>The model's root, which the clip animates.</summary>
    public Transform rigged3DModelTransform { get; private set; } = null!;

    public Camera animationCamera => stage!.camera;

    public MeshRenderer meshRenderer { get; private set; } = null!;

    /// <summary>In tenths of the screen's shorter side.</summary>
    public float outroSlideDistance { get; set; } = 8;

    public float introTime { get; set; } = 0.5f;

    public float outroTime { get; set; } = 0.5f;

    /// <summary>Whether faces 10 to 61 show random cards.</summary>
    public bool randomizeNormalCards { get; set; } = true;

    public void InitializeCardModel(KRTWinningAnimationRig rig, Rect screenRect)
    {
        this.rig = rig;
        stage = new KRTWinningAnimationStage(Object.Parent!, screenRect);
        parentTransform = new SceneObject("Parent", Object).Transform;
        rigged3DModelTransform = new SceneObject("Model", parentTransform.Object).Transform;
        joints = rig.CreateJoints(rigged3DModelTransform.Object);
        Span<ushort> quad = [0, 1, 2, 0, 2, 3];
        var triangles = new ushort[rig.Vertices.Count / VERTICES_PER_QUAD * quad.Length];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = (ushort)(i / quad.Length * VERTICES_PER_QUAD + quad[i % quad.Length]);
        // Vertices are computed in world space, so the mesh is not a child of the model.
        meshRenderer = new SceneObject("Skin", Object.Parent) { Layer = KRTWinningAnimationStage.LAYER }.Add<MeshRenderer>(renderer =>
            (renderer.Mesh, renderer.Material) =
                (new Mesh { Positions = new Vector3[rig.Vertices.Count], Triangles = triangles }, new Material()));
        meshRenderer.Mesh!.Uvs = new Vector2[rig.Vertices.Count];
        meshRenderer.Mesh.Colors = new Color[rig.Vertices.Count];
        processedUVInfo = [.. rig.Codes.Select(Decode)];
        cardFaceArray = new (KRTCard.Rank, KRTCard.Suit)[processedUVInfo.Max(static corner => corner.Face) + 1];
        for (int i = 1; i < cardFaceArray.Length; i++)
            cardFaceArray[i] = ChooseCard(i);
        if (KRTGameManagerBase.instance.cardLoader is { } loader)
            loader.onCardAtlasChanged.Subscribe(ApplyAtlasToMesh);
        ApplyAtlasToMesh();
    }

    public void RotateAroundY(float degrees) => parentTransform.LocalAngles += Vector3.UnitY * degrees;

    /// <summary>Positions and scales the model to fit the playfield as it would otherwise fit the whole screen.</summary>
    public void PositionAndScaleToFitRects(Rect screenRect, Rect playfieldRect)
    {
        Transform.Position = new Vector3(playfieldRect.Center, 0);
        Transform.LocalScale *= screenRect.Width < screenRect.Height
            ? playfieldRect.Width / screenRect.Width
            : playfieldRect.Height / screenRect.Height;
    }

    /// <summary>Plays the intro, loops the clip until the time is up, then plays the outro.</summary>
    public void PlayAnimation(Clip clip, float duration, Action? onFinished)
    {
        ClipPlayer player = rigged3DModelTransform.Object.Add<ClipPlayer>(player => player.Add(CLIP, clip));
        clipTweener = KRTEngineAnimationTweener.GetPooledTween(player, clip, argPlayStyle: KRTTweenerBase.PlayStyle.Loop);
        clipTweener?.Start();
        introTweener = new KRTScaleTweener(
            new Vector3(1, 0, 1), Vector3.One, parentTransform, argTweenInWorldSpace: false,
            introTime, 0, KRTTweenerBase.TweenEasing.QuadOut);
        introTweener.Start();
        PlayOutro(duration - outroTime, onFinished);
    }

    /// <summary>Schedules the outro. Does nothing if the outro has already begun.</summary>
    public void PlayOutro(float delay, Action? onFinished)
    {
        if (outroMoveTweener is { tweenFactor: > 0 })
            return;
        outroMoveTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        outroMoveTweener = new KRTPositionTweener(
            Vector3.Zero, Vector3.UnitX * outroSlideDistance, parentTransform, argTweenInWorldSpace: false,
            outroTime, delay, KRTTweenerBase.TweenEasing.QuadIn,
            () => onFinished?.Invoke());
        outroMoveTweener.Start();
    }

    public float GetOutroTime() => outroTime;

    // Clips and tweens have moved the joints by now.
    protected override void OnLateFrame()
    {
        Mesh mesh = meshRenderer.Mesh!;
        Span<Vector3> positions = mesh.Positions;
        Span<Color> colors = mesh.Colors;
        for (int i = 0; i < positions.Length; i++)
            positions[i] = joints[rig.Vertices[i].Joint].ToWorld(rig.Vertices[i].Place);
        for (int i = 0; i < positions.Length; i += VERTICES_PER_QUAD)
        {
            Vector3 normal = Vector3.Cross(positions[i + 2] - positions[i], positions[i + 1] - positions[i + 3]);
            float light = stage!.GetBrightness(positions[i], normal);
            colors.Slice(i, VERTICES_PER_QUAD).Fill(new Color(light, light, light));
        }
        mesh.Changed();
    }

    protected override void OnDestroy()
    {
        clipTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        introTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        outroMoveTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        if (KRTGameManagerBase.instance.cardLoader is { } loader)
            loader.onCardAtlasChanged.Unsubscribe(ApplyAtlasToMesh);
        meshRenderer.Object.Destroy();
        stage?.Destroy();
    }

    private static (Vector2 Corner, int Face) Decode(Vector2 place)
    {
        int column = (int)MathF.Round(place.X * CODES_PER_ROW), row = (int)MathF.Round(place.Y * CODES_PER_ROW);
        int code = Math.Min(MAX_CODE, Math.Abs(column + CODES_PER_ROW * row));
        return (new Vector2(code % 2, code % VERTICES_PER_QUAD < 2 ? 1 : 0), code / VERTICES_PER_QUAD);
    }

    private (KRTCard.Rank, KRTCard.Suit) ChooseCard(int face)
    {
        if (face is >= FIRST_NORMAL_FACE_ID and <= LAST_NORMAL_FACE_ID && !randomizeNormalCards)
            return ((KRTCard.Rank)((face - FIRST_NORMAL_FACE_ID) % 13 + 1), (KRTCard.Suit)((face - FIRST_NORMAL_FACE_ID) / 13 + 1));
        (KRTCard.Rank rank, KRTCard.Suit suit) = face <= rig.CustomCards.Length ? rig.CustomCards[face - 1] : default;
        if (rank == KRTCard.Rank.None)
            rank = (KRTCard.Rank)Engine.Random.Next(1, 14);
        if (suit == KRTCard.Suit.None)
            suit = (KRTCard.Suit)Engine.Random.Next(1, 5);
        return (rank, suit);
    }

    private void ApplyAtlasToMesh()
    {
        if (meshRenderer.Mesh is not { } mesh)
            return;
        KRTGameManagerBase game = KRTGameManagerBase.instance;
        game.GetCardBackAtlasImageData(out Texture? atlas, out Rect back);
        meshRenderer.Material!.Texture = atlas;
        Span<Vector2> uvs = mesh.Uvs;
        for (int i = 0; i < uvs.Length; i++)
        {
            (Vector2 corner, int face) = processedUVInfo[i];
            Rect uvRect = back;
            if (face != CARD_BACK_FACE_ID)
                game.GetCardFrontAtlasImageData(cardFaceArray[face].Suit, cardFaceArray[face].Rank, out _, out uvRect);
            uvs[i] = uvRect.Min + corner * uvRect.Size;
        }
        mesh.Changed();
    }
}
