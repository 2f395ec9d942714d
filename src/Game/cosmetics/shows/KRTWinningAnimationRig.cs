using System.Globalization;

namespace KRT.Common;

/// <summary>
/// A rig: a model made of cards and joints, parsed from a text file in "content/shows" with one entry per line. "joint NAME PARENT x y z"
/// is positioned relative to its parent; "." is the root. "card FACE BACK UPPER LOWER x y z width height" is positioned relative to the
/// joint UPPER, which moves its upper edge; LOWER moves its lower edge. "custom NUMBER CARD" sets the card, such as "13h", for one of faces
/// 1 to 4; other faces are random. Lengths are in tenths of the screen's shorter side, with Z pointing away from the viewer.
/// </summary>
public sealed class KRTWinningAnimationRig
{
    private const int CODES_PER_ROW = 20, VERTICES_PER_QUAD = 4, CUSTOM_CARDS = 4;

    private readonly List<(string Name, int Parent, Vector3 Place)> joints = [(".", -1, Vector3.Zero)];
    private readonly List<(int Joint, Vector3 Place)> vertices = [];
    private readonly List<Vector2> codes = [];

    private KRTWinningAnimationRig() { }

    /// <summary>The cards for faces 1 to 4. A rank or suit of None is chosen at random.</summary>
    public (KRTCard.Rank Rank, KRTCard.Suit Suit)[] CustomCards { get; } = new (KRTCard.Rank, KRTCard.Suit)[CUSTOM_CARDS];

    /// <summary>For each vertex of the mesh, its joint and its position relative to that joint.</summary>
    public IReadOnlyList<(int Joint, Vector3 Place)> Vertices => vertices;

    /// <summary>
    /// For each vertex, a face code in place of a UV coordinate. See <see cref="KRTWinningAnimationRigged3DModelController"/>.
    /// </summary>
    public IReadOnlyList<Vector2> Codes => codes;

    /// <exception cref="FormatException">The text is not a valid rig.</exception>
    public static KRTWinningAnimationRig Parse(string text)
    {
        var rig = new KRTWinningAnimationRig();
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            switch (words)
            {
                case ["#", ..]:
                    break;
                case ["joint", var name, var parent, .. { Length: 3 } place]:
                    rig.joints.Add((name, rig.FindJoint(parent), Vector(place)));
                    break;
                case ["card", var face, var back, var upper, var lower, .. { Length: 5 } numbers]:
                    rig.AddCard(
                        Integer(face), Integer(back), rig.FindJoint(upper), rig.FindJoint(lower),
                        Vector(numbers), Number(numbers[3]), Number(numbers[4]));
                    break;
                case ["custom", var number, var card]:
                    rig.CustomCards[Integer(number) - 1] =
                        ((KRTCard.Rank)Integer(card[..^1]), (KRTCard.Suit)("sdch".IndexOf(card[^1]) + 1));
                    break;
                default:
                    throw new FormatException($"'{line}' says nothing about a figure.");
            }
        }
        return rig;

        static int Integer(string word) => int.Parse(word, CultureInfo.InvariantCulture);
        static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
        static Vector3 Vector(string[] words) => new(Number(words[0]), Number(words[1]), Number(words[2]));
    }

    /// <summary>Creates the joint transforms that clips animate, ordered by the joint indices that the vertices use.</summary>
    public Transform[] CreateJoints(SceneObject root)
    {
        var made = new Transform[joints.Count];
        made[0] = root.Transform;
        for (int i = 1; i < made.Length; i++)
        {
            made[i] = new SceneObject(joints[i].Name, made[joints[i].Parent].Object).Transform;
            made[i].LocalPosition = joints[i].Place;
        }
        return made;
    }

    private int FindJoint(string name) =>
        joints.FindIndex(joint => joint.Name == name) is >= 0 and var index
            ? index
            : throw new FormatException($"There is no joint '{name}' yet.");

    // The vertex order is lower left, upper left, upper right, lower right; then the same for the back.
    private void AddCard(int face, int back, int upper, int lower, Vector3 center, float width, float height)
    {
        Vector3 across = GetRestPosition(upper) - GetRestPosition(lower);
        Vector3 right = Vector3.UnitX * width / 2, up = Vector3.UnitY * height / 2;
        foreach ((int shown, float side) in ((int, float)[])[(face, 1), (back, -1)])
        {
            Add(lower, center + across - right * side - up, shown, 2);
            Add(upper, center - right * side + up, shown, 0);
            Add(upper, center + right * side + up, shown, 1);
            Add(lower, center + across + right * side - up, shown, 3);
        }

        void Add(int joint, Vector3 place, int shown, int corner)
        {
            vertices.Add((joint, place));
            var (row, column) = Math.DivRem(shown * VERTICES_PER_QUAD + corner, CODES_PER_ROW);
            codes.Add(new Vector2(column, row) / CODES_PER_ROW);
        }
    }

    private Vector3 GetRestPosition(int joint)
    {
        Vector3 place = default;
        for (; joint > 0; joint = joints[joint].Parent)
            place += joints[joint].Place;
        return place;
    }
}
