namespace KRT.UI.TimedEvents.CommunityEvents;

public enum KRTCommunityEventPopupType { None, Choice, StartingSoon, TimeToPlay, Hub, End, RewardUnlocked }
