using System.Text.Json.Serialization;

namespace KRT.SpecialEvents;

/// <summary>How the deals of a journey differ from others. Saved games name a rule by its <see cref="name"/>.</summary>
public abstract class KRTSpecialEventRuleBase
{
    public enum Type { None, Layout, FaceUp }

    public string name { get; init; } = "";

    [JsonIgnore]
    public virtual Type type => Type.None;
}
