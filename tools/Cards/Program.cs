using System.Globalization;
using Wendrel.Tools.Cards;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is not ["compose", var cards, var target])
{
    Console.WriteLine("""
        Makes the faces of the cards out of the parts and palettes in content/cards.

          Cards compose CARDS OUT     writes OUT/standard/h12.svg and so on
        """);
    return 2;
}
var composer = new FaceComposer(cards);
composer.Write(Path.Combine(target, "standard"), "light", FaceRules.Standard);
composer.Write(Path.Combine(target, "dark"), "dark", FaceRules.Standard);
composer.Write(Path.Combine(target, "large"), "light", FaceRules.Large);
composer.Write(Path.Combine(target, "orchard"), "orchard", FaceRules.Adorned("wreath", "garden"));
composer.Write(Path.Combine(target, "harbour"), "harbour", FaceRules.Adorned("buoy", "deck"));
composer.Write(Path.Combine(target, "starlight"), "starlight", FaceRules.Adorned("stars", null));
composer.Write(Path.Combine(target, "library"), "library", FaceRules.Adorned(null, "print"));
composer.Write(Path.Combine(target, "studio"), "studio", FaceRules.Poster);
composer.Write(Path.Combine(target, "hearth"), "hearth", FaceRules.Large);
return 0;
