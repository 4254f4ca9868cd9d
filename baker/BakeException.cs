namespace Baker;

/// <summary>Something that a recipe asks for can't be made; the message names it.</summary>
public sealed class BakeException(string message, Exception? cause = null) : Exception(message, cause);
