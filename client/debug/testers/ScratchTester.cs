/*
 * Runs a scratch event against a server in memory that deals cards as its progress bar fills. The
 * panel connects parser and server, then lets a tester switch between lobby and game, where a spin
 * asks for the bar to move. The server keeps the cards dealt, the hand and the bar, and answers
 * each request with a card, a count or the whole state.
 */
using Communication;
using Engine;

namespace Lobby.Scratch;

/// <summary>Answers for a scratch event, and checks nothing. Each request for a full bar moves the bar on by a fifth.</summary>
public sealed class FakeServer(EActivity id, Action<封包解析> send)
{
    private const int AverageBet = 10_000;
    private const int FullHand = DataFactory.maximumCardsInHand;

    private int total;
    private int inHand;
    private int progress;
    private int nextType;

    public void Receive(byte[] request)
    {
        switch ((EScratchAction)request[3])
        {
            case EScratchAction.Card:
                var layout = Maths.Dice.Next(DealtCard.Layouts.Length);
                var card = new DealtCard(nextType, layout, AverageBet, DealtCard.MagnitudeAt(total));
                send(ScratchMessages.Card(id, card, inHand, AverageBet));
                return;
            case EScratchAction.Completed:
                (progress, inHand, nextType) = (inHand == FullHand ? 0 : progress, inHand - 1, Maths.Dice.Next(2));
                send(ScratchMessages.Count(id, inHand));
                return;
            // Five requests bring the bar from 0 to 100, and the sixth deals a card. The bar then
            // returns to 0, or stays at 100 if the hand is now full; further requests change
            // nothing until a card is completed.
            case EScratchAction.BarFull when progress < 100:
                progress += 20;
                break;
            case EScratchAction.BarFull when inHand < FullHand:
                (total, inHand) = (total + 1, inHand + 1);
                progress = inHand == FullHand ? 100 : 0;
                break;
        }
        send(ScratchMessages.State(id, total, inHand, progress, nextType));
    }
}

/// <summary>A scratch event on its fake server, in a pretended lobby or game.</summary>
public sealed class TestMain : EventTester
{
    private ScratchPacketParser parser = null!;
    private bool isInGame;

    public ScratchSkin Skin { get; set; } = null!;

    protected override void OnStart()
    {
        parser = new(Skin) { LoadScratchPanel = then => then(Template.Find($"{Skin.Id}ScratchPanel")!.Create(Node)) };
        Connect(parser, Skin.Collector, new FakeServer(Skin.Id, Reply).Receive);
        GuiColumn.On(Node, nameof(TestMain), Draw, x: 0, y: 480);
    }

    private void Draw(GuiColumn column)
    {
        column.Button(isInGame ? "Game" : "Lobby", OnClickScene);
        if (!isInGame)
        {
            column.Button("Activity", () => OpenPage(Skin.Id));
            return;
        }
        column.Button("Spin", parser.SendBarFull);
        column.Button("Adjust bet", parser.OnClickAdjustBet);
    }

    private void OnClickScene()
    {
        isInGame = !isInGame;
        // Here 0 stands for being in no game.
        parser.OnChangeSceneOfInGame(isInGame ? Game : 0);
    }
}
