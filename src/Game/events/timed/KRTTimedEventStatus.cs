namespace KRT.TimedEvents;

/// <summary>Where an event stands in time. It only ever moves forward.</summary>
public enum KRTTimedEventStatus { NotStarted, BeforePlayable, Playable, AfterPlayable, Elapsed }
