using Communication;
using Engine;

namespace Lobby;

/// <summary>Runs the parser, the page and the collector of an event without a server.</summary>
public abstract class EventTester : Component
{
    /// <summary>Any game in which a collector has its place.</summary>
    protected const int Game = 47;

    protected AActivityPacketParse packetParse { get; private set; } = null!;

    /// <param name="answer">Takes the requests of the parser.</param>
    protected void Connect(AActivityPacketParse parser, string collector, Action<byte[]> answer)
    {
        packetParse = parser;
        (parser.SendRequestToServerEvent, parser.EndTime) = (answer, AActivityPacketParse.NowTime.AddDays(2));
        parser.RegisterGameObjectInGameHall(Template.Find(collector)!.Create(Node));
    }

    protected void OpenPage(EActivity id) => packetParse.RegisterActivity(Template.Find($"{id}")!.Create(Node));

    protected void Reply(封包解析 reply) => packetParse.RecvActivityData(reply.ToByteArray());

    /// <summary>A slider for the collector's progress, and a button that sends it.</summary>
    protected static int DrawProgress(Gui gui, int percent, int most, Action send)
    {
        percent = (int)gui.Slider(new(0, 640, 200, 40), percent, 0, most);
        gui.Label(new(200, 640, 40, 40), $"{percent}%");
        if (gui.Button(new(0, 680, 120, 40), "測試進度條"))
            send();
        return percent;
    }
}
