/*
 * Gives the client one entry to the social network and hands the calls on: logging in to its own
 * JuxFBLoginMgr, sharing, inviting and graph queries to static helpers, state and logging out to
 * SocialNetwork. Instance is set when the component is created and emptied when it is destroyed,
 * so callers must allow for null. InitFBAPI has to come before Login, which otherwise calls
 * neither of its callbacks.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace Public;

/// <summary>The social network, as the client uses it.</summary>
public sealed class JuxFB : Component
{
    private readonly JuxFBLoginMgr m_LoginMgr = new();

    public static JuxFB? Instance { get; private set; }

    public bool GetFBInited => SocialNetwork.IsInitialized;

    public bool GetFBIsLogin => SocialNetwork.IsLoggedIn;

    public void InitFBAPI(Action? onInitComplete) => SocialNetwork.Init(() => onInitComplete?.Invoke());

    /// <summary>Does nothing before <see cref="InitFBAPI"/> is through.</summary>
    public void Login(Action onSuccess, Action<string> onError)
    {
        if (GetFBInited)
            m_LoginMgr.Login(onSuccess, onError);
    }

    public string GetFacebookToken() => m_LoginMgr.GetFacebookToken();

    public string GetFacebookID() => m_LoginMgr.GetFacebookID();

    /// <summary>The button with which the player tells friends of a win.</summary>
    public Node? m_btnFBShare { get; set; }

    public void setBtnFBShareActive(bool active)
    {
        // Hiding goes through at any time, while showing is ignored during a tournament game;
        // without a button nothing happens.
        if (!active || !Game251.Game251Main.IsInTournamentGame)
            m_btnFBShare?.Active = active;
    }

    public void LinkFBShare(JuxFBShareMgr.EShareMessageType type) => JuxFBShareMgr.LinkFBShare(type);

    public void FBInvite(FBInviteData invite) => JuxInviteMgr.AppRequest(invite);

    public void FBGraphicAPI(string query, JuxGraphicAPIMgr.APIHttpMethod method, JuxGraphicAPIMgr.Result callback) =>
        JuxGraphicAPIMgr.GraphAPI(query, method, callback);

    /// <summary>None for a text that is no JSON object.</summary>
    public static JsonObject? JsonDeserialize(string json)
    {
        try
        {
            // Broken JSON throws and ends in the catch, whereas valid JSON of another kind, such
            // as "[1]", fails the cast.
            return JsonNode.Parse(json) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public void FBLogOut() => SocialNetwork.LogOut();

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed() => Instance = null;
}
