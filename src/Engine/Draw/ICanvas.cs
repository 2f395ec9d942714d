namespace Felt;

/// <summary>A layer of the interface. The painter draws those added to it after all cameras, by their order.</summary>
internal interface ICanvas
{
    int Order { get; }

    void Draw(Batch batch);
}
