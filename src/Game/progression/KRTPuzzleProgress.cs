namespace KRT.Common;

/// <summary>How far a picture has come together.</summary>
public abstract class KRTPuzzleProgress
{
    public abstract int numPieces { get; }

    public abstract int GetNumPiecesCompleted();
}
