/*
 * Checks how a player gets a name and a number: the prompt, the popup, the name server's answers,
 * and what is kept between games. No server replies here, so tests that need an answer pass one to
 * HandleResponse by hand, after the request where there is one. Callbacks write into local
 * variables, which show who was told what. The tests that open a table start the game first and
 * then call GameFixture.StartTable, since the name manager is read from the running GameManager.
 * Errors that a run is bound to log are declared with ExpectError.
 */
using System.Net;
using KRT.Common;
using KRT.Localization;
using KRT.Networking;
using KRT.UI;

namespace Wendrel.Tests;

public class NicknameTests
{
    [Fact]
    public void A_name_is_asked_for_refused_explained_and_tried_again()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameFixture.StartTable(game);
        // Gathers all three callbacks in one list, so the check at the end also proves that
        // neither success nor cancelling was reported.
        var heard = new List<string>();
        KRTNicknameConfig.Show(
            name => heard.Add(name), () => heard.Add("failed"), null, LocKey.KRT.NAME_PROMPT_DESCRIPTION, () => heard.Add("cancelled"));
        game.Run(0.5);
        Assert.Equal("", Box().GetInputFieldText());
        // Sends the empty field, which must be refused with an explanation instead of going to the
        // server.
        game.Click("button2");
        game.Run(0.8);
        Assert.Equal(KRTLocalization.Get(LocKey.KRT.NO_TEXT_INVALID_ENTRY_MESSAGE), GameTest.Text("mainText"));

        // Closes the explanation, after which the prompt is back and can be filled in.
        game.Click("button2");
        game.Run(0.8);
        game.Click("inputField");
        // The tab in the middle must not get into the name: the field holds "Ros" further down.
        game.Type("Ro\ts");
        game.Click("button2");
        game.Run(0.8);
        // No server ever answers here.
        Assert.Equal(KRTLocalization.Get(KRTNicknameConfig.GetServerFailureMessage()), GameTest.Text("mainText"));
        game.Click("button2");
        game.Run(0.8);
        // The prompt returns with the name already typed, so the player can try again without
        // entering it anew.
        Assert.Equal("Ros", Box().GetInputFieldText());
        game.Press(Key.Escape);
        game.Run(0.8);
        // Two refusals and an Escape amount to a single report, and it is the failure, not the
        // cancelling.
        Assert.Equal(["failed"], heard);
        Assert.False(KRTUIManager.instance.WillAnyViewBeShowing());
        Assert.False(GameManager.AsGM!.PlayerHasValidAlias());
        game.ExpectError("URL asset on Winning Deals Manager", times: 2);

