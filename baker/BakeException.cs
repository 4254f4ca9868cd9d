namespace Baker;

/// <summary>Something that a recipe asks for can't be made; the message names it.</summary>
public class BakeException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>A package can't be had now.</summary>
public sealed class PackageException(string message, Exception? cause = null) : BakeException(message, cause);
