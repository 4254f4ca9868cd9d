namespace Public;

/// <summary>A bundle on this device can't be read; the message says why.</summary>
public sealed class DamagedBundleException(string bundle, Exception cause) : Exception(cause.Message, cause)
{
    public string Bundle => bundle;
}
