using System.Text.Json.Serialization;

namespace KRT.SpecialEvents;

/// <summary>A rule that modifies the deals of a special event. Saves refer to a rule by its <see cref="name"/>.</summary>
public abstract class KRTSpecialEventRuleBase
{
    public enum Type { None, Layout, FaceUp }

    public string name { get; init; } = "";

    [JsonIgnore]
    public virtual Type type => Type.None;
}
