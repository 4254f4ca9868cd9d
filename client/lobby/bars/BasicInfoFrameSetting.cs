using Communication;
using Engine;

namespace Lobby;

/// <summary>
/// The frames round the pictures of players, which leaders of the ranking win for some time, with or without an effect
/// that has a time of its own. Every view that shows a player listens here, and hears when the frame or the effect ends.
/// </summary>
public sealed class BasicInfoFrameSetting : Component
{
    private const int PackagetStartIndex = 2;
    private const string FramePrefx = "bg_prize";

    private readonly List<BasicInfoFrameData> m_allFrameData = [];

    // set by the bar's scene

    public Sprite m_uisFrame { get; set; } = null!;

    public Node m_gobFrameEffect { get; set; } = null!;

    private static Lobby? LobbyObject => XMain.instance?.lobby;

    public bool ReceiveRankData(ref byte[] payload)
    {
        var data = new 封包解析(payload, PackagetStartIndex);
        var (frame, frameEnd) = ((PlayerFrame)data.Get_Byte(), data.Get_DateTime());
        var (hasEffect, effectEnd) = (data.Get_Byte() == 1, data.Get_DateTime());
        AddBasicInfoFrameData(BasicInfo.UserID, frame, frameEnd, hasEffect, effectEnd, UpdateSelfData);
        return true;
    }

    /// <param name="listener">Told the frame's sprite, or "", and whether the effect is on: now, and at each change.</param>
    public void AddBasicInfoFrameData(
        string userID,
        PlayerFrame frame,
        DateTime frameEnd,
        bool hasEffect,
        DateTime effectEnd,
        Action<(string Sprite, bool HasEffect)> listener
    )
    {
        var player = m_allFrameData.Find(known => known.g_sUserID == userID);
        if (player == null)
            m_allFrameData.Add(player = new(userID));
        (player.g_eFrame, player.g_frameEndTime) = (frame, frameEnd);
        (player.g_bEffectFrame, player.g_effectFrameEndTime) = (hasEffect, effectEnd);
        player.g_dUpdate.Add(listener);
        if (!Update(player, ServerClock.BestKnownTime))
            m_allFrameData.Remove(player);
    }

    public void RemoveFrameData(string userID, Action<(string Sprite, bool HasEffect)> listener)
    {
        if (m_allFrameData.Find(known => known.g_sUserID == userID) is not { } player)
            return;
        player.g_dUpdate.Remove(listener);
        if (player.g_dUpdate.Count == 0)
            m_allFrameData.Remove(player);
    }

    /// <summary>Tells every view how its player's frame stands, and forgets players who have none any more.</summary>
    public void UpdateServerTime(DateTime serverTime)
    {
        foreach (var player in m_allFrameData.ToArray())
            if (!Update(player, serverTime))
                m_allFrameData.Remove(player);
    }

    /// <summary>Less than a whole second is left.</summary>
    public static bool IsTimeOut(DateTime now, DateTime end) => end - now < TimeSpan.FromSeconds(1);

    public void UpdateSelfData((string Sprite, bool HasEffect) look)
    {
        m_uisFrame.SpriteName = look.Sprite;
        m_uisFrame.Node.Active = look.Sprite != "";
        m_gobFrameEffect.Active = look.HasEffect;
    }

    protected override void OnCreated() => UpdateSelfData(("", false));

    protected override void OnStart() => LobbyObject?.Clock.OnUpdateSystemTime.Add(UpdateServerTime);

    /// <summary>False when the player has neither frame nor effect left.</summary>
    private static bool Update(BasicInfoFrameData player, DateTime now)
    {
        if (IsTimeOut(now, player.g_frameEndTime))
            player.g_eFrame = PlayerFrame.一般;
        player.g_bEffectFrame &= !IsTimeOut(now, player.g_effectFrameEndTime);
        var hasFrame = player.g_eFrame != PlayerFrame.一般;
        player.g_dUpdate.Call((hasFrame ? FramePrefx + (int)player.g_eFrame : "", player.g_bEffectFrame));
        return hasFrame || player.g_bEffectFrame;
    }

    private sealed class BasicInfoFrameData(string userID)
    {
        public string g_sUserID => userID;

        public PlayerFrame g_eFrame { get; set; }

        public DateTime g_frameEndTime { get; set; }

        public bool g_bEffectFrame { get; set; }

        public DateTime g_effectFrameEndTime { get; set; }

        public Signal<(string Sprite, bool HasEffect)> g_dUpdate { get; } = new();
    }
}
