/*
 * Checks what the networking code makes of good and broken answers, without sending anything.
 * Tests build a KRTRESTResponse by hand and pass it straight to the handler of the token or the
 * server time. In the token test both callers must get an answer, even if it is an empty text.
 */
using System.Net;
using KRT.Common;
using KRT.Networking;

namespace Wendrel.Tests;

public sealed class NetworkAnswerTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("""{"token":"t","expiresAt":"2030-01-01T12:00:00"}""", "t")]
    [InlineData("""{"expiresAt":"2030-01-01T12:00:00"}""", "")]
    [InlineData("""{"token":"t"}""", "")]
    [InlineData("null", "")]
    [InlineData("<html>", "")]
    public void Two_callers_share_one_request_for_the_token(string answer, string expected)
    {
        var token = new WaitingToken();
        var got = new List<string>();
        // One minute before the token expires at 12:00. At this moment it already counts as
        // invalid, one second earlier it is still good, so the renewal margin is exactly a minute.
        var renewal = new DateTime(2030, 1, 1, 11, 59, 0);
        token.GetTokenAsync(renewal, text => got.Add("first " + text));
        // The first request has had no answer yet, so this caller joins it, and Requests stays at
        // 1.
        token.GetTokenAsync(renewal, text => got.Add("second " + text));
        token.HandleTokenRefreshResponse(new KRTRESTResponse { statusCode = HttpStatusCode.OK, content = answer });
        Assert.Equal(expected.Length > 0, token.IsTokenValid(renewal.AddSeconds(-1)));
        Assert.False(token.IsTokenValid(renewal));
        Assert.Equal(1, token.Requests);
        Assert.Equal(["first " + expected, "second " + expected], got);
    }

    [Theory]
    [InlineData(KRTResponseStatus.Completed, "<x><string>86400</string></x>", true)]
    [InlineData(KRTResponseStatus.Error, "<string>86400</string>", false)]
    [InlineData(KRTResponseStatus.Completed, "<string>86400", false)]
    [InlineData(KRTResponseStatus.Completed, "</string>86400<string>", false)]
    [InlineData(KRTResponseStatus.Completed, "<string>noon</string>", false)]
    public void The_server_time_stands_between_two_tags(KRTResponseStatus status, string content, bool isRead)
    {
        KRTServerTimeManager manager = new SceneObject("time").Add<KRTServerTimeManager>();
        // Starts from the opposite of what is expected, so the assertion cannot pass on a value
        // that was never set.
        manager.lastRequestSucceeded = !isRead;
        manager.HandleTimeRequestRESTResponse(new KRTRESTResponse { responseStatus = status, content = content });
        Assert.Equal(isRead, manager.lastRequestSucceeded);
        // 86400 seconds are one day, so the time read is 2 January 1970. After a failure the time
        // keeps its default.
        Assert.Equal(isRead ? KRTUtil.DateFromUnixTimestamp(86400) : default, manager.serverTime);
    }

    /// <summary>
    /// Of two equal keys the last one wins. Half of a surrogate pair is no valid text, so the whole
    /// object is refused and null comes back instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,"a":2}""", 2)]
    [InlineData("""{"a":"\ud800"}""", null)]
    public void Odd_JSON_gives_an_object_or_none(string text, int? expected) =>
        Assert.Equal(expected, KRTUtil.DeserializeJSonStringToDictionary(text)?.TryGetInt("a", throwOnError: true));

    private sealed class WaitingToken : KRTNetworkAppToken
    {
        public int Requests { get; private set; }

        /// <summary>
        /// Counts instead of sending, which leaves the request open until the test passes in an
        /// answer.
        /// </summary>
        protected override void SendRefreshRequest(Dictionary<string, object?> parameters) => Requests++;
    }
}
