/*
 * Follows a request for customer support from the game to the mail, the clipboard or a message on
 * the screen, and checks the report that goes with it. The outcome depends on the addresses in the
 * shared KRTServiceSettings and on whether the platform opens links, so tests replace these before
 * they ask for help. Legal links, report lines whose source fails, and the vendor's message counts
 * are tested separately. The fake platform records opened links and the clipboard, which the
 * assertions read.
 */
using System.Globalization;
using KRT.Common;
using KRT.CustomerService;
using KRT.UI;
using Wendrel.CustomerService;

namespace Wendrel.Tests;

public class SupportReportTests
{
    [Fact]
    public void The_settings_lead_to_a_mail_with_the_state_of_the_game()
    {
        using GameTest game = GameTest.Start("--screen 1600x1000@96 --now 2026-03-02T10:00");
        game.RunUntil(
            static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isLoadingScreenVisible);
        // The titles are compared below in the order of the current culture, so it is fixed before
        // the report is made.
        CultureInfo.CurrentCulture = new CultureInfo("en-US");
        KRTServiceSettings.current = KRTServiceSettings.current with
        {
            addresses = new("support@brackenloft.example", "https://example.org/help", "https://example.org/p", "https://example.org/t"),
        };
        GameManager.AsGM!.ShowCustomerSupportEmail();

        // Single also fails if the request opened a second link.
        string link = game.Machine.Platform.OpenedLinks.Single().AbsoluteUri;
        const string mail = "mailto:support@brackenloft.example?subject=~Brackenloft%20Player%20Support~&body=";
        Assert.StartsWith(mail, link, StringComparison.Ordinal);
        // Windows takes no link of that length, so there the text waits to be pasted.
        string text = OperatingSystem.IsWindows() ? game.Machine.Platform.Clipboard! : Uri.UnescapeDataString(link[mail.Length..]);
        Assert.StartsWith("How can we", text, StringComparison.Ordinal);
        string[] lines = text.Split('\n');
        Assert.EndsWith("https://example.org/help", lines[1], StringComparison.Ordinal);
        Assert.EndsWith("Policy (https://example.org/p) and Terms of Service (https://example.org/t).", lines[6], StringComparison.Ordinal);
        // The report begins two lines below its heading and leaves out the last line of the text.
        // With the heading at index 10 of 40 lines, it takes indexes 12 to 38.
        string[] report =
            lines[(Array.FindIndex(lines, static line => line.StartsWith("The automated data", StringComparison.Ordinal)) + 2)..^1];
        string[] titles = [.. report.Select(static line => line.Split(" : ")[0])];
        // Sorted and distinct titles let a reader find each entry in one place.
        Assert.Equal(titles.Order(StringComparer.CurrentCulture), titles);
        Assert.Equal(titles.Distinct(), titles);
        Assert.DoesNotContain("Free Version", titles);
        Assert.Contains("Screen Resolution : 1600 x 1000", report);
        Assert.Contains("Install Date : 03/02/2026", report);
        Assert.Contains("Special Event Active : null", report);
        Assert.Contains("Draw Option : One", report);
        // The mail leaves this entry out, but the data for Helpshift still carries it.
        Assert.Equal("True", new ServiceDataCenter().RetrieveHelpshiftData()["Free Version"]);
        Assert.Equal(["android", "new user"], new ServiceDataCenter().TagInformation());

        // Without a mail program the report waits to be pasted wherever the player writes.
        game.Machine.Platform.OpensLinks = false;
        // Closing the views first ensures that the text read as mainText belongs to the second
        // request.
        KRTUIManager.instance.DismissAllViewsImmediately();
        GameManager.AsGM.ShowCustomerSupportEmail();
        game.Run(1);
        Assert.Contains("support@brackenloft.example", EngineTest.Text("mainText"), StringComparison.Ordinal);
        Assert.Contains("Screen Resolution", game.Machine.Platform.Clipboard, StringComparison.Ordinal);
    }

