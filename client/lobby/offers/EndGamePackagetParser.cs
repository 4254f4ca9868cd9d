/*
 * Asks the server whether an address may still be entered, sends one, and keeps the outcome for
 * the form. RevcvData handles both replies; reportResult tells the form how a submission ended.
 */
using Communication;
using Engine;

namespace Lobby;

/// <summary>Carries the address that a player may leave when the service ends.</summary>
public sealed class EndGamePackagetParser
{
    private const byte Check = 1;
    private const byte Address = 2;
    private const int RecvIndex = 3;

    /// <summary>
    /// The reply to a submission says only yes or no, so the address is kept here until then.
    /// </summary>
    private string sent = "";

    /// <summary>Told whether the server has taken the address.</summary>
    public Signal<bool> reportResult { get; } = new();

    public bool canWrite { get; private set; } = true;

    /// <summary>The address that the server holds.</summary>
    public string email { get; private set; } = "";

    public void CheckCanWrite() => XMain.instance?.send([0, (byte)EMainCommand.EndGamePackage, Check]);

    public void SendEmail(string address)
    {
        // An unchanged address is reported as taken without a request, and before this method
        // returns.
        if (address == email)
        {
            reportResult.Call(true);
            return;
        }
        var request = new 封包解析();
        request.Add_Bytes([0, (byte)EMainCommand.EndGamePackage, Address]);
        request.Add_String(sent = address);
        XMain.instance?.send(request.ToByteArray());
    }

    public bool RevcvData(ref byte[] payload)
    {
        // A payload too short to hold the answer counts as no.
        var isYes = payload.ElementAtOrDefault(RecvIndex) == 1;
        switch (payload.ElementAtOrDefault(2))
        {
            case Check:
                canWrite = isYes;
                if (!canWrite)
                    email = new 封包解析(payload, RecvIndex + 1).Get_String();
                break;
            // A yes makes the sent address the held one and ends writing; a no allows writing
            // again and drops the held address.
            case Address:
                (canWrite, email) = (!isYes, isYes ? sent : "");
                reportResult.Call(isYes);
                break;
        }
        return true;
    }
}
