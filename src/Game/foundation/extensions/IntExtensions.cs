/*
 * Writes integers as Roman numerals by looking up each decimal digit in a table for its place.
 */
namespace KRT.Extensions;

public static class IntExtensions
{
    private static readonly string[] ROMAN_NUMERALS_HUNDREDS = ["", "C", "CC", "CCC", "CD", "D", "DC", "DCC", "DCCC", "CM"];
    private static readonly string[] ROMAN_NUMERALS_TENS = ["", "X", "XX", "XXX", "XL", "L", "LX", "LXX", "LXXX", "XC"];
    private static readonly string[] ROMAN_NUMERALS_ONES = ["", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX"];

    /// <summary>Returns an empty string for 0, and a leading minus sign for a negative number.</summary>
    public static string ToRomanNumeral(this int number)
    {
        int n = Math.Abs(number);
        // 1994 splits into 1, 9, 9 and 4, giving M, CM, XC and IV; thousands just repeat M, so
        // 4000 is MMMM.
        return (number < 0 ? "-" : "") + new string('M', n / 1000)
            + ROMAN_NUMERALS_HUNDREDS[n / 100 % 10] + ROMAN_NUMERALS_TENS[n / 10 % 10] + ROMAN_NUMERALS_ONES[n % 10];
    }
}
