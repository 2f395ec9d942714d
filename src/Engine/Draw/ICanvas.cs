namespace Felt;

/// <summary>A canvas: one layer of the UI. The painter draws canvases after all cameras, by their order.</summary>
internal interface ICanvas
{
    int Order { get; }

    void Draw(Batch batch);
}
