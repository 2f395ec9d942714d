namespace Felt;

/// <summary>
/// Thrown when something that the program needs is missing. The message is one sentence for the user: what is wrong, and what to do.
/// </summary>
public sealed class CannotStartException(string message, Exception? cause = null) : Exception(message, cause);
