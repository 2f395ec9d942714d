namespace Wendrel.Benchmarks;

/// <summary>What one frame took. Times are milliseconds: by the clock, and the processor time of all threads and of the main one.</summary>
internal readonly record struct Frame(double Wall, double Processor, double MainThread, long Garbage, bool IsDrawn);
