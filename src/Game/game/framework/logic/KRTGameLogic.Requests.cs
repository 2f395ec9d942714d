/*
 * Maps a deal description or a direct request to the method that puts a game on the table. Winning
 * deals with a number and daily challenges are fetched from their managers, and each fetch is
 * wrapped in a DealRequest: the callback goes on only if Finish returns true. A daily challenge
 * takes two steps, as the overload with a day fetches the deal and the overload with a deal plays
 * it or tells the player that it is missing.
 */
using System.Globalization;
using KRT.Ads;
using KRT.WeeklyEvents;
using KRT.WinningDeals;

namespace KRT.Common;

// Turns requests for a type of game into deals. Some deals come from other managers, through a callback.
public abstract partial class KRTGameLogic
{
    private const string TODAY = "Today", AD_PARAMS_KEY_RANDOM_SEED_ENABLED = "RandomSeedEnabled",
        AD_PARAMS_KEY_RANDOM_SEED_MIN_VALUE = "RandomSeedMinValue", AD_PARAMS_KEY_RANDOM_SEED_MAX_VALUE = "RandomSeedMaxValue";
    private const float LOADING_INDICATOR_DELAY = 0.5f;

    /// <summary>Deals the game that should follow the current one.</summary>
    public abstract void DealNextGame();

    public abstract void DealNewRandomGame();

    /// <summary>
    /// Does nothing unless overridden, so a subclass without winning deals leaves the table as it
    /// is.
    /// </summary>
    public virtual void DealNewWinningGame() { }

    public virtual void DealGameForSpecialEvent() { }

    public virtual void DealClassicGameForSpecialEvent() { }

    public virtual void DealWeeklyEventGame() => uiManager.inGameHeader?.PrepareForObjectiveIntroAnimation();

    public virtual void DealGameForDealDescriptions(IReadOnlyList<KRTDealDescription> descriptions) =>
        DealGameForDealDescription(KRTDealDescription.GetCombinedDealDescription(descriptions));

    public virtual void DealGameForDealDescription(KRTDealDescription description)
    {
        // A guarded case must stand before the plain case of its type. A Winning description with
        // "42" deals game 42, while one with null or "abc" fails the guard and gets a new winning
        // game. Types without a case, such as Numbered, end in the default.
        switch (description.dealType)
        {
            case KRTDealBase.Type.Random:
                DealNewRandomGame();
                break;
            case KRTDealBase.Type.Winning when ParseNumber(description.dealInfo) is { } gameId:
                DealWinningGame(gameId, null, cancellable: false);
                break;
            case KRTDealBase.Type.Winning:
                DealNewWinningGame();
                break;
            case KRTDealBase.Type.Daily when ParseDay(description.dealInfo) is { } day:
                DealDailyChallenge(day, null);
                break;
            case KRTDealBase.Type.Daily:
                DealNextDailyChallenge(KRTDateTime.Today);
                break;
            case KRTDealBase.Type.Multi:
                RequestMultiplayerMatch();
                break;
            case KRTDealBase.Type.SpecialEvent:
                DealGameForSpecialEvent();
                break;
            // The pattern also fails when there is no manager, so a missing or completed event
            // falls through to the next game.
            case KRTDealBase.Type.WeeklyEvent when KRTWeeklyEventsManager.instance is { eventCompleted: false }:
                DealWeeklyEventGame();
                break;
            default:
                DealNextGame();
                break;
        }
    }

    public virtual bool DealMatchesDescription(KRTDealBase deal, KRTDealDescription description)
    {
        if (description.dealType == KRTDealBase.Type.Random)
            return true;
        if (deal.type != description.dealType)
            return false;
        // Details that are missing or unreadable are replaced by the deal's own value and so
        // match: Winning with "17" accepts only game 17, Winning with null accepts any winning
        // deal. Days are compared without their time.
        return deal.type switch
        {
            KRTDealBase.Type.Winning or KRTDealBase.Type.Numbered => (ParseNumber(description.dealInfo) ?? deal.gameId) == deal.gameId,
            KRTDealBase.Type.Daily => (ParseDay(description.dealInfo) ?? deal.date).Date == deal.date.Date,
            _ => true,
        };
    }

