using KRT.Common;
using KRT.Extensions;
using KRT.Localization;

namespace VMC.Leagues;

/// <summary>The definition of one tier (a league, to the player).</summary>
public sealed class VMCLeaguesTierDefinition
{
    public required LocString tierTitle;

    /// <summary>The points needed for promotion. Points carry over, so each tier requires more than the one below.</summary>
    public int pointsToCompleteTier { get; init; }

    /// <summary>How many daily bot games are simulated for each game that the player played.</summary>
    public float botDailyProgressionGamesModifier { get; init; }

    public int botDailyProgressionGamesMax { get; init; }

    /// <summary>The playing strengths of this tier's opponents.</summary>
    public List<VMCBotParametersAsset> botsParameters = [];

    // The layers of the tier's badge, from back to front.
    public Sprite? baseSprite;
    public Sprite? prizeSprite;
    public Sprite? laurelSprite;

    /// <summary>The small badge that shows the points from a game.</summary>
    public Sprite? pointsBadgeSprite;

    /// <summary>The special bots that the player meets in this tier.</summary>
    public List<VMCLeaguesParticipantDefinition> specialBotDefinitions = [];

    public List<Sprite> GetBadgeSprites()
    {
        List<Sprite> sprites = [];
        foreach (Sprite? sprite in (ReadOnlySpan<Sprite?>)[baseSprite, prizeSprite, laurelSprite])
        {
            if (sprite is not null)
                sprites.Add(sprite);
        }
        return sprites;
    }

    public Sprite? GetPointsBadgeSprite() => pointsBadgeSprite;

    public List<VMCLeaguesParticipantDefinition> GetSpecialBotDefinitions() => specialBotDefinitions;

    /// <summary>Returns shuffled parameters, one for each bot of a game. They repeat if there are too few.</summary>
    public VMCIBotParameters?[] GetRandomBotParameters(int argNum)
    {
        var parameters = new VMCIBotParameters?[argNum];
        if (botsParameters.Count == 0)
        {
            KRTLogger.LogError("Leagues: No bot parameters to pull from, unable to build game.");
            return parameters;
        }
        botsParameters.Shuffle();
        for (int i = 0; i < argNum; i++)
            parameters[i] = botsParameters[i % botsParameters.Count].GetBotParameters();
        return parameters;
    }
}
