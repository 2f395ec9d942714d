namespace KRT.TimedEvents.CommunityEvents;

/// <summary>An A/B test manager that can restrict a community event to one bucket of players.</summary>
public interface KRTICommunityEventABTest
{
    string GetCommunityEventBucketName();

    void SetCommunityEventBucketName(string name);

    IReadOnlyList<string> GetCommunityEventBucketNames();
}
