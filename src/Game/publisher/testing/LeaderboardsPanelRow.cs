using System.Globalization;
using KRT.UI;

namespace Velquist;

/// <summary>One leaderboard entry in the developer panel. The first and last rows of a page show its cursors.</summary>
public sealed class LeaderboardsPanelRow : Component
{
    public Label Name = null!;
    public Label Rank = null!;
    public Label Pos = null!;
    public Label Score = null!;
    public KRTTextButton CursorButton = null!;

    public void Show(LeaderboardEntry entry)
    {
        Name.Text = entry.playerIdentity.handle ?? entry.playerIdentity.playerId;
        Rank.Text = entry.rank.ToString(CultureInfo.InvariantCulture);
        Pos.Text = entry.position.ToString(CultureInfo.InvariantCulture);
        Score.Text = entry.score.ToString(CultureInfo.InvariantCulture);
        CursorButton.Object.Active = false;
    }

    public void ShowCursor(string cursor, Action<string> clicked)
    {
        CursorButton.Object.Active = true;
        CursorButton.label.Text = cursor;
        CursorButton.Clicked.Set(() => clicked(cursor));
    }
}
