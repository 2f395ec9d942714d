namespace VMC.Leagues;

/// <summary>Who somebody in a league is. Saved games know bots by their id.</summary>
public sealed class VMCLeaguesParticipantDefinition
{
    public string name = "";
    public int uniqueId;
    public Sprite? avatar;
}