        // Fetched at every call, because prompts and explanations replace each other during the
        // test.
        static KRTMessageBoxController Box() => KRTUIManager.instance.GetShowingUI<KRTMessageBoxController>()!;
    }

    [Fact]
    public void A_registered_name_stays_and_keeps_its_id()
    {
        using var game = GameTest.Start();
        GameFixture.StartTable(game);
        KRTNickname name = GameManager.AsGM!.nicknameManager!;
        var server = (KRTNicknameCustomServer)name.nicknameServer!;
        string id = name.nicknameUuid;
        // Lower-case hexadecimal digits in groups of 8, 4, 4, 4 and 12: the repeated part covers
        // the three middle groups.
        Assert.Matches("^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$", id);
        string? accepted = null;
        KRTNicknameConfig.Show(n => accepted = n, null, null, LocKey.KRT.NAME_PROMPT_DESCRIPTION, null);
        KRTNicknameConfig.AttemptToSetNickname("Ros");
        // Plays the server's part: the name counts as accepted, and reaches the callback, only
        // through this answer.
        server.HandleResponse(new KRTRESTResponse { statusCode = HttpStatusCode.OK, content = "OK" });
        Assert.Equal(("Ros", "Ros"), (accepted, name.nickname));

        game.Close();
        // The later game is given the closed one to start from, so name and id must come from what
        // was saved.
        using var later = GameTest.Start("", game);
        // Saved data can be relied on only once the manager is initialized.
        later.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        name = GameManager.AsGM!.nicknameManager!;
        Assert.Equal(("Ros", id, true), (name.nickname, name.nicknameUuid, name.HasValidNickname));
        game.ExpectError("URL asset on Winning Deals Manager", times: 2);
        game.ExpectError("Failed the fetch the player's ID");
    }

    [Theory]
    [InlineData(HttpStatusCode.OK, "", "confirmed")]
    [InlineData(HttpStatusCode.OK, "ERR D", "duplicate")]
    [InlineData(HttpStatusCode.OK, "ERR 8", "error")]
    [InlineData(HttpStatusCode.Unauthorized, "", "error")]
    public void The_name_server_answers_in_codes(HttpStatusCode status, string content, string expected)
    {
        var server = new KRTNicknameCustomServer();
        // Adding to null gives just the added text, so one event yields "confirmed"; a second
        // would yield something like "confirmederror" and fail. The body decides only when the
        // status is OK: an empty one confirms, yet with Unauthorized it is an error.
        string? heard = null;
        server.confirmationMessageReceived += () => heard += "confirmed";
        server.duplicateResponseReceived += () => heard += "duplicate";
        server.errorMessageReceived += () => heard += "error";
        server.HandleResponse(new KRTRESTResponse { statusCode = status, content = content });
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void The_popup_stays_until_the_name_is_taken()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameFixture.StartTable(game);
        KRTNicknamePopupController popup = KRTUIManager.instance.ShowNicknameUpdate()!;
        string? changed = null;
        popup.SetNicknameUpdatedCallback(name => changed = name);
        game.Run(0.5);
        game.Click("updateNicknameButton");
        // The popup explains a refusal in its own label and stays open, unlike the prompt with its
        // separate message.
        Assert.Equal(KRTLocalization.Get(LocKey.KRT.NO_TEXT_INVALID_ENTRY_MESSAGE), GameTest.Text("invalidEntryText"));
        game.Click("nicknameTextInputField");
        game.Type("Ro");
        Assert.Equal("", GameTest.Text("invalidEntryText"));
        // Resizing halfway through typing changes the layout: "Ro" has to be carried over, or the
        // "s" typed next would stand alone. The field is clicked again to receive it.
        game.Resize(900, 1400);
        game.Click("nicknameTextInputField");
        game.Type("s");
        game.Click("updateNicknameButton");
        Assert.Equal(KRTLocalization.Get(KRTNicknameConfig.GetServerFailureMessage()), GameTest.Text("invalidEntryText"));
        ((KRTNicknameCustomServer)GameManager.AsGM!.nicknameManager!.nicknameServer!)
            .HandleResponse(new KRTRESTResponse { statusCode = HttpStatusCode.OK });
        game.Run(0.5);
        // Only the confirmation, which has no content here, closes the popup, stores the name and
        // calls back.
        Assert.Equal(("Ros", "Ros", false), (changed, GameManager.AsGM.GetPlayerAlias(), KRTUIManager.instance.WillAnyViewBeShowing()));
        game.ExpectError("URL asset on Winning Deals Manager", times: 2);
    }

    [Theory]
    [InlineData("4711", 4711)]
    [InlineData("-5", -5)]
    [InlineData("", 7)]
    [InlineData("12 Error", 7)]
    public void Only_a_good_answer_replaces_the_players_number(string answer, int number)
    {
        using var game = EngineTest.Start(static () => new SceneObject("ids").Add<KRTPlayerIDManager>());
        KRTPlayerIDManager ids = KRTPlayerIDManager.instance;
        // Sets a known number first, so a refused answer has something to leave in place.
        ids.HandleResponse("7");
        ids.HandleResponse(answer);
        var store = new KRTDictionaryStorage();
        ids.SaveMyData(store);
        // Overwrites the number in memory, so the result must come from the store. For "-5" the
        // steps are 7, -5, saved, 8, loaded as -5; for "12 Error" they are 7, still 7, saved, 8,
        // loaded as 7.
        ids.HandleResponse("8");
        ids.LoadMyData(store);
        Assert.Equal((true, number), (ids.HasValidPlayerID, ids.GetPlayerID));
        bool? heard = null;
        // With a valid number at hand the request reports success at once and leaves the number
        // alone.
        ids.GetPlayerIDForUsername("Ros", set => heard = set);
        Assert.Equal((true, number), (heard, ids.GetPlayerID));
        // A refused answer, which is the case when 7 is still the number, logs the error one more
        // time.
        game.ExpectError("Failed the fetch the player's ID", times: number == 7 ? 2 : 1);
    }
}
