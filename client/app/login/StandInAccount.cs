using System.Security.Cryptography;
using Engine;

/// <summary>This installation's account at an outside service that is not there: whoever knows the name gets in.</summary>
internal static class StandInAccount
{
    public static string Find(string service)
    {
        var key = $"StandIn.{service}";
        if (SecretStore.Get(key) is { } known)
            return known;
        var fresh = $"{service}-{RandomNumberGenerator.GetHexString(32, lowercase: true)}";
        SecretStore.Set(key, fresh);
        return fresh;
    }
}
