/*
 * Reads the two replies of the reward event and updates the fields that the rest of the class
 * shows. A state reply replaces everything known, refreshes the lobby button and an open panel,
 * and lets waiting greetings go on. A collect reply either pays the coins and marks the reward as
 * taken, or unlocks the panel and asks for the state again.
 */
using Communication;
using Lobby;
using static HundredfoldActivity.HundredfoldMessages;

namespace HundredfoldActivity;

/// <summary>What the server says about the rewards.</summary>
public sealed partial class HundredfoldActivePackageParse
{
    public bool rcvPacket(ref byte[] payload)
    {
        if (payload is [_, _, State, ..])
            ParseActicePackage(new(payload, 3));
        else if (payload is [_, _, GetGift, ..])
            ParseGetRewardPackage(new(payload, 3));
        return true;
    }

    private void ParseActicePackage(封包解析 data)
    {
        (m_llistReward, m_bActiveOpen, m_bGetData) = ([], false, true);
        // After a zero byte nothing more is read, and the values set above stand: no rewards and
        // no open event.
        if (data.Get_Byte() != 0)
        {
            m_dNextGetRewardTime = data.Get_DateTime();
            // Tuple elements are read from left to right, so the server's time has to come before
            // the opening in the payload.
            var (now, opening) = (toldTime = data.Get_DateTime(), data.Get_DateTime());
            m_dCloseTime = data.Get_DateTime();
            (m_bActiveOpen, m_bOnStartOpen) = (opening <= now && m_dCloseTime > now, m_dNextGetRewardTime <= now);
            if (m_bActiveOpen)
                m_llistReward = [.. Enumerable.Range(0, RewardCount).Select(_ => data.Get_Long(6))];
        }
        SetLobbyButton();
        // During a collection the panel is left alone; the callback of the coin animation redraws
        // it afterwards.
        if (m_activityMgr is { IsOpen: true, IsCollecting: false })
            ShowRewards();
        if (!m_bWiatData)
            return;
        watchdog.Stop();
        CheckAndOpenActive();
    }

    private void ParseGetRewardPackage(封包解析 data)
    {
        watchdog.Stop();
        (var coins, m_dNextGetRewardTime) = (data.Get_Long(6), data.Get_DateTime());
        if (coins == 0)
        {
            OnNotCollected();
            return;
        }
        m_bOnStartOpen = false;
        // Rewards are taken in order, so the first one above 0 was just paid: of 0, 0, 300, 400
        // the 300 becomes 0.
        if (Array.FindIndex(m_llistReward, reward => reward > 0) is >= 0 and var due)
            m_llistReward[due] = 0;
        m_activityMgr?.Celebrate();
        lobby.Later(1, BasicInfo.Promise(coins).Redeem);
        lobby.CoinInjectionMgr?.play(
            CoinInjectionMgr.ECoinInjection.Gift,
            () =>
            {
                if (m_activityMgr is { IsOpen: true })
                    ShowRewards();
            }
        );
    }

    /// <summary>
    /// Runs on a refusal and as the watchdog's action. Without the unlock, IsCollecting would keep
    /// the state reply from redrawing the panel.
    /// </summary>
    private void OnNotCollected()
    {
        m_activityMgr?.Unlock();
        Ask(State);
    }
}
