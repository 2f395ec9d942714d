/*
 * Keeps a list of the views that use one dimmer, newest last, and lets the last entry decide its
 * depth and receive its clicks. AddUser and RemoveUser move the dimmer as the list changes, and it
 * fades out when the last user leaves.
 */
namespace KRT.UI;

/// <summary>A dimmer shared by several views. It always sits just below the newest of them.</summary>
public class KRTBackgroundDimmerShared : KRTBackgroundDimmer
{
    private readonly List<DimUser> users = [];

    private sealed record DimUser(KRTIDimmableViewShared user, int uiDepth, OnBackgroundDimmerClicked? delOnTouch);

    public void AddUser(KRTIDimmableViewShared argUser, OnBackgroundDimmerClicked? argOnTouch, bool forceInstantDim)
    {
        // The depth is stored for RemoveUser, which returns the dimmer to it when newer users have
        // gone.
        int depth = argUser.Object.Index - 1;
        users.Add(new DimUser(argUser, depth, argOnTouch));
        Object.Index = depth;
        Dim(users.Count == 1 || forceInstantDim);
    }

    public void RemoveUser(KRTIDimmableViewShared argUser)
    {
        users.RemoveAll(u => u.user == argUser);
        if (users.Count > 0)
            Object.Index = users[^1].uiDepth;
        else
            Clear(false);
    }

    public override void OnEventTriggerClicked()
    {
        // The list can be empty here, since clicks may still arrive during the final fade-out.
        if (users.Count > 0)
            users[^1].delOnTouch?.Invoke(this);
    }
}
