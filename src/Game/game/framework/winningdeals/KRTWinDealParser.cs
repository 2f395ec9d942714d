using System.Globalization;
using System.Xml;
using KRT.Common;

namespace KRT.WinningDeals;

/// <summary>
/// Parses the two XML formats in which a deal server describes a winning deal: a property list, or one element per value.
/// </summary>
public class KRTWinDealParser
{
    public const string GAME_ID_KEY = "id", DECK_KEY = "deck", LAYOUT_KEY = "layout", SOLUTION_KEY = "solution",
        BEST_SCORES_KEY = "scores", BEST_MOVES_KEY = "bestmoves", BEST_FIRST_PLAYS_KEY = "firstplayscores";

    // An external document may contain a DTD, but nothing in it is expanded or fetched.
    private static readonly XmlReaderSettings s_settings =
        new() { IgnoreWhitespace = true, IgnoreComments = true, DtdProcessing = DtdProcessing.Ignore, XmlResolver = null };

    /// <summary>Returns the deal, or null if the document is malformed or lacks the id, the deck or the solution.</summary>
    public KRTWinDealParserResult? ParseXml(string text)
    {
        KRTWinDealParserResult result = CreateWinDealParserResult();
        try
        {
            using var reader = XmlReader.Create(new StringReader(text.Trim()), s_settings);
            while (reader.Read())
            {
                if (reader.NodeType != XmlNodeType.Element)
                    continue;
                if (reader.Name is "plist" or "dict")
                    ParseiOS(reader, result);
                else if (reader.Name == "deal")
                    ParseAndroid(reader, result);
            }
        }
        catch (XmlException)
        {
            return null;
        }
        return result.gameId >= 0 && !string.IsNullOrEmpty(result.deck) && !string.IsNullOrEmpty(result.solution) ? result : null;
    }

    public virtual KRTWinDealParserResult CreateWinDealParserResult() => new();

    /// <summary>Parses the property list format: keys followed by values, and leaderboards as arrays of arrays.</summary>
    public void ParseiOS(XmlReader reader, KRTWinDealParserResult result)
    {
        string? key = null;
        KRTWinDealLeaderboard? board = null;
        bool inArray = false;
        bool more = reader.Read();
        while (more)
        {
            // Reading an element's content already advances the reader to the next node.
            bool advanced = false;
            try
            {
                switch (reader.NodeType, reader.Name)
                {
                    case (XmlNodeType.Element, "key"):
                        advanced = true;
                        key = reader.ReadElementContentAsString().Trim();
                        break;
                    case (XmlNodeType.Element, "integer" or "decimal" or "string"):
                        advanced = true;
                        string value = reader.ReadElementContentAsString().Trim();
                        result.UpdateWithKeyValue(key ?? throw new FormatException("A value without a key."), value);
                        break;
                    case (XmlNodeType.Element, "array") when !inArray:
                        inArray = !reader.IsEmptyElement;
                        board = result.GetLeaderboardForKey(key);
                        break;
                    case (XmlNodeType.Element, "array"):
                        KRTWinDealLeaderboardEntry entry = ParseiOSLeaderboardEntryXml(reader);
                        (board ?? throw new FormatException($"'{key}' names no leaderboard.")).entries.Add(entry);
                        break;
                    case (XmlNodeType.EndElement, "array"):
                        inArray = false;
                        board = null;
                        break;
                }
            }
            catch (Exception e) when (reader.ReadState != ReadState.Error)
            {
                KRTLogger.LogException(e);
            }
            more = advanced ? !reader.EOF : reader.Read();
        }
    }

    /// <summary>Parses the format with one element per value. A leaderboard element holds an "i" element for each entry.</summary>
    public void ParseAndroid(XmlReader reader, KRTWinDealParserResult result)
    {
        string? section = null;
        KRTWinDealLeaderboard? board = null;
        bool more = reader.Read();
        while (more)
        {
            bool advanced = false;
            try
            {
                if (reader.NodeType == XmlNodeType.EndElement && reader.Name == section)
                {
                    section = null;
                    board = null;
                }
                else if (reader.NodeType == XmlNodeType.Element && result.GetLeaderboardForKey(reader.Name) is not null)
                {
                    section = reader.IsEmptyElement ? null : reader.Name;
                }
                else if (reader is { NodeType: XmlNodeType.Element, Name: "i" })
                {
                    board ??= result.GetLeaderboardForKey(section);
                    KRTWinDealLeaderboardEntry entry = ParseAndroidLeaderboardEntryXml(reader);
                    (board ?? throw new FormatException("An entry outside a leaderboard.")).entries.Add(entry);
                }
                else if (reader.NodeType == XmlNodeType.Element)
                {
                    string name = reader.Name;
                    advanced = true;
                    result.UpdateWithKeyValue(name, reader.ReadElementContentAsString().Trim());
                }
            }
            catch (Exception e) when (reader.ReadState != ReadState.Error)
            {
                KRTLogger.LogException(e);
            }
            more = advanced ? !reader.EOF : reader.Read();
        }
    }

    /// <summary>Reads name, score, moves and time, in this order. Leaves the reader on the entry's end element.</summary>
    public static KRTWinDealLeaderboardEntry ParseiOSLeaderboardEntryXml(XmlReader reader)
    {
        List<string> values = [.. ReadChildren(reader).Select(child => child.Text)];
        return new KRTWinDealLeaderboardEntry(values.ElementAtOrDefault(0) ?? "", Number(1), Number(3), Number(2));

        int Number(int index) => ToInt(values.ElementAtOrDefault(index));
    }

    /// <summary>Reads alias, score, time and moves, in any order. Leaves the reader on the entry's end element.</summary>
    public static KRTWinDealLeaderboardEntry ParseAndroidLeaderboardEntryXml(XmlReader reader)
    {
        List<(string Name, string Text)> children = ReadChildren(reader);
        return new KRTWinDealLeaderboardEntry(Text("alias") ?? "", ToInt(Text("score")), ToInt(Text("time")), ToInt(Text("moves")));

        string? Text(string name) => children.Find(child => child.Name == name).Text;
    }

    private static List<(string Name, string Text)> ReadChildren(XmlReader reader)
    {
        List<(string, string)> children = [];
        using XmlReader inner = reader.ReadSubtree();
        inner.Read();
        bool more = inner.Read();
        while (more)
        {
            if (inner.NodeType != XmlNodeType.Element)
            {
                more = inner.Read();
                continue;
            }
            string name = inner.Name;
            children.Add((name, inner.ReadElementContentAsString().Trim()));
            more = !inner.EOF;
        }
        return children;
    }

    private static int ToInt(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
}
