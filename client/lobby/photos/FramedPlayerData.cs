/*
 * Extends a player record with a prize frame and an effect frame, whose values and end times
 * ReadFrame sets together.
 */
using Communication;
using Public;

namespace Lobby;

/// <summary>A player whose record also tells of his prize frame.</summary>
public abstract class FramedPlayerData : PlayerData
{
    public PlayerFrame PlayerFrame { get; private set; }

    public DateTime FrameEndTime { get; private set; }

    public bool HasEffectFrame { get; private set; }

    public DateTime EffectEndTime { get; private set; }

    /// <summary>
    /// The reads follow the packet's order: frame, its end, effect flag, its end. A flag other than
    /// 1 counts as no effect.
    /// </summary>
    protected void ReadFrame(封包解析 data)
    {
        (PlayerFrame, FrameEndTime) = ((PlayerFrame)data.Get_Byte(), data.Get_DateTime());
        (HasEffectFrame, EffectEndTime) = (data.Get_Byte() == 1, data.Get_DateTime());
    }
}
