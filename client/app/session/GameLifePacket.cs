using Engine;

namespace Jux;

/// <summary>Tells a game's service every five seconds that the player is still there.</summary>
public sealed class GameLifePacket(GameLifePacket.DOnSendPakcet onSendPacket)
{
    private const float f_SendServerLifePacketTime = 5;

    private static readonly byte[] byteAry_ServerLifePacket = [251];
    private float m_fSendServerLifePacketCount;

    public delegate bool DOnSendPakcet(byte[] payload);

    /// <summary>Each frame. Nothing is sent while the engine's time stands still.</summary>
    public void countTimeToSendServerLifePacket()
    {
        if (m_fSendServerLifePacketCount < f_SendServerLifePacketTime)
        {
            m_fSendServerLifePacketCount += Time.Delta;
            return;
        }
        m_fSendServerLifePacketCount = 0;
        onSendPacket(byteAry_ServerLifePacket);
    }

    /// <summary>The server's answer needs no answer.</summary>
    public bool recvServerLifePacket(byte[] payload) => true;
}
