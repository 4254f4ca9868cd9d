namespace Login;

/// <summary>
/// Stands in for the platform's own sign-in: it knows one account, that of this installation, and lets it in at once.
/// </summary>
public static class SignInWithApple
{
    public readonly record struct Result(string UserId, string Error);

    /// <summary>What the next sign-ins end with in place of success.</summary>
    public static string? Fault { get; set; }

    public static void Login(Action<Result> onSuccess, Action<Result> onError)
    {
        if (Fault == null)
            onSuccess(
                new Result(StandInAccount.Find("platform", XMain.instance!.localSetting.AppleLoginSecretKey), "")
            );
        else
            onError(new Result("", Fault));
    }
}
