namespace Felt;

/// <summary>Something that the program needs is missing. The message is one sentence for the person: what is wrong, what to do.</summary>
public sealed class CannotStartException(string message, Exception? cause = null) : Exception(message, cause);
