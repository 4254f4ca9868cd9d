using System.Text.Json;
using Communication;
using Engine;

namespace House;

/// <summary>Files what players write to the customer service, a line of JSON for each message.</summary>
[LobbyFeature(0, (byte)EMainCommand.ContactUs)]
internal sealed class ContactDesk : HouseService
{
    /// <summary>The client allows fewer.</summary>
    private const int MostADay = 20;

    public override void Received(byte[] payload)
    {
        var form = new 封包解析(payload, 2);
        var category = form.Get_Byte();
        form.Get_String_含長度(); // who he says he is
        var (address, text) = (form.Get_String_含長度(), form.Get_String());
        if (CountToday("contact.sent") > MostADay)
            return;
        var file = Path.Combine(Seat.Session.House.DataFolder, "contact.jsonl");
        var line = JsonSerializer.Serialize(
            new
            {
                time = Clock.UtcNow,
                player = Account.UserId,
                category,
                address,
                text,
            }
        );
        if (!Files.TryAppendLine(file, line, Website.MostWritten))
            Log.Error($"A message to the customer service is lost: '{file}' can't be written, or is full");
    }
}
