namespace VMC.Leagues;

/// <summary>A participant's name, id and avatar. Saves refer to bots by id.</summary>
public sealed class VMCLeaguesParticipantDefinition
{
    public string name = "";
    public int uniqueId;
    public Sprite? avatar;
}