    /// <summary>
    /// Deals the next available daily challenge from a date on. If that one is completed too, deals a winning or a random deal.
    /// </summary>
    public virtual void DealNextDailyChallenge(DateTime currentDate)
    {
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        DateTime day = daily.archives.GetNextAvailableDailyChallengeDate(currentDate, KRTDateTime.Today);
        if (!daily.archives.HasChallengeBeenCompleted(day))
        {
            DealDailyChallenge(day, null);
        }
        else if (KRTPlayableWinningDealsManager.instance.HasCachedWinningDeals())
        {
            DealNewWinningGame();
        }
        else
        {
            // The cache is not checked again after this call, so this request gets a random deal
            // in any case.
            KRTPlayableWinningDealsManager.instance.FillCache();
            DealNewRandomGame();
        }
    }

    public virtual void DealDailyChallenge(DateTime day, Action<bool>? callback)
    {
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        // Created before the manager is asked, so that a callback that runs at once finds the
        // request pending. After a cancelled wait the caller's callback is not invoked at all.
        var request = new DealRequest(true);
        daily.GetChallengeForDay(day, KRTDateTime.Now, deal =>
        {
            if (request.Finish())
                DealDailyChallenge(deal, callback);
        });
    }

    /// <summary>
    /// The callback receives true only if the challenge itself was dealt. Accepting the random deal
    /// offered in its place still reports false.
    /// </summary>
    public void DealDailyChallenge(KRTDealBase? deal, Action<bool>? callback)
    {
        uiManager.DismissDailyChallengesUI();
        if (deal is null)
        {
            uiManager.ShowDailyChallengeNetworkNotAvailableMessageBox(() => callback?.Invoke(false), () =>
            {
                DealNewRandomGame();
                callback?.Invoke(false);
            });
            return;
        }
        DealGame(deal, KRTDailyChallengesManager.instance.archives.GetNumTimesDealAttempted(deal.date) > 0);
        callback?.Invoke(true);
    }

    public virtual void DealWinningGame(int gameId, Action<bool>? callback, bool cancellable)
    {
        KRTPlayableWinningDealsManager winning = KRTPlayableWinningDealsManager.instance;
        var request = new DealRequest(cancellable);
        winning.GetWinningDealForGameID(gameId, deal =>
        {
            if (!request.Finish())
                return;
            // A null or invalid deal leaves the table untouched and is reported as false.
            bool isDealt = deal is not null && deal.IsValidDeal();
            if (isDealt)
                DealGame(deal, isReplay: false);
            callback?.Invoke(isDealt);
        });
    }

    /// <summary>The seed of a new random deal, taken from a limited range so that players can meet the same deal again.</summary>
    public int GetRandomSeedFromAdParams()
    {
        (int min, int max) = GetRandomSeedDefaultRange();
        if (KRTAdManager.instance is { } parameters)
        {
            // With the range disabled, the seed is the low 32 bits of the clock's ticks. The cast
            // is unchecked because the tick count does not fit an int; the result can be negative.
            if (!parameters.GetAdParamBool(AD_PARAMS_KEY_RANDOM_SEED_ENABLED, defaultValue: true))
                return unchecked((int)KRTDateTime.UtcNow.Ticks);
            min = parameters.GetAdParamInt(AD_PARAMS_KEY_RANDOM_SEED_MIN_VALUE, min);
            max = parameters.GetAdParamInt(AD_PARAMS_KEY_RANDOM_SEED_MAX_VALUE, max);
        }
        // Keeps the upper argument above the lower one even if the parameters contradict each
        // other: 500 and 200 become Next(500, 501).
        return Engine.Random.Next(min, Math.Max(min + 1, max));
    }

    public virtual (int Min, int Max) GetRandomSeedDefaultRange() => (0, 100000);

    /// <summary>
    /// Null stands for text that is missing, not a whole number or too large for an int, so callers
    /// can tell it from a real 0.
    /// </summary>
    protected static int? ParseNumber(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    private static DateTime? ParseDay(string? text) =>
        text == TODAY ? KRTDateTime.Today
        : DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime day) ? day : null;

    /// <summary>
    /// A pending request to another manager for a deal. If the player cancels the wait, a deal that arrives later is ignored.
    /// </summary>
    private sealed class DealRequest
    {
        private readonly uint _operation;
        /// <summary>
        /// Cleared by the cancel callback or by Finish, whichever comes first; the later one then
        /// has no effect.
        /// </summary>
        private bool _loading = true;

        public DealRequest(bool cancellable) =>
            _operation = uiManager.StartLoading(() => _loading = false, LOADING_INDICATOR_DELAY, cancellable);

        public bool Finish()
        {
            if (!_loading)
                return false;
            _loading = false;
            uiManager.StopLoading(_operation);
            return true;
        }
    }
}
