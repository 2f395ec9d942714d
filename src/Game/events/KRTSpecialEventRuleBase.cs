namespace KRT.SpecialEvents;

/// <summary>How the deals of a travel event differ from others.</summary>
public abstract class KRTSpecialEventRuleBase
{
    public enum Type { None, Layout, FaceUp }

    public string name { get; set; } = "";

    public virtual Type type => Type.None;
}
