using Engine;

namespace Public;

/// <summary>
/// Stands in for the social network: everybody here has one account there, which agrees to everything at once. The
/// account is this installation's, so the same player comes back.
/// </summary>
public static class SocialNetwork
{
    private static readonly TimeSpan TokenLife = TimeSpan.FromDays(60);

    /// <summary>What the network allows the program, until its end.</summary>
    public sealed record AccessToken(string TokenString, string UserId, DateTime ExpirationTime);

    public static bool IsInitialized { get; private set; }

    public static AccessToken? CurrentAccessToken { get; set; }

    public static bool IsLoggedIn => CurrentAccessToken != null;

    /// <summary>What the next logins end with in place of success; empty for a player who changes their mind.</summary>
    public static string? Fault { get; set; }

    public static void Init(Action onInitialized)
    {
        IsInitialized = true;
        onInitialized();
    }

    /// <param name="onResult">Told an error; empty on success, and when the player gave up.</param>
    public static void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<string> onResult)
    {
        if (Fault == null)
            CurrentAccessToken = new AccessToken(
                StandInAccount.Find("social"),
                Device.DeviceId,
                Stage.Clock.UtcNow + TokenLife
            );
        onResult(Fault ?? "");
    }

    public static void RefreshCurrentAccessToken(Action<string> onResult) => LogInWithReadPermissions([], onResult);

    /// <summary>Asks which permissions still hold.</summary>
    public static void AskPermissions(Action<string> onResult) => onResult(Fault ?? "");

    public static void LogOut() => CurrentAccessToken = null;
}
