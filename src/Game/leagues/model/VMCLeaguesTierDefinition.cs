using KRT.Common;
using KRT.Extensions;
using KRT.Localization;

namespace VMC.Leagues;

/// <summary>One league.</summary>
public sealed class VMCLeaguesTierDefinition
{
    public required LocString tierTitle;

    /// <summary>Who has so many points moves up. Points are kept on the way, so each league asks for more than the one below.</summary>
    public int pointsToCompleteTier { get; init; }

    /// <summary>How many games the other bots play a day for each of the player's.</summary>
    public float botDailyProgressionGamesModifier { get; init; }

    public int botDailyProgressionGamesMax { get; init; }

    /// <summary>How strong the opponents play here.</summary>
    public List<VMCBotParametersAsset> botsParameters = [];

    // The league's badge, from the back to the front.
    public Sprite? baseSprite;
    public Sprite? prizeSprite;
    public Sprite? laurelSprite;

    /// <summary>The small badge that carries points.</summary>
    public Sprite? pointsBadgeSprite;

    /// <summary>Bots that wait for the player here.</summary>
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

    /// <summary>One strength for each bot of a game, in any order; the same again when there are too few.</summary>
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
