/*
 * Checks the screens and the manager through which players delete or request their data and give
 * consent. Tests of screens start a whole game at the table and press, type and click as a player
 * would, letting time run so that views can open or close; the others need only the engine or a
 * plain object. KRTUserDataRightsManager has to be added by the test itself, as the first test
 * shows that a started game has none.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;
using KRT.UserDataRights;

namespace Wendrel.Tests;

public class DataRightsTests
{
    [Fact]
    public void Nothing_is_deleted_by_a_slip_or_without_the_service()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTUIManager ui = KRTUIManager.instance;
        Assert.Null(KRTUserDataRightsManager.instance);
        // Without a manager the request is ignored, and no view opens.
        ui.ShowUserDataRightsSettings();
        Assert.False(ui.IsViewDisplayed());

        KRTUserDataRightsManager rights = new SceneObject("Rights").Add<KRTUserDataRightsManager>();
        ui.ShowUserDataRightsSettings();
        game.Run(0.5);
        // The manager exists now, but nothing has been set up for it to reach, so the flow must
        // end in the error message instead of a deletion.
        rights.StartDeleteMyDataFlow();
        game.Run(1);
        Assert.Equal(KRTLocalization.Get(LocKey.KRT.GDPR_ERROR_HEADER), EngineTest.Text("titleText"));
        ui.DismissAllViewsImmediately();

        bool confirmed = false;
        KRTUserDataRightsConfirmationController screen = ui.CreateUserDataRightsConfirmationPopup();
        screen.SetConfirmationCode("DELETE");
        screen.SetDeleteConfirmButton("Delete", () => confirmed = true);
        ui.ShowView(screen);
        game.Run(0.5);
        // Escape must not close or confirm this popup: the input field is still there to be
        // clicked on the next line.
        game.Press(Key.Escape);
        game.Click("inputField");
        // Five of the six letters keep the button off. The sixth turns it on although the code was
        // set as "DELETE", so upper and lower case count as equal.
        game.Type("delet");
        Assert.False(screen.currentlyDisplayedElement.deleteConfirmButton.Interactable);
        game.Type("e");
        // A resize can change which layout is displayed, so the element is fetched again
        // afterwards, and the typed text must have survived.
        game.Resize(900, 1400);
        Assert.Equal("delete", screen.currentlyDisplayedElement.inputField.Text);
        game.Click("deleteConfirmButton");
        game.Run(0.5);
        Assert.True(confirmed);
        Assert.False(ui.IsViewDisplayed());
    }

    [Theory]
    [InlineData(365, true)]
    [InlineData(365.05, false)]
    public void A_request_for_a_copy_counts_for_a_year(double days, bool isValid)
    {
        using EngineTest game = EngineTest.Start(static () => { });
        var saved = new KRTDictionaryStorage();
        saved.SetString("PortabilityRequestClaimCode", "7F3K");
        saved.SetDateTime("PortabilityRequestDateTime", KRTDateTime.Now.AddDays(-days));
        KRTUserDataRightsManager rights = new SceneObject("Rights").Add<KRTUserDataRightsManager>();
        rights.LoadMyData(saved);
        Assert.Equal(isValid, rights.HasValidPortabilityRequest());
        Assert.Equal(LocKey.KRT.GDPR_PORTABILITY_STATUS_RECEIVED, KRTUserDataRightsManager.GetStatusText("Lost"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_successful_sign_in_lets_identifiers_be_collected(bool succeeded)
    {
        using GameTest game = GameFixture.StartAtTable("");
        // The device needs an ID, or there would be nothing to collect after a successful sign-in
        // either. After a failed one the list stays empty in spite of it.
        KRTUtil.device = new DeviceWithId();
        KRTUserDataRightsManager rights = new SceneObject("Rights").Add<KRTUserDataRightsManager>();
        rights.UserAuthenticatedFromSocialManager(succeeded);
        Assert.Equal(succeeded, rights.GetAllUserDataIdentifiers().Count > 0);
    }

    [Fact]
    public void Consent_lets_the_game_go_on()
    {
        using GameTest game = GameFixture.StartAtTable("");
        SceneObject place = KRTUIManager.instance.uiRoot.Object;
        KRTUserDataRightsConsentHandler handler = new SceneObject("Consent", place).Add<KRTUserDataRightsConsentHandler>();
        bool goesOn = false;
        handler.Init(() => goesOn = true);
        game.Run(0.2);
        handler.ShowRevokedPopup();
        Assert.False(KRTUserDataRightsConsentHandler.didShowInitialRevokePopup);
        handler.CCPA_ShowOptOutPopup();
        // The opt-out popup does not count as a consent popup, even while it is open.
        Assert.False(handler.isShowingConsentPopup);
        Assert.False(EngineTest.Sees("noPageText"));
        // Following a link that has no page shows a notice. Hiding and showing the popup again
        // must clear it, or the notice would greet the player the next time.
        handler.Object.Below<KRTUserDataRightsOptOutPopup>()!.OnLink("PP");
        Assert.True(EngineTest.Sees("noPageText"));
        handler.CCPA_HideOptOutPopup();
        handler.CCPA_ShowOptOutPopup();
        Assert.False(EngineTest.Sees("noPageText"));
        handler.CCPA_HideOptOutPopup();
        game.Run(0.2);
        game.Click("acceptButton");
        Assert.True(goesOn);
        Assert.False(EngineTest.Sees("acceptButton"));

        // In this flow declining is not the end: it leads to a second page, and going back from
        // there brings the first one up again at once, without a step in between.
        handler.useFlowForGDPR = true;
        handler.ShowConsentPopup();
        game.Run(0.2);
        game.Click("declineButton");
        game.Run(0.2);
        Assert.False(EngineTest.Sees("declineButton"));
        game.Click("goBackButton");
        Assert.True(EngineTest.Sees("declineButton"));
    }

    [Fact]
    public void Reading_is_reported_ever_more_rarely()
    {
        var report = new KRTScrollReport();
        report.Begin(1);
        float position = 1;
        var times = new List<int>();
        // One second passes per step, and the position moves on by 0.06 each time, so only time
        // holds a report back. The gaps grow by a second each, 1, 2, 3 and 4, which gives reports
        // at 1, 3, 6 and 10.
        for (int second = 1; second <= 10; second++)
        {
            position -= 0.06f;
            if (report.Step(1, position))
                times.Add(second);
        }
        Assert.Equal([1, 3, 6, 10], times);
        // Nine seconds are longer than the next gap of five, but the position has not moved, so
        // there is nothing to report.
        Assert.False(report.Step(9, position));
    }

    private sealed class DeviceWithId : KRTDevice
    {
        public override string ID => "7f3k";
    }
}
