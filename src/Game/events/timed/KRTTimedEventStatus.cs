namespace KRT.TimedEvents;

/// <summary>The status of a timed event relative to its dates. It only advances.</summary>
public enum KRTTimedEventStatus { NotStarted, BeforePlayable, Playable, AfterPlayable, Elapsed }