    [Fact]
    public void Without_addresses_nothing_opens_and_the_report_can_be_copied()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTServiceSettings.current = KRTServiceSettings.current with { addresses = new() };
        GameManager.AsGM!.ShowCustomerSupportEmail();
        game.Run(1);
        Assert.Empty(game.Machine.Platform.OpenedLinks);
        Assert.True(GameTest.Sees("support-report"));
        // The message only offers the report: its lines stand in no label, and the clipboard stays
        // empty until the copy button is clicked.
        Assert.DoesNotContain(Engine.World.Roots.SelectMany(static root => root.AllBelow<Label>()),
            static label => label.Text.Contains("Draw Option", StringComparison.Ordinal));
        Assert.True(string.IsNullOrEmpty(game.Machine.Platform.Clipboard));

        game.Click("copyButton");
        Assert.Contains("Draw Option : One", game.Machine.Platform.Clipboard, StringComparison.Ordinal);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }

    [Theory]
    [InlineData(0, "https://example.org/p")]
    [InlineData(0, "")]
    [InlineData(1, "")]
    public void A_legal_link_opens_its_page_or_says_that_there_is_none(int row, string address)
    {
        using GameTest game = GameFixture.StartAtTable("");
        // Only the privacy page gets an address. Row 0 therefore opens a page or a message
        // depending on the case, while row 1 is tried without one.
        KRTServiceSettings.current = KRTServiceSettings.current with { addresses = new(privacyPage: address) };
        KRTUIManager.instance.ShowLegalSettings();
        game.Run(1);
        // The rows' buttons share the name "button", so the wanted one is renamed to let Click
        // find it by a name of its own.
        KRTUIManager.instance.legalSettings!.Object.AllBelow<Button>()
            .Where(static button => button.Object is { ActiveInTree: true, Name: "button" }).ElementAt(row).Object.Name = "legalLink";
        game.Click("legalLink");
        game.Run(1);
        // Joining the links checks their number too: none gives an empty string, one gives the
        // address, and two would match neither.
        Assert.Equal(address, string.Concat(game.Machine.Platform.OpenedLinks));
        Assert.Equal(address.Length == 0, GameTest.Sees("message-box"));
    }

    /// <summary>
    /// An exception while reading one entry must not escape, or a single unreadable value would
    /// cost the player the whole report.
    /// </summary>
    [Fact]
    public void What_cannot_be_read_leaves_its_line_empty() =>
        Assert.Equal("", new KRTServiceData("Device", DeliveryLocation.Email, static () => throw new IOException("gone")).entryData);

    [Fact]
    public void A_vendor_answers_each_question_once()
    {
        using EngineTest game = EngineTest.Start(static () => { });
        VendorSupport support = new SceneObject("Support").Add<VendorSupport>();
        var counts = new List<int>();
        // Two requests must lead to exactly two answers, both 0. The message with "7" between them
        // adds no third answer and does not become the count.
        support.GetUnreadMessagesCount(counts.Add);
        support.didReceiveUnreadMessagesCount("7");
        support.GetUnreadMessagesCount(counts.Add);
        Assert.Equal([0, 0], counts);
        support.didReceiveInAppNotificationCount("3");
        Assert.Equal(3, support.waiting);
        // Text that is no number is not swallowed: the FormatException reaches the caller.
        Assert.Throws<FormatException>(() => support.didReceiveInAppNotificationCount("abc"));
        Assert.Equal("Support", support.GetConfigurationValues().Values.ElementAt(4));
    }

    private sealed class VendorSupport : KRTHelpshiftProvider
    {
        /// <summary>
        /// Holds the last count passed on by the base class, so the test can see that "3" arrived
        /// as a number.
        /// </summary>
        public int waiting;

        public override void ReceivedCustomerServiceResponseNotification(int messageCount) => waiting = messageCount;

        public override void ViewedResponse() => waiting = 0;
    }
}
