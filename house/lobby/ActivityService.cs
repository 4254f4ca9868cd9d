/*
 * Sends two bytes on joining, then picks its reply by the first three bytes of each payload; one
 * that fits neither pattern gets no answer.
 */
using Communication;

namespace House;

/// <summary>Tells which timed event runs. There is none yet.</summary>
internal sealed class ActivityService : HouseService
{
    private const byte NoEvent = 0;

    public override void Joined() => Send(0, 3);

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [0, 145, 1, ..]:
                var now = Clock.UtcNow.ToLocalTime();
                var status = new 封包解析();
                status.Add_Bytes([0, 145, 1, NoEvent]);
                status.Add_DateTime(now);
                // Both times come from one reading of the clock, so they are equal.
                status.Add_DateTime(now);
                status.Add_Byte(0);
                Send(status);
                break;
            case [0, 149, 0, ..]:
                Send(0, 149, 0, 0); // and none has ended
                break;
        }
    }
}
