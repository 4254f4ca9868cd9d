/*
 * Login keeps the two callbacks, reads token and id from the network and compares the expiry saved
 * in the settings with the clock. If all still hold, it merely asks whether the permissions stand;
 * otherwise the player logs in, with one refresh as a second chance for an expired token. Succeed
 * saves the new expiry, which lets a later Login take the short way. Fail forgets token and id
 * before it reports the error.
 */
using System.Globalization;
using Engine;

namespace Public;

/// <summary>
/// Logs in to the social network. A permission that has not run out is used again, so that the player sees the network's
/// own page only when needed.
/// </summary>
public sealed class JuxFBLoginMgr
{
    private static readonly string[] m_stRequestPermissions = ["public_profile", "email"];

    private Action m_LoginSuccessCallback = () => { };
    private Action<string> m_cameOutErrorCallBack = _ => { };
    private string m_stFBAccessToken = "";
    private string m_stUserID = "";

    private static Utility.Settings Settings => XMain.instance!.localSetting;

    /// <param name="onError">Told the network's error; empty when the player gave up.</param>
    public void Login(Action onSuccess, Action<string> onError)
    {
        (m_LoginSuccessCallback, m_cameOutErrorCallBack) = (onSuccess, onError);
        // The two getters fall back on the remembered values, so these must go first, or an
        // earlier login's token could pass for a current one.
        Clear();
        GetFacebookToken();
        GetFacebookID();
        // An expiry that is missing, unreadable or equal to the present moment counts as run out,
        // and so does an empty token or id.
        if (checkUseFormalOrTempLogin(out var expiry))
            SocialNetwork.LogInWithReadPermissions(m_stRequestPermissions, OnLogin);
        else
            SocialNetwork.AskPermissions(error => OnPermissions(error, expiry));
    }

    public string GetFacebookToken() =>
        m_stFBAccessToken = SocialNetwork.CurrentAccessToken?.TokenString ?? m_stFBAccessToken;

    public string GetFacebookID() => m_stUserID = SocialNetwork.CurrentAccessToken?.UserId ?? m_stUserID;

    /// <summary>True when the player has to log in on the network's own page.</summary>
    private bool checkUseFormalOrTempLogin(out DateTime expiry) =>
        !DateTime.TryParse(
            Settings.FacebookTokenFlashTime,
            CultureInfo.InvariantCulture,
            DateTimeStyles.RoundtripKind,
            out expiry
        )
        || m_stUserID.Length == 0
        || m_stFBAccessToken.Length == 0
        || expiry <= Stage.Clock.UtcNow;

    private void OnPermissions(string error, DateTime expiry)
    {
        if (error.Length > 0)
        {
            Log.Info("!!!PermissionCallback Error =\n" + error);
            Fail(error);
            return;
        }
        // The remembered expiry is put back as it was, so this way does not lengthen the
        // permission.
        SocialNetwork.CurrentAccessToken = new(m_stFBAccessToken, m_stUserID, expiry);
        m_LoginSuccessCallback();
    }

    private void OnLogin(string error)
    {
        // An empty error is not enough, since a player who gave up leaves one too. With no token
        // at all the comparison below is false, and the login fails without a refresh.
        if (error.Length == 0 && SocialNetwork.IsLoggedIn)
            Succeed();
        else if (SocialNetwork.CurrentAccessToken?.ExpirationTime <= Stage.Clock.UtcNow)
            SocialNetwork.RefreshCurrentAccessToken(OnRefresh);
        else
        {
            Log.Info($"FB.IsLoggedIn : {SocialNetwork.IsLoggedIn} {error}");
            Fail(error);
        }
    }

    private void OnRefresh(string error)
    {
        if (error.Length == 0 && SocialNetwork.IsLoggedIn)
        {
            Succeed();
            return;
        }
        Log.Info($"重新刷新AccessToken失敗 : FB.IsLoggedIn : {SocialNetwork.IsLoggedIn} {error}");
        Fail(error);
    }

    private void Succeed()
    {
        GetFacebookToken();
        // The "O" format keeps the kind of time, which RoundtripKind reads back; otherwise the
        // comparison with UTC could be off by the time zone.
        Settings.FacebookTokenFlashTime = SocialNetwork.CurrentAccessToken!.ExpirationTime.ToString(
            "O",
            CultureInfo.InvariantCulture
        );
        m_LoginSuccessCallback();
    }

    private void Fail(string error)
    {
        Clear();
        m_cameOutErrorCallBack(error);
    }

    private void Clear() => m_stFBAccessToken = m_stUserID = "";
}
