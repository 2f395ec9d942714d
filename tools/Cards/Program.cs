/*
 * Composes the faces of each deck and then the scenes that show cards. A deck pairs a palette with
 * a face rule, and its folder's name is the design by which scenes refer to it. Arguments of any
 * other shape print the usage and return 2.
 */
using System.Globalization;
using Wendrel.Tools.Cards;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is not ["compose", var content, var output])
{
    Console.WriteLine("""
        Makes the faces of the cards out of the parts and palettes in content/cards, and puts cards into the scenes that name them.

          Cards compose CONTENT OUT     writes OUT/cards/faces/standard/h12.svg and so on
        """);
    return 2;
}
string cards = Path.Combine(content, "cards"), target = Path.Combine(output, "cards", "faces");
var composer = new FaceComposer(cards);
composer.Write(Path.Combine(target, "standard"), "light", FaceRules.Standard);
composer.Write(Path.Combine(target, "dark"), "dark", FaceRules.Standard);
composer.Write(Path.Combine(target, "large"), "light", FaceRules.Large);
composer.Write(Path.Combine(target, "orchard"), "orchard", FaceRules.Adorned("wreath", "garden"));
composer.Write(Path.Combine(target, "harbour"), "harbour", FaceRules.Adorned("buoy", "deck"));
// Without a backdrop the courts keep the standard face; only the aces are adorned.
composer.Write(Path.Combine(target, "starlight"), "starlight", FaceRules.Adorned("stars", null));
composer.Write(Path.Combine(target, "library"), "library", FaceRules.Adorned(null, "print"));
composer.Write(Path.Combine(target, "studio"), "studio", FaceRules.Poster);
composer.Write(Path.Combine(target, "hearth"), "hearth", FaceRules.Large);

// Scenes come last because they load finished faces from the target: "face-dark-h12" reads
// dark/h12.svg.
var scenes = new SceneComposer(composer, Path.Combine(cards, "backs"), target);
foreach (string folder in (string[])["Images/Message Box Images", "art/portraits"])
    scenes.Write(Path.Combine(content, folder), Path.Combine(output, folder));
return 0;
