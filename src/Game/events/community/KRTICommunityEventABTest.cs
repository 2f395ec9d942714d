namespace KRT.TimedEvents.CommunityEvents;

/// <summary>A test manager that can keep an event to some of the players.</summary>
public interface KRTICommunityEventABTest
{
    string GetCommunityEventBucketName();

    void SetCommunityEventBucketName(string name);

    IReadOnlyList<string> GetCommunityEventBucketNames();
}
