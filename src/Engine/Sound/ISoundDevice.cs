namespace Felt;

public interface ISoundDevice : IDisposable
{
}
