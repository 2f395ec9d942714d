using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>
/// The shape of a puzzle: how it is cut into pieces, indexed row by row from the upper left. It is authored as a text diagram of the seams:
/// one line for the seams within a row, one for those below that row, and so on. Each character points in the direction of its knob.
/// </summary>
[JsonConverter(typeof(FromSeams))]
public sealed class KRTPuzzleShape
{
    /// <exception cref="FormatException">The number or the lengths of the lines are inconsistent.</exception>
    public KRTPuzzleShape(IReadOnlyList<string> seams)
    {
        string[] lines = [.. seams.Select(static line => line.Replace(" ", "", StringComparison.Ordinal))];
        numPuzzlePieceRows = (lines.Length + 1) / 2;
        numPuzzlePieceCols = lines.Length == 0 ? 0 : lines[0].Length + 1;
        if (lines.Length % 2 == 0 || lines.Where((line, i) => line.Length != numPuzzlePieceCols - 1 + i % 2).Any())
            throw new FormatException("The seams of a puzzle do not fit together.");
        pieceArray = new int[numPieces];
        for (int i = 0; i < numPieces; i++)
        {
            int row = i / numPuzzlePieceCols, column = i % numPuzzlePieceCols;
            pieceArray[i] = KRTPuzzleOutline.IndexOf(
                Side(row * 2 - 1, column, '^'), Side(row * 2, column, '>'), Side(row * 2 + 1, column, 'v'), Side(row * 2, column - 1, '<'));
        }

        KRTPuzzleOutline.Side Side(int line, int place, char outwards) =>
            line < 0 || line >= lines.Length || place < 0 || place >= lines[line].Length ? KRTPuzzleOutline.Side.Flat
            : lines[line][place] == outwards ? KRTPuzzleOutline.Side.Knob : KRTPuzzleOutline.Side.Hole;
    }

    public int numPuzzlePieceRows { get; }

    public int numPuzzlePieceCols { get; }

    /// <summary>The outline index of each piece (see <see cref="KRTPuzzleOutline"/>).</summary>
    public int[] pieceArray { get; }

    public int numPieces => numPuzzlePieceRows * numPuzzlePieceCols;

    public bool IsEdgePiece(int piece)
    {
        int row = piece / numPuzzlePieceCols, column = piece % numPuzzlePieceCols;
        return row == 0 || column == 0 || row == numPuzzlePieceRows - 1 || column == numPuzzlePieceCols - 1;
    }

    private sealed class FromSeams : JsonConverter<KRTPuzzleShape>
    {
        public override KRTPuzzleShape Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(JsonSerializer.Deserialize<string[]>(ref reader, options) ?? []);

        public override void Write(Utf8JsonWriter writer, KRTPuzzleShape value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }
}
