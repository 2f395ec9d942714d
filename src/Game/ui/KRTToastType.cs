namespace KRT.UI;

/// <summary>What a toast is about.</summary>
public enum KRTToastType { Default, GoalProgress, NewGoals }
