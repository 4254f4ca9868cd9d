/*
 * Answers each request with a fresh random draw from the people online at that moment, written as
 * one message of a count and that many records.
 */
using Communication;

namespace House;

/// <summary>Some of those who are online, for the cards beside the hall; others at each request.</summary>
[LobbyFeature(0, (byte)EMainCommand.FollowData, 0)]
internal sealed class FollowStrip : HouseService
{
    private const int Cards = 15;

    public override void Received(byte[] payload)
    {
        var shown = People.OnlineAt(Clock.UtcNow).Shuffled(Random).Take(Cards).ToArray();
        var reply = new 封包解析();
        // The count is what was really drawn, fewer than 15 when fewer are online, and must match
        // the records written below.
        reply.Add_Bytes([0, 121, 0, (byte)shown.Length]);
        foreach (var who in shown.Select(person => Profile.Of(person, Today)))
        {
            reply.Add_String_含長度(who.Names);
            reply.Add_int_4(who.Badge);
            reply.Add_int_3(who.Level);
            reply.Add_String_含長度(who.UserId);
            who.Frame.WriteTo(reply);
            reply.Add_Byte((byte)who.Image);
        }
        Send(reply);
    }
}
