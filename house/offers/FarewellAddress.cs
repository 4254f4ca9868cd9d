/*
 * Answers requests about one e-mail address kept in the player's account: a payload whose third
 * byte is Write brings an address to store, and any other, even one too short to have a third
 * byte, gets back what is kept.
 */
using Communication;

namespace House;

/// <summary>Keeps the e-mail address that a player may leave when the service ends. Nothing is ever sent to it.</summary>
[LobbyFeature(0, Command)]
internal sealed class FarewellAddress : HouseService
{
    private const byte Command = (byte)EMainCommand.EndGamePackage;
    private const byte Check = 1;
    private const byte Write = 2;
    private const int Longest = 254;
    private const string Kept = "farewell.address";

    public override void Received(byte[] payload)
    {
        var reply = new 封包解析();
        if (payload is [_, _, Write, ..])
        {
            var address = new 封包解析(payload, 3).Get_String();
            var isTaken = address.Length <= Longest && EmailAddressFormatChecker.IsValidEmail(address);
            // A refused address leaves the one kept before in place; 254 characters still pass,
            // 255 don't.
            if (isTaken)
                Account.Keep(Kept, address);
            reply.Add_Bytes([0, Command, Write]);
            reply.Add_Bool(isTaken);
        }
        else
        {
            var address = Account.Recall<string>(Kept);
            reply.Add_Bytes([0, Command, Check]);
            reply.Add_Bool(address == null);
            reply.Add_String(address ?? "");
        }
        Send(reply);
    }
}
