namespace Wendrel.Benchmarks;

/// <summary>
/// The cost of one frame. Times are in milliseconds: wall time, and the processor time of all threads and of the main thread.
/// </summary>
internal readonly record struct Frame(double Wall, double Processor, double MainThread, long Garbage, bool IsDrawn);
