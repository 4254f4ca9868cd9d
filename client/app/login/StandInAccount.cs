using System.Security.Cryptography;
using Engine;
using Utility;

/// <summary>This installation's account at an outside service that is not there: whoever knows the name gets in.</summary>
internal static class StandInAccount
{
    /// <param name="secret">What the account has opened the present server with; empty where it has not been yet.</param>
    public static string Find(string service, string secret)
    {
        var usual = $"StandIn.{service}";
        // a strange server gets to know another name, unless an earlier version has told it this one
        var key = Settings.IsServerHere ? usual : usual + Settings.OtherServer;
        if ((SecretStore.Get(key) ?? (secret == "" ? null : SecretStore.Get(usual))) is { } known)
            return known;
        var fresh = $"{service}-{RandomNumberGenerator.GetHexString(32, lowercase: true)}";
        SecretStore.Set(key, fresh);
        return fresh;
    }
}
