/*
 * Checks helpers that depend on the device or on the layout of the screen. On a desktop, questions
 * about Android data must get harmless defaults. The migration of earlier answers is tested with
 * OldPhone, a device with fixed preferences that takes the place of KRTUtil.device. The remaining
 * tests cover the parsing of number rows and the sharing of a row's width among its visible cells.
 */
using KRT.Common;
using KRT.DataMigration;
using KRT.UserDataRights;

namespace Wendrel.Tests;

public sealed class DeviceTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_desktop_has_nothing_of_an_earlier_program()
    {
        var reader = new KRTAndroidSharedPreferencesReader("old");
        Assert.False(reader.Contains("key"));
        Assert.Equal(7, reader.GetInt("key", 7));
        Assert.Equal("none", reader.GetStringSanitized("key", "none"));
        Assert.Null(KRTUtil.GetAndroidDatabaseQueryData("old", "SELECT 1", 1));
        Assert.False(KRTUtil.IsAppInstalled("any"));
        Assert.Equal(34, KRTUtil.GetAndroidSDKVersionInt());
    }

    [Fact]
    public void Answers_given_to_an_earlier_program_are_taken_over_once()
    {
        // Must be in place before the migration, which asks the current device for the old
        // preferences.
        KRTUtil.device = new OldPhone();
        KRTUserDataRightsFlags.PerformOneTimeNativeDataMigration();
        // The old value is a boolean, and true is stored as 1. The second flag is missing on the
        // old phone, so nothing is written for it and the default of -1 comes back.
        Assert.Equal(1, Preferences.Get("UserDataRightsConsentEverAccepted", -1));
        Assert.Equal(-1, Preferences.Get("UserDataRightsConsentRevoked", -1));
        // Changes the answer so that a second migration would show: it would turn 0 back into 1.
        Preferences.Set("UserDataRightsConsentEverAccepted", 0);
        KRTUserDataRightsFlags.PerformOneTimeNativeDataMigration();
        Assert.Equal(0, Preferences.Get("UserDataRightsConsentEverAccepted", -1));
        // The stored value is a boxed bool, and the reader does not convert it to int.
        Assert.Throws<InvalidCastException>(() =>
            new KRTAndroidSharedPreferencesReader("any").GetInt("UserDataRightsConsentEverAccepted", 0));
        Assert.Equal("\u00FC ;", new KRTAndroidSharedPreferencesReader("any").GetStringSanitized("name", null));
    }

    /// <summary>
    /// Five numbers do not fill rows of two, so there are no rows at all, not two rows and a rest.
    /// In the last case the text splits into five pieces, one of them empty, and two rows mean that
    /// four values count.
    /// </summary>
    [Theory]
    [InlineData("1 2 3 4 5", 2, 0)]
    [InlineData("1 2 3 4 5", 5, 1)]
    [InlineData("1 x  3 4", 2, 2)]
    public void Numbers_make_whole_rows_or_none(string text, int length, int rows) =>
        Assert.Equal(rows, KRTUtil.ParseListOfIntArraysFromString(text, length, ' ').Count);

    [Fact]
    public void A_row_shares_its_width_among_the_cells_that_are_shown()
    {
        Canvas canvas = Canvas.Create("canvas", 0);
        var row = new SceneObject("row", canvas.Object);
        row.Rect.SizeDelta = new Vector2(300, 50);
        SceneObject[] cells = [new("a", row), new("b", row), new("c", row)];
        row.Add<KRT.KRTHorizontalLayoutGroupManager>();
        _game.Step();
        Assert.Equal([0, 100, 200], cells.Select(static c => c.Rect.AnchoredPosition.X));
        // Two visible cells share 300, so each is 150 wide. The new places are there at once,
        // without another step of the engine, and showing the cell again restores 0, 100 and 200.
        cells[1].Active = false;
        Assert.Equal([(0, 150), (150, 150)],
            ((SceneObject[])[cells[0], cells[2]]).Select(static c => ((int)c.Rect.AnchoredPosition.X, (int)c.Rect.Width)));
        cells[1].Active = true;
        Assert.Equal([0, 100, 200], cells.Select(static c => c.Rect.AnchoredPosition.X));
    }

    private sealed class OldPhone : KRTDevice
    {
        public override IReadOnlyDictionary<string, object> GetSharedPreferences(string name) => new Dictionary<string, object>
        {
            ["UserDataRightsConsentEverAccepted"] = true,
            ["name"] = "\u00FC ;",
        };

        /// <summary>
        /// Hands the text over encoded, as the reader expects and decodes. A key that is not in the
        /// dictionary throws.
        /// </summary>
        public override string? GetSharedPreferencesStringSanitized(string name, string key) =>
            KRTUtil.EncodeStringForAndroidJava((string)GetSharedPreferences(name)[key]);
    }
}
