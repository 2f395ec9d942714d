using System.Globalization;

namespace KRT.Common;

/// <summary>
/// A figure made of cards, with joints: a text file below "content/shows", one thing a line.
/// "joint NAME PARENT x y z" is placed from its parent; "." is the figure itself.
/// "card FACE BACK UPPER LOWER x y z width height" is placed from the joint UPPER, which moves its upper edge; LOWER moves the lower one.
/// "custom NUMBER CARD" says what faces 1 to 4 show, such as "13h"; others are drawn at random. Lengths are tenths of the screen's
/// shorter side, z pointing away.
/// </summary>
public sealed class KRTWinningAnimationRig
{
    private const int CODES_PER_ROW = 20, CORNERS = 4, CUSTOM_CARDS = 4;

    private readonly List<(string Name, int Parent, Vector3 Place)> joints = [(".", -1, Vector3.Zero)];
    private readonly List<(int Joint, Vector3 Place)> corners = [];
    private readonly List<Vector2> codes = [];

    private KRTWinningAnimationRig() { }

    /// <summary>The cards of faces 1 to 4; none for any.</summary>
    public (KRTCard.Rank Rank, KRTCard.Suit Suit)[] CustomCards { get; } = new (KRTCard.Rank, KRTCard.Suit)[CUSTOM_CARDS];

    /// <summary>For each corner of the mesh a joint and the place as seen from there.</summary>
    public IReadOnlyList<(int Joint, Vector3 Place)> Corners => corners;

    /// <summary>For each corner, in place of a point in a texture, what it shows: see <see cref="KRTWinningAnimationRigged3DModelController"/>.</summary>
    public IReadOnlyList<Vector2> Codes => codes;

    /// <exception cref="FormatException">The text is no figure.</exception>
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
                    rig.AddCard(Whole(face), Whole(back), rig.FindJoint(upper), rig.FindJoint(lower), Vector(numbers), Number(numbers[3]), Number(numbers[4]));
                    break;
                case ["custom", var number, var card]:
                    rig.CustomCards[Whole(number) - 1] = ((KRTCard.Rank)Whole(card[..^1]), (KRTCard.Suit)("sdch".IndexOf(card[^1]) + 1));
                    break;
                default:
                    throw new FormatException($"'{line}' says nothing about a figure.");
            }
        }
        return rig;

        static int Whole(string word) => int.Parse(word, CultureInfo.InvariantCulture);
        static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
        static Vector3 Vector(string[] words) => new(Number(words[0]), Number(words[1]), Number(words[2]));
    }

    /// <summary>Makes the joints, which clips can move. They are in the order of the corners' numbers.</summary>
    public Transform[] CreateJoints(SceneObject figure)
    {
        var made = new Transform[joints.Count];
        made[0] = figure.Transform;
        for (int i = 1; i < made.Length; i++)
        {
            made[i] = new SceneObject(joints[i].Name, made[joints[i].Parent].Object).Transform;
            made[i].LocalPosition = joints[i].Place;
        }
        return made;
    }

    private int FindJoint(string name) =>
        joints.FindIndex(joint => joint.Name == name) is >= 0 and var index ? index : throw new FormatException($"There is no joint '{name}' yet.");

    // Lower left, upper left, upper right, lower right, then the same from behind.
    private void AddCard(int face, int back, int upper, int lower, Vector3 center, float width, float height)
    {
        Vector3 across = GetRest(upper) - GetRest(lower), right = Vector3.UnitX * width / 2, up = Vector3.UnitY * height / 2;
        foreach ((int shown, float side) in ((int, float)[])[(face, 1), (back, -1)])
        {
            Add(lower, center + across - right * side - up, shown, 2);
            Add(upper, center - right * side + up, shown, 0);
            Add(upper, center + right * side + up, shown, 1);
            Add(lower, center + across + right * side - up, shown, 3);
        }

        void Add(int joint, Vector3 place, int shown, int corner)
        {
            corners.Add((joint, place));
            var (row, column) = Math.DivRem(shown * CORNERS + corner, CODES_PER_ROW);
            codes.Add(new Vector2(column, row) / CODES_PER_ROW);
        }
    }

    private Vector3 GetRest(int joint)
    {
        Vector3 place = default;
        for (; joint > 0; joint = joints[joint].Parent)
            place += joints[joint].Place;
        return place;
    }
}
