/*
 * Runs the cooking page against a server in the same process that keeps one pantry in memory. The
 * panel hands requests to the server's Receive, and the server answers through Reply, so both
 * directions pass as bytes. Among the requests handled, only the one for the page's data gets an
 * answer; the others replace the pantry, and their effect shows when the data is next asked for.
 */
using Communication;

namespace Lobby.MothersDay;

/// <summary>Answers for the cooking event, and checks nothing: a dish is cooked whatever the stock.</summary>
public sealed class FakeServer(Action<封包解析> send)
{
    private Pantry pantry = Pantry.First(200_000);

    public void Receive(byte[] request)
    {
        // The first three bytes are skipped, and each pattern fits one exact length. A request of
        // another length, or with an unknown recipe number, matches nothing and leaves the pantry
        // as it is.
        switch (request[3..])
        {
            case [(byte)ECookingAction.MainPage, (byte)EPageAction.Data]:
                send(CookingMessages.MainPage(pantry));
                break;
            case [(byte)ECookingAction.MainPage, (byte)EPageAction.TutorialCompleted]:
                pantry = pantry with { HasEntered = true };
                break;
            case [(byte)ECookingAction.MainPage, (byte)EPageAction.MakeCuisine, var high, var low]
                when CuisineRecipe.Find(封包解析.byte轉數值(high, low)) is { } recipe:
                pantry = pantry.Cook(recipe);
                break;
            case [(byte)ECookingAction.MainPage, (byte)EPageAction.ClearRewardReceived]:
                pantry = pantry with { HasReward = true };
                break;
            case [(byte)ECookingAction.TestGetFood, var food, var quantity]:
                pantry = pantry.Plus((Food)food, quantity);
                break;
        }
    }
}

/// <summary>The cooking page on its fake server, with a picker that puts any food into the refrigerator.</summary>
public sealed class TestPanel : EventTester
{
    private static readonly Food[] Foods = Enum.GetValues<Food>();

    private readonly MothersDayPacketParser parser = new();
    private Food food = Food.Cheese;
    private int quantity;

    protected override void OnStart()
    {
        Connect(parser, "mothersDayCollector", new FakeServer(Reply).Receive);
        OpenPage(CookingMessages.Id);
        GuiColumn.On(Node, nameof(TestPanel), SetView, x: 0, y: 480, width: 160);
    }

    private void SetView(GuiColumn column)
    {
        column.Label($"{food} x {quantity}");
        column.Button("Next", () => Step(1));
        column.Button("Previous", () => Step(-1));
        column.Button("+", () => quantity++);
        column.Button("-", () => quantity = Math.Max(0, quantity - 1));
        column.Button("GET", OnClickGET);
    }

    /// <summary>
    /// Adding the length keeps the sum from going below zero: with 10 foods, a step back from the
    /// first gives (0 - 1 + 10) % 10 = 9, the last. This needs foods numbered without gaps from
    /// Cheese on.
    /// </summary>
    private void Step(int by) => food = Foods[(food - Food.Cheese + by + Foods.Length) % Foods.Length];

    private void OnClickGET()
    {
        var request = EventReply.Begin(
            CookingMessages.Id,
            (byte)ECookingAction.TestGetFood,
            (byte)food,
            (byte)quantity
        );
        parser.SendRequestToServer(request.ToByteArray());
        // The server sends nothing back for added food, so the state is asked for afterwards.
        parser.RequestState();
    }
}
