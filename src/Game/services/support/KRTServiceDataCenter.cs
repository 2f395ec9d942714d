/*
 * Holds the list of report entries and turns it into the forms that support receives. The
 * constructor fills the list through PopulateServiceData; afterwards RetrieveReport and
 * RetrieveHelpshiftData each pick the entries meant for their channel and read the values at that
 * moment. RetrieveEmailData wraps the report in the prompt, the space for the player's text and
 * the disclaimer. An instance can therefore give newer values at a later call, but its set of
 * entries is settled by what was added to it.
 */
using System.Globalization;
using System.Text;
using KRT.Common;

namespace KRT.CustomerService;

/// <summary>
/// Collects the support report: the machine, the settings and the player's progress. Each game adds its own entries in
/// <see cref="PopulateServiceData"/>.
/// </summary>
public abstract partial class KRTServiceDataCenter
{
    /// <summary>
    /// {0} is replaced by the result of GetSupportURL.
    /// </summary>
    public const string EMAIL_PROMPT =
        "How can we help you? Please tell us about your problem, question, or concern.\n"
        + "We also have an FAQ section that may answer your question. {0}";

    public const string EMAIL_TEXT_HERE = "(Put Your Text Here)";
    public const string EMAIL_DIVIDER = "-==========================================================-";

    /// <summary>
    /// {0} is the privacy page and {1} the terms page; RetrieveEmailData must pass them in this
    /// order.
    /// </summary>
    public const string EMAIL_DISCLAIMER =
        "Disclaimer: By emailing Brackenloft’s customer support, you are consenting for Brackenloft to receive your email address for "
        + "the purpose of communicating with you and you are also agreeing to our Privacy Policy ({0}) and Terms of Service ({1}).\n"
        + "The automated data below may help us to troubleshoot your problem:";

    private const int NEW_USER_DAYS = 7, HIGH_FREQUENCY_GAMES = 500;

    /// <summary>
    /// Parsed once per process. A malformed placeholder in the text would make the type's
    /// initialization fail, not just one email.
    /// </summary>
    private static readonly CompositeFormat s_prompt = CompositeFormat.Parse(EMAIL_PROMPT);
    private static readonly CompositeFormat s_disclaimer = CompositeFormat.Parse(EMAIL_DISCLAIMER);

    /// <summary>
    /// Initialized before the constructor body runs, which lets PopulateServiceData call Add from
    /// there.
    /// </summary>
    private readonly List<KRTServiceData> serviceData = [];

    /// <summary>
    /// A virtual call during construction: a subclass's override runs before that subclass's
    /// constructor body, so it must not depend on anything set there.
    /// </summary>
    protected KRTServiceDataCenter() => PopulateServiceData();

    /// <summary>The tags by which support sorts the player's requests.</summary>
    public virtual List<string> TagInformation()
    {
        List<string> tags = ["android"];
        // The limit is inclusive: exactly 7 days after the install still counts as new, and a
        // moment later does not.
        if (KRTDateTime.Now - KRTGameManagerBase.instance.freshInstallDateTime <= TimeSpan.FromDays(NEW_USER_DAYS))
            tags.Add("new user");
        // 500 games started earn the tag, 499 don't. It is independent of the tag above, so a
        // player can have both.
        if (KRTGameLogic.instance.statisticsBase.numGamesEverStarted >= HIGH_FREQUENCY_GAMES)
            tags.Add("high frequency user");
        return tags;
    }

    public virtual string GetProductName() => $"{KRTGameManagerBase.instance.GetAppTitle()} Velquist Version {KRTUtil.versionFull}";

    /// <summary>The address of the FAQ page.</summary>
    public virtual string GetSupportURL() => KRTServiceSettings.current.addresses.supportPage;

    /// <summary>The whole email body: room for the player's text, followed by the report.</summary>
    public string RetrieveEmailData()
    {
        KRTServiceSettings.Addresses addresses = KRTServiceSettings.current.addresses;
        return new StringBuilder()
            .AppendFormat(CultureInfo.InvariantCulture, s_prompt, GetSupportURL()).Append("\n\n")
            .Append(EMAIL_TEXT_HERE).Append("\n\n")
            .Append(EMAIL_DIVIDER).Append('\n')
            .AppendFormat(CultureInfo.InvariantCulture, s_disclaimer, addresses.privacyPage, addresses.termsPage).Append("\n\n")
            .Append(RetrieveReport())
            .ToString();
    }

    /// <summary>One line per email entry, sorted by title.</summary>
    public string RetrieveReport() => string.Concat(EntriesFor(DeliveryLocation.Email)
        .OrderBy(static entry => entry.title, StringComparer.CurrentCulture)
        .Select(static entry => $"{entry.title} : {entry.entryData}\n"));

    public Dictionary<string, string> RetrieveHelpshiftData()
    {
        // Assigning through the indexer means that a repeated title replaces the earlier value
        // without an exception. ValidateUniqueKeys is the way to notice this.
        var data = new Dictionary<string, string>();
        foreach (KRTServiceData entry in EntriesFor(DeliveryLocation.Helpshift))
            data[entry.title] = entry.entryData;
        return data;
    }

    /// <summary>For debugging: logs duplicate titles.</summary>
    public void ValidateUniqueKeys()
    {
        Log.Info("Validating Service Keys - Start");
        var seen = new HashSet<string>();
        foreach (KRTServiceData entry in serviceData)
        {
            // HashSet.Add returns false for a title already seen, so a title used three times is
            // logged twice.
            if (!seen.Add(entry.title))
                Log.Warning("KRTServiceDataCenter - Duplicate key detected: " + entry.title);
        }
        Log.Info("Validating Service Keys - Done");
    }

    /// <summary>
    /// Stores the function without calling it. Entries go to both channels unless the caller names
    /// one.
    /// </summary>
    protected void Add(string title, Func<string?> value, DeliveryLocation to = DeliveryLocation.HelpshiftAndEmail) =>
        serviceData.Add(new KRTServiceData(title, to, value));

    protected static string OnOrOff(bool value) => value ? "On" : "Off";

    /// <summary>
    /// Keeps an entry if it shares a bit with the reader. For Email (1), HelpshiftAndEmail (3)
    /// gives 3 &amp; 1 = 1 and is kept, while Helpshift (2) gives 2 &amp; 1 = 0 and is left out. An
    /// entry with None reaches no channel.
    /// </summary>
    private IEnumerable<KRTServiceData> EntriesFor(DeliveryLocation reader) =>
        serviceData.Where(entry => (entry.deliveryLocation & reader) != 0);
}
